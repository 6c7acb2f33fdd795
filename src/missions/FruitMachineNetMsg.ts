import { Singleton } from '../framework/Singleton'

/** Speaks with the game server about the fruit machine. */
export class FruitMachineNetMsg extends Singleton {
  registerSocketCallback(): void {}
}
