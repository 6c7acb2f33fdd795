import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the passes. */
export class PassPortNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
