/** Speaks with the game server about the rank boards. */
export class RankNetMsg {
  private static instance: RankNetMsg | null = null

  static GetInstance(): RankNetMsg {
    return (this.instance ??= new RankNetMsg())
  }

  registerSocketCallback(): void {}
}
