import { UserPropIds } from '../../common/account/UserConst'
import { DBData } from '../../common/DBData'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { RecommendItemSceneID } from '../../common/inventory/RecommendItemConst'
import type { MapRow } from '../../common/stages/Mapconfig'
import { StageTypeOfMoudleId } from '../../common/stages/StageConst'
import { StageDBData } from '../../common/stages/StageDBData'
import { StageModes } from '../../common/stages/StageModes'
import { isOpenOn } from '../../common/stages/StageRules'
import { UserData } from '../account/UserData'
import { removeSave } from '../battle/field/fightSave'
import { readBattleSave } from '../battle/field/readBattleSave'
import type { BattleSave } from '../battle/records'
import { GameUtils } from '../framework/GameUtils'
import { ModuleData } from '../framework/ModuleData'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { ItemGlobal } from '../inventory/ItemGlobal'
import { GameNetWork } from '../net/GameNetWork'
import { HeartBeat } from '../net/HeartBeat'
import { MazeStageData } from './maze/MazeStageData'
import { StageData } from './StageData'

/** The occasion on which each kind of ticket is offered. */
const ticketOffers: Readonly<Record<number, number | undefined>> = {
  [ItemTypeId.MAZE_TICKET]: RecommendItemSceneID.MazeTicketNotEnough,
  [ItemTypeId.TOWER_TICKET]: RecommendItemSceneID.TowerTicketNotEnough,
  [ItemTypeId.WORLD_BOSS_TICKET]: RecommendItemSceneID.WorldBossTicketNotEnough,
}

/** What every mode asks about its stages before a fight. */
export class StageGlobal {
  /** Whether a fight of this type can begin; what is missing is told, and offered where it can be bought. */
  static checkStartFight(stageType: number): boolean {
    if (!GameNetWork.GetInstance().checkInGame()) return false
    if (!isTypeUnlocked(stageType)) return false
    if (!StageGlobal.checkStageOpenTime(stageType)) {
      GameUtils.PopCenterTips('当前资源副本已关闭，无法进行挑战')
      return false
    }
    if (StageData.GetInstance().getStageLeftFightTimes(stageType) === 0) {
      GameUtils.PopCenterTips('可挑战次数不足')
      return false
    }
    const cost = StageData.GetInstance().getStageCost(stageType)
    if (ItemGlobal.CheckCost(cost, true, '不足，无法进行挑战')) return true
    for (const item of cost) if (!ItemGlobal.CheckCost([item])) offerItem(item[BagItemIdx.type_id])
    return false
  }

  /** Whether today is one of the type's weekdays. */
  static checkStageOpenTime(stageType: number): boolean {
    return isOpenOn(stageType, GameUtils.GetWeekDay(Math.ceil(HeartBeat.GetInstance().serverTime * 1000)))
  }

  static checkStageTypeOpen(stageType: number): boolean {
    return isTypeUnlocked(stageType) && StageGlobal.checkStageOpenTime(stageType)
  }

  /** The images of a stage. */
  static getMapImgConfig(stageType: number, stageId: number): MapRow | undefined {
    return StageDBData.GetMapConfig().get(DBData.getStageConfig(stageType)?.get(stageId)?.map_id ?? 0)
  }

  /** The unfinished battle of this device, as long as the server holds the very same fight open. */
  static GetBattleTempData(): BattleSave | null {
    const save = readBattleSave()
    // One that is over waits for the server's word.
    if (!save || save.end) return null
    if (isFightOpen(save)) return save
    removeSave(save.fightNumber)
    return null
  }

  /** Whether this is the fight that the server holds open for the player. Another one of the same stage has another number. */
  static checkFightOnServer(stageType: number, stageId: number, fightNumber?: number): boolean {
    if (fightNumber !== undefined && fightNumber !== StageData.GetInstance().getFightNumber()) return false
    const user = UserData.GetInstance()
    const isSame = user.getUserPropValue(UserPropIds.stage_type) === stageType && user.getUserPropValue(UserPropIds.stage_id) === stageId
    return stageType > 0 && stageId > 0 && isSame
  }
}

/** In a run it is the fight of a cell, which may have been settled since; others may have been fought, and it can still be taken up. */
function isFightOpen({ stageType, stageId, fightNumber, mazeRunId, mazeGridId = -1, curDay }: BattleSave): boolean {
  if (!StageModes[stageType]?.isRun) return StageGlobal.checkFightOnServer(stageType, stageId, fightNumber)
  const maze = MazeStageData.GetInstance()
  return StageGlobal.checkFightOnServer(stageType, stageId) && maze.checkIsRun(mazeRunId) && maze.checkMonsterWaits(mazeGridId, curDay)
}

function isTypeUnlocked(stageType: number): boolean {
  const moduleId = StageTypeOfMoudleId[stageType]
  return moduleId === undefined || ModuleData.GetInstance().checkModuleOpen(moduleId)
}

function offerItem(typeId: number): void {
  const occasion = ticketOffers[typeId]
  if (typeId === ItemTypeId.ENERGY) {
    UIManager.open(ModuleDefine.BuyAPUI, UIContainerType.popUIType, { sceneID: RecommendItemSceneID.APNoEnough })
  } else if (occasion !== undefined && !ItemGlobal.ShowBuyRecommendItemUI(occasion)) {
    GameUtils.PopCenterTips('今日挑战次数已达上限')
  }
}
