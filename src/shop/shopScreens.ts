import { BuySkipAd } from './gifts/BuySkipAd'
import { LotteryReward } from './lottery/LotteryReward'
import { Mall } from './mall/Mall'

/** The screens of the shop, under their keys in the screen table. */
export const shopScreens = {
  MallUI: Mall,
  LotteryRewardUI: LotteryReward,
  BuySkipAdUI: BuySkipAd,
}
