/** Speaks with the game server about mail. */
export class MailNetMsg {
  private static instance: MailNetMsg | null = null

  static GetInstance(): MailNetMsg {
    return (this.instance ??= new MailNetMsg())
  }

  registerSocketCallback(): void {}
}
