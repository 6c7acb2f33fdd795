import type { SkillConditionRow, SkillEffectRow, SkillTypeRow } from '../../../common/battle/combatRows'
import { RoleProperties } from '../../../common/battle/FighterConst'
import { PassiveSkillConditionType, PassiveSkillTargetEnum, PassiveSkillTriggerId } from '../../../common/battle/PassiveSkillConst'
import { DBData } from '../../../common/DBData'
import type { Bullet } from '../../../src/battle/bullets/Bullet'
import type { FightRoleBase } from '../../../src/battle/fighters/FightRoleBase'
import { addMonster, duel } from './duel'
import type { HeadlessBattle } from './HeadlessBattle'
import { roleType } from './stages'

export const ENDLESS = 1e12

/** The default bullets of the role in the lab, and special ones. */
export const ownBullets = 51011001
export const specialBullets = 51012011

const hit: Omit<SkillConditionRow, 'id'> = { type: PassiveSkillConditionType.Hit }

/** A skill as a test writes it: its conditions and effects are rows, not ids. */
export interface TestSkill extends Partial<Omit<SkillTypeRow, 'type_id'>> {
  when?: readonly Omit<SkillConditionRow, 'id'>[]
  orWhen?: readonly Omit<SkillConditionRow, 'id'>[]
  effects?: readonly Omit<SkillEffectRow, 'id'>[]
}

let lastId = 95000000

function addRows<Row extends { readonly id: number }>(table: ReadonlyMap<number, Row>, rows: readonly Omit<Row, 'id'>[] = []): number[] {
  return rows.map((row) => {
    lastId += 1
    ;(table as Map<number, Row>).set(lastId, { ...row, id: lastId } as Row)
    return lastId
  })
}

/** Adds a skill to the tables. Unless told otherwise it answers hits of the fighter's own bullets, for the fighter itself. */
export function makeSkill({ when = [hit], orWhen, effects, ...row }: TestSkill): number {
  const id = ++lastId
  ;(DBData.getAllSkillTypeConfig() as Map<number, SkillTypeRow>).set(id, {
    type_id: id,
    typeId: id,
    quality: 1,
    condition_list1: addRows(DBData.getAllSkillConditionConfig(), when),
    condition_list2: addRows(DBData.getAllSkillConditionConfig(), orWhen),
    buff_id_list: [],
    skill_effect_id_list: addRows(DBData.getAllSkillEffectTypeConfig(), effects),
    ratio: 100,
    target: PassiveSkillTargetEnum.Self,
    bounding_box: {},
    trigger_id: PassiveSkillTriggerId.Hit,
    name: 0,
    desc: 0,
    ...row,
  })
  return id
}

/** A fighter learns a skill. */
export function teach(fighter: FightRoleBase, skill: TestSkill | number): number {
  const id = typeof skill === 'number' ? skill : makeSkill(skill)
  fighter.getPassiveSkillController().addSkill(id)
  fighter.getPassiveSkillController().onStudySkill(id)
  return id
}

export function releasesOf(fighter: FightRoleBase, skillId: number): number {
  return fighter.getPassiveSkillController().getConditionController().getReleaseSkillTimes(skillId)
}

export function run(battle: HeadlessBattle, seconds: number): void {
  for (let frame = 0; frame < Math.round(seconds * 60); frame++) battle.step()
}

/** A bullet as skills see it. */
export function bulletOf(skillTypeId: number, distance = 0, hits = 0): Bullet {
  return { getSkillTypeId: () => skillTypeId, getMoveDistance: () => distance, hitTakeTimes: hits } as Bullet
}

/** A role without skills of its own, with neighbours, and a monster above the board that cannot die. */
export function lab(neighbours: readonly number[] = []) {
  const places = [11, ...neighbours].map((group, index) => ({ row: 5 - index, column: 2, typeId: roleType(group), level: 1 }))
  const battle = duel(places)
  const { field, board } = battle
  for (const role of board.roles) {
    role.getSkillController().removeAllSkill()
    role.getPassiveSkillController().removeAllSkill()
  }
  const monster = addMonster(battle, 175, 300)
  monster.setPropValue(RoleProperties.hp, ENDLESS)
  const role = board.roles[0]
  const strike = (target = monster, bullet = bulletOf(ownBullets)) => role.getPassiveSkillController().onHitTarget(bullet, target)
  return { battle, field, board, role, monster, strike, objects: field.getAIManager(), global: field.getBattleGlobal() }
}
export type Lab = ReturnType<typeof lab>
