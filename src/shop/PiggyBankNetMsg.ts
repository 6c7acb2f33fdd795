/** Speaks with the game server about the piggy bank. */
export class PiggyBankNetMsg {
  private static instance: PiggyBankNetMsg | null = null

  static GetInstance(): PiggyBankNetMsg {
    return (this.instance ??= new PiggyBankNetMsg())
  }

  registerSocketCallback(): void {}
}
