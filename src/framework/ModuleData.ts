import { ModuleDBData } from '../../common/account/ModuleDBData'
import { ModuleId } from '../../common/account/ModuleId'
import { moduleOpenState, type OpenState } from '../../common/account/ModuleOpenRules'
import { Singleton } from '../../common/Singleton'
import { featureOf } from './features'
import { GameUtils } from './GameUtils'
import { services } from './services'

const { Farm, Card, Mall, Boss, SignSeven, SevenTask, StagePassPort, LevelPassPort } = ModuleId
const { MonthCard, IdleAward, Task, More, WeekActivity, MonthActivity, FruitMachine } = ModuleId

/** Kinds of jump links have the ids of the features to which they lead. */
const alwaysOpen: readonly number[] = [Farm, Card, Mall]
const openByProgress: readonly number[] = [Boss, More]
/** These know more conditions of their own. */
const openByFeature: readonly ModuleId[] = [
  SignSeven, SevenTask, StagePassPort, LevelPassPort, MonthCard, IdleAward, Task, WeekActivity, MonthActivity, FruitMachine,
]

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
    const type = services.jumpTypeOf(jumpId)
    if (type === undefined) return false
    if (alwaysOpen.includes(type)) return true
    if (openByProgress.includes(type)) return this.checkModuleOpen(type)
    const feature = openByFeature.find((id) => id === type)
    return feature !== undefined && featureOf(feature).checkIsOpen()
  }
}
