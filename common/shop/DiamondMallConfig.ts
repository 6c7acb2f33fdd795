import { makeTable } from '../table'

/** A place of the shop's diamond page. */
export interface DiamondMallRow {
  readonly index: number
  /** The product that stands there. */
  readonly recharge_item_index: number
  readonly order: number
}

export const DiamondMallConfig = makeTable(
  'DiamondMallConfig',
  [500, 500, 100, 100, 500, 200].map((order, i): DiamondMallRow => ({ index: i + 1, recharge_item_index: 10001 + i, order })),
  'MallConfig',
)
