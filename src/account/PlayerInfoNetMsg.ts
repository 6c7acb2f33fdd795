import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the player's name and avatar. */
export class PlayerInfoNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
