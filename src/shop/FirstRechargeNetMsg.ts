import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the rewards of the first recharge. */
export class FirstRechargeNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
