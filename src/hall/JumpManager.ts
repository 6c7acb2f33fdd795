import type { ModuleId } from '../../common/account/ModuleId'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { JumpDBData } from '../../common/lobby/JumpDBData'
import { Singleton } from '../../common/Singleton'
import { AppFacade } from '../framework/AppFacade'
import { featureOf } from '../framework/features'
import { ModuleData } from '../framework/ModuleData'
import { ModuleDefine, type ScreenEntry } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { HallModuleIndex } from './HallConst'
import { HallNotification } from './HallNotification'
import { hallTabs } from './hallTabs'
import { JumpType } from './JumpConst'

const tabs: Readonly<Record<number, HallModuleIndex>> = {
  [JumpType.Farm]: HallModuleIndex.Farm,
  [JumpType.Card]: HallModuleIndex.Card,
  [JumpType.Shop]: HallModuleIndex.Mall,
  [JumpType.Boss]: HallModuleIndex.Boss,
}

const popups: Readonly<Record<number, readonly [ScreenEntry, data?: object]>> = {
  [JumpType.SignSeven]: [ModuleDefine.SignSevenUI],
  [JumpType.SevenTask]: [ModuleDefine.SevenTaskUI],
  [JumpType.StagePassPort]: [ModuleDefine.PassPortUI, { index: 2 }],
  [JumpType.LevelPassPort]: [ModuleDefine.PassPortUI, { index: 1 }],
  [JumpType.MonthCard]: [ModuleDefine.MonthCardUI],
  [JumpType.IdleAward]: [ModuleDefine.IdleAwardUI],
  [JumpType.Task]: [ModuleDefine.TaskDailyAcheveUI],
  [JumpType.More]: [ModuleDefine.MoreUI],
  [JumpType.WeekActivity]: [ModuleDefine.WeekMonthActivityUI, { index: 1 }],
  [JumpType.FruitMachine]: [ModuleDefine.FruitMachineUI],
  [JumpType.MonthActivity]: [ModuleDefine.WeekMonthActivityUI, { index: 2 }],
}

/** Where the fruit machine's points are spent. */
const EXCHANGE_TAB = 4

/** Takes the player from a task or an item to where he can act on it. */
export class JumpManager extends Singleton {
  /** Whether the jump took place; a locked place tells him why not. `item`: what he wants to spend there. */
  jumpTo(jumpId: number, item?: number): boolean {
    const row = JumpDBData.GetJumpConfig().get(jumpId)
    return row !== undefined && this.jumpByType(row.type_id, item)
  }

  jumpByType(type: number, item?: number): boolean {
    const tab = tabs[type]
    const [screen, data] = tab === undefined ? popups[type] ?? [] : [hallTabs[tab].screen]
    if (!screen) return false
    // Kinds of places have the ids of the features there.
    const id = type as ModuleId
    if (tab === undefined) {
      if (!featureOf(id).checkIsOpen(true)) return false
      UIManager.openAny(screen, UIContainerType.popUIType, item === ItemTypeId.FRUIT_MACHINE_SCORE ? { index: EXCHANGE_TAB } : data)
    } else {
      if (!ModuleData.GetInstance().checkModuleOpen(id, true)) return false
      AppFacade.ins.sendNotification(HallNotification.SHOW_HALL_SCENE_MODULE, { index: tab })
    }
    return true
  }
}
