import type { cl2gs_diamond_store, cl2gs_lottery, cl2gs_mall } from '../../protocol/generated/schema'

export const MallNotification = {
  /** All pages may have changed. */
  UPDATE_MALL_DATA: 'UPDATE_MALL_DATA',
  /** One page has new goods; body: its `MallSubType`. */
  UPDATE_MALL_TYPE_DATA: 'UPDATE_MALL_TYPE_DATA',
  /** One good was bought. */
  UPDATE_MALL_ITEM: 'UPDATE_MALL_ITEM',
  /** A product was bought for money. */
  ON_DIAMOND_STORE_BUY_ITEM_RET: 'ON_DIAMOND_STORE_BUY_ITEM_RET',
  /** The player wants to open a box. */
  ON_CLICK_LOTTERY: 'ON_CLICK_LOTTERY',
  /** Cards were drawn. */
  ON_BOX_LOTTERY_RET: 'ON_BOX_LOTTERY_RET',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_MALL_DATA: undefined
    UPDATE_MALL_TYPE_DATA: number
    UPDATE_MALL_ITEM: cl2gs_mall.sc_mall_role_buy_item_ret
    ON_DIAMOND_STORE_BUY_ITEM_RET: cl2gs_diamond_store.sc_diamond_store_buy_item_ret
    ON_CLICK_LOTTERY: { boxLevel: number; times: number }
    ON_BOX_LOTTERY_RET: cl2gs_lottery.sc_role_lottery_ret
  }
}
