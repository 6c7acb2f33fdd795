/** Speaks with the game server about stages and fights. */
export class StageNetMsg {
  private static instance: StageNetMsg | null = null

  static GetInstance(): StageNetMsg {
    return (this.instance ??= new StageNetMsg())
  }

  registerSocketCallback(): void {}
}
