import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the welfare gift. */
export class WelfareGiftNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
