import type { ActivityRow } from '../../common/missions/activityRow'
import { MonthActivityConfig } from '../../common/missions/MonthActivityConfig'
import { RoundActiveModuleType } from '../../common/missions/RoundActiveConst'
import { WeeklyActivityConfig } from '../../common/missions/WeeklyActivityConfig'
import { range } from '../../common/range'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import { DAY, type Player } from '../Player'
import { isGiftOpen } from './gifts'
import { boughtTimes, renewProducts } from './products'

const { cl2gs } = MsgDef

/** What the months were about before records told it. */
export const FIRST_MONTH = 1

/**
 * All rounds and seasons are computed from the player's first day with the activities. `week` and `month`: the last ones that
 * he was given; `activity`: what that week was about, which older records lack; `weekTurn` and `monthTurn`: whose turn they were.
 */
const roundsPart = definePart('rounds', () => ({ firstDay: 0, week: 0, month: 0, activity: 0, weekTurn: 0, monthTurn: FIRST_MONTH }))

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
    return range(1, activity.loop_times ?? 1).map((times) => ({ activity, times }))
  })
}

const weeks = inTurn(WeeklyActivityConfig.config)
const months = inTurn(MonthActivityConfig.config)

/** Whose turn a round is. One that runs stays what it is, also when an update has changed the order. */
function turnOf(turns: typeof weeks, number: number, isRunning: boolean, known: number) {
  const turn = turns[number % turns.length]
  const isKept = isRunning && turn.activity.index !== known
  return (isKept && turns.find(({ activity }) => activity.index === known)) || turn
}

function turnOfWeek(player: Player, number: number) {
  const { week, weekTurn, activity } = player.read(roundsPart)
  return turnOf(weeks, number, number === week, weekTurn || activity)
}

/** What a week was about, by its number, if the index of its activity is not known. */
export function activityOfWeek(player: Player, week: number, index?: number): ActivityRow {
  return WeeklyActivityConfig.config.find((row) => row.index === index) ?? turnOfWeek(player, week).activity
}

export function weekRound(player: Player): Round {
  const season = seasonOf(player, 7)
  const wanted = weeks.find(({ activity }) => activity.index === player.settings.weekRound)
  return { ...season, ...(wanted ?? turnOfWeek(player, season.number)) }
}

export function monthRound(player: Player): Round {
  const season = seasonOf(player, 30)
  const { month, monthTurn } = player.read(roundsPart)
  return { ...season, ...turnOf(months, season.number, season.number === month, monthTurn) }
}

function sendRounds(player: Player): void {
  const rounds = [[RoundActiveModuleType.Week, weekRound(player)], [RoundActiveModuleType.Month, monthRound(player)]] as const
  // First what was bought: a new round has the client draw its gifts.
  const gifts = rounds.flatMap(([, { activity }]) => activity.gift_list)
  player.send(cl2gs.sc_send_all_gift_data, { allGift: gifts.map((itemIndex) => ({ itemIndex, buyRecord: boughtTimes(player, itemIndex) })) })
  for (const [moduleType, { activity, start, times }] of rounds) {
    player.send(cl2gs.sc_send_time_round_data, { moduleType, index: activity.index, refreshTime: start, resetTimes: times })
  }
}

/** In a new round its gifts can be bought again. */
function renewGifts(player: Player): void {
  const known = player.read(roundsPart)
  const [week, month] = [weekRound(player), monthRound(player)]
  const { index } = week.activity
  if (week.number !== known.week || (known.activity && known.activity !== index)) renewProducts(player, week.activity.gift_list)
  if (month.number !== known.month) renewProducts(player, month.activity.gift_list)
  const turns = { weekTurn: turnOfWeek(player, week.number).activity.index, monthTurn: month.activity.index }
  Object.assign(player.change(roundsPart), { week: week.number, month: month.number, activity: index, ...turns })
}

/** Which activities the weeks and months bring, with what is sold in them. */
export const rounds: Feature = {
  name: 'rounds',
  sells: {
    products: [...WeeklyActivityConfig.config, ...MonthActivityConfig.config].flatMap(({ gift_list }) => gift_list),
    isOpen(player, itemIndex) {
      const isRunning = [weekRound(player), monthRound(player)].some(({ activity }) => activity.gift_list.includes(itemIndex))
      return isRunning && isGiftOpen(player, itemIndex)
    },
  },
  create(player) {
    // Nothing runs that an update could have changed.
    Object.assign(player.change(roundsPart), { firstDay: player.today, monthTurn: 0 })
  },
  newDay(player) {
    const part = player.change(roundsPart)
    // A clock that was ahead may have told a day to come.
    part.firstDay = Math.min(part.firstDay, player.today)
    renewGifts(player)
    sendRounds(player)
  },
  enter(player) {
    renewGifts(player)
    sendRounds(player)
  },
}
