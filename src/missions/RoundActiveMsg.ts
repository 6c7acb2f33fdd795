import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the weekly and monthly activities. */
export class RoundActiveMsg extends Singleton {
  registerSocketCallback(): void {}
}
