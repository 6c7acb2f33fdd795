import { registerFeature } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'
import { ModuleId } from '../framework/ModuleId'
import { CycleGfitData } from './CycleGfitData'
import { CycleGfitNotification } from './CycleGfitNotification'

/** Makes the shop known to the other features. */
export function registerShop(): void {
  registerFeature(ModuleId.Mall, {
    checkIsOpen: (isTipShown) => ModuleData.GetInstance().checkModuleOpen(ModuleId.Mall, isTipShown),
    getRedPoint: () => CycleGfitData.GetInstance().getRedPoint(),
    news: Object.values(CycleGfitNotification),
  })
}
