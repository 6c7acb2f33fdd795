import { UserPropIds } from '../../common/account/UserConst'
import { AccumulateRecharge } from '../../common/shop/AccumulateRecharge'
import { CycleGift } from '../../common/shop/CycleGift'
import { MONTH } from '../../common/shop/CycleGiftRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import { DAY, type Player } from '../Player'
import { addToBag, showItems } from './bag'
import { giveLate } from './lateAwards'
import { getValue, setValues } from './playerValues'
import { boughtTimes, renewProducts } from './products'
import { seasonSince, type Season } from './rounds'

const { cl2gs } = MsgDef

const cyclePart = definePart('cycleGifts', () => ({
  /** The day on which the account was made: weeks and months count from it, and its first seven days. */
  firstDay: 0,
  /** The number of the running season, by its days. */
  seasons: {} as Record<number, number>,
  /** Days of this month on which he has bought something, and the last one of them. */
  buyDay: 0,
  lastBuyDay: 0,
  /** Days of the track whose award he has. */
  awards: [] as number[],
}))

/** 1 on the day on which the account was made. */
export function accountDay(player: Player): number {
  return player.today - player.read(cyclePart).firstDay + 1
}

/** The shop's day, week or month in which the player is. */
export function shopSeason(player: Player, days: number): Season {
  return seasonSince(player, player.read(cyclePart).firstDay, days)
}

function sendCycleGifts(player: Player): void {
  const { awards, buyDay } = player.read(cyclePart)
  const giftData = CycleGift.config.flatMap(({ index }) => index.map((itemIndex) => ({ itemIndex, count: boughtTimes(player, itemIndex) })))
  player.send(cl2gs.sc_sync_cycle_gift_data, { giftData, startTime: shopSeason(player, MONTH).start, accumulateAwards: [...awards], buyDay })
}

/** The track's awards that he has reached and not taken. */
function openAwards(player: Player) {
  const { awards, buyDay } = player.read(cyclePart)
  return AccumulateRecharge.config.filter(({ day }) => day <= buyDay && !awards.includes(day))
}

/** Gifts that can be bought again each day, week and month, and awards for the days of a month with a purchase. */
export const cycleGifts: Feature = {
  name: 'cycleGifts',
  sells: {
    products: CycleGift.config.flatMap(({ index }) => index),
    bought: (player, itemIndex) => player.send(cl2gs.sc_cycle_gift_data_ret, { itemIndex, count: boughtTimes(player, itemIndex) }),
  },
  requests: {
    [cl2gs.cs_take_accumulate_award](player, { day }) {
      const row = openAwards(player).find((row) => row.day === day)
      if (!row) return sendCycleGifts(player)
      player.change(cyclePart).awards.push(day)
      addToBag(player, row.award)
      player.send(cl2gs.sc_take_accumulate_award_ret, { day })
      showItems(player, row.award)
    },
  },

  hears: {
    productBought(player) {
      const { buyDay, lastBuyDay } = player.read(cyclePart)
      if (lastBuyDay === player.today) return
      Object.assign(player.change(cyclePart), { buyDay: buyDay + 1, lastBuyDay: player.today })
      sendCycleGifts(player)
    },
  },

  create(player) {
    const age = Math.floor((getValue(player, UserPropIds.create_time) - player.midnight) / DAY)
    player.change(cyclePart).firstDay = player.today + Math.min(0, age)
  },

  newDay(player) {
    const part = player.change(cyclePart)
    // A clock that was ahead may have told a day to come.
    part.firstDay = Math.min(part.firstDay, player.today)
    for (const { cycle, index } of CycleGift.config) {
      const { number } = shopSeason(player, cycle)
      if (player.read(cyclePart).seasons[cycle] === number) continue
      player.change(cyclePart).seasons[cycle] = number
      renewProducts(player, index)
      if (cycle !== MONTH) continue
      giveLate(player, openAwards(player).flatMap(({ award }) => award))
      Object.assign(player.change(cyclePart), { buyDay: 0, awards: [] })
    }
    sendCycleGifts(player)
  },

  show: sendCycleGifts,

  /** From this time his client counts the days of the account: it lies on the first one by his clock, also after a journey. */
  settle(player) {
    const time = getValue(player, UserPropIds.create_time)
    const told = player.timeWithin(player.read(cyclePart).firstDay, time)
    if (told !== time) setValues(player, { [UserPropIds.create_time]: told })
  },
}
