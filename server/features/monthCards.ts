/*
 * Sells cards that run for a set duration and gives out one award per card and day while they run.
 * A purchase writes the end time, a claim writes the time and day of the award, and both answer
 * the client with the card as `cardOf` reads it. Sale and claim hang on the same `isRunning` test,
 * so a product is not open for sale while its card still runs.
 */
import { MonthCardConfig } from '../../common/shop/MonthCardConfig'
import { MonthCardDBData } from '../../common/shop/MonthCardDBData'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, showItems } from './bag'
import { renewProducts } from './products'

const { cl2gs } = MsgDef

interface MonthCard {
  endTime: number
  awardTime: number
  /** The day of the last award; older records have only its time. */
  awardDay?: number
}

/** By product, in server seconds. */
const monthCardsPart = definePart('monthCards', () => ({ cards: {} as Record<number, MonthCard> }))

function cardOf(player: Player, itemIndex: number) {
  // A product without a record reads as zeros and so counts as run out.
  const { endTime, awardTime, awardDay = player.dayOf(awardTime) } = player.read(monthCardsPart).cards[itemIndex] ?? { endTime: 0, awardTime: 0 }
  return { itemIndex, endTime, awardTime: awardTime && player.timeWithin(awardDay, awardTime), awardDay }
}

/**
 * The end itself still counts: with an `endTime` of 1000 the card runs at 1000 and is for sale
 * again at 1001.
 */
const isRunning = (player: Player, itemIndex: number) => player.now <= cardOf(player, itemIndex).endTime

/** Cards that bring something each day for a month. */
export const monthCards: Feature = {
  name: 'monthCards',
  sells: {
    products: MonthCardConfig.config.map(({ index }) => index),
    isOpen: (player, itemIndex) => !isRunning(player, itemIndex),
    bought(player, itemIndex) {
      const { awardTime, awardDay } = cardOf(player, itemIndex)
      const { duration } = MonthCardDBData.GetMonthCardConfig().get(itemIndex)!
      // Today's award may have been taken with the card before.
      player.change(monthCardsPart).cards[itemIndex] = { endTime: player.now + duration, awardTime, awardDay }
      // The next card can be bought when this one has run out.
      renewProducts(player, [itemIndex])
      player.send(cl2gs.sc_one_month_card_data, cardOf(player, itemIndex))
    },
  },
  requests: {
    [cl2gs.cs_take_month_card_gift](player, { itemIndex }) {
      const row = MonthCardDBData.GetMonthCardConfig().get(itemIndex)
      if (!row) return
      const isTaken = cardOf(player, itemIndex).awardDay === player.today
      if (isRunning(player, itemIndex) && !isTaken) {
        // The running check has ruled out a product without a record, so there is an object to
        // assign to.
        Object.assign(player.change(monthCardsPart).cards[itemIndex], { awardTime: player.now, awardDay: player.today })
        addToBag(player, row.item)
        showItems(player, row.item)
      }
      player.send(cl2gs.sc_one_month_card_data, cardOf(player, itemIndex))
    },
  },

  newDay(player) {
    if (!player.wasAhead) return
    const { cards } = player.change(monthCardsPart)
    for (const { index, duration } of MonthCardConfig.config) {
      // Leaves at most one full duration from the present clock: at 1000 with a duration of 500,
      // an end of 1800 becomes 1500, while 1300 stays.
      if (cards[index]) cards[index].endTime = Math.min(cards[index].endTime, player.now + duration)
    }
  },

  show(player) {
    player.send(cl2gs.sc_all_month_card_data, { monthCardData: MonthCardConfig.config.map(({ index }) => cardOf(player, index)) })
  },
}
