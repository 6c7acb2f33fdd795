import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about daily recharge rewards. */
export class DailyRechargeNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
