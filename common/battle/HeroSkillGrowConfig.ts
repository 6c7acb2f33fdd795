/*
 * Tells how much a temple skill gains from another one. Ids count on from 3001 through the list:
 * the six calls of steps take 3001 to 3030, the three wider rows 3031 to 3033. The Skill_Grow rows
 * of HeroSkillEffectTypeConfig name these ids, so new rows belong at the end.
 */
import { makeTable } from '../table'
import type { BuffGrowth, SkillGrowRow } from './combatRows'

/** Growth in five steps: of the chance, of the skill's damage, and of its buff. */
function steps(
  skill_id: number,
  values: readonly number[],
  grow: (value: number) => { chance?: number; damage?: number; buff?: BuffGrowth },
): Omit<SkillGrowRow, 'id'>[] {
  return values.map((value) => {
    // Whatever grow leaves out becomes 0, and without a buff the list stays empty.
    const { chance = 0, damage = 0, buff } = grow(value)
    return {
      skill_id,
      skill_add_props: { ratio_plus: chance, damage_mul: damage },
      bounding_box: {},
      buff_add_props: buff ? [buff] : [],
    }
  })
}

function wider(skill_id: number, buff_id?: number): Omit<SkillGrowRow, 'id'> {
  // The gain is in the radius alone; a buff given here is named without amounts, as 43101021 is
  // for 93161006.
  return {
    skill_id,
    skill_add_props: { ratio_plus: 0, damage_mul: 0 },
    bounding_box: { radius: 80 },
    buff_add_props: buff_id ? [{ buff_id }] : [],
  }
}

const rows: SkillGrowRow[] = [
  ...steps(93161006, [10, 24, 36, 48, 72], (damage_mul) => ({ buff: { buff_id: 43101021, damage_mul } })),
  ...steps(93161008, [5, 12, 18, 24, 36], (damage) => ({ damage })),
  ...steps(93171006, [5, 12, 18, 24, 36], (chance) => ({ chance, buff: { buff_id: 43101022 } })),
  ...steps(93171008, [1, 2.4, 3.6, 4.8, 6], (limit_time_plus) => ({ buff: { buff_id: 43101023, limit_time_plus } })),
  ...steps(93181006, [5, 12, 18, 24, 36], (chance) => ({ chance, buff: { buff_id: 43101024 } })),
  ...steps(93181008, [5, 12, 18, 24, 36], (chance) => ({ chance })),
  wider(93161006, 43101021),
  wider(93171014),
  wider(93181014),
].map((growth, k) => ({ id: 3001 + k, ...growth }))

export const HeroSkillGrowConfig = makeTable('HeroSkillGrowConfig', rows)
