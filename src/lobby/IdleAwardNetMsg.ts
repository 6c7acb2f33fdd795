import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about idle rewards. */
export class IdleAwardNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
