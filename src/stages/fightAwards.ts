import type { ItemRecord } from '../../common/inventory/BagConst'
import { FightResult } from '../../common/stages/StageConst'
import { StageModes } from '../../common/stages/StageModes'
import type { FightResultRecord } from '../battle/records'
import { MazeStageData } from './maze/MazeStageData'
import { StageData } from './StageData'

/** All that a fight has brought. One that the server does not know of has brought nothing. */
export function findFightAwards({ stageType, stageId, days, result, items }: FightResultRecord): readonly Readonly<ItemRecord>[] {
  if (!items) return []
  const isWin = result === FightResult.WIN
  const awards = StageModes[stageType]?.isRun
    ? MazeStageData.GetInstance().getSettlementAward(stageId, days, isWin)
    : StageData.GetInstance().getStageSettlementAward(stageType, stageId, isWin)
  return [...awards, ...items]
}
