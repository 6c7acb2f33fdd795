import type { ModuleId } from '../../common/account/ModuleId'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { JumpDBData } from '../../common/lobby/JumpDBData'
import { Singleton } from '../../common/Singleton'
import { AppFacade } from '../framework/AppFacade'
import { featureOf } from '../framework/features'
import { ModuleDefine, type ScreenEntry } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { HallModuleIndex } from './HallConst'
import { HallNotification } from './HallNotification'
import { JumpType } from './JumpConst'

/** Goes to a kind of place. `item`: what the player wants to spend there. */
type Way = (item?: number) => void

const toTab = (index: HallModuleIndex): Way => () => AppFacade.ins.sendNotification(HallNotification.SHOW_HALL_SCENE_MODULE, { index })
const toPopup = (screen: ScreenEntry<undefined>): Way => () => UIManager.open(screen, UIContainerType.popUIType)
/** To one tab of a popup. */
const toPage = (screen: ScreenEntry<{ index: number } | undefined>, index: number): Way => () => UIManager.open(screen, UIContainerType.popUIType, { index })

/** Where the fruit machine's points are spent. */
const EXCHANGE_TAB = 4

/** The places to which links lead. */
const ways: Readonly<Record<number, Way | undefined>> = {
  [JumpType.Farm]: toTab(HallModuleIndex.Farm),
  [JumpType.Card]: toTab(HallModuleIndex.Card),
  [JumpType.Shop]: toTab(HallModuleIndex.Mall),
  [JumpType.Boss]: toTab(HallModuleIndex.Boss),
  [JumpType.SignSeven]: toPopup(ModuleDefine.SignSevenUI),
  [JumpType.SevenTask]: toPopup(ModuleDefine.SevenTaskUI),
  [JumpType.StagePassPort]: toPage(ModuleDefine.PassPortUI, 2),
  [JumpType.LevelPassPort]: toPage(ModuleDefine.PassPortUI, 1),
  [JumpType.MonthCard]: toPopup(ModuleDefine.MonthCardUI),
  [JumpType.IdleAward]: toPopup(ModuleDefine.IdleAwardUI),
  [JumpType.Task]: toPopup(ModuleDefine.TaskDailyAcheveUI),
  [JumpType.More]: toPopup(ModuleDefine.MoreUI),
  [JumpType.WeekActivity]: toPage(ModuleDefine.WeekMonthActivityUI, 1),
  [JumpType.MonthActivity]: toPage(ModuleDefine.WeekMonthActivityUI, 2),
  [JumpType.FruitMachine]: (item) => {
    UIManager.open(ModuleDefine.FruitMachineUI, UIContainerType.popUIType, item === ItemTypeId.FRUIT_MACHINE_SCORE ? { index: EXCHANGE_TAB } : undefined)
  },
}

/** Undefined for a place that cannot be visited now; with a tip a locked one tells why not. */
function findWay(type: number, isTipShown = false): Way | undefined {
  const way = ways[type]
  // Kinds of places have the ids of the features there.
  return way && featureOf(type as ModuleId).checkIsOpen(isTipShown) ? way : undefined
}

/** Takes the player from a task or an item to where he can act on it. */
export class JumpManager extends Singleton {
  canJump(jumpId: number): boolean {
    return findWay(typeOf(jumpId)) !== undefined
  }

  /** Whether the jump took place; a locked place tells him why not. `item`: what he wants to spend there. */
  jumpTo(jumpId: number, item?: number): boolean {
    return this.jumpByType(typeOf(jumpId), item)
  }

  jumpByType(type: number, item?: number): boolean {
    const way = findWay(type, true)
    way?.(item)
    return way !== undefined
  }
}

/** 0 for a link that does not exist. */
function typeOf(jumpId: number): number {
  return JumpDBData.GetJumpConfig().get(jumpId)?.type_id ?? 0
}
