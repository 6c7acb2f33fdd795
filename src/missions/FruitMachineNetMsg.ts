/** Speaks with the game server about the fruit machine. */
export class FruitMachineNetMsg {
  private static instance: FruitMachineNetMsg | null = null

  static GetInstance(): FruitMachineNetMsg {
    return (this.instance ??= new FruitMachineNetMsg())
  }

  registerSocketCallback(): void {}
}
