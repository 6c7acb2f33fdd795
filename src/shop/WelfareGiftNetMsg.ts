/** Speaks with the game server about the welfare gift. */
export class WelfareGiftNetMsg {
  private static instance: WelfareGiftNetMsg | null = null

  static GetInstance(): WelfareGiftNetMsg {
    return (this.instance ??= new WelfareGiftNetMsg())
  }

  registerSocketCallback(): void {}
}
