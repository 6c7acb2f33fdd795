import { registerFeature } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'
import { ModuleId } from '../framework/ModuleId'

/** Makes the bag known to the other features. */
export function registerBag(): void {
  registerFeature(ModuleId.Bag, {
    checkIsOpen: () => ModuleData.GetInstance().checkModuleOpen(ModuleId.Bag),
  })
}
