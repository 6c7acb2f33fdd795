import type { Item } from '../inventory/Bag'
import type { HeroGrowRow } from '../tables/cards/HeroGrowConfig'
import { DBData } from '../tables/DBData'
import { TempleSkillType } from './TempleConst'

// The level of a track is the player level of the last step learnt on it, 0 for none.

/** What is to be learnt next on a track; nothing when it is complete. */
export function nextStep(trackLevel: number): HeroGrowRow | undefined {
  return DBData.GetHeroGrowConfig().find((step) => step.player_level > trackLevel)
}

export function learntSteps(trackLevel: number): HeroGrowRow[] {
  return DBData.GetHeroGrowConfig().filter((step) => step.player_level <= trackLevel)
}

export function stepCost(track: TempleSkillType, step: HeroGrowRow): readonly Item[] {
  return track === TempleSkillType.Skill ? step.skill_study_cost : step.prop_study_cost
}
