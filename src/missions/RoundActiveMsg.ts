/** Speaks with the game server about the weekly and monthly activities. */
export class RoundActiveMsg {
  private static instance: RoundActiveMsg | null = null

  static GetInstance(): RoundActiveMsg {
    return (this.instance ??= new RoundActiveMsg())
  }

  registerSocketCallback(): void {}
}
