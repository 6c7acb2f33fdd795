/** A class with one instance, made at its first use. */
export abstract class Singleton {
  private static instance: Singleton | undefined

  static GetInstance<Instance extends Singleton>(this: new () => Instance): Instance {
    const owner = this as unknown as typeof Singleton
    if (!Object.hasOwn(owner, 'instance')) owner.instance = new this()
    return owner.instance as Instance
  }
}
