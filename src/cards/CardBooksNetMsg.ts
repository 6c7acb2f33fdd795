/** Speaks with the game server about the codex. */
export class CardBooksNetMsg {
  private static instance: CardBooksNetMsg | null = null

  static GetInstance(): CardBooksNetMsg {
    return (this.instance ??= new CardBooksNetMsg())
  }

  registerSocketCallback(): void {}
}
