import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about mail. */
export class MailNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
