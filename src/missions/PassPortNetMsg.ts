/** Speaks with the game server about the passes. */
export class PassPortNetMsg {
  private static instance: PassPortNetMsg | null = null

  static GetInstance(): PassPortNetMsg {
    return (this.instance ??= new PassPortNetMsg())
  }

  registerSocketCallback(): void {}
}
