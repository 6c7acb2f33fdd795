/** What became of a redeem code. */
export const GiftCardResCode = {
  CD_KEY_SYSTEM_ERROR: 0,
  CD_KEY_SERVER_ERROR: 1,
  CD_KEY_UN_EXIT: 2,
  CD_KEY_ALREADY_USE: 3,
  CD_KEY_SUCCESS: 4,
  CD_KEY_USE_FULL: 5,
  CD_KEY_TIME_LIMIT: 6,
  CD_KEY_OUT_OF_LEVEL: 7,
  CD_KEY_OUT_OF_DATE: 8,
  CD_KEY_ALREADY_USE_INTERVAL: 9,
} as const
export type GiftCardResCode = (typeof GiftCardResCode)[keyof typeof GiftCardResCode]

/** What the player is told, by code. */
export const GiftCardResString: Readonly<Record<number, string>> = {
  0: '参数错误',
  1: '数据库异常',
  2: '礼包卡号不存在',
  3: '已经使用过该类型的礼包卡',
  4: '使用成功',
  5: '礼包卡号已被使用完了',
  6: '还未到使用时间',
  7: '你的等级已超过礼包卡使用范围',
  8: '该礼包卡已过期',
  9: '间隔内已使用过该类型的卡了',
}

/** `responseCode` of a request that was handled. */
export const HANDLED = 200
