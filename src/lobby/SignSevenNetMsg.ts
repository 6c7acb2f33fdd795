import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the daily sign-in. */
export class SignSevenNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
