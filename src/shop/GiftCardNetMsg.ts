/** Speaks with the game server about redeem codes. */
export class GiftCardNetMsg {
  private static instance: GiftCardNetMsg | null = null

  static GetInstance(): GiftCardNetMsg {
    return (this.instance ??= new GiftCardNetMsg())
  }

  registerSocketCallback(): void {}
}
