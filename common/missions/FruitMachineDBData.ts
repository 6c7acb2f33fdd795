/*
 * Gives access to the tables of the fruit machine, and finds a slot of the wheel by its id through
 * a map from id to place.
 */
import { lazy } from '../table'
import { FruitMachine, FruitMachineAccumulate, type FruitMachineRow, FruitMachineShop } from './FruitMachineConfig'

export class FruitMachineDBData {
  private static readonly getPlaces = lazy(() => new Map(FruitMachine.config.map(({ id }, place) => [id, place])))

  static readonly GetFruitMachineConfig = () => FruitMachine.config
  static readonly GetFruitMachineShopConfig = () => FruitMachineShop.config
  static readonly GetFruitMachineAccumulateConfig = () => FruitMachineAccumulate.config

  static GetFruitMachineConfigById(id: number): FruitMachineRow | undefined {
    // An unknown id becomes place -1, which no array has, so the result is undefined. Id 5 gives
    // place 4, the fifth slot.
    return FruitMachine.config[this.GetFruitMachineConfigIdx(id) ?? -1]
  }

  /** Its place on the wheel, from 0. */
  static GetFruitMachineConfigIdx(id: number): number | undefined {
    return this.getPlaces().get(id)
  }
}
