import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about rewards for time online. */
export class OnlineAwardNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
