/** Speaks with the game server about idle rewards. */
export class IdleAwardNetMsg {
  private static instance: IdleAwardNetMsg | null = null

  static GetInstance(): IdleAwardNetMsg {
    return (this.instance ??= new IdleAwardNetMsg())
  }

  registerSocketCallback(): void {}
}
