import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import { roleSkillOffers } from '../../common/battle/picks/SkillOfferRules'
import { DBData } from '../../common/DBData'
import { HeadlessBattle } from '../../tests/support/battle/HeadlessBattle'
import { heroTypeId, startRecord } from '../../tests/support/battle/stages'
import type { Placed } from '../../tests/support/battle/TestBoard'

/** Ordinary days of main stages, with all kinds of monsters. */
export const fights = [[5, 7], [8, 9], [9, 13]] as const
const seeds = [1, 2]
/** Frames after which a fight counts as lost: whoever only holds the monsters does not beat them. */
const PATIENCE = 90 * 60
/** Halvings of the range in which the answer lies, which begins at twice to the power of 0 and 12. */
const HALVINGS = 7

/** A card, as roles are compared by. */
export interface RoleCard {
  readonly group: number
  readonly quality: number
  readonly level: number
}

/**
 * How many times tougher the monsters can be until one of them reaches the hero, which favours short ranges. Every
 * fourth place of the board is the role's, with all that it can learn; the plainest role stands on the others.
 */
export function measureRole(card: RoleCard): number {
  const typeId = fightTypeOf(card)
  const roles = placeRoles(card, [1])
  const logs = fights.flatMap(([stageId, days]) => seeds.map((seed) => {
    let [low, high] = [0, 12]
    for (let step = 0; step < HALVINGS; step++) {
      const middle = (low + high) / 2
      const record = startRecord({ stageId, days, heroTypeId, roleTypeIdList: [typeId] })
      if (isHeld(new HeadlessBattle({ seed, speed: 1, record, roles }), 2 ** middle)) low = middle
      else high = middle
    }
    return (low + high) / 2
  }))
  return 2 ** (logs.reduce((sum, log) => sum + log, 0) / logs.length)
}

export function fightTypeOf({ group, quality, level }: RoleCard): number {
  return DBData.getRoleFightTypeId(group, quality, level)
}

/** A board of which every fourth place is the role's; its partners, by their groups, stand on the others in turn. */
export function placeRoles(card: RoleCard, partners: readonly number[]): Placed[] {
  const own = fightTypeOf(card)
  const others = partners.map((group) => fightTypeOf({ ...card, group }))
  return Array.from({ length: 30 }, (_, place) => {
    const [row, column] = [Math.floor(place / 6), place % 6]
    const turn = (column + 2 * row) % 4
    return { row, column, typeId: turn === 0 ? own : others[(turn - 1) % others.length], level: 1 + ((row + column) % 3) }
  })
}

/** Whether the roles alone keep all monsters from the hero. */
function isHeld(battle: HeadlessBattle, toughness: number): boolean {
  const { field } = battle
  field.getHero()!.getSkillController().removeAllSkill()
  const global = field.getBattleGlobal()
  for (const skill of roleSkillOffers(global.getRoleTypeIdList())) global.getPropController().onSelectPropItem(skill)
  const met = new Set<number>()
  const isHurt = () => field.getHero()!.getPropValue(RoleProperties.hp) < field.getHero()!.getMaxHp()
  battle.play(({ frame, wonDays }) => {
    for (const monster of field.getAIManager().getObjectList(AIObjectType.Monster)) {
      if (!met.has(monster.id)) monster.setPropValue(RoleProperties.hp, monster.getPropValue(RoleProperties.hp) * toughness)
      met.add(monster.id)
    }
    return isHurt() || wonDays.length > 0 || frame > PATIENCE
  })
  const isWon = !isHurt() && battle.wonDays.length > 0
  battle.close()
  return isWon
}
