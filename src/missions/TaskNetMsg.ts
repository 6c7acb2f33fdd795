/** Speaks with the game server about missions. */
export class TaskNetMsg {
  private static instance: TaskNetMsg | null = null

  static GetInstance(): TaskNetMsg {
    return (this.instance ??= new TaskNetMsg())
  }

  registerSocketCallback(): void {}
}
