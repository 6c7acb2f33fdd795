import { moduleOpenState, type PlayerProgress } from '../account/ModuleOpenRules'
import type { Item } from '../inventory/Bag'
import type { DayGift } from './StageAwardConfig'
import { StageTypeOfMoudleId } from './StageConst'
import { StageDBData } from './StageDBData'

// What client and server must agree on about stages.

/** No limit to the fights of a day. */
const NO_LIMIT = -1

/** The price of one fight, or of one sweep. */
export function stageCost(type: number): readonly Item[] {
  return StageDBData.stageBaseConfig.get(type)?.cost ?? []
}

/** Fights a day; -1 is no limit. */
export function dailyLimit(type: number): number {
  return StageDBData.stageBaseConfig.get(type)?.day_times || NO_LIMIT
}

/** Fights left of a day; -1 is no limit. */
export function fightsLeft(type: number, fightTimes: number): number {
  const limit = dailyLimit(type)
  return Math.min(limit, Math.max(0, limit - fightTimes))
}

/** Monday is 1, Sunday 7. */
export function isOpenOn(type: number, weekday: number): boolean {
  const stage = StageDBData.specialStageConfig.get(type)
  return !stage || stage.open_days[weekday] === 1
}

/** Whether the player has come far enough for a stage type. */
export function isTypeUnlocked(type: number, progress: PlayerProgress): boolean {
  const moduleId = StageTypeOfMoudleId[type]
  return moduleId === undefined || moduleOpenState(moduleId, progress).isOpen
}

export function awardItems(awardId: number): readonly Item[] {
  return StageDBData.GetStageAwardIdConfig().get(awardId)?.award ?? []
}

/** What a fight brings when it is over. */
export function settlementAward(type: number, id: number, isWin: boolean): readonly Item[] {
  const stage = StageDBData.GetStageAwardConfig().get(type)?.get(id)
  return awardItems((isWin ? stage?.win_award_id : stage?.lose_award_id) ?? 0)
}

/** What the player gets once for reaching certain days of a stage. */
export function dayGifts(type: number, id: number): readonly DayGift[] | undefined {
  return StageDBData.GetStageAwardConfig().get(type)?.get(id)?.days_award
}
