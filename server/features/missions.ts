import { TaskActiveBoxState, TaskProperty, TaskState } from '../../common/missions/TaskConst'
import type { TaskRow } from '../../common/missions/taskRow'
import { boxStateOf, taskTarget } from '../../common/missions/TaskRules'
import { MsgDef, type Message } from '../../protocol/messages'
import { packValues } from '../../protocol/values'
import type { Feature } from '../Feature'
import { definePart, type Frozen } from '../Part'
import type { Player } from '../Player'
import { grantItems, showItems } from './bag'
import { giveLate } from './lateAwards'
import { countOf, counts, deedOf, isState, markMoved, readStates, takeMoved } from './missionCounts'
import { missionSets, type MissionSet } from './missionSets'

const { cl2gs } = MsgDef
const { InProgress, Finish, Gated } = TaskState

/** How a mission stands. */
interface Standing {
  process: number
  state: TaskState
  /** How often its award was taken, where it can be done again. */
  takes?: number
}

const untouched: Standing = { process: 0, state: InProgress }

/** What the player has made of a set in its present period. Missions are named by the index of their row. */
interface Progress {
  period: number
  /** `activity` of the set; older records lack it. */
  activity?: number
  /** How often each deed had been done when it began. */
  start: Record<string, number>
  taken: Record<number, number>
  /** What the client knows. */
  told: Record<number, Standing>
  points: number
  openedBoxes: number[]
}

/** By module. */
const missionsPart = definePart('missions', () => ({}) as Record<number, Progress>)

function progressOf(player: Player, { module }: MissionSet): Frozen<Progress> {
  return player.read(missionsPart)[module]
}

function changeProgress(player: Player, { module }: MissionSet): Progress {
  return player.change(missionsPart)[module]
}

function runningTasks(player: Player, set: MissionSet): readonly TaskRow[] {
  return set.running ? set.running(player, progressOf(player, set).period) : set.tasks
}

function standingOf(player: Player, set: MissionSet, task: TaskRow): Standing {
  const { start, taken, told } = progressOf(player, set)
  const deed = deedOf(task)
  const target = taskTarget(task)
  const takes = taken[task.index] ?? 0
  const done = countOf(player, deed) - (start[deed] ?? 0)
  if (task.loop_times) {
    const process = done - takes * target
    return { process, takes, state: takes >= task.loop_times ? Gated : process >= target ? Finish : InProgress }
  }
  // What was reached once stays so, even if he has fewer cards again.
  const isReached = takes > 0 || done >= target || told[task.index]?.state === Finish
  return { process: isReached ? target : done, state: takes > 0 ? Gated : isReached ? Finish : InProgress }
}

/** Whether it waits for the award of the one before it. */
function isHidden(player: Player, set: MissionSet, { pre_task_id }: TaskRow): boolean {
  return pre_task_id !== undefined && !progressOf(player, set).taken[pre_task_id]
}

// Periods

/** How often he has earned the award of a mission and not taken it. */
function awardsLeft(player: Player, set: MissionSet, task: TaskRow): number {
  const { process, takes = 0, state } = standingOf(player, set, task)
  if (state !== Finish) return 0
  return task.loop_times ? Math.min(Math.floor(process / taskTarget(task)), task.loop_times - takes) : 1
}

/** Gives what he has earned by these missions and not taken, with the boxes that they fill. */
function handOver(player: Player, set: MissionSet, tasks: readonly TaskRow[]): void {
  const { boxes = [] } = set
  const { points, openedBoxes } = progressOf(player, set)
  const earned = tasks.flatMap((task) => Array<TaskRow>(awardsLeft(player, set, task)).fill(task))
  const total = earned.reduce((sum, { active_point = 0 }) => sum + active_point, points)
  const full = boxes.filter((_, place) => boxStateOf(boxes, place + 1, total, openedBoxes) === TaskActiveBoxState.Finish)
  giveLate(player, [...earned, ...full].flatMap(({ award }) => award))
}

/** Begins what has come to its time. */
function renew(player: Player): void {
  for (const set of missionSets) {
    const old = player.read(missionsPart)[set.module]
    if (old) startNewDeeds(player, set)
    const period = set.period?.(player) ?? 0
    const isRunning = old && (old.period === period || (set.isOnce && old.period > period && !player.wasAhead))
    const activity = old?.activity ?? set.activityWith?.(Number(Object.keys(old?.told ?? {})[0]))
    const isSame = activity === undefined || activity === set.activity?.(player)
    if (isRunning && isSame) continue
    const had = old ? end(player, set, old.period, activity) : []
    begin(player, set, period, had)
    if (player.isHallShown) sendSet(player, set)
  }
}

/** Of a mission that an update has added counts what is done from now on, not all that was ever done. */
function startNewDeeds(player: Player, set: MissionSet): void {
  const { start } = progressOf(player, set)
  const counts = countsOf(player, set)
  if (Object.keys(counts).some((deed) => start[deed] === undefined)) changeProgress(player, set).start = { ...counts, ...start }
}

/** How often each deed has been done until now, where a period counts only its own. */
function countsOf(player: Player, set: MissionSet): Record<string, number> {
  const deeds = set.period ? set.tasks.filter((task) => !isState(task)).map(deedOf) : []
  return Object.fromEntries(deeds.map((deed) => [deed, countOf(player, deed)]))
}

/** Gives what is left of a period, and answers of which missions he has the awards for the next one too. */
function end(player: Player, set: MissionSet, period: number, activity?: number): readonly TaskRow[] {
  if (set.outlasting) handOver(player, set, set.outlasting(player, period, activity))
  const goingOn = set.goingOn?.(player, period, activity) ?? []
  return goingOn.filter((task) => standingOf(player, set, task).state !== InProgress)
}

function begin(player: Player, set: MissionSet, period: number, had: readonly TaskRow[]): void {
  const taken = Object.fromEntries(had.map(({ index }) => [index, 1]))
  player.change(missionsPart)[set.module] = {
    period, activity: set.activity?.(player), start: countsOf(player, set), taken, told: {}, points: 0, openedBoxes: [],
  }
}

// What the client is told

/** Tells how all missions of a set stand, except that what has just been finished follows by itself: only then the client lights its red point. */
function sendSet(player: Player, set: MissionSet): void {
  const progress = changeProgress(player, set)
  const { told } = progress
  progress.activity ??= set.activity?.(player)
  const missions = runningTasks(player, set).map((task) => {
    const known = told[task.index] ?? untouched
    const news = newsOf(player, set, task)
    if (news?.state === known.state) told[task.index] = news
    const { process, state, takes = 0 } = told[task.index] ?? untouched
    return {
      values: packValues({
        [TaskProperty.TaskID]: task.index,
        [TaskProperty.Process]: process,
        [TaskProperty.Index]: task.index,
        ...(set.pageOf && { [TaskProperty.PageIndex]: set.pageOf(task) }),
        [TaskProperty.TaskStatus]: state,
        ...(task.loop_times && { [TaskProperty.TakeTimes]: takes }),
      }),
    }
  })
  player.send(cl2gs.sc_send_module_missions, { moduleType: set.module, missions })
  markMoved(player, set.tasks.map(deedOf))
  if (set.boxes) sendBoxes(player, set)
}

function sendBoxes(player: Player, set: MissionSet): void {
  const { points, openedBoxes } = progressOf(player, set)
  player.send(cl2gs.sc_send_active_data, { moduleType: set.module, activePoint: points, activeGifts: openedBoxes })
}

function sendValues(player: Player, set: MissionSet, task: TaskRow, values: Partial<Standing>): void {
  const keys = { process: TaskProperty.Process, state: TaskProperty.TaskStatus, takes: TaskProperty.TakeTimes }
  const entries = Object.entries(values).map(([name, value]) => [keys[name as keyof Standing], value])
  player.send(cl2gs.sc_update_mission_values, {
    moduleType: set.module,
    missionID: task.index,
    values: packValues(Object.fromEntries(entries)),
  })
}

/** How a mission stands now, when that is news to the client. */
function newsOf(player: Player, set: MissionSet, task: TaskRow): Standing | undefined {
  const known = progressOf(player, set).told[task.index] ?? untouched
  if (known.state === Gated || isHidden(player, set, task)) return undefined
  const now = standingOf(player, set, task)
  const hasMoved = !set.isQuiet && (now.process !== known.process || now.takes !== known.takes)
  return hasMoved || now.state !== known.state ? now : undefined
}

/** Tells what has changed in a mission, and only that. */
function tellNews(player: Player, set: MissionSet, task: TaskRow): void {
  const news = newsOf(player, set, task)
  if (!news) return
  const known = progressOf(player, set).told[task.index] ?? untouched
  const changes = Object.entries(news).filter(([name, value]) => value !== known[name as keyof Standing])
  changeProgress(player, set).told[task.index] = news
  sendValues(player, set, task, Object.fromEntries(changes))
}

function tellMoved(player: Player): void {
  const moved = new Set(takeMoved(player))
  if (moved.size === 0) return
  for (const set of missionSets) {
    if (!set.tasks.some((task) => moved.has(deedOf(task)))) continue
    for (const task of runningTasks(player, set)) if (moved.has(deedOf(task))) tellNews(player, set, task)
  }
}

// Awards

function takeAward(player: Player, { moduleType, missionID }: Message<typeof cl2gs.cs_finish_mission>, isLoop: boolean): void {
  const set = missionSets.find(({ module }) => module === moduleType)
  if (!set) return
  const task = runningTasks(player, set).find(({ index }) => index === missionID)
  if (!task) return sendSet(player, set)
  const standing = standingOf(player, set, task)
  const mayTake = standing.state === Finish && !isHidden(player, set, task) && (set.mayTake?.(player, task) ?? true)
  if (!mayTake || isLoop !== Boolean(task.loop_times) || !grantItems(player, task.award)) {
    // How it stands in truth. That it is finished the client knows, and would light its red point anew.
    const { state, ...values } = standing
    return sendValues(player, set, task, state === Finish ? values : standing)
  }
  const progress = changeProgress(player, set)
  progress.taken[task.index] = (progress.taken[task.index] ?? 0) + 1
  markMoved(player, set.tasks.map(deedOf))
  if (set.boxes && task.active_point) {
    progress.points += task.active_point
    player.send(cl2gs.sc_send_active_point, { moduleType, activePoint: progress.points })
  }
  showItems(player, task.award)
}

function openBox(player: Player, { moduleType, giftIndex }: Message<typeof cl2gs.cs_take_active_gift>): void {
  const set = missionSets.find(({ module }) => module === moduleType)
  if (!set?.boxes) return
  const { points, openedBoxes } = progressOf(player, set)
  const isReady = boxStateOf(set.boxes, giftIndex, points, openedBoxes) === TaskActiveBoxState.Finish
  const award = isReady && runningTasks(player, set).length > 0 ? set.boxes[giftIndex - 1].award : []
  const isOpened = award.length > 0 && grantItems(player, award)
  if (isOpened) changeProgress(player, set).openedBoxes.push(giftIndex)
  sendBoxes(player, set)
  if (isOpened) showItems(player, award)
}

/** Counts what players do, and rewards it. The sets of missions stand in `missionSets`. */
export const missions: Feature = {
  name: 'missions',
  hears: counts,
  requests: {
    [cl2gs.cs_finish_mission]: (player, message) => takeAward(player, message, false),
    [cl2gs.cs_finish_loop_mission]: (player, message) => takeAward(player, message, true),
    [cl2gs.cs_take_active_gift]: openBox,
  },

  /** Before anything is counted for the new day. */
  newDay: renew,

  show(player) {
    for (const set of missionSets) sendSet(player, set)
  },

  settle(player) {
    // For a set that the game did not have at his last visit.
    if (!player.isHallShown) renew(player)
    readStates(player)
    if (player.isHallShown) tellMoved(player)
  },
}
