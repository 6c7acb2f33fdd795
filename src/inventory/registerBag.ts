import { ModuleId } from '../../common/account/ModuleId'
import { registerFeature } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'

/** Makes the bag known to the other features. */
export function registerBag(): void {
  registerFeature(ModuleId.Bag, {
    checkIsOpen: () => ModuleData.GetInstance().checkModuleOpen(ModuleId.Bag),
  })
}
