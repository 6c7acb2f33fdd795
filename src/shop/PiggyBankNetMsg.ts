import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the piggy bank. */
export class PiggyBankNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
