/*
 * Checks the game's data tables against each other and against rules the types can't express. Rows
 * are read raw through allTables and rowsOf, or as keyed maps through DBData and its siblings.
 * Most checks gather the offending rows or names and expect an empty list, so a failure prints
 * what is wrong and not merely that something is. The helpers repeated, isFrozenDeep and risesTo
 * hold the logic that is shared or recursive; the tests themselves keep no common state and can
 * run in any order.
 */
import { describe, expect, test } from 'vitest'
import { ModuleId } from '../../common/account/ModuleId'
import { PassiveSkillEffectType } from '../../common/battle/PassiveSkillConst'
import { DBData } from '../../common/DBData'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemMaterial } from '../../common/inventory/ItemMaterial'
import { HangUpAwardConfig, HangUpAwardIDConfig } from '../../common/lobby/HangUpConfig'
import { GiftDBData } from '../../common/shop/GiftDBData'
import { StageType } from '../../common/stages/StageConst'
import { StageDBData } from '../../common/stages/StageDBData'
import { settlementAward } from '../../common/stages/StageRules'
import { features } from '../../server/features'
import { allTables, rowsOf } from '../support/tables/allTables'
import { missingParameters, missingReferences } from '../support/tables/references'
import { tableShapes } from '../support/tables/tableShapes'

describe('every table', () => {
  test('is known, with all its rows', () => {
    // The whole objects are compared, so a table missing on either side fails, as does a changed
    // row count. A table without a shape shows up as 'unknown table' in the diff.
    const found = [...allTables].map(([name, table]) => [name, [tableShapes[name]?.[0] ?? 'unknown table', table.config.length]])
    expect(Object.fromEntries(found)).toEqual(tableShapes)
  })

  test('has its rows under keys of their own', () => {
    // The key is a space-separated list of columns: two columns holding 1 and 2 give the text
    // "name 1,2". Joining to text matters, because repeated would tell two equal arrays apart.
    // Tables with an empty key are skipped.
    const clashes = Object.entries(tableShapes).flatMap(([name, [key]]) => {
      if (!key) return []
      return repeated(rowsOf(name).map((row) => `${name} ${key.split(' ').map((column) => row[column]).join()}`))
    })
    expect(clashes).toEqual([])
  })

  test('cannot be changed', () => {
    const changeable = [...allTables].filter(([, table]) => !table.config.every(isFrozenDeep))
    expect(changeable.map(([name]) => name)).toEqual([])
  })

  test('names only what exists', () => {
    expect(missingReferences()).toEqual([])
    expect(missingParameters()).toEqual([])
  })
})

/**
 * Gives each value that occurs more than once, and gives it once: [3, 5, 3, 3] yields [3]. Values
 * are matched as Map keys, so objects count as equal only when they are the same object.
 */
function repeated<Value>(values: readonly Value[]): Value[] {
  const counts = new Map<Value, number>()
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1)
  return [...counts].flatMap(([value, count]) => (count > 1 ? [value] : []))
}

/**
 * Object.freeze is shallow, hence the descent into nested values. Primitives and null can't be
 * changed and end the recursion; a value that contains itself would never end it.
 */
function isFrozenDeep(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return true
  return Object.isFrozen(value) && Object.values(value).every(isFrozenDeep)
}

test.each([
  ['type_id', ['RoleTypeConfig', 'MonsterTypeConfig', 'HeroTypeConfig', 'ItemMaterial', 'Chip']],
  ['type_id', ['PassiveSkillTypeConfig', 'HeroSkillTypeConfig', 'MonsterSkillTypeConfig']],
  ['type_id', ['BuffTypeConfig', 'HeroBuffTypeConfig', 'MonsterBuffTypeConfig']],
  ['type_id', ['SkillTypeConfig', 'HeroBulletSkillConfig']],
  ['id', ['PassiveSkillEffectTypeConfig', 'HeroSkillEffectTypeConfig', 'MonsterSkillEffectTypeConfig']],
  ['id', ['PassiveSkillConditionConfig', 'HeroSkillConditionConfig', 'MonsterSkillConditionConfig']],
  ['id', ['PassiveSkillGrowConfig', 'HeroSkillGrowConfig']],
  ['id', ['RoleSkillStudyConfig', 'HeroSkillStudyConfig']],
])('tables that share an index share no %s: %j', (key, names) => {
  // The rows of all named tables go into one list, so an id used twice within one table fails just
  // like one shared by two tables.
  expect(repeated(names.flatMap((name) => rowsOf(name).map((row) => row[key])))).toEqual([])
})

test('every effect of a role or hero serves a skill, and every growth row one effect', () => {
  const effects = DBData.getAllSkillEffectTypeConfig()
  // Both bounds are exclusive: 2001 to 2999 count as monsters', while 2000 and 3000 do not.
  const isMonsters = (id: number) => id > 2000 && id < 3000
  const skills = [...DBData.getAllSkillTypeConfig().values()]
  const named = skills.flatMap((skill) => skill.skill_effect_id_list).filter((id) => !isMonsters(id))
  // Several skills may name the same effect, hence the Set. Only the named ids are sorted, so the
  // effects map must itself yield its ids in ascending order for the lists to match.
  expect([...new Set(named)].toSorted((a, b) => a - b)).toEqual([...effects.keys()].filter((id) => !isMonsters(id)))

  const growing = [...effects.values()].filter((effect) => effect.effect_type === PassiveSkillEffectType.Skill_Grow)
  const growths = growing.map((effect) => effect.param_value1)
  // Here duplicates stay in: two effects naming one growth row fail, and so does a row that no
  // effect names. The growth keys must also come in ascending order.
  expect(growths.toSorted((a, b) => a - b)).toEqual([...DBData.getAllSkillGrowConfig().keys()])
})

describe('levels', () => {
  // An unknown quality gives a cap of 0, which risesTo rejects, so such a card is reported and not
  // passed over.
  const cappedBy = (type: { max_quality: number }, qualities: ReadonlyMap<number, { max_level: number }>) =>
    qualities.get(type.max_quality)?.max_level ?? 0

  test('of cards reach the highest quality’s cap without a gap, and each is stronger', () => {
    const { getRoleTypeConfig, getRoleQualityConfig, getRoleLevelConfig } = DBData
    const { getHeroTypeConfig, getHeroQualityConfig, getHeroLevelConfig } = DBData
    const cards = [
      ...[...getRoleTypeConfig().values()].map((type) => ({
        name: type.name,
        cap: cappedBy(type, getRoleQualityConfig()),
        levels: getRoleLevelConfig().get(type.group_id),
      })),
      ...[...getHeroTypeConfig().values()].map((type) => ({
        name: type.name,
        cap: cappedBy(type, getHeroQualityConfig()),
        levels: getHeroLevelConfig().get(type.group_id),
      })),
    ]
    const broken = cards.filter(({ cap, levels }) => !risesTo(cap, (level) => levels?.get(level)?.props.get(1002)))
    expect(broken).toEqual([])
  })

  test('of monsters reach the strongest day', () => {
    // Looks for the column in whatever table has it; rows without days_list add nothing.
    const days = [...allTables.values()].flatMap((table) => table.config.flatMap((row) => row.days_list ?? []))
    const strongest = Math.max(...(days as { level: number }[]).map((day) => day.level))
    const levels = DBData.getMonsterLevelConfig()
    const groups = [...DBData.getMonsterQualityConfig().keys()]
    const broken = groups.filter((group) => !risesTo(strongest, (level) => levels.get(group)?.get(level)?.props.get(1000)))
    expect(broken).toEqual([])
  })
})

/**
 * Each level must be strictly above the one before, and a missing value counts as 0. With 10,
 * nothing, 30 the check stops at level 2, since 0 is not above 10. A last level of 0 or less skips
 * the loop and returns false, so an empty range can't pass.
 */
function risesTo(last: number, valueAt: (level: number) => number | undefined): boolean {
  for (let level = 1; level <= last; level++) {
    if (!((valueAt(level) ?? 0) > (valueAt(level - 1) ?? 0))) return false
  }
  return last > 0
}

test('no product has two sellers, and each gift is described', () => {
  const columns = ['recharge_item_index', 'diamond_index']
  // The fallback to an empty list drops rows that lack the column; otherwise undefined would count
  // as a product sold many times.
  const named = [...allTables.values()].flatMap(({ config }) => config.flatMap((row) => columns.flatMap((column) => row[column] ?? [])))
  // The Set allows one feature to name a product repeatedly, while two features naming it still
  // clash. A feature that sells nothing gives an empty Set.
  const sold = features.flatMap(({ sells }) => [...new Set(sells?.products)])
  const twice = (products: readonly unknown[]) => products.filter((product, index) => products.indexOf(product) !== index)
  expect([twice(named), twice(sold)]).toEqual([[], []])

  const looks = GiftDBData.GetGiftConfig()
  // A row without gift_list stands for its own index; a row with a list is flattened into the
  // single products.
  const products = (...names: string[]) => names.flatMap((name) => rowsOf(name).flatMap(({ index, gift_list = index }) => gift_list as number | number[]))
  expect(products('GiftMallConfig', 'MonthCardConfig').filter((product) => !looks.has(product))).toEqual([])
  expect(products('WeeklyActivityConfig', 'MonthActivityConfig').filter((product) => !looks.get(product)?.award_background)).toEqual([])
})

test('an item is to be had where its description says', () => {
  const wonIn = (type: StageType) => [...StageDBData.GetStageAwardConfig().get(type)!.keys()].map((id) => settlementAward(type, id, true))
  const given = (column: string, ...names: string[]) => names.flatMap((name) => rowsOf(name).map((row) => row[column]))
  const sources: Readonly<Record<number, readonly unknown[]>> = {
    [ModuleId.Farm]: wonIn(StageType.Main),
    [ModuleId.Mall]: [...given('item', 'ItemMallConfig', 'CoinMallConfig', 'DiamondStore', 'WelfareGift'), ...given('first_gift', 'DiamondStore')],
    [ModuleId.Boss]: [...wonIn(StageType.Boss), ...given('award', 'BossStageTaskIDConfig')],
    [ModuleId.SignSeven]: given('award', 'SignAward'),
    [ModuleId.SevenTask]: given('award', 'SevenDayConfig', 'SevenDayTaskIDConfig'),
    [ModuleId.StagePassPort]: given('item', 'DiamondStore'),
    [ModuleId.LevelPassPort]: given('item', 'DiamondStore'),
    [ModuleId.IdleAward]: given('award', 'HangUpAwardConfig', 'HangUpAwardIDConfig'),
    [ModuleId.SunnyStage]: wonIn(StageType.Sunny),
    [ModuleId.GoldenPowderStage]: wonIn(StageType.GoldenPowder),
    [ModuleId.BuyEnergy]: given('item', 'ItemMallConfig'),
    [ModuleId.MazeStage]: given('award', 'MazeGridConfig'),
    [ModuleId.Tower]: wonIn(StageType.Tower),
  }
  const promises = ItemMaterial.config.flatMap(({ type_id, name, get_ways }) => get_ways.map((way) => ({ name, way, type_id })))
  // Awards are searched as JSON text, at whatever depth they lie. The closing comma keeps item 12
  // from matching "1001":123, but it also needs another property to follow 1001 in the same
  // object. A way with no entry in sources finds nothing, so its promise is reported.
  expect(promises.filter(({ way, type_id }) => !JSON.stringify(sources[way] ?? []).includes(`"1001":${type_id},`))).toEqual([])
})

test('what an item is and how it is used are two things', () => {
  expect(ItemMaterial.config.filter(({ desc, use_desc }) => desc === use_desc).map(({ name }) => name)).toEqual([])
})

test('a higher stage makes idle hours no poorer', () => {
  const amounts = new Map<number, number[]>()
  // Amounts are collected per item in row order, first table before second, so the order of the
  // rows is what gets tested.
  for (const { award } of [...HangUpAwardConfig.config, ...HangUpAwardIDConfig.config]) {
    for (const item of award) amounts.set(item[BagItemIdx.type_id], [...(amounts.get(item[BagItemIdx.type_id]) ?? []), item[BagItemIdx.count]])
  }
  // Guards against the loop below passing on too few items; an item added to or dropped from these
  // awards changes this number.
  expect(amounts.size).toBe(9)
  // toSorted leaves the original alone, whereas sort would order it in place and compare it with
  // itself. Equal neighbours are fine: 5, 5, 8 passes and 5, 8, 7 fails.
  for (const rising of amounts.values()) expect(rising).toEqual(rising.toSorted((a, b) => a - b))
})

test('names and descriptions of the player’s fighters fit their places and are their own', () => {
  const roles = [...DBData.getRoleTypeConfig().values()]
  const heroes = [...DBData.getHeroTypeConfig().values()]
  // A role puts in both its names, so the two must differ from each other as well as from those of
  // other fighters.
  const names = [...roles.flatMap((role) => [role.name, role.base_name]), ...heroes.map((hero) => hero.name)]
  expect(new Set(names).size).toBe(names.length)
  expect(names.filter((name) => name.length < 2 || name.length > 4)).toEqual([])
  expect(roles.filter((role) => role.base_name.length > 3).map((role) => role.base_name)).toEqual([])
  expect(roles.filter(({ desc }) => desc.length < 6 || desc.length > 39).map((role) => role.desc)).toEqual([])
  expect(heroes.filter(({ desc }) => desc.length > 38).map((hero) => hero.desc)).toEqual([])
})
