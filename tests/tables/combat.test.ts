/*
 * Guards the combat tables against unintended changes: bullet geometry, skills, prop pools, role
 * talk and visual effects. Some tests pin single rows, some count how often a value occurs, and
 * others check that tables agree with each other or with their own texts. Where the counts are
 * limited to the ids that isFromStart accepts, rows of later roles can be added without touching
 * them. A deliberate change to an older row has to be carried over into the expected numbers here.
 */
import { describe, expect, test } from 'vitest'
import { BoxWeightConfig } from '../../common/battle/BoxWeightConfig'
import { BulletMoveType } from '../../common/battle/BulletConst'
import { BulletTypeConfig } from '../../common/battle/BulletTypeConfig'
import { EffectInfo } from '../../common/battle/EffectInfo'
import { effectLooks } from '../../src/effects/effectLooks'
import { HeroBuffTypeConfig } from '../../common/battle/HeroBuffTypeConfig'
import { HeroBulletSkillConfig } from '../../common/battle/HeroBulletSkillConfig'
import { HeroSkillEffectTypeConfig } from '../../common/battle/HeroSkillEffectTypeConfig'
import { HeroSkillGrowConfig } from '../../common/battle/HeroSkillGrowConfig'
import { HeroSkillStudyConfig } from '../../common/battle/HeroSkillStudyConfig'
import { HeroSkillTypeConfig } from '../../common/battle/HeroSkillTypeConfig'
import { PassiveSkillEffectType } from '../../common/battle/PassiveSkillConst'
import { PassiveSkillEffectTypeConfig } from '../../common/battle/PassiveSkillEffectTypeConfig'
import { PassiveSkillTypeConfig } from '../../common/battle/PassiveSkillTypeConfig'
import { pickValue } from '../../common/battle/pickValue'
import { PropPoolConfig } from '../../common/battle/PropPoolConfig'
import { PropTypeConfig } from '../../common/battle/PropTypeConfig'
import { RoleTalkConfig } from '../../common/battle/RoleTalkConfig'
import { SkillTypeConfig } from '../../common/battle/SkillTypeConfig'
import { SkillUpgradeConfig, upgradeIds } from '../../common/battle/SkillUpgradeConfig'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { isFromStart } from '../support/tables/firstRoles'

/** How many rows have each value. */
function tally<Row>(rows: readonly Row[], valueOf: (row: Row) => unknown): Record<string, number> {
  // Values become string keys, which is why the expected counts below have keys such as undefined,
  // true and '-1'.
  const counts: Record<string, number> = {}
  for (const row of rows) counts[String(valueOf(row))] = (counts[String(valueOf(row))] ?? 0) + 1
  return counts
}

/**
 * A box with neither a radius nor a width, such as an empty object, counts as none. The radius is
 * asked for first, so it decides if a box has both.
 */
function shapeOf(box: object): string {
  return 'radius' in box ? 'circle' : 'width' in box ? 'rectangle' : 'none'
}

test('a pick has every whole number between its bounds, whichever comes first', () => {
  const chances = [0, 0.3, 0.4, 0.6, 0.7, 0.999]
  const draws = (bound1: number, bound2: number) => chances.map((chance) => pickValue(bound1, bound2, () => chance))
  // Three values share the chances equally: 0.3 × 3 = 0.9 still falls on the first value, 0.4 × 3
  // = 1.2 on the second and 0.7 × 3 = 2.1 on the third.
  expect(draws(3, 5)).toEqual([3, 3, 4, 4, 5, 5])
  // The lowest chance gives the lower bound even when it is passed second, so the draws rise from
  // -5 to -3.
  expect(draws(-3, -5)).toEqual([-5, -5, -4, -4, -3, -3])
  expect(pickValue(200, 200, () => 0.999)).toBe(200)
})

describe('the geometry of bullets', () => {
  // Finds a row by position, not by search: id 1003 is index 2. This needs the table to start at
  // 1001 and to go up by one without gaps, so rows may only be added at the end.
  const rowOf = (id: number) => SkillUpgradeConfig.config[id - 1001]

  test('has its fixed rows', () => {
    const up = { x: 0, y: 1 }
    const still = { x: 0, y: 0 }
    const after = (interval: number, way = up) => ({ ...way, interval })
    // The order matters, since directions are compared in sequence: upper right, upper left, lower
    // right, lower left. Row 1003 takes the first two before the sideways shots and the last two
    // after them, which makes eight directions.
    const slants = [1, -1].flatMap((y) => [{ x: 1, y: y * 1.75 }, { x: -1, y: y * 1.75 }])
    const square = (width: number) => ({ width, height: width })

    expect(rowOf(1003)).toMatchObject({
      direction: [up, ...slants.slice(0, 2), { x: 1, y: 0 }, { x: -1, y: 0 }, ...slants.slice(2), { x: 0, y: -1 }],
      attack_box: { width: 70, height: 1500 },
      bullet_box: square(40),
    })
    // A row without directions has one bullet for each radius. These three start at the same angle
    // on growing radii, while those of row 1030 share a radius and start 120 degrees apart.
    expect(rowOf(1009)).toMatchObject({
      direction: [],
      radius: [50, 100, 150],
      start_angle: [0, 0, 0],
      attack_box: { radius: 70 },
      bullet_box: square(0),
    })
    expect(rowOf(1014)).toMatchObject({
      direction: [up, after(0.5)],
      attack_box: { width: 70, height: 210 },
      attack_offset: { y: 105 },
      move_dis: 175,
    })
    expect(rowOf(1030)).toMatchObject({
      radius: [0, 0, 0],
      start_angle: [0, 120, 240],
      attack_box: { radius: 180 },
      bullet_box: { width: 174, height: 58 },
      bullet_offset: { r: 78 },
    })
    expect(rowOf(1033)).toMatchObject({
      direction: [still, after(0.1, still), after(0.2, still)],
      attack_box: square(210),
      bullet_box: square(210),
    })
    expect(rowOf(1037)).toMatchObject({
      direction: [{ x: 1, y: 0 }, after(0, { x: -1, y: 0 })],
      attack_box: { width: 1500, height: 70 },
    })
    expect(rowOf(1117)).toMatchObject({
      direction: [up, after(0.2), after(0.4)],
      attack_box: square(350),
      bullet_box: { width: 280, height: 210 },
      move_dis: 140,
    })
    // The first direction may have no interval, which is read as 0.
    expect(rowOf(1139).direction.map((way) => way.interval ?? 0)).toEqual([0, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7])
    // Six bullets in three pairs, each pair with the same y.
    expect(rowOf(upgradeIds(53001001)[6]).direction.map((way) => way.y)).toEqual([11.43, 11.43, 5.67, 5.67, 3.73, 3.73])
    // The later bullets repeat an interval of 0.1 here, whereas those of row 1117 count up from
    // 0.2 to 0.4. The two ways of writing intervals are not interchangeable.
    expect(rowOf(upgradeIds(53105003)[6])).toMatchObject({
      direction: [up, after(0.1), after(0.1), after(0.1), after(0.1), after(0.1)],
      radius: [],
      start_angle: [],
      attack_offset: {},
      bullet_box: square(70),
    })
  })

  test('keeps its proportions', () => {
    // The thousands of an id modulo 100 decide: 53105003 gives 53105, then 5, which is within the
    // first roles.
    const skills = [...SkillTypeConfig.config, ...HeroBulletSkillConfig.config].filter((skill) => isFromStart(skill.type_id))
    // A geometry row is counted once for each skill level that uses it, so a shared row counts
    // several times. The full tallies below therefore each add up to the same 234 uses.
    const rows = skills.flatMap((skill) => Object.values(skill.upgrade_params).map(rowOf))
    const bulletCounts = { 0: 42, 1: 102, 2: 25, 3: 24, 4: 11, 5: 10, 6: 8, 7: 1, 8: 11 }
    // Soft expectations let the test go on after a mismatch, so one run shows each count that
    // moved. The 42 rows under 0 have no directions.
    expect.soft(tally(rows, (row) => row.direction.length)).toEqual(bulletCounts)
    expect.soft(tally(rows, (row) => shapeOf(row.attack_box))).toEqual({ rectangle: 99, circle: 64, none: 71 })
    expect.soft(tally(rows, (row) => shapeOf(row.bullet_box))).toEqual({ rectangle: 231, circle: 3 })
    // Only the listed values are pinned here; the remaining rows may have other offsets. The key
    // undefined counts rows whose offset has no y.
    expect.soft(tally(rows, (row) => row.attack_offset.y)).toMatchObject({ 0: 187, 750: 16, undefined: 18 })
    expect.soft(tally(rows, (row) => row.move_dis)).toMatchObject({ 0: 197 })
    expect.soft(tally(rows, (row) => row.radius.length > row.start_angle.length)).toMatchObject({ true: 12 })
  })

  test('lets every role look for monsters and fire', () => {
    // The kind of movement stands with the bullet and the geometry with the skill's levels, so
    // both tables are needed to judge a skill.
    const bullets = new Map(BulletTypeConfig.config.map((bullet) => [bullet.type_id, bullet]))
    const broken = SkillTypeConfig.config.filter((skill) => {
      const moveType = bullets.get(skill.bullet_type_id)?.move_type
      const rows = Object.values(skill.upgrade_params).map(rowOf)
      const turns = moveType === BulletMoveType.Rotation || moveType === BulletMoveType.RotationHalf
      const isDefault = skill.type_id % 100 === 1
      // A skill is broken if it has to find a target but its first level has no attack box, if
      // some level would fire no bullet, or if a rotating bullet is given directions. Default
      // skills, whose ids end in 01, need the attack box even when need_target is not set.
      return (
        (isDefault || skill.need_target === 1) && shapeOf(rows[0].attack_box) === 'none' ||
        rows.some((row) => row.direction.length + row.radius.length === 0 || (turns && row.direction.length > 0))
      )
    })
    expect(broken).toEqual([])
  })

  test('grows with every skill that says so', () => {
    const skills = new Map(SkillTypeConfig.config.map((skill) => [skill.type_id, skill]))
    const { Bullet_Level_Up, Bullet_Attack_Range_Level_Up } = PassiveSkillEffectType
    for (const { id, effect_type, param_key = 0, param_value1 } of PassiveSkillEffectTypeConfig.config) {
      const levels = skills.get(param_key)?.upgrade_params
      // Effects whose param_key names no skill of this table have no levels to compare and are
      // left out.
      if (!levels) continue
      // For the two effect types below, param_value1 is the level that is reached. For other types
      // it may be no level at all; rowOf then gives undefined, which does no harm because nothing
      // reads it.
      const [first, reached] = [levels[1], levels[param_value1]].map(rowOf)
      if (effect_type === Bullet_Level_Up) {
        // Rotating bullets have no directions, so their number is taken from the radii.
        const bullets = (row: typeof first) => row.direction.length || row.radius.length
        expect(bullets(reached), `effect ${id}`).toBeGreaterThan(bullets(first))
        const { desc } = PassiveSkillTypeConfig.config.find((skill) => skill.skill_effect_id_list.includes(id))!
        // The last numeral in the description is taken as the new number of bullets. Descriptions
        // without one of these numerals are not compared.
        const told = String(desc).match(/[两三四五]/g)?.at(-1)
        // The position of a numeral in this string is its value: 三 stands at index 3, so the level
        // reached must have three bullets. The order of the characters must not change.
        if (told) expect('零一两三四五'.indexOf(told), String(desc)).toBe(bullets(reached))
      }
      if (effect_type === Bullet_Attack_Range_Level_Up) {
        // Gives the area of a rectangle but the plain radius of a circle, since the missing sizes
        // count as 0. The two are comparable only while a skill keeps its shape: 70 × 210 gives
        // 14700, a radius of 180 gives 180.
        const size = ({ width = 0, height = 0, radius = 0 }: typeof first.attack_box) => width * height + radius
        expect(size(reached.attack_box), `effect ${id}`).toBeGreaterThan(size(first.attack_box))
      }
    }
  })
})

test('bullets keep their kinds, looks and hits', () => {
  // Counts distinct values, so a bullet that looks the same at each level gives 1, and one without
  // any entry gives 0.
  const differing = (looks: object) => new Set(Object.values(looks)).size
  const bullets = BulletTypeConfig.config.filter((bullet) => isFromStart(bullet.type_id))
  const moveTypes = { 0: 1, 1: 26, 2: 11, 4: 11, 5: 4, 7: 1, 8: 8, 9: 7, 10: 1 }
  expect.soft(tally(bullets, (row) => row.move_type)).toEqual(moveTypes)
  expect.soft(tally(bullets, (row) => row.hit_times)).toEqual({ '-1': 21, 1: 49 })
  expect.soft(tally(bullets, (row) => row.rotate_speed)).toMatchObject({ 0: 51, 800: 6 })
  expect.soft(tally(bullets, (row) => differing(row.show_prefab))).toEqual({ 0: 12, 1: 45, 2: 12, 3: 1 })
  expect.soft(tally(bullets, (row) => differing(row.hit_effect_id))).toEqual({ 0: 4, 1: 50, 2: 16 })
  // A bullet without this prop counts as 0, which lies outside both of the ranges below.
  const speeds = bullets.map((row) => row.props.get(2004) ?? 0)
  expect.soft(speeds.filter((speed) => speed >= 180 && speed <= 263)).toHaveLength(32)
  expect.soft(speeds.filter((speed) => speed === 500)).toHaveLength(17)
})

describe('the hero’s skills', () => {
  // Skills are looked up by id here, so new rows may go anywhere in the table without upsetting
  // the pinned ones.
  const byId = new Map(HeroSkillTypeConfig.config.map((skill) => [skill.type_id, skill]))

  test('have their fixed rows', () => {
    expect(byId.get(93201002)).toMatchObject({
      condition_list1: [3001],
      skill_effect_id_list: [3002, 3027],
      target: 1,
      pre_skilltype_id: 93101001,
      trigger_id: 1,
    })
    expect(byId.get(93101006)).toMatchObject({
      condition_list1: [3002],
      buff_id_list: [43101001],
      ratio: 5,
      target: 2,
      pre_skilltype_id: 53105002,
    })
    expect(byId.get(93101009)).toMatchObject({
      skill_effect_id_list: [3081],
      ratio: 100,
      skill_damage: 10,
      bounding_box: { radius: 50 },
      skill_release_effect_id: 3101003,
    })
    expect(byId.get(93161008)).toMatchObject({
      condition_list1: [3003],
      skill_damage: 30,
      pre_skilltype_id: 53105001,
      skill_release_effect_id: 3301003,
    })
    expect(byId.get(93181008)).toMatchObject({ condition_list1: [3005], ratio: 10, pre_skilltype_id: 53105003 })
    expect(byId.get(93101013)).toMatchObject({ quality: 1, skill_effect_id_list: [3128], pre_skilltype_id: 53001001 })
  })

  test('use each effect, buff and growth row once', () => {
    const skills = HeroSkillTypeConfig.config
    const effects = HeroSkillEffectTypeConfig.config
    const growing = effects.filter((effect) => effect.effect_type === PassiveSkillEffectType.Skill_Grow)
    // The comparator is needed because the default order compares numbers as text.
    const named = (ids: number[]) => ids.toSorted((a, b) => a - b)
    // Equality with the whole id column proves several things at once: no row is unused, none is
    // used twice and no skill names an absent one. It also requires the table itself to be in
    // ascending order of id.
    expect(named(skills.flatMap((skill) => skill.skill_effect_id_list))).toEqual(effects.map((row) => row.id))
    expect(named(skills.flatMap((skill) => skill.buff_id_list))).toEqual(
      HeroBuffTypeConfig.config.map((row) => row.type_id),
    )
    // Nothing is sorted here, so the growth rows must stand in the same order as the effects that
    // use them.
    expect(growing.map((effect) => effect.param_value1)).toEqual(HeroSkillGrowConfig.config.map((row) => row.id))
  })

  test('tell their numbers where the table has them', () => {
    const effects = new Map(HeroSkillEffectTypeConfig.config.map((row) => [row.id, row]))
    const growths = new Map(HeroSkillGrowConfig.config.map((row) => [row.id, row]))
    const unfilled = HeroSkillTypeConfig.config.filter(({ desc, buff_id_list, skill_effect_id_list }) => {
      // The tokens that start with E1 speak of the first effect only. If that effect is absent or
      // leads to no growth row, growth is undefined and their values stay empty.
      const growth = growths.get(effects.get(skill_effect_id_list[0])?.param_value1 ?? 0)
      const [buffGrowth] = growth?.buff_add_props ?? []
      const values: Record<string, unknown> = {
        '{B1T1}': buff_id_list[0],
        '{B1D}': buff_id_list[0],
        '{E1SW}': growth?.skill_add_props.ratio_plus,
        '{E1SD}': growth?.skill_add_props.damage_mul,
        '{E1BD}': buffGrowth?.damage_mul,
        '{E1BT1}': buffGrowth?.limit_time_plus,
      }
      // A token fails if it is not listed above or if its value is missing or 0, since a text
      // would then promise a number that the table lacks. Descriptions without tokens pass.
      return (String(desc).match(/\{.+?\}/g) ?? []).some((token) => !values[token])
    })
    expect(unfilled).toEqual([])
  })

  test('have an entry each, the extra bullets of the heroes in a family of their own', () => {
    const entries = HeroSkillStudyConfig.config.map(({ id, icon }) => `${id} ${icon}`)
    for (const entry of [
      '3993502005 Hero/icon_skill_H0002',
      '3093101006 Role/icon_skill_R0019',
      '3093105013 Role/icon_skill_R0027',
      '3093106001 Hero/icon_skill_H0006',
      '3093581009 Hero/icon_skill_H0008',
    ]) {
      expect(entries).toContain(entry)
    }
    // Dividing by 1e8 leaves the two leading digits of a ten-digit id: 3993502005 falls in family
    // 39 and 3093101006 in family 30.
    expect(tally(HeroSkillStudyConfig.config, ({ id }) => Math.floor(id / 1e8))).toEqual({ 30: 101, 39: 25 })
  })
})

test('boxes draw each pick from a pool of its quality, and its text has room for its value', () => {
  const props = new Map(PropTypeConfig.config.map((prop) => [prop.id, prop]))
  const wrong = BoxWeightConfig.config.flatMap((box) =>
    box.quality_pool.flatMap(({ quality, pool_id }) => {
      const entries = PropPoolConfig.config.filter((entry) => entry.pool_id === pool_id)
      // An entry whose prop does not exist has no quality, so it counts as a stranger as well.
      const hasStrangers = entries.some((entry) => props.get(entry.prop_cfg_id)?.quality !== quality)
      // An empty pool is wrong too, because a box that chose it would have nothing to draw.
      return entries.length === 0 || hasStrangers ? [pool_id] : []
    }),
  )
  expect(wrong).toEqual([])
  // Joins the placeholders of a text in their order; a text without any gives undefined, which is
  // what the props in withoutValue are expected to have.
  const tokens = (id: number) => props.get(id)?.desc.match(/\{.+?\}/g)?.join('')
  const ofRoles = [1025, 1026]
  const withoutValue = [1017, 1020, 1021, 1022, 1023, 1029]
  for (const id of props.keys()) {
    // A new prop is expected to show exactly one {V} unless its id is entered in one of the two
    // lists.
    const expected = ofRoles.includes(id) ? '{V1}{V2}' : withoutValue.includes(id) ? undefined : '{V}'
    expect(tokens(id), `prop ${id}`).toBe(expected)
  }
})

test('roles speak at every level that they can reach, up to the quiet ones', () => {
  const quiet = [32, 37, 38, 39, 40, 41]
  const levels = new Map(RoleTypeConfig.config.map((role) => [role.group_id, role.max_fight_level]))
  for (const { group_id, show_talk } of RoleTalkConfig.config) {
    // The quiet groups must have no lines, group 36 has five whatever its level cap, and any other
    // group needs one line for each level up to its cap.
    const expected = quiet.includes(group_id) ? 0 : group_id === 36 ? 5 : levels.get(group_id)
    expect.soft(Object.keys(show_talk), `group ${group_id}`).toHaveLength(expected ?? 0)
  }
  const lines = RoleTalkConfig.config.flatMap((row) => Object.values(row.show_talk))
  // No line may be used twice, not even by two different roles.
  expect(new Set(lines).size).toBe(lines.length)
  expect(lines.filter((line) => line.length < 2 || line.length > 15)).toEqual([])
})

describe('visual effects', () => {
  // Kept by type id, since the tests below start from an effect's id and go on to its art path.
  const effects = new Map(EffectInfo.config.map((effect) => [effect.type_id, effect]))

  test.each([
    [1001001, 'Role/R0011__Skill/R0011_DD', {}, {}],
    [1016011, 'Role/R0161__Skill/R0161_JS', { x: 0.2, y: 0.2 }, {}],
    [1021111, 'Role/R0213__Skill/R0213_DD', { x: 0.2, y: 0.2 }, {}],
    [1207002, 'Role/R0071__Skill/R0071_MZ_02', { x: 1.5, y: 1.5 }, {}],
    [1233003, 'Role/R0331D6__Skill/R033_MZ_03', { x: 0.6, y: 0.6 }, {}],
    [3201001, 'Role/H001__Skill/H001_MZ_03_SF', {}, { y: 300 }],
    [3301007, 'Role/TY__Skill/DD_04_SF', { x: 0.7, y: 0.7 }, {}],
    [9200012, 'Role/BOSS__Skill/BOSS_MZ_02', { x: 0.5, y: 0.5 }, {}],
  ])('%i has its art and place', (id, eff_path, eff_scale, eff_off_set) => {
    expect(effects.get(id)).toMatchObject({ eff_path, eff_scale, eff_off_set })
  })

  test('share art, but never one that lasts with one that has to end', () => {
    const paths = EffectInfo.config.filter((effect) => isFromStart(effect.type_id)).map((effect) => effect.eff_path)
    // Pins the number of different art paths among the first roles; effects that share a path
    // count once.
    expect(new Set(paths).size).toBe(199)
    // Looks are kept by art path, so effects with the same path get the same look, including
    // whether it is endless.
    const endless = [...effectLooks()].filter(([, look]) => look.isEndless)
    const kinds = new Set(endless.map(([, look]) => look.kind))
    // Only bullets and marks may be endless. An endless look of another kind, such as a cast,
    // would add its kind to the set and fail here.
    expect(kinds).toEqual(new Set(['bullet', 'mark']))
    const lookOf = (id: number) => effectLooks().get(effects.get(id)?.eff_path ?? '')
    // The stars of a stun are also what a boss shows when it roars.
    expect(lookOf(9200004)).toMatchObject({ kind: 'mark', isEndless: false })
    expect(lookOf(1210001)).toMatchObject({ kind: 'mark', isEndless: true, state: 2 })
    expect(lookOf(1002001)).toMatchObject({ kind: 'cast', isEndless: false })
  })
})
