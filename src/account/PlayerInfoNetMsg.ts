/** Speaks with the game server about the player's name and avatar. */
export class PlayerInfoNetMsg {
  private static instance: PlayerInfoNetMsg | null = null

  static GetInstance(): PlayerInfoNetMsg {
    return (this.instance ??= new PlayerInfoNetMsg())
  }

  registerSocketCallback(): void {}
}
