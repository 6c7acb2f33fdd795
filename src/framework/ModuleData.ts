import { ModuleDBData } from '../../common/account/ModuleDBData'
import { moduleOpenState, type OpenState } from '../../common/account/ModuleOpenRules'
import { Singleton } from '../../common/Singleton'
import { GameUtils } from './GameUtils'
import { services } from './services'

/** Whether the player has come far enough for a feature. */
export class ModuleData extends Singleton {
  openState(moduleId: number): OpenState {
    return moduleOpenState(moduleId, { level: services.playerLevel(), mainStages: services.unlockedMainStages() })
  }

  checkModuleOpen(moduleId: number, isTipShown = false): boolean {
    const { isOpen, reason } = this.openState(moduleId)
    if (reason && isTipShown) GameUtils.PopCenterTips(reason)
    return isOpen
  }

  getModuleNameByModuleId(moduleId: number): string {
    return ModuleDBData.GetModuleOpenConfig().get(moduleId)?.name ?? ''
  }

  /** Whether the place of a jump link can be visited. */
  checkModuleOpenByJumpId(jumpId: number): boolean {
    return services.canJump(jumpId)
  }
}
