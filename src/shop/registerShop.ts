/*
 * Hooks the shop into the rest of the client: each of its modules is registered under its module
 * id, together with the notifications that count as its news, and PopOutManager learns what the
 * shop can pop up. It runs as one call, and the shop's data objects are fetched in it, apart from
 * those that the callbacks look up only when they are called.
 */
import { ModuleId } from '../../common/account/ModuleId'
import { registerData, registerFeature } from '../framework/features'
import { PopOutManager } from '../framework/PopOutManager'
import { ModuleDefine } from '../framework/ModuleDefine'
import { BagNotification } from '../inventory/BagNotification'
import { CycleGfitData } from './CycleGfitData'
import { CycleGfitNotification } from './CycleGfitNotification'
import { DailyRechargeData } from './dailyRecharge/DailyRechargeData'
import { DailyRechargeNotification } from './dailyRecharge/DailyRechargeNotification'
import { FirstRechargeData } from './firstRecharge/FirstRechargeData'
import { FirstRechargeNotification } from './firstRecharge/FirstRechargeNotification'
import { MonthCardData } from './monthCards/MonthCardData'
import { MonthCardNotification } from './monthCards/MonthCardNotification'
import { PaidOrderData } from './PaidOrderData'
import { PiggyBankData } from './piggyBank/PiggyBankData'
import { PiggyBankNotification } from './piggyBank/PiggyBankNotification'

/** Makes the shop known to the other features. */
export function registerShop(): void {
  registerFeature(ModuleId.Mall, {
    // The mall's red point comes from the cycle gifts alone.
    getRedPoint: () => CycleGfitData.GetInstance().getRedPoint(),
    news: Object.values(CycleGfitNotification),
  })
  const [firstRecharge, dailyRecharge, monthCards] = [FirstRechargeData.GetInstance(), DailyRechargeData.GetInstance(), MonthCardData.GetInstance()]
  // A change in the bag is news for the first recharge too, besides its own notifications.
  registerData(ModuleId.FirstRecharge, firstRecharge, [...Object.values(FirstRechargeNotification), BagNotification.ON_BAG_ITEMS_UPDATE])
  registerData(ModuleId.DailyRecharge, dailyRecharge, Object.values(DailyRechargeNotification))
  registerData(ModuleId.MonthCard, monthCards, Object.values(MonthCardNotification))
  registerData(ModuleId.PiggyBank, PiggyBankData.GetInstance(), Object.values(PiggyBankNotification))
  PopOutManager.GetInstance().showPaidGoods = () => PaidOrderData.GetInstance().celebrate()
  // This assignment replaces the whole list, so a further offer belongs in here. The piggy bank is
  // absent because it pops up by itself, through checkPopPiggyBank.
  PopOutManager.GetInstance().offers = [
    { screen: ModuleDefine.FirstRechargeUI, checkPopOut: () => firstRecharge.checkPopOut() },
    { screen: ModuleDefine.DailyRechargeUI, checkPopOut: () => dailyRecharge.checkPopOut() },
    { screen: ModuleDefine.MonthCardUI, checkPopOut: () => monthCards.checkPopOut() },
  ]
}
