import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about month cards. */
export class MonthCardNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
