import { ModuleId } from '../../common/account/ModuleId'
import { moduleOpenState } from '../../common/account/ModuleOpenRules'
import { drawByWeight } from '../../common/battle/random'
import type { Item } from '../../common/inventory/Bag'
import { addItems } from '../../common/inventory/ItemRules'
import { HangUpAwardConfig, HangUpAwardIDConfig, HangUpConfig } from '../../common/lobby/HangUpConfig'
import { IdleAwardType, TakeIdleAwardType } from '../../common/lobby/IdleAwardConst'
import { StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, payItems, showItems } from './bag'
import { passedStages, playerProgress } from './stageProgress'

const { cl2gs } = MsgDef
const { interval, max_times, quick_times, ad_limit, diamond_limit, cost } = HangUpConfig.config[0]

/** `start`: when the running hours began, 0 when none run. What was drawn stays until it is taken: the player sees it. */
const idlePart = definePart('idle', () => ({
  start: 0,
  periods: 0,
  items: [] as Item[],
  /** What a quick take gives, and the main stage that it was made for. */
  quickItems: [] as Item[],
  quickStage: 0,
  adTimes: 0,
  diamondTimes: 0,
}))

/** What some hours bring to a player who has passed a stage. */
function earn(player: Player, stage: number, periods: number): Item[] {
  const row = HangUpAwardConfig.config[Math.min(stage, HangUpAwardConfig.config.length) - 1]
  const drops = HangUpAwardIDConfig.config.filter((drop) => drop.stage_id === row.stage_id)
  const earned: Item[] = []
  for (let period = 0; period < periods; period++) {
    addItems(earned, row.award)
    addItems(earned, drawByWeight(player.settings.random, drops)?.award ?? [])
  }
  return earned
}

function send(player: Player, type: number): void {
  const state = player.read(idlePart)
  const isQuick = type === IdleAwardType.quick
  player.send(cl2gs.sc_hang_up_data, {
    hangUpType: type,
    hangUpTime: isQuick ? 0 : state.start,
    items: (isQuick ? state.quickItems : state.items).map(packValues),
    ADTimes: state.adTimes,
    diamondTimes: state.diamondTimes,
  })
}

function sendAll(player: Player): void {
  for (const type of Object.values(IdleAwardType)) send(player, type)
}

/** Gives the hours of a quick take, and prepares the next one. */
function takeQuick(player: Player): boolean {
  const { quickItems, quickStage } = player.read(idlePart)
  if (quickItems.length === 0) return false
  const award = [...quickItems]
  addToBag(player, award)
  player.change(idlePart).quickItems = earn(player, quickStage, quick_times)
  showItems(player, award)
  return true
}

/** For an advert. */
export function takeIdleForAdvert(player: Player): boolean {
  if (player.read(idlePart).adTimes >= ad_limit || !takeQuick(player)) return false
  player.change(idlePart).adTimes += 1
  send(player, IdleAwardType.quick)
  return true
}

/** Adds the hours that are over; the running one goes on. */
function grow(player: Player, stage: number): void {
  const { start: noted, periods } = player.read(idlePart)
  if (noted === 0) return
  // When the clock was set back, hours that he was paid for are still to come: he goes on behind them.
  const start = Math.min(noted, player.now - periods * interval)
  if (start < noted) {
    player.change(idlePart).start = start
    send(player, IdleAwardType.normal)
  }
  const over = Math.min(max_times, Math.floor((player.now - start) / interval))
  if (over > periods) {
    const state = player.change(idlePart)
    addItems(state.items, earn(player, stage, over - periods))
    state.periods = over
    if (over === max_times) state.start = 0
    send(player, IdleAwardType.normal)
  }
  if (player.read(idlePart).start > 0) player.wakeAt(player.read(idlePart).start + (over + 1) * interval)
}

/** Pays for the time away from the game: coins, experience and finds, hour by hour. */
export const idleAwards: Feature = {
  name: 'idleAwards',
  requests: {
    [cl2gs.cs_hang_up_award](player, { hangUpType, costType }) {
      const { items, start, periods, diamondTimes } = player.read(idlePart)
      if (hangUpType === IdleAwardType.normal && items.length > 0) {
        const award = [...items]
        Object.assign(player.change(idlePart), { items: [], periods: 0, start: start > 0 ? start + periods * interval : player.now })
        addToBag(player, award)
        send(player, IdleAwardType.normal)
        showItems(player, award)
      } else if (hangUpType === IdleAwardType.quick && costType === TakeIdleAwardType.diamond) {
        const canTake = diamondTimes < diamond_limit && player.read(idlePart).quickItems.length > 0
        if (canTake && payItems(player, [cost])) {
          takeQuick(player)
          player.change(idlePart).diamondTimes += 1
        }
        // Who is refused sees what is left.
        send(player, IdleAwardType.quick)
      } else {
        send(player, hangUpType)
      }
    },
  },

  newDay(player) {
    Object.assign(player.change(idlePart), { adTimes: 0, diamondTimes: 0 })
    sendAll(player)
  },

  enter: sendAll,

  settle(player) {
    if (!moduleOpenState(ModuleId.IdleAward, playerProgress(player)).isOpen) return
    const stage = passedStages(player, StageType.Main)
    const { start, items, quickStage } = player.read(idlePart)
    if (stage !== quickStage) {
      const state = player.change(idlePart)
      if (quickStage === 0 && start === 0 && items.length === 0) state.start = player.now
      Object.assign(state, { quickStage: stage, quickItems: earn(player, stage, quick_times) })
      sendAll(player)
    }
    grow(player, stage)
  },
}
