/** Speaks with the game server about rewards for time online. */
export class OnlineAwardNetMsg {
  private static instance: OnlineAwardNetMsg | null = null

  static GetInstance(): OnlineAwardNetMsg {
    return (this.instance ??= new OnlineAwardNetMsg())
  }

  registerSocketCallback(): void {}
}
