import { registerFeature } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'
import { ModuleId } from '../framework/ModuleId'
import { hasSeenSettings } from './settings/MoreUI'

/** Makes the hall and its own features known to the others. */
export function registerLobby(): void {
  registerFeature(ModuleId.More, {
    checkIsOpen: (isTipShown) => ModuleData.GetInstance().checkModuleOpen(ModuleId.More, isTipShown),
    getRedPoint: () => !hasSeenSettings(),
  })
}
