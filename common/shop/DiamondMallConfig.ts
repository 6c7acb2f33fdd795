import { makeTable } from '../table'

/** A place of the shop's diamond page. */
export interface DiamondMallRow {
  readonly index: number
  /** The product that stands there. */
  readonly recharge_item_index: number
  readonly order: number
}

const place = (index: number, recharge_item_index: number, order: number): DiamondMallRow => ({ index, recharge_item_index, order })

export const DiamondMallConfig = makeTable(
  'DiamondMallConfig',
  [
    place(1, 10001, 500),
    place(2, 10002, 500),
    place(3, 10003, 100),
    place(4, 10004, 100),
    place(5, 10005, 500),
    place(6, 10006, 200),
  ],
  'MallConfig',
)
