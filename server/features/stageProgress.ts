import type { PlayerProgress } from '../../common/account/ModuleOpenRules'
import { UserPropIds } from '../../common/account/UserConst'
import { BossStageConfig } from '../../common/stages/BossStageConfig'
import { StageType } from '../../common/stages/StageConst'
import { fightsLeft, isOpenOn } from '../../common/stages/StageRules'
import { weekdayOf } from '../../common/weekdayOf'
import type { cl2gs_fight_formation } from '../../protocol/generated/schema'
import { MsgDef, type Draft } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart, type Frozen } from '../Part'
import type { Player } from '../Player'
import { getValue } from './playerValues'

const { cl2gs } = MsgDef

interface StageRecord {
  /** The best day ever reached. */
  day: number
  /** Days whose gift was taken. */
  gifts: number[]
}

const newRecord = (): StageRecord => ({ day: 0, gifts: [] })

/** The client ignores news of a type that it has not been told of at the login: there must be all of them. */
const types = Object.values(StageType).filter((type) => type > StageType.None && type < StageType.Max_Type)

/** All by stage type; the records then by stage id, one for each unlocked stage. */
const progressPart = definePart('stages', () => ({
  fightsToday: {} as Record<number, number>,
  records: Object.fromEntries(types.map((type) => [type, { 1: newRecord() }])) as Record<number, Record<number, StageRecord>>,
  /** When the last stage was unlocked. */
  unlockTimes: {} as Record<number, number>,
}))

export function findStage(player: Player, type: number, id: number): Frozen<StageRecord> | undefined {
  return player.read(progressPart).records[type]?.[id]
}

/** The highest stage that he may play. */
export function unlockedStages(player: Player, type: number): number {
  return Object.keys(player.read(progressPart).records[type] ?? {}).length
}

/** How many he has won: the last one that is open to him is still to come. */
export function passedStages(player: Player, type: number): number {
  return unlockedStages(player, type) - 1
}

/** How far he has come: that opens features. */
export function playerProgress(player: Player): PlayerProgress {
  return { level: getValue(player, UserPropIds.level), mainStages: unlockedStages(player, StageType.Main) }
}

/** The boss stage of his day. */
export function todaysBoss(player: Player): number {
  return Number(Object.keys(player.read(progressPart).records[StageType.Boss] ?? {})[0])
}

export function hasFightsLeft(player: Player, type: number): boolean {
  return fightsLeft(type, player.read(progressPart).fightsToday[type] ?? 0) !== 0
}

export function countFight(player: Player, type: number): void {
  const { fightsToday } = player.change(progressPart)
  fightsToday[type] = (fightsToday[type] ?? 0) + 1
}

/** A stage that is no longer there, such as yesterday's boss, keeps nothing. */
export function reachDay(player: Player, type: number, id: number, day: number): void {
  const reached = findStage(player, type, id)?.day ?? Infinity
  if (day > reached) player.change(progressPart).records[type][id].day = day
}

/** There is one record more than stages when he has passed them all: the client counts records. */
export function unlockNext(player: Player, type: number, id: number): void {
  if (type === StageType.Boss || id !== unlockedStages(player, type)) return
  const progress = player.change(progressPart)
  progress.records[type][id + 1] = newRecord()
  progress.unlockTimes[type] = player.now
}

/** Who came as far as another one, but earlier, stands before him; 0 for a player who has not left the first stage. */
export function lastUnlockTime(player: Player, type: number): number {
  return player.read(progressPart).unlockTimes[type] ?? 0
}

export function keepGift(player: Player, type: number, id: number, day: number): void {
  player.change(progressPart).records[type]?.[id]?.gifts.push(day)
}

/** Tells today's fights of a type, and how far he is in some of its stages. */
export function sendStages(player: Player, type: number, ...ids: number[]): void {
  player.send(cl2gs.sc_fight_data, packType(player, type, ids))
}

function packType(player: Player, stageType: number, ids: readonly number[]): Draft<cl2gs_fight_formation.sc_fight_data> {
  return {
    stageType,
    fightTimes: player.read(progressPart).fightsToday[stageType] ?? 0,
    stageData: ids.flatMap((stageID) => {
      const record = findStage(player, stageType, stageID)
      return record ? { stageID, stageDay: record.day, dayGift: record.gifts } : []
    }),
  }
}

function sendAll(player: Player): void {
  const { records } = player.read(progressPart)
  const stageData = types.map((type) => packType(player, type, Object.keys(records[type] ?? {}).map(Number)))
  player.send(cl2gs.sc_all_fight_data, { stageData })
}

/** How far the player has come in every kind of stage. */
export const stageProgress: Feature = {
  name: 'stageProgress',
  enter: sendAll,

  newDay(player) {
    const progress = player.change(progressPart)
    // A type that closes today keeps its fights: who has moved west, or sets his clock back, still has the day before.
    for (const type of types) if (isOpenOn(type, weekdayOf(player.today))) delete progress.fightsToday[type]
    // There is one boss a day, and everybody meets the same.
    progress.records[StageType.Boss] = { [(player.today % BossStageConfig.config.length) + 1]: newRecord() }
    sendAll(player)
  },
}
