/** A class with one instance, made at its first use. */
export abstract class Singleton {
  private static instance: Singleton | undefined

  static GetInstance<Instance extends Singleton>(this: new () => Instance): Instance {
    const owner = this as unknown as typeof Singleton
    // A class also sees what the class above it holds.
    if (owner.instance?.constructor !== owner) owner.instance = new this()
    return owner.instance as Instance
  }
}
