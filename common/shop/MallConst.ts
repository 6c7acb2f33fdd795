import { AdSceneId } from '../account/AdConst'

/** The pages of the shop. */
export const MallSubType = { DAILY: 101, DIAMOND: 102, COIN: 103, ITEM: 104 } as const
export type MallSubType = (typeof MallSubType)[keyof typeof MallSubType]

/** Where the pictures of goods lie. */
export const MallImagePath = 'RawAssets/UI/Module/MallUI/Image/'

export const MallTabIndex = { GOODS: 1, GIFT: 2, CYCLE_GIFT: 3 } as const
export type MallTabIndex = (typeof MallTabIndex)[keyof typeof MallTabIndex]

/** The card-draw boxes; the last one stands there for a time. */
export const LotteryBoxLevel = { Normal: 1, Rare: 2, Epic: 3, Limit: 4 } as const
export type LotteryBoxLevel = (typeof LotteryBoxLevel)[keyof typeof LotteryBoxLevel]

export const LotteryBoxNameConfig: Readonly<Record<number, string>> = { 1: '普通', 2: '稀有', 3: '史诗', 4: '限时' }

/** The adverts that open a box for free. */
export const LotteryBoxAdSceneID: Readonly<Record<number, AdSceneId | undefined>> = {
  [LotteryBoxLevel.Normal]: AdSceneId.FREE_LOTTERY_NORMAL,
  [LotteryBoxLevel.Rare]: AdSceneId.FREE_LOTTERY_RARE,
  [LotteryBoxLevel.Epic]: AdSceneId.FREE_LOTTERY_EPIC,
}

/** How the server answers the wish to buy a product. */
export const PurchaseResult = {
  BOUGHT: 0,
  /** Nobody takes payments here. */
  NO_PAYMENT: 1,
  NOT_ON_SALE: 2,
} as const
export type PurchaseResult = (typeof PurchaseResult)[keyof typeof PurchaseResult]
