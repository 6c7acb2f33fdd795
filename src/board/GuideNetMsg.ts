import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the tutorial. */
export class GuideNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
