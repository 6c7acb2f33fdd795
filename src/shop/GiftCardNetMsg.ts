import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about redeem codes. */
export class GiftCardNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
