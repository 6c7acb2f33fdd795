/** Speaks with the game server about the maze. */
export class MazeStageNetMsg {
  private static instance: MazeStageNetMsg | null = null

  static GetInstance(): MazeStageNetMsg {
    return (this.instance ??= new MazeStageNetMsg())
  }

  registerSocketCallback(): void {}
}
