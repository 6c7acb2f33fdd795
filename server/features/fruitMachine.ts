/*
 * Runs a weekly wheel whose spins cost coins and add up towards milestones, beside a shop with
 * purchase limits and extra awards for won fights. Spins, taken milestones and purchases share one
 * record stamped with its week. On a new day and on entering, an outdated record is paid out and
 * cleared before play goes on.
 */
import { drawByWeight } from '../../common/battle/random'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { isTooMuchForCardBag } from '../../common/inventory/ItemRules'
import { item } from '../../common/items'
import {
  FruitMachine, FruitMachineAccumulate, FruitMachineFightAward, FruitMachineFightAwardID, FruitMachineShop,
} from '../../common/missions/FruitMachineConfig'
import { WeekActiveType } from '../../common/missions/RoundActiveConst'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, bagOf, payItems, showItems } from './bag'
import { giveLate } from './lateAwards'
import { weekRound } from './rounds'

const { cl2gs } = MsgDef
const price = [item(ItemTypeId.FRUIT_MACHINE_COIN, 1)]

/** All of one week. */
const fruitPart = definePart('fruitMachine', () => ({ week: 0, spins: 0, milestones: [] as number[], bought: {} as Record<number, number> }))

const isOpen = (player: Player) => weekRound(player).activity.index === WeekActiveType.FruitMachine

function sendAll(player: Player): void {
  const { spins, milestones, bought } = player.read(fruitPart)
  player.send(cl2gs.sc_fruit_machine_sync_data, {
    accumulateTimes: spins,
    accumulateData: [...milestones],
    shopData: Object.entries(bought).map(([index, times]) => ({ index: Number(index), times })),
  })
}

/** Milestones that he has reached and not taken. */
function openMilestones(player: Player) {
  const { spins, milestones } = player.read(fruitPart)
  // With 10 spins, rows at 5, 10 and 20, and 5 already taken, only the row at 10 is left.
  return FruitMachineAccumulate.config.filter(({ times }) => times <= spins && !milestones.includes(times))
}

/** Begins anew in another week, and when this one is about something else now. */
function renew(player: Player): void {
  const { number } = weekRound(player)
  const { week, spins } = player.read(fruitPart)
  // After a reset spins is 0, so a week about something else is not reset again at each call.
  if (number === week && (isOpen(player) || spins === 0)) return
  // Must run before the reset, which clears the spins and milestones that it reads.
  giveLate(player, openMilestones(player).flatMap(({ award }) => award))
  Object.assign(player.change(fruitPart), { week: number, spins: 0, milestones: [], bought: {} })
  sendAll(player)
}

/** A wheel that fruit coins turn, in every fourth week. */
export const fruitMachine: Feature = {
  name: 'fruitMachine',
  requests: {
    [cl2gs.cs_fruit_machine_start](player) {
      // The order matters: a closed week takes no coin, and nothing is drawn unless the coin was
      // paid.
      const slot = isOpen(player) && payItems(player, price) && drawByWeight(player.settings.random, FruitMachine.config)
      if (!slot) return sendAll(player)
      const accumulateTimes = ++player.change(fruitPart).spins
      addToBag(player, slot.item)
      player.send(cl2gs.sc_fruit_machine_start_ret, { id: slot.id, accumulateTimes })
    },

    [cl2gs.cs_fruit_machine_accumulate_award](player, { times }) {
      const milestone = isOpen(player) && openMilestones(player).find((row) => row.times === times)
      if (!milestone) return
      // Once noted, the milestone is no longer open, so asking again gives nothing.
      player.change(fruitPart).milestones.push(times)
      addToBag(player, milestone.award)
      player.send(cl2gs.sc_fruit_machine_accumulate_award_ret, { times })
      showItems(player, milestone.award)
    },

    [cl2gs.cs_fruit_machine_buy_item](player, { index }) {
      const good = FruitMachineShop.config.find((row) => row.index === index)
      if (!good) return
      const times = player.read(fruitPart).bought[index] ?? 0
      // With a limit of 3 and 2 bought, 2 < 3 passes and 3 is stored; the next try stops at 3 < 3.
      // Payment comes last, so a refusal here costs nothing.
      const isOnSale = isOpen(player) && times < good.buy_count && !isTooMuchForCardBag(bagOf(player), good.item)
      const isBought = isOnSale && payItems(player, good.cost)
      if (isBought) {
        player.change(fruitPart).bought[index] = times + 1
        addToBag(player, good.item)
      }
      player.send(cl2gs.sc_fruit_machine_buy_item_ret, { index, times: isBought ? times + 1 : times })
      if (isBought) showItems(player, good.item)
    },
  },

  winExtras(player, stageType, stageID) {
    const row = isOpen(player) && FruitMachineFightAward.config.find(({ stage_type, id }) => stage_type === stageType && id === stageID)
    // The stage's row names an award id, which must exist in the second table. Stages without a
    // row, and closed weeks, add nothing.
    return row ? FruitMachineFightAwardID.config.find(({ award_id }) => award_id === row.win_award_id)!.award : []
  },

  newDay: renew,

  enter(player) {
    renew(player)
    sendAll(player)
  },
}
