export const MallNotification = {
  /** All pages may have changed. */
  UPDATE_MALL_DATA: 'UPDATE_MALL_DATA',
  /** Body: the page, a `MallSubType`. */
  UPDATE_MALL_TYPE_DATA: 'UPDATE_MALL_TYPE_DATA',
  /** One good was bought; body: the server's answer. */
  UPDATE_MALL_ITEM: 'UPDATE_MALL_ITEM',
} as const
