/*
 * Builds the table of bullet kinds from compact tuples. `makeRow` spreads a tuple into a row, lets
 * `byLevel` turn its look and hit into effect ids for fight levels 1 to 6, and takes the box from
 * the first upgrade level of the bullet's skill, unless `sizes` has another. Bullet and skill are
 * linked by arithmetic on their ids, with `heroSkills` for the three that do not follow it. So a
 * new bullet needs a matching skill id or entries in these maps.
 */
import { makeTable, type PropMap } from '../table'
import { BulletMoveType } from './BulletConst'
import type { Box } from './combatRows'
import { RoleProperties } from './FighterConst'
import { SkillUpgradeConfig, upgradeIds } from './SkillUpgradeConfig'

/** An effect id for each fight level of the fighter; without an entry there is none. */
export type EffectByLevel = Readonly<Record<number, number>>

export interface BulletTypeRow {
  readonly type_id: number
  /**
   * The same number as `type_id`; `makeRow` fills both from the tuple's id.
   */
  readonly typeId: number
  readonly move_type: BulletMoveType
  /** Degrees per second that the bullet spins about itself. */
  readonly rotate_speed: number
  /** Monsters that it can hit; -1 is no limit. */
  readonly hit_times: number
  /** Its speed: units per second, or degrees per second for turning bullets. */
  readonly props: PropMap
  /**
   * Keyed by fight level, 1 to 6. It is empty for a bullet without a picture, so a lookup gives
   * undefined and not 0.
   */
  readonly show_prefab: EffectByLevel
  /** Shown on each monster that it hits. */
  readonly hit_effect_id: EffectByLevel
  /** The size of the picture; what the bullet touches is its skill's affair. */
  readonly bounding_box: Box
  /**
   * Set for the three taught spells and 0 for the rest. The figures 80, 50 and 200 stand in
   * `HeroBulletSkillConfig` too, so change both together.
   */
  readonly skill_damage: number
}

const {
  None,
  Direction,
  DirectionFix,
  LockSameTarget,
  Rotation,
  RotationHalf,
  Range,
  RandomDirection,
  LockDiffTarget,
} = BulletMoveType

/** One effect at every fight level, one for levels 1 to 3 and one from 4 on, or one for each pair; 0 is none. */
type Looks = number | readonly [number, number] | readonly [number, number, number]

/**
 * The columns of `bullets`, in the order that `makeRow` takes them apart. Position alone gives a
 * number its meaning: `speed`, `spin` and `hits` are plain numbers, so the compiler does not
 * notice two of them swapped.
 */
type Bullet = readonly [
  id: number,
  move: BulletMoveType,
  speed: number,
  spin: number,
  hits: number,
  look: Looks,
  hit: Looks,
]

/**
 * An id is that of the bullet's skill plus 10,000,000, save for the last three. Read 61021001 as:
 * straight on at 220, no spin, one hit, shown by effect 1021001 at fight levels 1 to 3 and by
 * 1021101 from 4 on, with the hits 1121001 and 1121002 split the same way.
 */
const bullets: readonly Bullet[] = [
  [61001001, DirectionFix, 220, 0, 1, 1001001, 1101001],
  [61002001, Range, 0, 0, -1, 0, 1102001],
  [61003001, Rotation, 461, 0, -1, 1003001, 1103001],
  [61004001, DirectionFix, 200, 1080, 1, 1004001, 1104001],
  [61005001, Direction, 180, 0, -1, 0, 1105001],
  [61006001, LockSameTarget, 240, 720, 1, 1006001, 1106001],
  [61006011, Direction, 500, 0, 1, 1006011, 1106001],
  [61007001, DirectionFix, 210, 0, 1, 1007001, 1107001],
  [61008001, Range, 220, 0, -1, 0, 1108001],
  [61009001, RotationHalf, 692, 0, -1, 1009001, 1109001],
  [61010001, Range, 0, 0, -1, 0, 1110001],
  [61011001, Direction, 220, 720, 1, 1011001, 1111001],
  [61012001, Direction, 230, 720, 1, 1012001, 1112001],
  [61012011, Direction, 500, 800, 1, 1012011, 1112001],
  [61012012, Rotation, -300, 180, 1, 1012012, 1112001],
  [61013001, Direction, 240, 0, 1, 1013001, 1113001],
  [61014001, Direction, 200, 0, 1, 1014001, 1114001],
  [61015001, LockSameTarget, 263, 0, 1, 1015001, 1115001],
  [61016001, Direction, 220, 800, 1, 1016001, 1116001],
  [61016011, Direction, 500, 800, 1, 1016011, 1116001],
  [61017001, LockSameTarget, 230, 1000, 1, 1017001, 1117001],
  [61017011, Direction, 500, 800, 1, 1017011, 1117001],
  [61018001, LockSameTarget, 190, 300, 1, 1018001, 1118001],
  [61019001, Range, 220, 0, -1, 0, 1119001],
  [61020001, Direction, 250, 0, 1, 1020001, 1120001],
  [61021001, Direction, 220, 0, 1, [1021001, 1021101], [1121001, 1121002]],
  [61021011, Direction, 500, 0, 1, [1021011, 1021111], [1121001, 1121002]],
  [61021012, Direction, 0, 0, -1, 1021012, 1121001],
  [61022001, DirectionFix, 250, 1500, 1, [1022001, 1022101], [1122001, 1122002]],
  [61022011, Direction, 500, 800, 1, [1022011, 1022111], [1122001, 1122002]],
  [61024001, Direction, 210, 0, 1, [1024001, 1024101], [1124001, 1124101]],
  [61025001, Rotation, 480, 0, -1, [1025001, 1025101], [1125001, 1125101]],
  [61025011, LockSameTarget, 300, 0, 1, 1025011, [1125001, 1125101]],
  [61025012, DirectionFix, 500, 0, -1, 1025012, [1125001, 1125101]],
  [61026001, Rotation, 864, 0, -1, [1026001, 1026002, 1026003], [1126001, 1126005, 1126005]],
  [61027001, LockSameTarget, 263, 0, 1, [1027001, 1027002], [1127001, 1127002]],
  [61027011, Range, 500, 0, 1, 1027011, 1127001],
  [61028001, DirectionFix, 260, 1500, 1, [1028001, 1028002], [1128001, 1128002]],
  [61029001, Direction, 0, 0, -1, 0, [1129001, 1129002]],
  [61029011, Range, 500, 0, -1, 0, 1129001],
  [61030001, Direction, 240, 1500, 1, [1030001, 1030002], [1130001, 1130002]],
  [61030011, Direction, 500, 0, 1, 1030011, 1130001],
  [61031001, DirectionFix, 200, 2000, 1, [1031001, 1031002], [1131001, 1131002]],
  [61031011, Direction, 500, 0, 1, 1031011, 1131001],
  [61032001, Direction, 400, 0, -1, 0, 0],
  [61033001, Direction, 220, 0, -1, 0, 0],
  [61033011, Direction, 300, 0, 1, 0, 1119001],
  [61034001, LockSameTarget, 230, 0, 1, 1034011, [1134001, 1134002]],
  [61034011, LockSameTarget, 300, 0, 1, 1034011, 0],
  [61034012, Range, 500, 0, -1, 0, 0],
  [61035001, DirectionFix, 180, 2000, -1, [1035001, 1035002], [1135001, 1135002]],
  [61035011, Range, 500, 0, -1, 1035001, 1135001],
  [61036001, LockSameTarget, 250, 0, 1, [1036001, 1036002], 1136001],
  [61037001, DirectionFix, 250, 0, 1, 1020001, 1120001],
  [61037011, Direction, 500, 800, 1, 1020001, 1107001],
  [61038001, LockSameTarget, 185, 0, 1, 1015001, 1115001],
  [61039001, Direction, 220, 0, -1, 1025012, 1122001],
  [61040001, LockSameTarget, 230, 0, -1, 1025011, 1125001],
  [61041001, DirectionFix, 240, 0, 1, 1030001, 1130001],
  [61041011, Direction, 500, 0, 1, 1030001, 1113001],
  [61041012, DirectionFix, 500, 0, 1, 1030001, 1113001],
  [61041013, None, 500, 0, -1, 1025012, 1126001],
  [63001001, RandomDirection, 400, 1000, 1, 3001001, 3101001],
  [63002001, RandomDirection, 400, 0, 1, 3002001, 3102001],
  [63003001, RandomDirection, 400, 0, 1, 3103001, 3103002],
  [63004001, RandomDirection, 400, 0, 1, 3104001, 3104002],
  [63005001, RandomDirection, 400, 0, 1, 3105001, 3105002],
  [63006001, RandomDirection, 350, 0, 1, 3301001, 3301002],
  [63007001, RandomDirection, 300, 0, 1, 3301004, 3301005],
  // Lightning is seen where it strikes only.
  [63008001, LockDiffTarget, 1000, 0, 1, 0, 3301007],
]

/** Pictures of another size than what the bullet touches at first. */
const sizes = new Map<number, Box>([
  ...[61002001, 61008001, 61010001, 61019001].map((id) => [id, { width: 70, height: 70 }] as const),
  ...[61009001, 61026001].map((id) => [id, { width: 110, height: 40 }] as const),
  ...[61025001, 61027011, 61028001, 61029001, 61029011].map((id) => [id, { width: 105, height: 105 }] as const),
  ...[61032001, 61033001, 61035011].map((id) => [id, {}] as const),
  [61034012, { width: 210, height: 210, radius: 105 }],
])

/** The bullet skills of the hero that do more than a plain hit, by their bullets. */
const heroSkills = new Map([
  [63006001, { skill: 53105001, damage: 80 }],
  [63007001, { skill: 53105002, damage: 50 }],
  [63008001, { skill: 53105003, damage: 200 }],
])

function makeRow([id, move_type, speed, rotate_speed, hit_times, look, hit]: Bullet): BulletTypeRow {
  const heroSkill = heroSkills.get(id)
  // Bullet 61001001 leads to skill 51001001. Those in `heroSkills` need their entry: 63006001
  // would lead to 53006001, while its skill is 53105001. Without a first level the result is 0,
  // which gives a negative place in the config, so such a bullet must stand in `sizes`, or reading
  // `bullet_box` throws.
  const firstLevel = upgradeIds(heroSkill?.skill ?? id - 10000000)[1] ?? 0
  // Taking 1001 off an upgrade id gives its place in the config, so 1004 is the fourth row; this
  // holds while those ids run on without a gap. An empty box in `sizes` still counts as an entry,
  // because `??` passes over null and undefined only.
  return {
    type_id: id,
    typeId: id,
    move_type,
    rotate_speed,
    hit_times,
    props: new Map([[RoleProperties.move_speed, speed], [RoleProperties.move_speed_mul, 0]]),
    show_prefab: byLevel(look),
    hit_effect_id: byLevel(hit),
    bounding_box: sizes.get(id) ?? SkillUpgradeConfig.config[firstLevel - 1001].bullet_box,
    skill_damage: heroSkill?.damage ?? 0,
  }
}

function byLevel(looks: Looks): EffectByLevel {
  // A plain 0 must leave here, or it would be stored as an effect id at all six levels. A 0 inside
  // a pair is not caught.
  if (looks === 0) return {}
  const steps = typeof looks === 'number' ? [looks] : looks
  // Splits the six levels evenly among the looks. With two, k = 2 gives floor(4 / 6) = 0 and k = 3
  // gives floor(6 / 6) = 1, so the look changes after level 3; with three it changes after levels
  // 2 and 4.
  return Object.fromEntries([0, 1, 2, 3, 4, 5].map((k) => [k + 1, steps[Math.floor((k * steps.length) / 6)]]))
}

/** The kinds of bullets: how they move, how much they hit and what they look like. */
export const BulletTypeConfig = makeTable('BulletTypeConfig', () => bullets.map(makeRow))
