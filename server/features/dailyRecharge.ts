/*
 * Counts, for each recharge type, the days on which the player spent enough, and gives one award
 * per counted day. Purchases move the tracks on until the period is over, and a request takes an
 * award through takeAward. The first new day after the period hands over whatever was reached but
 * not taken, by the same method, so both ways share one mark.
 */
import { UserPropIds } from '../../common/account/UserConst'
import { DailyRechargeDBData } from '../../common/shop/DailyRechargeDBData'
import { dailyRechargeAwards, dailyRechargeEnd, dailyRechargeTarget, dailyRechargeTypes } from '../../common/shop/DailyRechargeRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, showItems } from './bag'
import { giveLate } from './lateAwards'
import { getValue } from './playerValues'

const { cl2gs } = MsgDef

/** `buyDay`: days with enough spent, the last one at `time`, on his day `lastDay`, which older records lack. `giftDay`: those whose award he has. */
const freshTrack = () => ({ buyDay: 0, time: 0, lastDay: undefined as number | undefined, giftDay: [] as number[] })
const dailyRechargePart = definePart('dailyRecharge', () => ({
  tracks: Object.fromEntries(dailyRechargeTypes.map((type) => [type, freshTrack()])) as Record<number, ReturnType<typeof freshTrack>>,
}))

function lastBuyDay(player: Player, type: number): number {
  // The default applies only when lastDay is undefined; the day is then worked out from time.
  const { time, lastDay = player.dayOf(time) } = player.read(dailyRechargePart).tracks[type]
  return lastDay
}

function sendTracks(player: Player): void {
  const dailyRechargeData = dailyRechargeTypes.map((giftType) => {
    const { buyDay, time, giftDay } = player.read(dailyRechargePart).tracks[giftType]
    // A time of 0 means that no day has counted yet, and it is sent on as 0.
    return { giftType, buyDay, time: time && player.timeWithin(lastBuyDay(player, giftType), time), giftDay: [...giftDay] }
  })
  player.send(cl2gs.sc_all_daily_recharge_data, { dailyRechargeData })
}

const isOver = (player: Player) => player.now > dailyRechargeEnd(getValue(player, UserPropIds.create_time))

/** Marks the award of a day that he has reached as taken; undefined when there is none. */
function takeAward(player: Player, type: number, day: number) {
  const track = player.read(dailyRechargePart).tracks[type]
  // Days count from 1: day 1 reads place 0, and day 0 finds no award and is refused below.
  const awardId = dailyRechargeAwards(type)[day - 1]
  if (!track || !awardId || day > track.buyDay || track.giftDay.includes(day)) return undefined
  const { award } = DailyRechargeDBData.GetDailyRechargeAwardIdConfig().get(awardId)!
  // The mark is set before anything is handed out, so the caller must give the returned award: a
  // second call for this day gets undefined.
  player.change(dailyRechargePart).tracks[type].giftDay.push(day)
  return award
}

/** Awards for the days on which enough was spent, in the first days of an account. */
export const dailyRecharge: Feature = {
  name: 'dailyRecharge',
  requests: {
    [cl2gs.cs_require_daily_recharge_gift](player, { giftType, giftDay }) {
      const award = takeAward(player, giftType, giftDay)
      if (!award) return sendTracks(player)
      addToBag(player, award)
      player.send(cl2gs.sc_require_daily_recharge_gift_ret, { giftType, giftDay })
      showItems(player, award)
    },
  },

  hears: {
    productBought(player) {
      if (isOver(player)) return
      const spent = getValue(player, UserPropIds.daily_total_recharge)
      for (const type of dailyRechargeTypes) {
        const { buyDay } = player.read(dailyRechargePart).tracks[type]
        // A track moves at most once a day and stops at its last award. With buyDay 2, the
        // purchase that reaches the target makes it 3; a further one today finds lastBuyDay equal
        // to today and changes nothing.
        if (spent < dailyRechargeTarget(type) || buyDay === dailyRechargeAwards(type).length || lastBuyDay(player, type) === player.today) continue
        Object.assign(player.change(dailyRechargePart).tracks[type], { buyDay: buyDay + 1, time: player.now, lastDay: player.today })
      }
      sendTracks(player)
    },
  },

  newDay(player) {
    if (!isOver(player)) return
    // With buyDay 3 and giftDay [1], places 1 and 2 yield the awards of days 2 and 3; the refused
    // days become [] and drop out. As takeAward marks them, the next new day finds nothing late.
    const late = dailyRechargeTypes.flatMap((type) => dailyRechargeAwards(type).flatMap((_, place) => takeAward(player, type, place + 1) ?? []))
    if (late.length === 0) return
    giveLate(player, late)
    sendTracks(player)
  },

  show: sendTracks,
}
