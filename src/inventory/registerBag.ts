import { registerFeature, registerReset } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'
import { ModuleId } from '../framework/ModuleId'
import { MallData } from '../shop/MallData'
import { BagData } from './BagData'

/** Makes the bag known to the other features, with the goods that fill it. */
export function registerBag(): void {
  registerFeature(ModuleId.Bag, {
    checkIsOpen: () => ModuleData.GetInstance().checkModuleOpen(ModuleId.Bag),
    reset: () => BagData.GetInstance().clearAll(),
  })
  registerReset(() => MallData.GetInstance().reset())
}
