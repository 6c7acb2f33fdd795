import { StageModes } from '../../common/stages/StageModes'
import type { FightResultRecord } from '../battle/records'
import { ModuleDefine } from '../framework/ModuleDefine'
import { PopOutManager } from '../framework/PopOutManager'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { findFightAwards } from './fightAwards'
import { MazeStageManager } from './maze/MazeStageManager'

/** Told to who may think that a fight is still open. */
export const SETTLED_TIP = '战斗已结算'

/**
 * The player is in the hall already: he reads there what has become of his fight, and then sees what it has brought. After
 * that he may go back to the run to which it belongs, unless he is there.
 */
export function tellLateResult(record: FightResultRecord, tip = SETTLED_TIP): void {
  const popOuts = PopOutManager.GetInstance()
  popOuts.popTip(tip)
  const awards = findFightAwards(record)
  const isOnFloor = UIManager.getScreen(ModuleDefine.MazeStageFloorUI) !== null
  if (awards.length > 0) {
    if (isOnFloor) UIManager.openUnasked(ModuleDefine.RewardUI, UIContainerType.topPopUIType, awards)
    else popOuts.popOut(ModuleDefine.RewardUI, awards)
  }
  // A hall that opens only now asks by itself.
  const isInHall = UIManager.getScreen(ModuleDefine.HallUI) !== null
  const question = StageModes[record.stageType]?.isRun && isInHall && !isOnFloor && MazeStageManager.GetInstance().findQuestion()
  if (question) popOuts.popOut(ModuleDefine.CommonTipsUI, question)
}
