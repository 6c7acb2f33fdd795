/*
 * Holds the skill tables to fixed tallies, to sample rows and to rules that run across tables. The
 * config arrays are indexed by id once at load, and the tests share those maps and only read them.
 * Tallies that must stay stable take the rows gathered in `first`, while the rules further down
 * walk the whole tables. A rule usually starts from a skill, follows its effect or buff ids to the
 * rows they name, and collects the offenders in a list that has to be empty, so that a failure
 * prints them.
 */
import { describe, expect, test } from 'vitest'
import { BuffTypeConfig } from '../../common/battle/BuffTypeConfig'
import type { SkillTypeRow } from '../../common/battle/combatRows'
import { RoleStateEnum } from '../../common/battle/FighterConst'
import { PassiveSkillConditionConfig } from '../../common/battle/PassiveSkillConditionConfig'
import { PassiveSkillConditionType, PassiveSkillEffectType, PassiveSkillTriggerId } from '../../common/battle/PassiveSkillConst'
import { PassiveSkillEffectTypeConfig } from '../../common/battle/PassiveSkillEffectTypeConfig'
import { PassiveSkillGrowConfig } from '../../common/battle/PassiveSkillGrowConfig'
import { PassiveSkillTypeConfig } from '../../common/battle/PassiveSkillTypeConfig'
import { RoleSkillStudyConfig } from '../../common/battle/RoleSkillStudyConfig'
import { grownBuffs, isSameSkill } from '../../common/battle/skillIds'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { describeSkill } from '../../common/inventory/SkillRules'
import { isFromStart } from '../support/tables/firstRoles'

// Effects, growths, buffs and icons are numbered through: a new skill of an old role moves the numbers behind it, which are set here
// anew then. Those of a new role come behind them and are not counted.

const Type = PassiveSkillEffectType
/**
 * Row order matters in these arrays: several tests cut slices from the start or the end of a
 * table, so sorting one or inserting a row in its middle breaks them.
 */
const skills = PassiveSkillTypeConfig.config
const effects = PassiveSkillEffectTypeConfig.config
const growths = PassiveSkillGrowConfig.config
const buffs = BuffTypeConfig.config
const studies = RoleSkillStudyConfig.config

/**
 * Lookups by id for the tests below. A repeated id would leave just its last row in the map, while
 * the arrays still count both.
 */
const skill = new Map(skills.map((row) => [row.type_id, row]))
const effect = new Map(effects.map((row) => [row.id, row]))
const growth = new Map(growths.map((row) => [row.id, row]))
const buff = new Map(buffs.map((row) => [row.type_id, row]))
const study = new Map(studies.map((row) => [row.id, row]))
const condition = new Map(PassiveSkillConditionConfig.config.map((row) => [row.id, row]))

/** What belongs to the roles that the game began with. */
const first = {
  effects: rowsNamed('skill_effect_id_list', effect),
  growths: growths.filter((row) => isFromStart(row.skill_id)),
  buffs: rowsNamed('buff_id_list', buff),
}

/**
 * Collects the ids that the starting roles' skills name in one column, then walks the map instead
 * of the ids. A row named by several skills is thereby returned once, and the result keeps table
 * order. An id without a row is dropped here. The function reads `skills`, so it can be called
 * only after that constant is set.
 */
function rowsNamed<Row>(column: 'skill_effect_id_list' | 'buff_id_list', rows: ReadonlyMap<number, Row>): Row[] {
  const named = new Set(skills.filter((row) => isFromStart(row.type_id)).flatMap((row) => row[column]))
  return [...rows].flatMap(([id, row]) => (named.has(id) ? [row] : []))
}

/** How often each value occurs. */
function tally(values: readonly unknown[]): Record<string, number> {
  const counts: Record<string, number> = {}
  // Keys are the values as strings, so a missing cell is counted under 'undefined' and -1 under
  // '-1'. The list [1, 2, 1] gives { 1: 2, 2: 1 }.
  for (const value of values) counts[String(value)] = (counts[String(value)] ?? 0) + 1
  return counts
}

/**
 * Looks at the effects of the starting roles alone, so the tallies built on it stay put when a
 * later role brings more of the same kind.
 */
function effectsOf(type: number) {
  return first.effects.filter((row) => row.effect_type === type)
}

describe('the skills of the first nine roles', () => {
  // Cut by position in the table, not by id: the skills of these roles have to stay in the first
  // 91 rows.
  const early = skills.slice(0, 91)

  // For single values the counts add up to the 91 rows, as in 49 + 42 for trigger_id. Those of
  // condition_list1 add up to 92, because a skill with two conditions, such as 91109006 with [2,
  // 44], is counted under both.
  test.each<[keyof SkillTypeRow, Record<string, number>]>([
    ['trigger_id', { 1: 49, 2: 42 }],
    ['target', { 1: 64, 2: 27 }],
    ['quality', { 1: 18, 2: 72, 3: 1 }],
    ['ratio', { 100: 82, 1: 4, 5: 2, 2: 1, 11: 1, 21: 1 }],
    ['skill_damage', { 0: 87, 5: 4 }],
    ['condition_list1', { 1: 49, 2: 22, 3: 4, 5: 2, 6: 4, 10: 4, 11: 2, 14: 2, 45: 2, 44: 1 }],
    ['skill_release_effect_id', { undefined: 89, 1207002: 2 }],
    ['pre_skilltype_id', {
      0: 71, 91101001: 4, 91102001: 4, 91103001: 2, 91104001: 2, 91105001: 2, 91106001: 2, 91107002: 2, 91108001: 2,
    }],
  ])('%s', (column, counts) => {
    // flatMap opens a column that holds a list and leaves a single value as it is, so one
    // assertion serves both sorts of column.
    expect(tally(early.flatMap((row) => row[column]))).toEqual(counts)
  })

  test.each<[number, Partial<SkillTypeRow>]>([
    [91101001, { quality: 2, condition_list1: [2], buff_id_list: [41010001], skill_effect_id_list: [], ratio: 100, target: 2 }],
    [91101002, { condition_list1: [1], skill_effect_id_list: [1], target: 1, pre_skilltype_id: 91101001, trigger_id: 1 }],
    [91104001, { buff_id_list: [41010007], ratio: 1, target: 2, bounding_box: {}, trigger_id: 2 }],
    [91106001, { skill_effect_id_list: [41], target: 2, bounding_box: { radius: 35 } }],
    [91106011, { quality: 2, condition_list1: [45], skill_damage: 5, target: 2, desc: 0 }],
    [91107002, { skill_effect_id_list: [51], skill_damage: 5, is_aoe: 1, bounding_box: { center_point_type: 0, radius: 50 } }],
    [91109005, { skill_effect_id_list: [69, 70] }],
    [91109006, { quality: 3, condition_list1: [2, 44], skill_effect_id_list: [71], ratio: 2, target: 1, trigger_id: 2 }],
  ])('%i', (id, row) => {
    // Just the columns written in the sample are compared; a list among them must still match in
    // full and in order.
    expect(skill.get(id)).toMatchObject(row)
  })
})

describe('effects', () => {
  test('of each kind', () => {
    // Soft expectations let the test run on after a mismatch, so one run shows every tally that
    // has moved.
    expect.soft(tally(first.effects.map((row) => row.effect_type))).toEqual({
      1: 128, 2: 71, 3: 54, 4: 18, 5: 4, 6: 89, 7: 18, 8: 33, 9: 20, 10: 4, 12: 42, 14: 4, 19: 7,
    })
    // This tally and the three after it split one kind each from the table above, and their sums
    // must agree with it: 31 + 40 = 71, 28 + 26 = 54, 17 + 16 = 33 and 24 + 18 = 42. A new effect
    // of such a kind therefore changes two expectations.
    expect.soft(tally(effectsOf(Type.Add_Props).map((row) => row.param_key))).toEqual({ 1003: 31, 2002: 40 })
    expect.soft(tally(effectsOf(Type.Bullet_Level_Up).map((row) => row.param_value1))).toEqual({ 2: 28, 3: 26 })
    expect.soft(tally(effectsOf(Type.Bullet_Attack_Range_Level_Up).map((row) => row.param_value1))).toEqual({ 2: 17, 3: 16 })
    expect.soft(tally(effectsOf(Type.Fire_Special_Bullet).map((row) => row.param_key))).toEqual({ 1: 24, 3: 18 })
  })

  test.each([
    [3, Type.Add_Props, 1003, 3], [7, Type.Add_Props, 1003, 3.6], [11, Type.Bullet_Level_Up, 51002001, 2],
    [35, Type.Bullet_Attack_Range_Level_Up, 51005001, 3], [41, Type.Fire_Special_Bullet, 1, 51006011],
    [81, Type.Bullet_Attack_Range_Level_Up, 0, 3], [121, Type.Bullte_Hit_Times_Plus, 0, 2],
    [242, Type.Bullte_Hit_Times_Plus, 0, 2], [299, Type.Swallow_Role, 0, 1], [307, Type.BulletDamageMul, 0, 50000],
    [333, Type.Call, 0, 2], [340, Type.Bullte_Hit_Times_Plus, 0, 2], [369, Type.Call, 0, 2],
    [456, Type.Bullte_Hit_Times_Plus, 0, 2], [487, Type.Swallow_Role, 0, 1],
  ])('%i', (id, effect_type, param_key, param_value1) => {
    // toEqual compares the whole row, so these effects may have no further column with a value,
    // such as an effect_id.
    expect(effect.get(id)).toEqual({ id, effect_type, param_key, param_value1 })
  })

  test('that come late have the last numbers', () => {
    // Taken from the full table, since these rows stand at its very end. Any effect appended after
    // them pushes them out of the slice, and the expectation has to move with it.
    const last = effects.slice(-4).map((row) => [row.effect_type, row.param_key, row.param_value1])
    const { Bullet_Shape_Level_Up: bigger } = Type
    expect(last).toEqual([[bigger, 51032001, 1.14], [bigger, 51032001, 1.15], [bigger, 51033001, 1.3], [bigger, 51033001, 1.5]])
  })

  test('that make clones show them, and leave them time', () => {
    // The four values are id, key, first value and the effect that is shown. Comparing the full
    // list means that another Avatar_Role effect of a starting role has to be entered here too.
    const clones = effectsOf(Type.Avatar_Role).map((row) => [row.id, row.param_key, row.param_value1, row.effect_id])
    expect(clones).toEqual([[219, 1, 4, 1222002], [229, 1, 4, 1222002], [236, 2, 1, 1224003], [243, 2, 1, 1224003]])
  })

  test('of strikes that no bullet carries are seen', () => {
    // A strike here is a skill with damage of its own that either covers an area or is triggered
    // by On_Skill_Hit. A missing skill_damage compares as false and leaves the skill out.
    const strikes = skills.filter((row) => row.skill_damage! > 0 && (row.is_aoe || row.trigger_id === PassiveSkillTriggerId.On_Skill_Hit))
    // One buff with an add_effect_id is enough to make the strike visible; otherwise the skill
    // needs its own skill_release_effect_id.
    const isMarked = (row: SkillTypeRow) => row.buff_id_list.some((id) => buff.get(id)?.add_effect_id)
    // Without this check the next one would also pass if the filter above stopped finding strikes
    // at all.
    expect(strikes.length).toBeGreaterThan(0)
    expect(strikes.filter((row) => !row.skill_release_effect_id && !isMarked(row)).map((row) => row.name)).toEqual([])
  })
})

describe('growth', () => {
  test('has its shapes', () => {
    expect.soft(first.growths.flatMap(({ id, bounding_box: { radius } }) => (radius ? [[id, radius]] : []))).toEqual([
      [19, 105], [20, 115], [30, 50], [32, 75], [34, 105], [36, 120], [102, 100], [104, 140], [110, 100], [112, 140],
    ])
    // The shape of a growth is the sorted list of column names in its first buff entry. Sorting
    // makes the order in which a row writes its columns irrelevant, and the default {} turns an
    // empty list into the shape ''.
    const shapes = first.growths.map(({ buff_add_props: [entry = {}] }) => Object.keys(entry).toSorted().join(' '))
    expect.soft(tally(shapes)).toEqual({
      '': 46, 'buff_id damage_mul': 24, buff_id: 28, 'buff_id limit_time_plus': 7, limit_time_plus: 4, 'buff_id props': 10,
      props: 2, 'buff_id limit_time_plus props': 2, 'limit_time_plus props': 2, damage_mul: 2,
      'buff_id damage_mul limit_time_plus': 1,
    })
  })

  test('grows each skill by one row, but one by three', () => {
    // Counted over the whole table, later roles included. The keys are strings by now, hence
    // '91135010' in the next expectation and the number in the one after it.
    const grown = tally(growths.map((row) => row.skill_id))
    expect(Object.entries(grown).filter(([, times]) => times > 1)).toEqual([['91135010', 3]])
    // The skill's first growth is row 107 and its other two are the last rows of the table, so a
    // growth appended behind them breaks this line.
    expect(growths.filter((row) => row.skill_id === 91135010)).toEqual([growth.get(107), ...growths.slice(-2)])
  })

  test.each([
    [1, 91101001, 0, 0, { buff_id: 41010001, damage_mul: 2 }],
    [11, 91104001, 1, 0, { buff_id: 41010007 }],
    [12, 91104008, 0, 0, { buff_id: 41010008, props: new Map([[2005, -2]]) }],
    [74, 91125009, 0, 0, { limit_time_plus: 148.5 }],
    [107, 91135010, 0, 50, undefined],
  ])('%i', (id, skill_id, ratio_plus, damage_mul, entry) => {
    // An undefined entry in the samples stands for an empty buff_add_props. The empty bounding_box
    // is compared exactly, so none of these growths may set a radius.
    expect(growth.get(id)).toEqual({
      id, skill_id, skill_add_props: { ratio_plus, damage_mul }, bounding_box: {}, buff_add_props: entry ? [entry] : [],
    })
  })

  test('reaches a skill that the card holds at another level', () => {
    // The second level of the pick names a level of the innate skill that no card reaches.
    const row = growth.get(63)!
    // Growth 63 names 91221008 while the card holds 91121008. Both count as the same skill
    // although the ids differ in the fourth digit, whereas 91121009, with another ending, does
    // not.
    expect([row.skill_id, isSameSkill(row.skill_id, 91121008), isSameSkill(row.skill_id, 91121009)]).toEqual([
      91221008, true, false,
    ])
    // Takes the growth's entry, the skill that the growth names and the skill that is held. The
    // result must be the buffs of the held level, or the growth would miss the buff that is really
    // in use.
    const grown = grownBuffs(row.buff_add_props[0], skill.get(91221008)!, skill.get(91121008)!)
    expect(grown).toEqual(skill.get(91121008)!.buff_id_list)
  })
})

describe('buffs', () => {
  // Writes the five stacking columns as one string in this fixed order. '10110' thus reads
  // same_type 1, same_fight_level 0, same_role_group 1, same_role 1 and is_add_layer 0.
  const flags = (row: (typeof buffs)[number]) =>
    [row.same_type, row.same_fight_level, row.same_role_group, row.same_role, row.is_add_layer].join('')

  test('of each kind', () => {
    // The tallies by state, by flags and by interval each cover the same 182 buffs, for example
    // 139 + 1 + 42 for the interval, so an added buff shifts all three.
    expect.soft(tally(first.buffs.map((row) => row.state))).toEqual({
      0: 3, 1: 14, 2: 20, 3: 4, 4: 16, 5: 10, 6: 14, 8: 18, 9: 16, 10: 10, 11: 14, 12: 12, 13: 27, 14: 4,
    })
    // Keys with leading zeros have to be quoted, because as numbers they would lose those zeros
    // and no longer equal what `flags` builds.
    expect.soft(tally(first.buffs.map(flags))).toEqual({
      '00000': 73, '00010': 10, 10000: 39, 10010: 2, 10110: 22, 11110: 12, '00001': 22, 11111: 2,
    })
    expect.soft(tally(first.buffs.map((row) => row.interval))).toEqual({ '-1': 139, 0: 1, 1: 42 })
    expect.soft(first.buffs.filter((row) => row.buff_damage === 0)).toHaveLength(128)
    expect.soft(first.buffs.filter((row) => row.add_effect_id)).toHaveLength(94)
    expect.soft(new Set(first.buffs.map((row) => row.group_id)).size).toBe(84)
    // Searched in all buffs, not just those of the starting roles: group 28 has to stay unused.
    expect(buffs.some((row) => row.group_id === 28)).toBe(false)
  })

  test('lie in blocks, role by role', () => {
    // Keeps the ids that begin with 41 and strips their base, so 41010007 becomes 7. Gaps in the
    // list can be taken by ids that begin with 42: 2 belongs to 42010002, 67 to 42010067 and 116
    // to 42010116.
    const firsts = first.buffs.filter((row) => row.type_id < 42_000_000).map((row) => row.type_id - 41_010_000)
    expect(firsts).toEqual([
      1, 3, 5, 7, 8, 11, 13, 15, 16, 19, 21, 22, 25, 27, 28, 31, 33, 34, 37, 38, 39, 43, 45, 46, 47, 51, 52, 55, 56,
      59, 60, 61, 62, 68, 70, 71, 72, 77, 80, 81, 84, 85, 86, 90, 91, 92, 93, 94, 100, 102, 103, 106, 107, 108, 109,
      110, 117, 119, 120, 121, 125, 126, 127, 128, 129, 135, 136, 137, 138, 143, 144, 145, 146, 151, 152, 153, 157,
      158, 159, 160, 165, 166, 167, 168, 173, 174, 175, 176, 181,
    ])
  })

  test.each([
    [41010001, 1, 1, '00000', 1, 1, 2, [0, 0, 0], 1201001],
    [42010002, 1, 1, '00000', 1, 1, 3, [0, 0, 0], 1201001],
    [41010005, 3, 3, '00000', -1, 1, 0, [0, -2, 0], undefined],
    [41010007, 4, 8, '10110', -1, 1, 0, [0, 0, 0], undefined],
    [41010015, 8, 9, '00010', -1, 1, 0, [0, 0, 0], 1208001],
    [41010019, 9, 5, '00001', 1, 1, 7, [0, 0, 0], 1209001],
    [41010022, 11, 6, '11110', -1, 1, 5, [0, 0, 0], 1210002],
    [41010027, 13, 13, '00000', -1, 1, 0, [5, 0, 5], 1213001],
    [41010028, 13, 13, '10000', -1, 1, 0, [5, 0, 0], undefined],
    [41010060, 26, 2, '10110', -1, 1.5, 0, [0, -10, 0], 1221002],
    [42010067, 26, 13, '10000', -1, 1.5, 0, [12, 0, 12], undefined],
    [41010093, 46, 0, '11111', 1, 1.5, 0, [0, 100, 0], undefined],
    [42010116, 56, 0, '00000', 0, 1.5, 0, [0, 0, 12], undefined],
    [41010138, 69, 9, '00000', -1, 1.5, 0, [0, -10, 0], 1235001],
    [41010151, 74, 1, '00000', 1, 1.5, 11, [0, 0, 0], undefined],
    [41010181, 85, 10, '00001', -1, 1.5, 0, [0, 0, 0], undefined],
  ])('%i', (id, group, state, stacking, interval, time, damage, props, mark) => {
    const row = buff.get(id)!
    // The samples list the boosts in this order, which is not numeric: [0, -2, 0] for 41010005
    // means -2 for property 2005. A property missing from the map would give undefined and fail
    // against 0, so all three must be present in these rows.
    const boosts = [1003, 2005, 2002].map((property) => row.props.get(property))
    expect([
      row.group_id, row.state, flags(row), row.interval, row.limit_time, row.buff_damage, boosts, row.add_effect_id,
    ]).toEqual([group, state, stacking, interval, time, damage, props, mark])
  })
})

describe('study entries', () => {
  test.each([
    [1000000101, [91101004, 0], 'R0007', undefined, undefined, 500],
    [1000000103, [91101003, 21], 'R0006', 1, 200, 800],
    [1000000105, [91101005, 41], 'R0008', 1, 200, 800],
    [1000000202, [91102001, 0], 'R0009', ' ', 200, 800],
    [1000000906, [91109006, 51], 'R0051', 1, 50, 1000],
    [1000001102, [91111006, 0], 'R0065', 1, 200, 800],
    [1000002105, [91121001, 61, 91221001, 201], 'R0132', 1, 200, 800],
    [1000002107, [91121007, 101, 91221007, 241], 'R0138', 1, 50, 1000],
    [1000002108, [91121008, 0], 'R0129', 1, 200, 800],
    [1000002111, [91121011, 0], undefined, 1, 200, 800],
  ])('%i', (id, levels, icon, is_keep, keep_weight, study_weight) => {
    const row = study.get(id)!
    // Flattens the levels into pairs of skill id and unlock level. Entry 1000002105 gives 91121001
    // at 61, then 91221001 at 201.
    expect(row.skill.flatMap((level) => [level.skill_id, level.unlock_level])).toEqual(levels)
    // The order is expected to repeat the last two digits of the id, so 1000002105 has order 5.
    expect(row).toMatchObject({ order: id % 100, study_weight })
    // `icon &&` keeps an undefined icon undefined instead of building a path that ends in
    // 'undefined'. In an array, an expected undefined also matches a column that the row lacks.
    expect([row.icon, row.is_keep, row.keep_weight]).toEqual([icon && `Role/icon_skill_${icon}`, is_keep, keep_weight])
  })

  test('give every skill of every role, and its picks an icon', () => {
    // Both lists of a role need a study entry for each id, but an icon is asked for further down
    // only for skill_list.
    const listed = RoleTypeConfig.config.flatMap((role) => [...role.skill_list, ...role.passive_skill_list])
    expect(listed.filter((id) => !study.has(id))).toEqual([])
    const picks = RoleTypeConfig.config.flatMap((role) => role.skill_list)
    expect(picks.filter((id) => !study.get(id)?.icon)).toEqual([])
  })
})

test('innate skills of which a card shows a bare number say in their names what it measures', () => {
  // Goes from the card's study id to the first level of that entry and on to its skill row. Second
  // levels are not looked at, and an id without an entry throws here.
  const shown = RoleTypeConfig.config.flatMap((role) => role.show_skill_list).map((id) => skill.get(study.get(id)!.skill[0].skill_id)!)
  const numbers = shown.filter(({ desc }) => String(desc).includes('{'))
  expect(numbers.length).toBeGreaterThan(0)
  // The name has to end in one of these words followed by a percent sign; the $ rejects a name in
  // which the word merely occurs earlier.
  expect(numbers.map(({ name }) => name).filter((name) => !/(减速|流血|中毒|灼烧|增伤|攻击|加速)%$/.test(String(name)))).toEqual([])
})

describe('a pick is never wasted', () => {
  // Maps a skill to the level that unlocks it, for the first level of each study entry only.
  // `first` in here is that level and hides the table rows of the same name at the top.
  const cardLevelOf = new Map(studies.flatMap(({ skill: [first] }) => (first ? [[first.skill_id, first.unlock_level]] : [])))

  test('what can be picked again and again adds up', () => {
    const greens = skills.filter((row) => row.quality === 1)
    // Judged by the skill's first effect alone. A skill without effects gets undefined for both
    // values, counts as adding nothing and is reported.
    const adds = (row: SkillTypeRow) => {
      const { effect_type, param_value1 } = effect.get(row.skill_effect_id_list[0]) ?? {}
      return effect_type === Type.Add_Props || (effect_type === Type.Skill_Grow && !isOnlyWider(param_value1!))
    }
    expect(greens.filter((row) => row.trigger_id !== PassiveSkillTriggerId.Study_Kill || !adds(row))).toEqual([])
  })

  // True if the growth sets a radius and brings no ratio, damage or buff entry. Growth 107 gives
  // false: it has no radius and adds 50 to damage_mul.
  function isOnlyWider(growthId: number): boolean {
    const { bounding_box, skill_add_props, buff_add_props } = growth.get(growthId)!
    const adds = skill_add_props.ratio_plus + skill_add_props.damage_mul > 0 || buff_add_props.length > 0
    return bounding_box.radius !== undefined && !adds
  }

  test('its state keeps monsters from more than skills, which only bosses have', () => {
    expect(buffs.filter((row) => row.state === RoleStateEnum.Charm)).toEqual([])
  })

  test('what it needs first can be had by then', () => {
    // A prerequisite of 0 means none and is skipped, as is a skill that is not the first level of
    // a study entry. Both skills may unlock at the same level; only a later prerequisite is
    // reported.
    const late = skills.filter(
      ({ type_id, pre_skilltype_id: earlier }) =>
        earlier && cardLevelOf.has(type_id) && cardLevelOf.get(earlier)! > cardLevelOf.get(type_id)!,
    )
    expect(late).toEqual([])
  })

  test('its mark is not refused because the role leaves another one with every hit', () => {
    // Dropping the last three digits leaves the role: 91121008 gives 91121. A second-level id such
    // as 91221008 gives 91221 and is compared within that number.
    const roleOf = (row: SkillTypeRow) => Math.floor(row.type_id / 1000)
    const marks = skills.flatMap((row) => row.trigger_id === PassiveSkillTriggerId.Hit ? row.buff_id_list.map((id) => ({ row, mark: buff.get(id)! })) : [])
    // Steady marks come with every hit: ratio 100 and condition 2 as the sole condition. The list
    // [2, 44] joins to '2,44' and so does not qualify.
    const steady = marks.filter(({ row }) => row.ratio === 100 && row.condition_list1.join() === '2')
    const refused = marks.filter(({ row, mark }) => {
      // Patient marks neither have same_type set nor add layers, as with the flags '00000' of buff
      // 41010001.
      const isPatient = mark.same_type === 0 && mark.is_add_layer === 0
      // The comparison by row identity keeps a skill from being refused by its own mark. A clash
      // needs the same role and the same buff group.
      return isPatient && steady.some((other) => other.row !== row && roleOf(other.row) === roleOf(row) && other.mark.group_id === mark.group_id)
    })
    expect(refused.map(({ row }) => row.type_id)).toEqual([])
  })

  test('bullets and range reach one level for each role', () => {
    for (const type of [Type.Bullet_Level_Up, Type.Bullet_Attack_Range_Level_Up]) {
      const owners = skills.filter((row) => row.skill_effect_id_list.some((id) => effect.get(id)?.effect_type === type))
      // Counts per role how many of its skills carry the effect, separately for bullets and for
      // range. Two skills that both raise the bullet would give that role a 2 and fail.
      const levels = tally(owners.map((row) => Math.floor(row.type_id / 1000)))
      expect(Object.values(levels).every((count) => count === 1)).toBe(true)
    }
  })
})

test('nothing but a weak monster dies at one blow', () => {
  // The limit is inclusive, so effect 307 with exactly 50000 counts as deadly. Such a skill must
  // list at least one of the three conditions in `isFair`.
  const deadly = skills.filter((row) =>
    row.skill_effect_id_list.some((id) => {
      const { effect_type, param_value1 } = effect.get(id)!
      return effect_type === Type.BulletDamageMul && param_value1 >= 50_000
    }),
  )
  const isFair = (row: SkillTypeRow) => row.condition_list1.some((id) => [42, 43, 44].includes(id))
  expect(deadly.length).toBeGreaterThan(0)
  expect(deadly.filter((row) => !isFair(row))).toEqual([])
})

test('no skill waits for a condition that cannot be met', () => {
  const neverMet = new Set([34, 36, 37, 38, 39, 41])
  // One id that is in the set or has no condition row is enough to report a skill, however many
  // good ones stand beside it. An empty condition list is reported as well.
  const hopeless = skills.filter(
    ({ condition_list1: list }) => list.length === 0 || list.some((id) => neverMet.has(id) || !condition.has(id)),
  )
  expect(hopeless).toEqual([])
})

test('a skill that counts waits for the number that its text tells', () => {
  const { Attack_Times, Time, Kill_Num } = PassiveSkillConditionType
  const numerals: Record<string, number> = { 一: 1, 两: 2, 三: 3, 五: 5, 十: 10 }
  const units: Record<string, number> = { 次: Attack_Times, 秒: Time, 个敌人: Kill_Num }
  const counting = skills.flatMap((row) => {
    // Reads a numeral and a unit from the start of the text. 每攻击五次 gives 五 and 次, hence five
    // Attack_Times; 每三秒 gives three of Time. The numeral is a single character, and texts of
    // another form are left out.
    const [, numeral, unit] = String(row.desc).match(/^每(?:攻击|击败)?(.)(次|秒|个敌人)/) ?? []
    return numeral && unit ? [{ ...row, type: units[unit], count: numerals[numeral] }] : []
  })
  expect(counting.length).toBeGreaterThan(0)
  // Type and number have to match in the same condition; a right number under another type does
  // not count.
  const waits = (id: number, type?: number, count?: number) => condition.get(id)?.type === type && condition.get(id)?.param_value1 === count
  const wrong = counting.filter(({ condition_list1, type, count }) => !condition_list1.some((id) => waits(id, type, count)))
  expect(wrong.map((row) => [row.type_id, row.desc])).toEqual([])
})

test('no second level reads like the first', () => {
  const lines = studies.filter((row) => row.skill.length > 1)
  expect(lines.length).toBeGreaterThan(0)
  // Compares the finished texts, not the rows, so two levels whose numbers differ still fail if
  // the player would read the same line.
  const same = lines.filter(({ skill: [first, second] }) => describeSkill(first!.skill_id).text === describeSkill(second!.skill_id).text)
  expect(same.map((row) => row.skill[1].skill_id)).toEqual([])
})

test('skills speak of attack speed as the cards do', () => {
  expect(skills.map(({ desc }) => String(desc)).filter((desc) => desc.includes('攻速'))).toEqual([])
})

test('every number that a text promises is there', () => {
  // Gives the number behind each token that a text may use. B1 tokens read the first buff, E1
  // tokens the first effect and E2AP the second. A token whose source is absent or of another kind
  // gets undefined. For 91101001, whose buff is 41010001, B1T1 is 1 and B1D is 2.
  const numbersOf = (row: SkillTypeRow): Record<string, number | undefined> => {
    const first = buff.get(row.buff_id_list[0])
    const { effect_type, param_value1 } = effect.get(row.skill_effect_id_list[0]) ?? {}
    const next = effect.get(row.skill_effect_id_list[1])
    // For a Skill_Grow effect, param_value1 is the id of a growth row; for other kinds it is a
    // plain value and must not be looked up here.
    const grown = effect_type === Type.Skill_Grow ? growth.get(param_value1!) : undefined
    const entry = grown?.buff_add_props[0]
    return {
      B1T1: first?.limit_time, B1D: first?.buff_damage, B1P1: first?.props.get(1003), B1P2: first?.props.get(2005),
      B1P3: first?.props.get(2002),
      E1SW: grown?.skill_add_props.ratio_plus, E1SD: grown?.skill_add_props.damage_mul,
      E1BT1: entry?.limit_time_plus, E1BD: entry?.damage_mul, E1BP1: entry?.props?.get(1003),
      E1BP2: entry?.props?.get(2005), E1AP: effect_type === Type.Add_Props ? param_value1 : undefined,
      E2AP: next?.effect_type === Type.Add_Props ? next.param_value1 : undefined,
      BDM: effect_type === Type.BulletDamageMul ? param_value1 : undefined,
    }
  }
  const broken = skills.filter((row) => {
    const tokens = [...String(row.desc).matchAll(/\{(\w+)\}/g)].map(([, token]) => token!)
    const numbers = numbersOf(row)
    // Zero counts as missing, so a text may not promise {B1P2} on a buff whose 2005 is 0. Unknown
    // tokens fail the same way. A skill without a desc turns into the string 'undefined' and is
    // caught by the pattern, while a desc of 0 passes.
    return tokens.length > 2 || tokens.some((token) => !numbers[token]) || /\$|undefined|受到0/.test(String(row.desc))
  })
  expect(broken.map((row) => [row.type_id, row.desc])).toEqual([])
})
