import { MsgDef } from '../../protocol/messages'
import { RoundActiveModuleType } from '../../src/missions/RoundActiveConst'
import type { ActivityRow } from '../../src/tables/missions/activityRow'
import { MonthActivityConfig } from '../../src/tables/missions/MonthActivityConfig'
import { WeeklyActivityConfig } from '../../src/tables/missions/WeeklyActivityConfig'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'

const { cl2gs } = MsgDef
const DAY = 86400

/** The player's first day with the activities: all rounds and seasons are computed from it. */
const roundsPart = definePart('rounds', () => ({ firstDay: 0 }))

/** Some days that follow another such stretch without a gap. */
export interface Season {
  /** 0 for the first. */
  readonly number: number
  /** Midnights, in server seconds. */
  readonly start: number
  readonly end: number
}

/** A season that is about something. */
export interface Round extends Season {
  readonly activity: ActivityRow
  /** How often the activity has run in a row, this time included. */
  readonly times: number
}

/** The season of so many days in which the player is. */
export function seasonOf(player: Player, days: number): Season {
  return seasonSince(player, player.read(roundsPart).firstDay, days)
}

/** The same for seasons that begin on another day. */
export function seasonSince(player: Player, firstDay: number, days: number): Season {
  const passed = Math.max(0, player.today - firstDay)
  const start = player.midnight - (passed % days) * DAY
  return { number: Math.floor(passed / days), start, end: start + days * DAY }
}

/** The activities in the order in which they run, each as often as it does in a row. */
function inTurn(activities: readonly ActivityRow[]) {
  return activities.flatMap((activity) => {
    return Array.from({ length: activity.loop_times ?? 1 }, (_, index) => ({ activity, times: index + 1 }))
  })
}

const weeks = inTurn(WeeklyActivityConfig.config)
const months = inTurn(MonthActivityConfig.config)

export function weekRound(player: Player): Round {
  const season = seasonOf(player, 7)
  const forced = weeks.find(({ activity }) => activity.index === player.settings.weekRound)
  return { ...season, ...(forced ?? weeks[season.number % weeks.length]!) }
}

export function monthRound(player: Player): Round {
  const season = seasonOf(player, 30)
  return { ...season, ...months[season.number % months.length]! }
}

function sendRounds(player: Player): void {
  const rounds = [[RoundActiveModuleType.Week, weekRound(player)], [RoundActiveModuleType.Month, monthRound(player)]] as const
  for (const [moduleType, { activity, start, times }] of rounds) {
    player.send(cl2gs.sc_send_time_round_data, { moduleType, index: activity.index, refreshTime: start, resetTimes: times })
  }
}

/** Which activities the weeks and months bring. */
export const rounds: Feature = {
  name: 'rounds',
  create(player) {
    player.change(roundsPart).firstDay = player.today
  },
  newDay: sendRounds,
  show: sendRounds,
}
