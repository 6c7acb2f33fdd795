import { item } from '../items'
import { range } from '../range'
import { makeTable } from '../table'
import type { ItemRecord } from './BagConst'
import { ItemTypeId } from './ItemConst'

/** What it costs to raise a card from a level to the next. */
export interface CardLevelUpCostRow {
  readonly level: number
  readonly cost: readonly Readonly<ItemRecord>[]
}

const LAST_LEVEL = 269

/** Golden powder that the great steps cost besides. */
const goldenPowder: Readonly<Record<number, number>> = {
  20: 50,
  40: 100,
  60: 250,
  80: 500,
  100: 1200,
  120: 3000,
  140: 6000,
  160: 12000,
  180: 25000,
  200: 30000,
  220: 40000,
  230: 40000,
  240: 40000,
  250: 40000,
  260: 40000,
}

/** What the second to the tenth level of a ten cost more than its first. */
const firstRises = [6, 16, 29, 46, 66, 89, 116, 146, 180]
const rises = [7, 18, 33, 52, 74, 100, 130, 164, 202]

/** How many of the last rises of the k-th ten are one coin steeper each. */
function steepRises(ten: number): number {
  if (ten <= 3) return 0
  if (ten <= 7) return 1
  return Math.min(Math.floor(ten / 2) - 2, 5)
}

/** Coins at the first level of each ten. */
function coinsOfTen(ten: number): number {
  if (ten === 0) return 50
  let coins = 276
  for (let k = 2; k <= ten; k++) coins += 250 + Math.floor(k / 2)
  return coins
}

function coinsAt(level: number): number {
  const ten = Math.floor((level - 1) / 10)
  const place = (level - 1) % 10
  const first = coinsOfTen(ten)
  if (place === 0) return first
  if (ten === 0) return first + firstRises[place - 1]
  return first + rises[place - 1] + Math.max(0, place - 9 + steepRises(ten))
}

export const CardLevelUpCost = makeTable('CardLevelUpCost', () => range(1, LAST_LEVEL).map((level): CardLevelUpCostRow => {
  const coins = coinsAt(level)
  const sunny = level === 1 ? 25 : Math.ceil(coins / 20) * 10
  const cost = [item(ItemTypeId.COIN, coins), item(ItemTypeId.SUNNY, sunny)]
  if (goldenPowder[level]) cost.push(item(ItemTypeId.GOLDEN_POWDER, goldenPowder[level]))
  return { level, cost }
}))
