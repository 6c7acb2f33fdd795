import { BagItemIdx } from '../../common/inventory/BagConst'
import { hasCardRoom } from '../../common/inventory/ItemRules'
import { item } from '../../common/items'
import { LotteryLimitBoxWeightConfig } from '../../common/shop/LotteryLimitBoxWeightConfig'
import { drawPayment } from '../../common/shop/LotteryRules'
import type { LotteryWeightRow } from '../../common/shop/LotteryWeightConfig'
import { LotteryBoxLevel } from '../../common/shop/MallConst'
import { MallDBData } from '../../common/shop/MallDBData'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import { DAY, type Player } from '../Player'
import { addToBag, bagOf, payItems } from './bag'
import { drawCards } from './lotteryDraw'

const { cl2gs } = MsgDef

const limitBox = LotteryLimitBoxWeightConfig.config[0]
const firstEnd = Date.parse(limitBox.end_time) / 1000
/** Seconds for which the limited box stands there, and how long before its end it is renewed. */
const LIMIT_TIME = 14 * DAY
const RENEWAL = 3600

const lotteryPart = definePart('lottery', () => ({
  /** Draws since the last guaranteed card, by box. */
  counts: {} as Record<number, number>,
  /** His first ten draws at once from the limited box are behind him. */
  hasDrawnTen: false,
  /** The end of the limited box that he was told, in server seconds. */
  limitEnd: 0,
}))

/** The limited box never goes away: its end moves on before it comes. */
function limitEnd(now: number): number {
  return firstEnd + Math.max(0, Math.floor((now + RENEWAL - firstEnd) / LIMIT_TIME) + 1) * LIMIT_TIME
}

function sendLimitBox(player: Player): void {
  const { counts, limitEnd: end } = player.read(lotteryPart)
  player.send(cl2gs.sc_role_lottery_data, {
    cardTypeID: limitBox.card_type_id,
    cost: packValues(limitBox.cost[0]),
    costTenTimes: packValues(limitBox.cost_ten_times[0]),
    endTime: end * 1000,
    protectTimes: packValues(Object.fromEntries(Object.values(LotteryBoxLevel).map((level) => [level, counts[level] ?? 0]))),
    protectTimesCfg: limitBox.protect_times,
  })
}

function draw(player: Player, box: LotteryWeightRow, times: number): void {
  const { box_level: boxLevel } = box
  const { counts, hasDrawnTen } = player.read(lotteryPart)
  const isFirstTen = boxLevel === LotteryBoxLevel.Limit && times === 10 && !hasDrawnTen
  const { cards, count } = drawCards(player.settings.random, box, counts[boxLevel] ?? 0, times, isFirstTen)
  player.change(lotteryPart).counts[boxLevel] = count
  if (isFirstTen) player.change(lotteryPart).hasDrawnTen = true
  const cardIDs = addToBag(player, cards).map((card) => card[BagItemIdx.id])
  player.tell('boxesOpened', { boxLevel, count: times })
  player.send(cl2gs.sc_role_lottery_ret, { boxLevel, protectTimes: count, cardIDs })
}

/** Keys first; what is missing of them is paid at its price. Who is refused is told how the boxes stand. */
function buyDraws(player: Player, box: LotteryWeightRow | undefined, times: number): void {
  if (!box || (times !== 1 && times !== 10) || !hasCardRoom(bagOf(player), times)) return sendLimitBox(player)
  const [cost] = times === 10 ? box.cost_ten_times : box.cost
  const { held, price } = drawPayment(bagOf(player), cost)
  const costs = [item(cost[BagItemIdx.type_id], held), price].filter((part) => part[BagItemIdx.count] > 0)
  if (payItems(player, costs)) draw(player, box, times)
  else sendLimitBox(player)
}

/** One draw that was paid otherwise; false when the card finds no room. */
export function drawForFree(player: Player, boxLevel: number): boolean {
  const box = MallDBData.GetLotteryConfig().get(boxLevel)
  if (!box || !hasCardRoom(bagOf(player), 1)) return false
  draw(player, box, 1)
  return true
}

/** The boxes from which cards are drawn. */
export const lottery: Feature = {
  name: 'lottery',
  requests: {
    [cl2gs.cs_role_lottery](player, { boxLevel, times }) {
      buyDraws(player, MallDBData.GetLotteryConfig().get(boxLevel), times)
    },
    [cl2gs.cs_role_limit_lottery](player, { boxLevel, times }) {
      buyDraws(player, boxLevel === LotteryBoxLevel.Limit ? limitBox : undefined, times)
    },
  },

  settle(player) {
    const end = limitEnd(player.now)
    player.wakeAt(end - RENEWAL)
    if (end === player.read(lotteryPart).limitEnd) return
    player.change(lotteryPart).limitEnd = end
    sendLimitBox(player)
  },

  show: sendLimitBox,
}
