/** The pages of the shop. */
export const MallSubType = { DAILY: 101, DIAMOND: 102, COIN: 103, ITEM: 104 } as const
export type MallSubType = (typeof MallSubType)[keyof typeof MallSubType]
