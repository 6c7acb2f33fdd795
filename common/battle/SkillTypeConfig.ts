import { makeTable } from '../table'
import { BulletMoveType } from './BulletConst'
import { BulletTypeConfig, type BulletTypeRow } from './BulletTypeConfig'
import { bulletSkillId } from './skillIds'
import { upgradeIds } from './SkillUpgradeConfig'

/** What makes a fighter shoot. Roles' rows leave out what only the hero's skills have. */
export interface BulletSkillRow {
  readonly type_id: number
  readonly typeId: number
  readonly type?: number
  /** How the skill picks its target: 1 (or absent) the nearest, 2 a random one each time. */
  readonly select_target_type?: number
  /** Seconds between releases at attack speed 100. */
  readonly cd: number
  /** Seconds after a release in which the fighter releases no bullet skill at all. */
  readonly global_cd_time?: number
  /** 1: does not fire without a target. */
  readonly need_target: 0 | 1
  readonly bullet_type_id: number
  /** The geometry row of each bullet level. */
  readonly upgrade_params: Readonly<Record<number, number>>
  readonly audio_path?: string
  /** Percent added to the damage of the skill's bullets. */
  readonly skill_damage: number
  /** Effect shown at every bullet that is fired. */
  readonly skill_effect_id?: number
  readonly name?: string
  readonly desc?: string
  readonly icon?: string
  readonly study_weight?: number
  /** The quality under which the skill is offered. */
  readonly quality?: number
  /** 1: the skill can be kept for the next battle. */
  readonly is_keep?: 0 | 1
  readonly keep_weight?: number
}

/** The roles, by group, whose shots sound alike. */
const sounds: Readonly<Record<string, readonly number[]>> = {
  '01': [1],
  '02': [2],
  '03': [3],
  '04': [4],
  '05': [5, 34, 35],
  '06': [6, 17, 18, 22],
  '07': [7, 12, 20, 25],
  '08': [8, 19],
  '09': [9, 26],
  '10': [10, 29],
  '11': [11],
  '13': [13, 14],
  '15': [15, 33],
  '16': [16, 31],
  '21': [21, 27, 32, 36],
  '24': [24],
  '30': [30],
}

const soundOf = new Map(
  Object.entries(sounds).flatMap(([sound, groups]) =>
    groups.map((group) => [bulletSkillId(group, 1), `Battle/effect_fire_r_${sound}`] as const),
  ),
)

/** Skills that are seen at the fighter: most of their bullets have no look of their own. */
const releaseEffects = new Map([
  [51002001, 1002001],
  [51005001, 1005001],
  [51008001, 1008001],
  [51010001, 1010001],
  [51019001, 1019001],
  [51029001, 1029001],
  [51032001, 1132001],
  [51033001, 1133001],
  [51033011, 1133002],
  [51034012, 1034012],
])

function makeRow(bullet: BulletTypeRow): BulletSkillRow {
  const type_id = bullet.type_id - 10000000
  const isOld = type_id < 51022000 && (type_id % 100 === 1 || type_id > 51021000)
  return {
    type_id,
    typeId: type_id,
    ...(isOld && { type: 1 }),
    cd: 1,
    global_cd_time: 0,
    need_target: bullet.move_type === BulletMoveType.LockSameTarget ? 1 : 0,
    bullet_type_id: bullet.type_id,
    upgrade_params: upgradeIds(type_id),
    ...(soundOf.has(type_id) && { audio_path: soundOf.get(type_id) }),
    skill_damage: 0,
    ...(releaseEffects.has(type_id) && { skill_effect_id: releaseEffects.get(type_id) }),
  }
}

/** The bullet skills of roles: one for each role, and the special ones that other skills set free. */
export const SkillTypeConfig = makeTable('SkillTypeConfig', () => {
  return BulletTypeConfig.config.filter((bullet) => bullet.type_id < 63000000).map(makeRow)
})
