/** Speaks with the game server about month cards. */
export class MonthCardNetMsg {
  private static instance: MonthCardNetMsg | null = null

  static GetInstance(): MonthCardNetMsg {
    return (this.instance ??= new MonthCardNetMsg())
  }

  registerSocketCallback(): void {}
}
