import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the codex. */
export class CardBooksNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
