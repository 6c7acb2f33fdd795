/** Speaks with the game server about gift offers. */
export class GiftNetMsg {
  private static instance: GiftNetMsg | null = null

  static GetInstance(): GiftNetMsg {
    return (this.instance ??= new GiftNetMsg())
  }

  registerSocketCallback(): void {}
}
