import { LevelPassBaseConfig } from '../../common/missions/LevelPassConfig'
import { StagePassBaseConfig } from '../../common/missions/StagePassConfig'
import { TaskModule } from '../../common/missions/TaskConst'
import { MsgDef } from '../../protocol/messages'
import type { Feature, Sale } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { renewProducts } from './products'
import { seasonOf, type Season } from './rounds'

const { cl2gs } = MsgDef

/** Both passes run side by side. */
const passes = { [TaskModule.LevelPassport]: LevelPassBaseConfig.config[0], [TaskModule.StagePassport]: StagePassBaseConfig.config[0] }
export type PassModule = keyof typeof passes
const modules = [TaskModule.LevelPassport, TaskModule.StagePassport] as const
const products = modules.map((module) => passes[module].recharge_item_index)

/** `bought`: the season for which he has bought the gold side last, by pass. `season`: the one that he was given. */
const passesPart = definePart('passes', () => ({ season: 0, bought: {} as Partial<Record<PassModule, number>> }))

export function passSeason(player: Player): Season {
  return seasonOf(player, passes[TaskModule.LevelPassport].duration)
}

export function ownsGoldPass(player: Player, module: PassModule, season = passSeason(player).number): boolean {
  return (player.read(passesPart).bought[module] ?? -1) >= season
}

function sendPasses(player: Player): void {
  for (const moduleType of modules) {
    player.send(cl2gs.sc_send_passport_data, { moduleType, endTime: passSeason(player).end, isBuy: ownsGoldPass(player, moduleType) })
  }
}

const goldPass = (moduleType: PassModule): Sale => ({
  isOpen: (player) => !ownsGoldPass(player, moduleType),
  bought(player) {
    player.change(passesPart).bought[moduleType] = passSeason(player).number
    player.send(cl2gs.sc_send_passport_buy_ret, { moduleType, isBuy: true })
  },
})

/** The seasons of the passes, and their gold sides. Their tasks are missions. */
export const passSeasons: Feature = {
  name: 'passes',
  sells: Object.fromEntries(modules.map((module) => [passes[module].recharge_item_index, goldPass(module)])),
  newDay(player) {
    const { number } = passSeason(player)
    if (number !== player.read(passesPart).season) {
      player.change(passesPart).season = number
      renewProducts(player, products)
    }
    sendPasses(player)
  },
  enter: sendPasses,

  /** What was bought on a clock that was ahead is for the season that runs now that it is set right. Missions have ended by then. */
  settle(player) {
    const { number } = passSeason(player)
    for (const module of modules) {
      if ((player.read(passesPart).bought[module] ?? 0) > number) player.change(passesPart).bought[module] = number
    }
  },
}
