import { UserPropIds } from '../../common/account/UserConst'
import { DBData } from '../../common/DBData'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { canPay, copyItem } from '../../common/inventory/ItemRules'
import { FightResult, ReviveResult, StageType } from '../../common/stages/StageConst'
import { StageDBData } from '../../common/stages/StageDBData'
import { StageModes } from '../../common/stages/StageModes'
import { awardItems, dayGifts, isOpenOn, isTypeUnlocked, settlementAward, stageCost } from '../../common/stages/StageRules'
import { weekdayOf } from '../../common/weekdayOf'
import type { common } from '../../protocol/generated/schema'
import { MsgDef, type Message } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import type { EndedFight } from '../events'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, bagOf, payItems, showItems } from './bag'
import { believedKills, lastDayWithin, mostDamage } from './fightLimits'
import { getFormation } from './formation'
import { getValue, setValues } from './playerValues'
import { countFight, findStage, hasFightsLeft, keepGift, passedStages, playerProgress, reachDay, sendStages, unlockedStages, unlockNext } from './stageProgress'

const { cl2gs } = MsgDef
type EndOfFight = Message<typeof cl2gs.cs_end_fight>

const { Main, Tower } = StageType

/** The return codes of starts and ends. */
export const DONE = 0
export const REFUSED = 1

/** How the last fight was answered: the client asks again when it has lost the answer. */
const settledPart = definePart('settledFight', () => ({ stageType: 0, stageID: 0, items: [] as common.value[] }))

/**
 * What the server keeps of the open fight: when it began, and the cards of the formation as they were then. In a run also
 * the one day that is fought, and whether the client has told that it is over.
 */
const openFightPart = definePart('openFight', () => ({ start: 0, formation: [] as Item[], runDay: 0, isRunDayOver: false }))

/** The player's one open fight, if it is this one. The client knows it by the same two values. */
export function isInFight(player: Player, type: number, id: number): boolean {
  return type > 0 && id > 0 && getValue(player, UserPropIds.stage_type) === type && getValue(player, UserPropIds.stage_id) === id
}

export function isFighting(player: Player): boolean {
  return getValue(player, UserPropIds.stage_type) > 0
}

/** Takes the place of a fight that was left open. */
export function openFight(player: Player, type: number, id: number): void {
  player.change(settledPart).stageType = 0
  noteStart(player, 0, { [UserPropIds.stage_type]: type, [UserPropIds.stage_id]: id, [UserPropIds.revive_times]: 0 })
}

/** From here on counts what `believedDay` believes: also called for each fight of a run, with the day that is fought. */
export function noteStart(player: Player, runDay = 0, values: Parameters<typeof setValues>[1] = {}): void {
  setValues(player, { ...values, [UserPropIds.fight_number]: getValue(player, UserPropIds.fight_number) + 1 })
  const formation = getFormation(player).map((itemId) => copyItem(bagOf(player).getItem(itemId) ?? {}))
  Object.assign(player.change(openFightPart), { start: player.now, formation, runDay, isRunDayOver: false })
}

/** Whether he has survived the day of the run that he fights: without that, no fight of a run is won. */
export function isRunDayOver(player: Player): boolean {
  return player.read(openFightPart).isRunDayOver
}

function endRunDay(player: Player, stageType: number, stageID: number, day: number): void {
  const { runDay } = player.read(openFightPart)
  if (day > 0 && day === runDay && believedDay(player, stageType, stageID, day) === day) player.change(openFightPart).isRunDayOver = true
}

/** When the open fight began, in server seconds; 0 before the first one. */
export function fightStart(player: Player): number {
  return player.read(openFightPart).start
}

/** Seconds for which the open fight has lasted: any number for one from before starts were noted, and after the clock was set back. */
function fightTime(player: Player): number {
  const start = fightStart(player)
  return start > 0 && player.now >= start ? player.now - start : Infinity
}

/**
 * The last day, up to the one told, that he can have fought to its end since the start; for fights of one day it is that
 * day or the one before.
 */
function believedDay(player: Player, type: number, id: number, day: number): number {
  return lastDayWithin(fightTime(player), type, id, day)
}

/** As much of the damage as the cards with which the open fight began can have done by now. */
export function believedDamage(player: Player, damage: number): number {
  return Math.min(damage, mostDamage(player.read(openFightPart).formation, fightTime(player)))
}

export function closeFight(player: Player): void {
  setValues(player, { [UserPropIds.stage_type]: 0, [UserPropIds.stage_id]: 0 })
}

function daysOf(type: number, id: number): number {
  return DBData.getStageConfig(type)?.get(id)?.days ?? 0
}

/** Whether the mode is open to him today, and he has the cards and the price of a fight. */
export function canPlay(player: Player, type: number): boolean {
  return (
    getFormation(player).length > 0 &&
    isTypeUnlocked(type, playerProgress(player)) &&
    // As his phone shows it: a day that goes on when he has moved west is one ahead of that.
    isOpenOn(type, weekdayOf(player.dayOf(player.now))) &&
    hasFightsLeft(player, type) &&
    canPay(bagOf(player), stageCost(type))
  )
}

/** Whether he has also come as far as this stage. */
function canFight(player: Player, type: number, id: number): boolean {
  return (
    StageModes[type]?.startMessage === cl2gs.cs_start_fight &&
    DBData.getStageConfig(type)?.has(id) === true &&
    findStage(player, type, id) !== undefined &&
    (type !== Tower || id === unlockedStages(player, type)) &&
    canPlay(player, type)
  )
}

/** Opens and charges a fight that is allowed, and answers the request for it; `prepare` sends what must be there by then. */
export function answerStart(player: Player, stageType: number, stageID: number, isAllowed: boolean, prepare?: () => void): void {
  if (isAllowed) {
    openFight(player, stageType, stageID)
    payItems(player, stageCost(stageType))
    countFight(player, stageType)
    sendStages(player, stageType)
    prepare?.()
  }
  player.send(cl2gs.sc_start_fight_result, { returnCode: isAllowed ? DONE : REFUSED, stageType, stageID })
}

/** Each card once, and only his own, or one that he had when it began: he may have changed the formation several times since. */
function isDamagePlausible(player: Player, roleDamage: EndOfFight['roleDamage']): boolean {
  const cards = new Set(player.read(openFightPart).formation.map((card) => card[BagItemIdx.id]))
  const isHis = (itemID: number) => cards.has(itemID) || bagOf(player).getItem(itemID) !== undefined
  const isOnce = new Set(roleDamage.map(({ itemID }) => itemID)).size === roleDamage.length
  return isOnce && roleDamage.every(({ itemID, damage }) => Number.isFinite(damage) && damage >= 0 && isHis(itemID))
}

/** Whether the open fight can have ended like this: a loss is one on a day that does not count. */
export function isPlausible(player: Player, { stageType, stageID, stageDay, result, killCount, roleDamage }: EndOfFight): boolean {
  const days = daysOf(stageType, stageID)
  const isWin = result === FightResult.WIN && stageDay === days && believedDay(player, stageType, stageID, days) === days
  const isEnd = isWin || (result === FightResult.FAIL && stageDay >= 0 && stageDay < days)
  return isInFight(player, stageType, stageID) && isEnd && killCount >= 0 && isDamagePlausible(player, roleDamage)
}

/** Answers the end of a fight: also to who asks again, having lost the answer. */
export function answerEnd(player: Player, stageType: number, stageID: number): void {
  const settled = player.read(settledPart)
  const isSettled = stageType > 0 && settled.stageType === stageType && settled.stageID === stageID
  player.send(cl2gs.sc_end_fight_result, isSettled ? { returnCode: DONE, ...settled } : { returnCode: REFUSED, stageType, stageID })
}

/** Tells of the end of a fight, in whatever mode. */
export function tellEnd(player: Player, end: Omit<EndedFight, 'formation' | 'damage'>, roleDamage: EndOfFight['roleDamage'] = []): void {
  const { stageType, stageID, isWin } = end
  const damage = new Map(roleDamage.map((role) => [role.itemID, role.damage]))
  player.tell('fightEnded', { ...end, formation: player.read(openFightPart).formation, damage })
  if (isWin && StageModes[stageType]?.isWinCounted) player.tell('stageWon', { stageType, stageID })
}

/** Gives the table's award and what comes on top of it; the client knows the first, the answer names the second. */
export function payAward(player: Player, stageType: number, stageID: number, isWin: boolean): void {
  const extras = isWin ? player.winExtras(stageType, stageID) : []
  addToBag(player, [...settlementAward(stageType, stageID, isWin), ...extras])
  Object.assign(player.change(settledPart), { stageType, stageID, items: extras.map(packValues) })
}

function settle(player: Player, { stageType, stageID, stageDay, result, killCount, roleDamage }: EndOfFight): void {
  const isWin = result === FightResult.WIN
  const lastDay = believedDay(player, stageType, stageID, stageDay)
  reachDay(player, stageType, stageID, lastDay)
  if (isWin) unlockNext(player, stageType, stageID)
  closeFight(player)
  sendStages(player, stageType, stageID, stageID + 1)
  payAward(player, stageType, stageID, isWin)
  // The day on which he fell has seen kills as well.
  const kills = believedKills(stageType, stageID, Math.min(lastDay + 1, daysOf(stageType, stageID)), killCount)
  tellEnd(player, { stageType, stageID, isWin, kills }, roleDamage)
}

/** Gives the hero his life back, and answers whether it did; adverts do it as well. */
export function revive(player: Player, isAD: boolean): boolean {
  const type = getValue(player, UserPropIds.stage_type)
  const used = getValue(player, UserPropIds.revive_times)
  const { revive_times, cost } = StageDBData.GetReviveConfig()
  const answer = (returnCode: number, reviveTimes = used) => {
    player.send(cl2gs.sc_revive, { returnCode, reviveTimes, isAD })
    return returnCode === ReviveResult.OK
  }
  if (!StageModes[type]?.canRevive) return answer(ReviveResult.NO_FIGHT)
  if (used >= revive_times) return answer(ReviveResult.NONE_LEFT)
  if (!isAD && !payItems(player, cost)) return answer(ReviveResult.NOT_PAID)
  setValues(player, { [UserPropIds.revive_times]: used + 1 })
  return answer(ReviveResult.OK, used + 1)
}

/** Fights begin and end here, whatever happens between; each is paid once and rewarded once. */
export const fights: Feature = {
  name: 'fights',
  requests: {
    [cl2gs.cs_start_fight](player, { stageType, stageID }) {
      answerStart(player, stageType, stageID, canFight(player, stageType, stageID))
    },

    [cl2gs.cs_one_wave_end](player, { stageType, stageID, wave }) {
      if (!isInFight(player, stageType, stageID)) return
      if (StageModes[stageType]?.isRun) return endRunDay(player, stageType, stageID, wave)
      if (wave < 1 || wave > daysOf(stageType, stageID)) return
      reachDay(player, stageType, stageID, believedDay(player, stageType, stageID, wave))
      sendStages(player, stageType, stageID)
    },

    [cl2gs.cs_end_fight](player, message) {
      const { stageType, stageID } = message
      if (StageModes[stageType]?.endMessage === cl2gs.cs_end_fight && isPlausible(player, message)) settle(player, message)
      answerEnd(player, stageType, stageID)
    },

    [cl2gs.cs_take_day_gift](player, { stageID, day }) {
      const gift = dayGifts(Main, stageID)?.find((gift) => gift.day === day)
      const record = findStage(player, Main, stageID)
      // Who is refused, here and below, sees something that is no longer so.
      if (!gift || !record || record.day < day || record.gifts.includes(day)) return sendStages(player, Main, stageID)
      const award = awardItems(gift.award_id)
      addToBag(player, award)
      keepGift(player, Main, stageID, day)
      showItems(player, award)
      sendStages(player, Main, stageID)
    },

    [cl2gs.cs_quick_pass](player, { stageType, stageID }) {
      const isPassed = stageID <= passedStages(player, stageType)
      if (StageModes[stageType]?.sweepMessage !== cl2gs.cs_quick_pass || !isPassed || !canFight(player, stageType, stageID)) {
        return sendStages(player, stageType, stageID)
      }
      payItems(player, stageCost(stageType))
      countFight(player, stageType)
      const award = settlementAward(stageType, stageID, true)
      addToBag(player, award)
      showItems(player, award)
      sendStages(player, stageType)
      player.tell('stageWon', { stageType, stageID })
    },

    [cl2gs.cs_revive]: (player) => void revive(player, false),
  },
}
