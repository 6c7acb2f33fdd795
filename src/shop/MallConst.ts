/** The pages of the shop. */
export const MallSubType = { DAILY: 101, DIAMOND: 102, COIN: 103, ITEM: 104 } as const
export type MallSubType = (typeof MallSubType)[keyof typeof MallSubType]

/** The boxes from which cards are drawn. */
export const LotteryBoxLevel = { Normal: 1, Rare: 2, Epic: 3, Limit: 4 } as const
export type LotteryBoxLevel = (typeof LotteryBoxLevel)[keyof typeof LotteryBoxLevel]

export const LotteryBoxNameConfig: Readonly<Record<number, string>> = { 1: '普通', 2: '稀有', 3: '史诗', 4: '限时' }
