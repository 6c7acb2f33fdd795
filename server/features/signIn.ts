import { UserPropIds } from '../../common/account/UserConst'
import type { Item } from '../../common/inventory/Bag'
import { SignAward } from '../../common/lobby/SignAward'
import { SignBase } from '../../common/lobby/SignBase'
import { dayToSign, dayToSignAgain, SIGN_DAYS } from '../../common/lobby/SignRules'
import { MsgDef } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { grantItems, showItems } from './bag'
import { getValue, setValues } from './playerValues'

const { cl2gs } = MsgDef

/** `round`: which row of `SignBase` he is in; 0 before the first. `start`: his local day 1 of it. */
const signPart = definePart('sign', () => ({ round: 0, start: 0, day: 0, signedBits: 0, hasSigned: false }))

function awardsOf(player: Player): Item[] {
  const plan = SignBase.config[(player.read(signPart).round - 1) % SignBase.config.length].award_index
  return Object.values(plan).map((index) => SignAward.config[index - 1].award)
}

/** Gives the award of a day and tells; false when its card finds no room. */
function sign(player: Player, day: number): boolean {
  const award = awardsOf(player)[day - 1]
  if (!grantItems(player, [award])) return false
  const state = player.change(signPart)
  state.signedBits += 2 ** (day - 1)
  player.send(cl2gs.sc_role_sign_ret, { signAwardBit: state.signedBits })
  showItems(player, [award])
  return true
}

/** Makes up for a missed day, for an advert; false when there is none. */
export function signAgain(player: Player): boolean {
  const day = dayToSignAgain(player.read(signPart))
  return day !== undefined && sign(player, day)
}

function sendRound(player: Player): void {
  const { day, signedBits } = player.read(signPart)
  player.send(cl2gs.sc_role_sign_data, { award: awardsOf(player).map(packValues), signWeekDay: day, signAwardBit: signedBits })
}

/** The seven-day sign-in: an award for each day on which the player comes. */
export const signIn: Feature = {
  name: 'signIn',
  requests: {
    [cl2gs.cs_role_sign](player, { signIndex }) {
      const round = player.read(signPart)
      if (round.hasSigned || signIndex !== dayToSign(round) || !sign(player, signIndex)) return
      player.change(signPart).hasSigned = true
      setValues(player, { [UserPropIds.sign_award_time]: player.now })
    },
  },

  newDay(player) {
    const state = player.change(signPart)
    const day = player.today - state.start + 1
    const isOver = state.round === 0 || day < 1 || day > SIGN_DAYS
    Object.assign(state, isOver
      ? { round: (state.round % SignBase.config.length) + 1, start: player.today, day: 1, signedBits: 0 }
      : { day })
    state.hasSigned = false
    sendRound(player)
  },

  show: sendRound,

  /** By this time his client judges whether he has signed today: it lies on the right day of his clock, also after a journey. */
  settle(player) {
    const time = getValue(player, UserPropIds.sign_award_time)
    const { hasSigned } = player.read(signPart)
    const told = hasSigned ? player.timeWithin(player.today, time) : Math.min(time, player.timeWithin(player.today, 0) - 1)
    if (time > 0 && told !== time) setValues(player, { [UserPropIds.sign_award_time]: told })
  },
}
