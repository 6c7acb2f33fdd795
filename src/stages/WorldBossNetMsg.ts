/** Speaks with the game server about the world boss. */
export class WorldBossNetMsg {
  private static instance: WorldBossNetMsg | null = null

  static GetInstance(): WorldBossNetMsg {
    return (this.instance ??= new WorldBossNetMsg())
  }

  registerSocketCallback(): void {}
}
