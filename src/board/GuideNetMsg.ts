/** Speaks with the game server about the tutorial. */
export class GuideNetMsg {
  private static instance: GuideNetMsg | null = null

  static GetInstance(): GuideNetMsg {
    return (this.instance ??= new GuideNetMsg())
  }

  registerSocketCallback(): void {}
}
