import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import type { SkillOffer } from '../../common/battle/picks/offers'
import type { Monster } from '../../src/battle/fighters/Monster'
import { HeadlessBattle } from '../../tests/support/battle/HeadlessBattle'
import { heroTypeId, startRecord } from '../../tests/support/battle/stages'
import { fightTypeOf, placeRoles, type RoleCard } from './measureRole'

const ENDLESS = 1e15
/** Frames after which whoever still stands counts as held. */
const PATIENCE = 120 * 60

export interface PickTrial extends RoleCard {
  /** The role groups on the other places, in turn. */
  readonly partners: readonly number[]
  /** The picks that were taken, by skill type. */
  readonly learned: readonly number[]
  /** Percent that the role's attack has more. */
  readonly attack?: number
  /** How many times tougher the monsters are. */
  readonly toughness: number
  readonly stageId: number
  readonly days: number
  readonly seed: number
}

/** The share of all monsters' hit points that is gone before they reach the hero. Every fourth place is the role's. */
export function measurePick(trial: PickTrial): number {
  const { partners, learned, attack = 0, toughness, stageId, days, seed } = trial
  const typeId = fightTypeOf(trial)
  const record = startRecord({ stageId, days, heroTypeId, roleTypeIdList: [typeId] })
  const battle = new HeadlessBattle({ seed, speed: 1, record, roles: placeRoles(trial, partners) })
  const { field, board } = battle
  field.getBattleGlobal().getPropController().onSelectPropItem = () => {}
  const hero = field.getHero()!
  hero.getSkillController().removeAllSkill()
  hero.setPropValue(RoleProperties.hp, ENDLESS)
  for (const role of board.roles) if (role.typeId === typeId) role.changePropValue(RoleProperties.attack_mul, attack)
  for (const skill of learned) field.onStudyPassiveSkill({ typeId: skill } as SkillOffer)

  const left = new Map<number, number>()
  let total = 0
  let leaked = 0
  battle.play(({ frame, wonDays }) => {
    const monsters = field.getAIManager().getObjectList(AIObjectType.Monster)
    const gone = new Set(left.keys())
    for (const monster of monsters) {
      if (!left.has(monster.id)) total += toughen(monster, toughness)
      left.set(monster.id, monster.getPropValue(RoleProperties.hp))
      gone.delete(monster.id)
    }
    for (const id of gone) {
      leaked += Math.max(0, left.get(id)!)
      left.delete(id)
    }
    return wonDays.length > 0 || frame > PATIENCE
  })
  battle.close()
  return 1 - leaked / total
}

/** Multiplies a monster's hit points, also those that skills take a share of, and returns them. */
function toughen(monster: Monster, toughness: number): number {
  const { hp } = RoleProperties
  const props = new Map(monster.data.props).set(hp, monster.data.props.get(hp)! * toughness)
  monster.data = { ...monster.data, props }
  monster.setPropValue(hp, monster.getPropValue(hp) * toughness)
  return monster.getPropValue(hp)
}
