import { DBData } from '../DBData'
import type { Item } from '../inventory/Bag'
import type { HeroGrowRow } from './HeroGrowConfig'
import { TempleSkillType } from './TempleConst'

// The level of a track is the player level of the last step learnt on it, 0 for none.

/** What is to be learnt next on a track; nothing when it is complete. */
export function nextStep(trackLevel: number): HeroGrowRow | undefined {
  return DBData.GetHeroGrowConfig().find((step) => step.player_level > trackLevel)
}

/** The same, if the player's level opens it. */
export function openStep(trackLevel: number, playerLevel: number): HeroGrowRow | undefined {
  const step = nextStep(trackLevel)
  return step && step.player_level <= playerLevel ? step : undefined
}

export function learntSteps(trackLevel: number): HeroGrowRow[] {
  return DBData.GetHeroGrowConfig().filter((step) => step.player_level <= trackLevel)
}

export function stepCost(track: TempleSkillType, step: HeroGrowRow): readonly Item[] {
  return track === TempleSkillType.Skill ? step.skill_study_cost : step.prop_study_cost
}

/** The best step of each skill learnt, by `skill_base_id`, from the level of the skills' track. */
export function activeSkills(trackLevel: number): Map<number, HeroGrowRow> {
  const skills = new Map<number, HeroGrowRow>()
  for (const step of learntSteps(trackLevel)) {
    if (step.skill_level > (skills.get(step.skill_base_id)?.skill_level ?? 0)) skills.set(step.skill_base_id, step)
  }
  return skills
}

/** The skill line that stands for a replaced one with a hero; 0 when there is none. */
export function replacingSkillId(replaceId: number, heroGroup: number): number {
  return DBData.GetHeroDefaultSkillReplaceConfig(replaceId)?.replace_skill[heroGroup] ?? 0
}
