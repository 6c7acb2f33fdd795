/** Speaks with the game server about daily recharge rewards. */
export class DailyRechargeNetMsg {
  private static instance: DailyRechargeNetMsg | null = null

  static GetInstance(): DailyRechargeNetMsg {
    return (this.instance ??= new DailyRechargeNetMsg())
  }

  registerSocketCallback(): void {}
}
