/*
 * Shows the pages of the shop and sells the goods that are paid with items. Goods, records and
 * limits are looked up by page type, and buyGood works the same way on all pages that have such
 * goods. The daily page alone has a drawn selection, kept in the player's part as row numbers; it
 * is renewed on a new day, by a paid refresh, or when nothing of it is left. Diamond goods are
 * only listed here, with a price instead of a cost.
 */
import { drawByWeight } from '../../common/battle/random'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { isTooMuchForCardBag } from '../../common/inventory/ItemRules'
import { CoinMallConfig } from '../../common/shop/CoinMallConfig'
import { DailyMallConfig, type DailyMallRow } from '../../common/shop/DailyMallConfig'
import { DiamondMallConfig } from '../../common/shop/DiamondMallConfig'
import { ItemMallConfig } from '../../common/shop/ItemMallConfig'
import { MallConfig, type MallRow } from '../../common/shop/MallConfig'
import { MallSubType } from '../../common/shop/MallConst'
import { MallDBData } from '../../common/shop/MallDBData'
import type { cl2gs_mall } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, bagOf, payItems, showItems } from './bag'
import { boughtTimes } from './products'

const { cl2gs } = MsgDef
const { DAILY, DIAMOND, COIN, ITEM } = MallSubType

/** Purchases are counted by the good's index. */
const mallPart = definePart('mall', () => ({
  boughtItems: {} as Record<number, number>,
  /** Rows of the daily goods. */
  dailyGoods: [] as number[],
  boughtDaily: {} as Record<number, number>,
  refreshTimes: 0,
}))

/** What is paid with items, on whatever page. */
interface Good {
  readonly index: number
  readonly item: readonly Item[]
  readonly cost: readonly Item[]
  /**
   * Missing or 0 means that it can be bought without limit.
   */
  readonly buy_count?: number
  readonly hide_in_mall?: number
}

function drawDailyGoods(player: Player): void {
  const { commodity_count } = pageOf(DAILY)!
  const drawn: DailyMallRow[] = []
  const isSameCard = (one: DailyMallRow, other: DailyMallRow) =>
    [BagItemIdx.type_id, BagItemIdx.quality].every((key) => one.item[0][key] === other.item[0][key])
  // Before each draw, rows whose first item matches a drawn one in type and quality drop out. The
  // table needs at least commodity_count different pairs, or the list to draw from runs empty.
  while (drawn.length < commodity_count) {
    const left = DailyMallConfig.config.filter((row) => !drawn.some((other) => isSameCard(row, other)))
    drawn.push(drawByWeight(player.settings.random, left) ?? left[0])
  }
  const dailyGoods = drawn.sort((a, b) => a.order - b.order).map(({ index }) => index)
  // The records go with the old goods. They are kept by index, so a good that is drawn again would
  // otherwise start with its former purchases.
  Object.assign(player.change(mallPart), { dailyGoods, boughtDaily: {} })
}

function pageOf(mallType: number): MallRow | undefined {
  return MallConfig.config.find(({ mall_type }) => mall_type === mallType)
}

/** The goods of a page that are paid with items. */
function goodsOf(player: Player, mallType: number): readonly Good[] {
  // Daily goods are stored by index, which counts from 1: index 5 is row 4 of the table. Diamonds
  // and unknown pages get an empty list, so nothing on them can be bought with items.
  if (mallType === ITEM) return ItemMallConfig.config
  if (mallType === COIN) return CoinMallConfig.config
  // A new release may have fewer.
  return mallType === DAILY ? player.read(mallPart).dailyGoods.flatMap((index) => DailyMallConfig.config[index - 1] ?? []) : []
}

/** Today's purchases; the coin page counts none. */
function recordsOf(player: Player, mallType: number): Readonly<Record<number, number>> {
  const { boughtItems, boughtDaily } = player.read(mallPart)
  return mallType === ITEM ? boughtItems : mallType === DAILY ? boughtDaily : {}
}

function packGoods(player: Player, mallType: number): cl2gs_mall.mall_item_cfg[] {
  if (mallType === DIAMOND) return packDiamonds(player)
  const records = recordsOf(player, mallType)
  return goodsOf(player, mallType).map(({ index, item, cost, buy_count = 0, hide_in_mall = 0 }) => ({
    index,
    item: item.map(packValues),
    cost: cost.map(packValues),
    price: 0,
    // 0 stands for no limit.
    buyCount: buy_count,
    buyRecord: records[index] ?? 0,
    hideInMall: hide_in_mall,
  }))
}

/** Their index is the product's. */
function packDiamonds(player: Player): cl2gs_mall.mall_item_cfg[] {
  return DiamondMallConfig.config.map(({ recharge_item_index: index }) => {
    const { item, price } = MallDBData.GetDiamondStoreConfig().get(index)!
    return { index, item: item.map(packValues), cost: [], price, buyCount: 0, buyRecord: boughtTimes(player, index), hideInMall: 0 }
  })
}

function sendPages(player: Player): void {
  // Covers a player who has no daily goods yet, and one whose stored rows are all gone from the
  // table.
  if (goodsOf(player, DAILY).length === 0) drawDailyGoods(player)
  const mallBase = MallConfig.config.map(({ mall_type, name, order, refresh_cost, max_flush_times = 0 }) => ({
    mallType: mall_type,
    name,
    order,
    cost: refresh_cost.map(packValues),
    maxFlushTimes: max_flush_times,
    refreshTimes: mall_type === DAILY ? player.read(mallPart).refreshTimes : 0,
    commodities: packGoods(player, mall_type),
  }))
  player.send(cl2gs.sc_all_role_mall_data, { mallBase })
}

function buyGood(player: Player, mallType: number, good: Good): void {
  const { index, item, cost, buy_count = 0 } = good
  // A function, because the answer after a purchase has to show the record as it is by then.
  const record = () => recordsOf(player, mallType)[index] ?? 0
  const answer = () => player.send(cl2gs.sc_mall_role_buy_item_ret, { mallType, index, buyCount: buy_count, buyRecord: record() })
  // Payment stands last among the checks that follow, so a refusal for the limit or for lack of
  // room costs nothing. With a limit of 2, records 0 and 1 may buy and 2 may not.
  const isSoldOut = buy_count > 0 && record() >= buy_count
  // Who is refused sees what is left.
  if (isSoldOut || isTooMuchForCardBag(bagOf(player), item) || !payItems(player, cost)) return answer()
  addToBag(player, item)
  if (mallType === ITEM) player.change(mallPart).boughtItems[index] = record() + 1
  if (mallType === DAILY) player.change(mallPart).boughtDaily[index] = record() + 1
  answer()
  showItems(player, item)
}

/** The pages of the shop, and what is paid there with coins and diamonds. */
export const mall: Feature = {
  name: 'mall',
  sells: { products: DiamondMallConfig.config.map((row) => row.recharge_item_index) },
  requests: {
    [cl2gs.cs_request_mall_data]: sendPages,

    [cl2gs.cs_mall_role_buy_item](player, { mallType, index }) {
      // Looked up among the goods he has now, so an index from an older daily selection finds
      // nothing unless it was drawn again.
      const good = goodsOf(player, mallType).find((good) => good.index === index)
      if (good) buyGood(player, mallType, good)
      // He may still see yesterday's goods.
      else sendPages(player)
    },

    [cl2gs.cs_mall_flush](player, { mallType }) {
      const page = pageOf(mallType)
      const { refreshTimes } = player.read(mallPart)
      if (mallType !== DAILY || !page) return
      // With max_flush_times at 3, the counts 0, 1 and 2 may refresh and 3 may not. The limit is
      // checked first, so that nobody pays for a refresh he doesn't get.
      if (refreshTimes < (page.max_flush_times ?? 0) && payItems(player, page.refresh_cost)) {
        drawDailyGoods(player)
        player.change(mallPart).refreshTimes = refreshTimes + 1
      }
      // Sent in either case: who was refused gets his old goods and the unchanged count.
      const commodities = packGoods(player, mallType)
      player.send(cl2gs.sc_role_mall_items, { mallType, commodities, refreshTimes: player.read(mallPart).refreshTimes })
    },
  },

  newDay(player) {
    // The daily records are missing here because drawDailyGoods empties them.
    Object.assign(player.change(mallPart), { boughtItems: {}, refreshTimes: 0 })
    drawDailyGoods(player)
    sendPages(player)
  },

  show: sendPages,
}
