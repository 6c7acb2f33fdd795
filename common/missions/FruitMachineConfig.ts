/*
 * Builds the tables of the fruit machine: the wheel, the rewards for many spins, the shop, and the
 * fights that pay its coin. Short literal lists hold the values, and the wheel and the shop number
 * their rows by place, so the order of those lists counts as much as their content.
 * FRUIT_MACHINE_SCORE ties wheel and shop together, as a prize of the one and the price in the
 * other. The two fight tables are joined by a shared award id.
 */
import { RoleQuality } from '../battle/FighterConst'
import type { ItemRecord } from '../inventory/BagConst'
import { QualityStaticConfig } from '../inventory/CardConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { RoleTypeConfig } from '../inventory/RoleTypeConfig'
import { item } from '../items'
import { range } from '../range'
import { StageType } from '../stages/StageConst'
import { mainStages } from '../stages/stageTitles'
import { makeTable } from '../table'

const { DIAMOND, COIN, ENERGY, SUNNY, GOLDEN_POWDER, KEY_02, KEY_03, KEY_04, FRUIT_MACHINE_COIN, FRUIT_MACHINE_SCORE } = ItemTypeId
type Items = readonly Readonly<ItemRecord>[]

/** A slot of the wheel. */
export interface FruitMachineRow {
  readonly id: number
  readonly item: Items
  readonly weight: number
  /** The fruit that stands for these points. */
  readonly img?: string
}

/**
 * Ids follow this order, 1 to 18, so moving a slot changes its id as well as its place. The
 * weights add up to 15050, which means that no single weight can be read as a percentage.
 */
const slots: readonly (readonly [prize: Readonly<ItemRecord>, weight: number])[] = [
  [item(FRUIT_MACHINE_SCORE, 20), 1000], [item(DIAMOND, 50), 1000], [item(FRUIT_MACHINE_COIN, 1), 1000], [item(COIN, 5000), 1000],
  [item(FRUIT_MACHINE_SCORE, 40), 500], [item(ENERGY, 10), 500], [item(GOLDEN_POWDER, 1000), 500], [item(SUNNY, 2000), 800], [item(COIN, 2500), 2000],
  [item(FRUIT_MACHINE_SCORE, 80), 250], [item(GOLDEN_POWDER, 500), 1000], [item(FRUIT_MACHINE_COIN, 1), 1000], [item(SUNNY, 1000), 1600],
  [item(FRUIT_MACHINE_SCORE, 200), 100], [item(COIN, 5000), 1000], [item(SUNNY, 2000), 800], [item(GOLDEN_POWDER, 1000), 500], [item(DIAMOND, 100), 500],
]

/** The wheel, clockwise from the top. */
export const FruitMachine = makeTable('FruitMachine', slots.map(([prize, weight], place): FruitMachineRow => ({
  id: place + 1,
  item: [prize],
  weight,
  ...(prize[1001] === FRUIT_MACHINE_SCORE && { img: `icon_score_${prize[3002]}` }),
})))

/** What so many spins of a week bring. */
export interface FruitMachineMilestoneRow {
  readonly times: number
  readonly award: Items
}

/**
 * Spins to diamonds. `Object.entries` yields whole-number keys in ascending order, however they
 * are written here, and as strings, hence the `Number` below.
 */
const milestones = { 10: 100, 20: 200, 50: 500, 100: 500, 200: 800, 300: 1000, 500: 2000 }
export const FruitMachineAccumulate = makeTable(
  'FruitMachineAccumulate',
  Object.entries(milestones).map(([times, diamonds]): FruitMachineMilestoneRow => ({ times: Number(times), award: [item(DIAMOND, diamonds)] })),
  'FruitMachine',
)

/** A good that points buy. */
export interface FruitMachineGoodRow {
  readonly index: number
  readonly item: Items
  readonly cost: Items
  readonly order: number
  readonly weight: number
  /** In one week. */
  readonly buy_count: number
  readonly desc: string
}

/**
 * Makes the description of a card good from its quality's name and its role's attack range. It
 * runs while `goods` is being built, so both imported tables must be ready by then. An unknown
 * type or quality does not throw: the optional chaining puts the word "undefined" into the text.
 */
function cardLine(typeId: number, quality: number): string {
  const role = RoleTypeConfig.config.find(({ type_id }) => type_id === typeId)
  return `【${QualityStaticConfig[quality]?.name}】攻击类型：${role?.attack_range}`
}

/**
 * The cost is in score, and buy_count limits one week: 100 packs of 500 coins at 50 each make
 * 50000 coins for 5000 score.
 */
const goods: readonly (readonly [good: Readonly<ItemRecord>, cost: number, buy_count: number, desc: string])[] = [
  [item(COIN, 500), 50, 100, '可用来购买角色，或升级角色'],
  [item(SUNNY, 500), 100, 50, '升级角色时需要的基本材料'],
  [item(GOLDEN_POWDER, 500), 200, 25, '升级角色时使用的特殊材料'],
  [item(KEY_02, 1), 250, 20, '在商店中用于开启稀有宝箱'],
  [item(KEY_03, 1), 500, 20, '在商店中用于开启史诗宝箱'],
  [item(KEY_04, 1), 500, 20, '在商店中用于开启限时宝箱'],
  [item(10000011, 1, RoleQuality.Rare), 2000, 3, cardLine(10000011, RoleQuality.Rare)],
  [item(10000026, 1, RoleQuality.Elite), 9999, 3, cardLine(10000026, RoleQuality.Elite)],
]
export const FruitMachineShop = makeTable(
  'FruitMachineShop',
  goods.map(([good, cost, buy_count, desc], place): FruitMachineGoodRow => {
    // The first good gets index 10001 and order 1, the eighth 10008 and 8; all share the weight
    // 500.
    return { index: 10001 + place, item: [good], cost: [item(FRUIT_MACHINE_SCORE, cost)], order: place + 1, weight: 500, buy_count, desc }
  }),
  'FruitMachine',
)

/**
 * Joins the two tables below: `win_award_id` of a stage must equal `award_id` of the row that
 * holds the coin.
 */
const coinAward = 1000101
/** Which wins bring a coin in its weeks. */
export const FruitMachineFightAward = makeTable(
  'FruitMachineFightAward',
  ([[StageType.Main, mainStages], [StageType.Tower, range(1, 100)]] as const).flatMap(([stage_type, ids]) => ids.map((id) => ({ stage_type, id, win_award_id: coinAward }))),
  'FruitMachine',
)
/** `rate` 0 is no chance of its own: each of these wins pays. */
export const FruitMachineFightAwardID = makeTable(
  'FruitMachineFightAwardID',
  [{ award_id: coinAward, award: [item(FRUIT_MACHINE_COIN, 1)], rate: 0 }],
  'FruitMachine',
)
