import type { ItemRecord } from '../inventory/BagConst'
import { CardType, cardTypeId } from '../inventory/CardConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { range } from '../range'
import { makeTable } from '../table'

/** A card that the daily page may offer. */
export interface DailyMallRow {
  readonly index: number
  readonly item: readonly Readonly<ItemRecord>[]
  readonly cost: readonly Readonly<ItemRecord>[]
  /** The offered cards stand on the page by this. */
  readonly order: number
  readonly weight: number
  readonly max_put_count: number
  readonly buy_count: number
  readonly rebate: number
}

/** Without an order of its own, a card stands where its row does. */
type Tier = Pick<DailyMallRow, 'weight' | 'max_put_count' | 'buy_count'> & Partial<Pick<DailyMallRow, 'order'>>

const coins = (count: number) => item(ItemTypeId.COIN, count)
const diamonds = (count: number) => item(ItemTypeId.DIAMOND, count)

const common: Tier = { weight: 1000, max_put_count: 5, buy_count: 4 }
const rare: Tier = { weight: 500, max_put_count: 5, buy_count: 3 }
const elite: Tier = { weight: 100, max_put_count: 3, buy_count: 2 }
const precious: Tier = { weight: 10, max_put_count: 2, buy_count: 1 }

const tier = (groups: readonly number[], quality: number, cost: Readonly<ItemRecord>, facts: Tier) =>
  groups.map((group) => ({ item: [item(cardTypeId(CardType.Role, group), 1, quality)], cost: [cost], ...facts }))

/** New ones come last: what a player is offered today, the server remembers by its place here. */
const goods = [
  ...tier(range(1, 4), 1, coins(2000), common),
  ...tier(range(5, 8), 1, coins(3000), common),
  ...tier(range(9, 20), 2, diamonds(50), rare),
  ...tier(range(9, 20), 4, diamonds(100), elite),
  ...tier([21, 22, 24, 25, 27], 4, diamonds(2000), precious),
  ...tier([1], 1, coins(2000), { ...common, order: 1 }),
  ...tier(range(33, 36), 4, diamonds(2000), precious),
]

export const DailyMallConfig = makeTable(
  'DailyMallConfig',
  goods.map((good, i): DailyMallRow => ({ index: i + 1, order: i + 1, ...good, rebate: 1 })),
  'MallConfig',
)
