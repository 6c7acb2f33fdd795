import { BuyEnergy, BuyTicket } from './buy/BuyScreens'
import { DailyRecharge } from './dailyRecharge/DailyRecharge'
import { FirstRecharge } from './firstRecharge/FirstRecharge'
import { ChargeAwardGift, LimitedTimeGift, NociveGift, PremiumGift, SaleGift } from './giftPopups/GiftPopups'
import { BuySkipAd } from './gifts/BuySkipAd'
import { LotteryReward } from './lottery/LotteryReward'
import { Mall } from './mall/Mall'
import { MonthCards } from './monthCards/MonthCards'
import { PiggyBankScreen } from './piggyBank/PiggyBank'

/** The screens of the shop, under their keys in the screen table. */
export const shopScreens = {
  BuyAPUI: BuyEnergy,
  BuyItemUI: BuyTicket,
  MallUI: Mall,
  LotteryRewardUI: LotteryReward,
  BuySkipAdUI: BuySkipAd,
  FirstRechargeUI: FirstRecharge,
  DailyRechargeUI: DailyRecharge,
  MonthCardUI: MonthCards,
  PiggyBankUI: PiggyBankScreen,
  NociveGiftUI: NociveGift,
  PremiumGiftUI: PremiumGift,
  SaleGiftUI: SaleGift,
  LimitedTimeGiftUI: LimitedTimeGift,
  ChargeAwardGiftUI: ChargeAwardGift,
}
