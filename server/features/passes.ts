import { LevelPassBaseConfig } from '../../common/missions/LevelPassConfig'
import { StagePassBaseConfig } from '../../common/missions/StagePassConfig'
import { TaskModule } from '../../common/missions/TaskConst'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { renewProducts } from './products'
import { seasonOf, type Season } from './rounds'

const { cl2gs } = MsgDef

/** Both passes run side by side. */
const passes = { [TaskModule.LevelPassport]: LevelPassBaseConfig.config[0], [TaskModule.StagePassport]: StagePassBaseConfig.config[0] }
export type PassModule = keyof typeof passes
const modules = [TaskModule.LevelPassport, TaskModule.StagePassport] as const

/** `bought`: the season for which he has bought the gold side last, by pass. `season`: nothing reads it any more. */
const passesPart = definePart('passes', () => ({ season: 0, bought: {} as Partial<Record<PassModule, number>> }))

export function seasonDays(module: PassModule): number {
  return passes[module].duration
}

export function passSeason(player: Player, module: PassModule): Season {
  return seasonOf(player, seasonDays(module))
}

export function ownsGoldPass(player: Player, module: PassModule, season = passSeason(player, module).number): boolean {
  return (player.read(passesPart).bought[module] ?? -1) >= season
}

/**
 * A season is over that had so many days. Answers whether he keeps what he has bought for it: he does when its time has not
 * come yet, since seasons have another length now, or a clock was set right.
 */
export function endSeason(player: Player, module: PassModule, season: number, days: number): boolean {
  const isKept = ownsGoldPass(player, module, season) && seasonOf(player, days).number <= season
  const { bought } = player.change(passesPart)
  if (isKept) bought[module] = passSeason(player, module).number
  // In seasons of the same length it stays: a clock that is ahead may bring this one back.
  else if (days !== seasonDays(module)) bought[module] = -1
  renewProducts(player, [passes[module].recharge_item_index])
  return isKept
}

function sendPasses(player: Player): void {
  for (const moduleType of modules) {
    player.send(cl2gs.sc_send_passport_data, { moduleType, endTime: passSeason(player, moduleType).end, isBuy: ownsGoldPass(player, moduleType) })
  }
}

const passOf = (itemIndex: number) => modules.find((module) => passes[module].recharge_item_index === itemIndex)!

/** The seasons of the passes, and their gold sides. Their tasks are missions. */
export const passSeasons: Feature = {
  name: 'passes',
  sells: {
    products: modules.map((module) => passes[module].recharge_item_index),
    isOpen: (player, itemIndex) => !ownsGoldPass(player, passOf(itemIndex)),
    bought(player, itemIndex) {
      const moduleType = passOf(itemIndex)
      player.change(passesPart).bought[moduleType] = passSeason(player, moduleType).number
      player.send(cl2gs.sc_send_passport_buy_ret, { moduleType, isBuy: true })
    },
  },
  newDay: sendPasses,
  enter: sendPasses,
}
