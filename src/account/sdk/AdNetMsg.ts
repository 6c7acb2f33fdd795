/** Speaks with the game server about adverts. */
export class AdNetMsg {
  private static instance: AdNetMsg | null = null

  static GetInstance(): AdNetMsg {
    return (this.instance ??= new AdNetMsg())
  }

  registerSocketCallback(): void {}
}
