/*
 * Opens the shop, its gift popups and the results of a draw. For the shop pages the config tables
 * are rewritten into the form of the server's messages and passed to their handlers, then
 * `openShop` shows the wanted tab. Simpler popups open at once, or after one data singleton was
 * set. Amounts and goods travel packed by `packValues`.
 */
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx, BagSubType, BagType } from '../../../common/inventory/BagConst'
import { CardType, cardTypeId } from '../../../common/inventory/CardConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { item } from '../../../common/items'
import { CoinMallConfig } from '../../../common/shop/CoinMallConfig'
import { DailyMallConfig } from '../../../common/shop/DailyMallConfig'
import { DiamondStore } from '../../../common/shop/DiamondStore'
import { ItemMallConfig } from '../../../common/shop/ItemMallConfig'
import { LotteryLimitBoxWeightConfig } from '../../../common/shop/LotteryLimitBoxWeightConfig'
import { MallConfig } from '../../../common/shop/MallConfig'
import { LotteryBoxLevel, MallSubType, MallTabIndex } from '../../../common/shop/MallConst'
import { packValues } from '../../../protocol/values'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { BagNetMsgManager } from '../../inventory/BagNetMsgManager'
import { HeartBeat } from '../../net/HeartBeat'
import { CycleGiftNetMsg } from '../../shop/CycleGiftNetMsg'
import { GiftData } from '../../shop/GiftData'
import { MallData } from '../../shop/MallData'
import { MallNetMsg } from '../../shop/MallNetMsg'
import { PiggyBankData } from '../../shop/piggyBank/PiggyBankData'
import { showPlayer } from './player'

/** Drawn cards, as roles and qualities. */
function draw(boxLevel: LotteryBoxLevel, protectTimes: number, ...cards: (readonly [group: number, quality: number])[]): void {
  // A card's id is its place plus 1, so the same role drawn twice stays two cards: in the `draw`
  // sample `[9, 2]` becomes cards 8 and 10.
  const items = cards.map(([group, quality], index) => ({
    values: packValues({
      [BagItemIdx.id]: index + 1,
      [BagItemIdx.type_id]: cardTypeId(CardType.Role, group),
      [BagItemIdx.sub_type]: BagSubType.ROLE_CARD,
      [BagItemIdx.group_id]: group,
      [BagItemIdx.count]: 1,
      [BagItemIdx.level]: 1,
      [BagItemIdx.quality]: quality,
    }),
  }))
  // The popup below is given ids alone, so the cards must be in the bag before it opens.
  BagNetMsgManager.GetInstance().onSendBagItems({ bagType: BagType.TYPE_CARD, items })
  UIManager.open(ModuleDefine.LotteryRewardUI, UIContainerType.popUIType, { boxLevel, protectTimes, cardIDs: cards.map((_, index) => index + 1) })
}

/**
 * The top bar is opened first, in its own container, and the shop as the screen.
 */
function openShop(mallTabIndex: MallTabIndex): void {
  UIManager.open(ModuleDefine.HallTopUI, UIContainerType.hudUIType)
  UIManager.open(ModuleDefine.MallUI, UIContainerType.sceenType, { index: 0, mallTabIndex })
}

/**
 * The fields that the four goods tables share. Those that some tables lack are optional, and
 * `goods` fills them with 0 or an empty list.
 */
interface Good {
  readonly index: number
  readonly item: readonly Item[]
  readonly cost?: readonly Item[]
  readonly price?: number
  readonly buy_count?: number
  readonly hide_in_mall?: number
}

/** The boxes, and the pages with their goods; of the daily cards the last ones of the table. */
function goods(): void {
  showPlayer()
  // Keyed by `MallSubType`, so a new kind of page does not compile until it has goods here.
  // `slice` copies the daily rows, which keeps `sort` from reordering the config table itself.
  const goodsOf: Readonly<Record<MallSubType, readonly Good[]>> = {
    [MallSubType.DAILY]: DailyMallConfig.config.slice(-6).sort((a, b) => a.order - b.order),
    [MallSubType.DIAMOND]: DiamondStore.config.slice(0, 6),
    [MallSubType.COIN]: CoinMallConfig.config,
    [MallSubType.ITEM]: ItemMallConfig.config,
  }
  // Turns each row of the mall table into a message entry, renaming the fields and packing the
  // costs. The flush limit is 0 where the row has none.
  const mallBase = MallConfig.config.map(({ mall_type, name, order, refresh_cost, max_flush_times = 0 }) => ({
    mallType: mall_type,
    name,
    order,
    cost: refresh_cost.map(packValues),
    maxFlushTimes: max_flush_times,
    refreshTimes: 1,
    commodities: goodsOf[mall_type].map(({ index, item, cost = [], price = 0, buy_count = 0, hide_in_mall = 0 }, place) => {
      // Goods at odd places have been bought once, the others not at all, so both cases appear
      // side by side on a page.
      return { index, item: item.map(packValues), cost: cost.map(packValues), price, buyCount: buy_count, buyRecord: place % 2, hideInMall: hide_in_mall }
    }),
  }))
  // Uses the first row of the lottery table, and of its costs the first of each list.
  const [{ card_type_id, cost, cost_ten_times, protect_times }] = LotteryLimitBoxWeightConfig.config
  // The end lies 2.4 days ahead and, unlike the other times here, is given in milliseconds: hence
  // the factor 1000 after the sum, which must cover the server time too. `protectTimes` is keyed
  // by the box level, with 7 for the limited box.
  MallNetMsg.GetInstance().onRoleLotteryData({
    cardTypeID: card_type_id,
    cost: packValues(cost[0]),
    costTenTimes: packValues(cost_ten_times[0]),
    endTime: (HeartBeat.GetInstance().serverTime + 2.4 * 86400) * 1000,
    protectTimes: packValues({ [LotteryBoxLevel.Limit]: 7 }),
    protectTimesCfg: protect_times,
  })
  // Both messages are handled before the shop opens, so boxes and goods are there from the start.
  MallNetMsg.GetInstance().onReceiveMallAllData({ mallBase })
  openShop(MallTabIndex.GOODS)
}

export const shopSamples = {
  goods,
  // Ten cards in mixed qualities, with two of the same role and quality.
  draw: () => draw(LotteryBoxLevel.Limit, 7, [11, 2], [1, 1], [16, 2], [12, 2], [13, 1], [26, 4], [3, 1], [9, 2], [17, 4], [9, 2]),
  // A draw of one card, from another box.
  drawOne: () => draw(LotteryBoxLevel.Epic, 24, [20, 4]),
  giftNovice: () => UIManager.open(ModuleDefine.NociveGiftUI, UIContainerType.popUIType),
  giftPremium: () => UIManager.open(ModuleDefine.PremiumGiftUI, UIContainerType.popUIType),
  giftLimited: () => {
    // The gift is triggered at this moment, so its limited time has just begun.
    const triggerTime = Math.floor(HeartBeat.GetInstance().serverTime)
    GiftData.GetInstance().setOneGiftData({ itemIndex: 10012, buyRecord: 0, triggerTime })
    UIManager.open(ModuleDefine.LimitedTimeGiftUI, UIContainerType.popUIType)
  },
  giftWelfare: () => UIManager.open(ModuleDefine.ChargeAwardGiftUI, UIContainerType.popUIType),
  energy: () => {
    // The `!` below stand for the type checker: the array has two entries, so both names are
    // filled.
    const [good, cost] = [item(ItemTypeId.ENERGY, 30), item(ItemTypeId.DIAMOND, 50)].map(packValues)
    // Bought once of three times, so there are purchases left.
    const commodities = [{ index: 1, item: [good!], cost: [cost!], buyCount: 3, buyRecord: 1, price: 0, hideInMall: 0 }]
    // Sets `MallData` directly, with a single page holding this one good, instead of building the
    // whole shop as `goods` does.
    MallData.GetInstance().setMallData([{ mallType: MallSubType.ITEM, name: '', order: 0, cost: [], maxFlushTimes: 0, commodities, refreshTimes: 0 }])
    UIManager.open(ModuleDefine.BuyAPUI, UIContainerType.popUIType, { sceneID: 1 })
  },
  cycleGifts: () => {
    showPlayer()
    // The cycle began 17 days ago, while purchases were made on 5 days and the awards 1 and 2 are
    // listed.
    const startTime = HeartBeat.GetInstance().serverTime - 17 * 86400
    CycleGiftNetMsg.GetInstance().onCycleGiftData({ startTime, buyDay: 5, accumulateAwards: [1, 2], giftData: [{ itemIndex: 10029, count: 1 }] })
    openShop(MallTabIndex.CYCLE_GIFT)
  },
  monthCards: () => UIManager.open(ModuleDefine.MonthCardUI, UIContainerType.popUIType),
  piggyBank: () => {
    // Active from the current server time on, at level 1 with a progress of 180.
    PiggyBankData.GetInstance().onPiggyBankData({ level: 1, progress: 180, activeTime: HeartBeat.GetInstance().serverTime })
    UIManager.open(ModuleDefine.PiggyBankUI, UIContainerType.popUIType)
  },
  firstRecharge: () => UIManager.open(ModuleDefine.FirstRechargeUI, UIContainerType.popUIType),
  dailyRecharge: () => UIManager.open(ModuleDefine.DailyRechargeUI, UIContainerType.popUIType),
  skipAdvert: () => UIManager.open(ModuleDefine.BuySkipAdUI, UIContainerType.popUIType),
}
