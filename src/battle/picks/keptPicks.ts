import { BattleProperties } from '../../../common/battle/BattleConst'
import type { OfferItem } from '../../../common/battle/picks/offers'
import { canLearn, roleSkillOffers } from '../../../common/battle/picks/SkillOfferRules'
import { isSameSkill } from '../../../common/battle/skillIds'
import { hasResetAhead, type WaveRow } from '../../../common/stages/waveRow'

// A pick that is kept for the next battle must act there from the start.

/** Whether a pick needs no other one. */
export function actsAlone(pick: OfferItem, roles: readonly number[]): boolean {
  return pick.isSkill ? canLearn(pick, roles, []) : pick.prop_id !== BattleProperties.Hero_Max_HP_Attack_Mul
}

/** Whether a kept pick is of use to these roles in a stage; otherwise it waits for another battle. */
export function canBeginWith(pick: OfferItem, roles: readonly number[], stage: WaveRow | undefined): boolean {
  if (!pick.isSkill) return pick.prop_id !== BattleProperties.Carry_Num || hasResetAhead(stage, 1)
  const isTheirs = pick.isHero || roleSkillOffers(roles).some(({ typeId }) => isSameSkill(typeId, pick.typeId))
  return isTheirs && actsAlone(pick, roles)
}
