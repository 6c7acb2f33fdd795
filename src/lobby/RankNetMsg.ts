import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the rank boards. */
export class RankNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
