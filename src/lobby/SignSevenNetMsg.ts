/** Speaks with the game server about the daily sign-in. */
export class SignSevenNetMsg {
  private static instance: SignSevenNetMsg | null = null

  static GetInstance(): SignSevenNetMsg {
    return (this.instance ??= new SignSevenNetMsg())
  }

  registerSocketCallback(): void {}
}
