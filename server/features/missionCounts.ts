import { UserPropIds } from '../../common/account/UserConst'
import { BagItemIdx, BagSubType, BagType } from '../../common/inventory/BagConst'
import { elementOf } from '../../common/inventory/CardRules'
import { TaskType } from '../../common/missions/TaskConst'
import { isSingleFight } from '../../common/missions/TaskRules'
import type { TaskRow } from '../../common/missions/taskRow'
import { BossStageTaskIDConfig } from '../../common/stages/BossStageTaskIDConfig'
import { StageType } from '../../common/stages/StageConst'
import type { EndedFight, Hears } from '../events'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { bagOf } from './bag'
import { missionSets } from './missionSets'
import { getValue } from './playerValues'
import { passedStages, todaysBoss } from './stageProgress'

const { type_id, count, quality, sub_type, id } = BagItemIdx

/**
 * One number for each kind of deed, from the account's first day on: all missions share them. `moved`: the deeds whose
 * missions may stand otherwise than the client knows.
 */
const countsPart = definePart('missionCounts', () => ({ counts: {} as Record<string, number>, moved: [] as string[] }))

/** What a mission counts: its kind, and what stands before the target in its condition. */
function nameDeed(task: TaskRow): string {
  return [task.task_type, ...(isSingleFight(task) ? task.condition : task.condition.slice(0, -1))].join()
}

const deeds = new Map(missionSets.flatMap(({ tasks }) => tasks.map((task) => [task, nameDeed(task)])))
const wantedDeeds = new Set(deeds.values())

/** The deed that a mission of some set counts. */
export function deedOf(task: TaskRow): string {
  return deeds.get(task)!
}

export function countOf(player: Player, deed: string): number {
  return player.read(countsPart).counts[deed] ?? 0
}

function setCount(player: Player, deed: string, value: number): void {
  player.change(countsPart).counts[deed] = value
  markMoved(player, [deed])
}

/** Adds to what was done of a deed, which is named by the number of its kind and what stands before the target in a condition. */
export function countDeed(player: Player, deed: string, amount: number): void {
  if (wantedDeeds.has(deed)) setCount(player, deed, countOf(player, deed) + amount)
}

/** Has the missions that count these deeds looked at. */
export function markMoved(player: Player, deeds: readonly string[]): void {
  const { moved } = player.change(countsPart)
  for (const deed of deeds) if (!moved.includes(deed)) moved.push(deed)
}

/** The deeds that were marked since the last call. */
export function takeMoved(player: Player): readonly string[] {
  const { moved } = player.read(countsPart)
  if (moved.length > 0) player.change(countsPart).moved = []
  return moved
}

/** These are no deeds but how things stand, and may also fall. */
const stateKinds: readonly number[] = [TaskType.GetTotalHero, TaskType.GetTotalRole, TaskType.ClearStage, TaskType.UserLevel]

export function isState({ task_type }: TaskRow): boolean {
  return stateKinds.includes(task_type)
}

export function readStates(player: Player): void {
  const cards = bagOf(player).getItemList(BagType.TYPE_CARD)
  const heroes = cards.filter((card) => card[sub_type] === BagSubType.HERO_CARD).length
  const values = [heroes, cards.length - heroes, passedStages(player, StageType.Main), getValue(player, UserPropIds.level)]
  stateKinds.forEach((kind, index) => {
    if (values[index] !== countOf(player, String(kind))) setCount(player, String(kind), values[index])
  })
}

/** Whether a won fight against the boss of the day fulfils one of his tasks. The hero counts for none of them. */
function fulfils({ task_type, condition: [element, share = 0] }: TaskRow, { formation, damage }: EndedFight): boolean {
  const ofElement = formation.filter((card) => card[sub_type] === BagSubType.ROLE_CARD && elementOf(card[type_id]) === element)
  if (task_type === TaskType.Win_With_Role_1008) return ofElement.length > 0
  if (task_type === TaskType.Win_Without_Role_1008) return ofElement.length === 0
  if (task_type === TaskType.Stage_Win) return true
  const sum = (values: Iterable<number>) => [...values].reduce((total, value) => total + value, 0)
  return sum(ofElement.map((card) => damage.get(card[id]) ?? 0)) * 100 > sum(damage.values()) * share
}

export const counts: Hears = {
  itemsGot(player, { items }) {
    for (const item of items) countDeed(player, `${TaskType.GetItem},${item[type_id]}`, item[count])
  },
  itemsSpent(player, { items }) {
    for (const item of items) countDeed(player, `${TaskType.CostItem},${item[type_id]}`, item[count])
  },
  cardGot: (player, { card }) => countDeed(player, `${TaskType.GetRole},${card[quality]}`, 1),
  cardLevelUp: (player) => countDeed(player, String(TaskType.UpgradeRole), 1),
  boxesOpened(player, { boxLevel, count }) {
    countDeed(player, String(TaskType.OpenBox), count)
    countDeed(player, `${TaskType.OpenOneBox},${boxLevel}`, count)
  },
  advertWatched: (player) => countDeed(player, String(TaskType.WatchAd), 1),
  stageWon: (player) => countDeed(player, String(TaskType.FightWin), 1),
  fightEnded(player, fight) {
    countDeed(player, String(TaskType.KillMonster), fight.kills)
    // The tasks belong to the boss of the day: who beats yesterday's after midnight has done none of them.
    if (!fight.isWin || fight.stageType !== StageType.Boss || fight.stageID !== todaysBoss(player)) return
    for (const task of BossStageTaskIDConfig.config) if (fulfils(task, fight)) countDeed(player, deedOf(task), 1)
  },
}
