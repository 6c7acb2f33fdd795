/** Speaks with the game server about the rewards of the first recharge. */
export class FirstRechargeNetMsg {
  private static instance: FirstRechargeNetMsg | null = null

  static GetInstance(): FirstRechargeNetMsg {
    return (this.instance ??= new FirstRechargeNetMsg())
  }

  registerSocketCallback(): void {}
}
