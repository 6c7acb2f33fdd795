/** Ids of what the hero learns: spells, and what makes his bullets and spells stronger. */
const SPELLS = [53_100_000, 53_200_000] as const
const PASSIVE = [93_000_000, 94_000_000] as const

/**
 * What shows a skill that the hero learns, below the folder of all skills' icons: a sign of what it does, with his face. The
 * tables lend these skills the icons of others. Nothing for all other skills, whose own icons do that.
 */
export function heroSkillIcon(skillId: number, heroGroup: number): string | undefined {
  const isOf = ([from, to]: readonly [number, number]) => skillId > from && skillId < to
  if (isOf(SPELLS)) return `Hero/spell_${skillId % 1000}_${heroGroup}`
  if (!isOf(PASSIVE)) return undefined
  // The steps of a chain look alike. The first sets are each one hero's own.
  const [set, no] = [Math.floor(skillId / 1000) % 100, skillId % 1000]
  return `Hero/skill_${set}_${no}_${set <= 5 ? set : heroGroup}`
}
