import type { OfferItem } from '../../common/battle/picks/offers'
import { DBData } from '../../common/DBData'
import type { StageType } from '../../common/stages/StageConst'
import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import { drawGains, PASSING_GAINS } from '../battle/picks/drawGains'
import { canBeginWith } from '../battle/picks/keptPicks'
import { CardData } from '../inventory/CardData'
import { StageData } from './StageData'

/** A battle is over: one of its gains stays with the player even if he closes the game now. The wheel after the result draws anew. */
export function keepSkill(): void {
  const gains = BattleFieldManager.GetInstance().getGainsToKeep()
  if (gains.length > 0) StageData.GetInstance().setKeepSkillData(drawGains(gains)[PASSING_GAINS])
}

/** What the player has kept, if it is of use in a stage: otherwise it waits for another one. */
export function findKeptSkill(stageType: StageType, stageId: number): OfferItem[] | undefined {
  const kept = StageData.GetInstance().getKeepSkillData()
  const stage = DBData.getStageConfig(stageType)?.get(stageId)
  return kept && canBeginWith(kept, CardData.GetInstance().getRoleFightTypeIdList(), stage) ? [kept] : undefined
}
