/** Speaks with the game server about the gifts of each day, week and month. */
export class CycleGiftNetMsg {
  private static instance: CycleGiftNetMsg | null = null

  static GetInstance(): CycleGiftNetMsg {
    return (this.instance ??= new CycleGiftNetMsg())
  }

  registerSocketCallback(): void {}
}
