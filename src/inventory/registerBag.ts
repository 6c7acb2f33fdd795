import { registerFeature } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'
import { ModuleId } from '../framework/ModuleId'
import { BagData } from './BagData'

/** Makes the bag known to the other features. */
export function registerBag(): void {
  registerFeature(ModuleId.Bag, {
    checkIsOpen: () => ModuleData.GetInstance().checkModuleOpen(ModuleId.Bag),
    reset: () => BagData.GetInstance().clearAll(),
  })
}
