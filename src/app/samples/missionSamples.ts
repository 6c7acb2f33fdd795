/*
 * Fills missions, activities, the fruit machine and passes with progress, then opens their
 * screens. Data enters through the handlers of server messages, so it takes the path that real
 * answers take. `receive` turns a config table into missions and `receivePoints` adds the activity
 * points; each sample calls them before `open`. Times are counted in seconds from the server time
 * of `HeartBeat`.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { AchieveTaskIDConfig } from '../../../common/missions/AchieveTaskIDConfig'
import { DailyTaskIDConfig } from '../../../common/missions/DailyTaskIDConfig'
import { FruitMachineAccumulate } from '../../../common/missions/FruitMachineConfig'
import { LevelPassTaskIDConfig } from '../../../common/missions/LevelPassConfig'
import { MonthTaskIDConfig } from '../../../common/missions/MonthTaskIDConfig'
import { SevenDayTaskIDConfig } from '../../../common/missions/SevenDayTaskIDConfig'
import { StagePassTaskIDConfig } from '../../../common/missions/StagePassConfig'
import { TaskModule, TaskProperty, TaskState } from '../../../common/missions/TaskConst'
import type { TaskRow } from '../../../common/missions/taskRow'
import { taskTarget } from '../../../common/missions/TaskRules'
import { WeeklyTaskIDConfig } from '../../../common/missions/WeeklyTaskIDConfig'
import { packValues } from '../../../protocol/values'
import { UserData } from '../../account/UserData'
import { ModuleDefine, type ScreenEntry } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { FruitMachineNetMsg } from '../../missions/fruitMachine/FruitMachineNetMsg'
import { PassPortNetMsg } from '../../missions/passes/PassPortNetMsg'
import { RoundActiveMsg } from '../../missions/RoundActiveMsg'
import { TaskNetMsg } from '../../missions/TaskNetMsg'
import { HeartBeat } from '../../net/HeartBeat'
import { GiftNetMsg } from '../../shop/GiftNetMsg'
import { showPlayer } from './player'

const { InProgress, Finish, Gated } = TaskState

/** Missions of which some are done and some taken. */
function receive(moduleType: number, tasks: readonly TaskRow[], stateOf: (index: number) => number, pageOf = (_index: number) => 0): void {
  // `stateOf` decides the state by the place in the table, and the progress follows from it. A
  // mission in progress gets 0, 20, 40, 60 or 80 percent of its target, in turn, and so stays
  // below it; the other states get the full target. With a target of 10, place 3 shows 6. Rounding
  // down keeps the progress whole.
  const missions = tasks.map((task, index) => {
    const state = stateOf(index)
    const share = state === InProgress ? (index % 5) / 5 : 1
    return {
      values: packValues({
        [TaskProperty.TaskID]: task.index,
        [TaskProperty.Process]: Math.floor(taskTarget(task) * share),
        [TaskProperty.Index]: task.index,
        [TaskProperty.PageIndex]: pageOf(index),
        [TaskProperty.TaskStatus]: state,
      }),
    }
  })
  TaskNetMsg.GetInstance().onAllTaskData({ moduleType, missions })
}

/**
 * Without `activeGifts` no gift of the points counts as taken.
 */
function receivePoints(moduleType: number, activePoint: number, activeGifts: number[] = []): void {
  TaskNetMsg.GetInstance().onActiveData({ moduleType, activePoint, activeGifts })
}

/**
 * Takes a `ScreenEntry` of any kind through `openAny`, and drops the result so that samples return
 * nothing.
 */
const open = (screen: ScreenEntry, data?: object) => void UIManager.openAny(screen, UIContainerType.popUIType, data)

/**
 * The states belong to the first missions in table order; those beyond the list are in progress.
 */
function daily(points: number, ...states: number[]): void {
  receive(TaskModule.DailyTask, DailyTaskIDConfig.config, (index) => states[index] ?? InProgress)
  // The achievements repeat a pattern of four: places 0 and 4 are finished, 1 and 5 gated, the
  // rest in progress.
  receive(TaskModule.AchieveTask, AchieveTaskIDConfig.config, (index) => [Finish, Gated, InProgress, InProgress][index % 4])
  receivePoints(TaskModule.DailyTask, points)
  open(ModuleDefine.TaskDailyAcheveUI)
}

function sevenDays(day: number, points: number, opened: number[]): void {
  // The account was created so many days ago.
  UserData.GetInstance().updateUserInfoById(UserPropIds.create_time, HeartBeat.GetInstance().serverTime - (day - 1) * 86400)
  // The states of ten missions, the number that makes up one day's page.
  const states = [Finish, InProgress, InProgress, Gated, InProgress, Gated, Finish, InProgress, InProgress, InProgress]
  // Missions of earlier days are gated, except the third of each day, which keeps its state in
  // progress. On day 5 this covers places 0 to 39 without 2, 12, 22 and 32.
  const isOld = (index: number) => index < (day - 1) * 10 && index % 10 !== 2
  // Pages count from 1 with ten missions each: place 9 is on page 1, place 47 on page 5. Days
  // still to come use the same ten states as today.
  receive(TaskModule.SevenTask, SevenDayTaskIDConfig.config, (index) => (isOld(index) ? Gated : states[index % 10]), (index) => Math.floor(index / 10) + 1)
  receivePoints(TaskModule.SevenTask, points, opened)
  open(ModuleDefine.SevenTaskUI)
}

/**
 * All tabs get their data whichever one is opened, so switching between them shows filled pages.
 */
function activity(tab: number): void {
  const { serverTime } = HeartBeat.GetInstance()
  UserData.GetInstance().updateUserInfoById(UserPropIds.level, 5)
  // Both rounds began two days ago, and differ in `moduleType` and in how often they were reset.
  RoundActiveMsg.GetInstance().onRoundActiveData({ moduleType: 1, index: 1, refreshTime: serverTime - 2 * 86400, resetTimes: 2 })
  RoundActiveMsg.GetInstance().onRoundActiveData({ moduleType: 2, index: 1, refreshTime: serverTime - 2 * 86400, resetTimes: 1 })
  // The three gifts were bought 0, 2 and 5 times, to show different stages of a purchase limit.
  GiftNetMsg.GetInstance().onAllGiftData({ giftData: [10013, 10014, 10015].map((itemIndex, index) => ({ itemIndex, buyRecord: [0, 2, 5][index], triggerTime: 1 })) })
  // The first five rows of the weekly table belong here; `fruitMachine` takes the rest. Both
  // halves go out under the same module type, so the two cuts must stay in step.
  receive(TaskModule.WeekActivity, WeeklyTaskIDConfig.config.slice(0, 5), (index) => [Gated, Finish][index] ?? InProgress)
  receive(TaskModule.MonthActivity, MonthTaskIDConfig.config, (index) => (index === 1 ? Finish : index === 0 ? Gated : InProgress))
  open(ModuleDefine.WeekMonthActivityUI, { index: tab })
}

/** The fruit machine after so many spins. */
function fruitMachine(index: number, accumulateTimes = 62): void {
  showPlayer()
  const refreshTime = HeartBeat.GetInstance().serverTime - 2 * 86400
  RoundActiveMsg.GetInstance().onRoundActiveData({ moduleType: 1, index: 2, refreshTime, resetTimes: 1 })
  GiftNetMsg.GetInstance().onAllGiftData({ giftData: [10042, 10043, 10044].map((itemIndex, place) => ({ itemIndex, buyRecord: [0, 2, 5][place], triggerTime: 1 })) })
  receive(TaskModule.WeekActivity, WeeklyTaskIDConfig.config.slice(5), (place) => [Gated, Finish][place] ?? InProgress)
  // Lists just the thresholds below 50, while 62 spins are counted. A threshold between 50 and 62
  // is therefore reached but not listed.
  const accumulateData = FruitMachineAccumulate.config.map(({ times }) => times).filter((times) => times < 50)
  FruitMachineNetMsg.GetInstance().onFruitMachineData({ accumulateTimes, accumulateData, shopData: [{ index: 10001, times: 100 }, { index: 10004, times: 3 }] })
  open(ModuleDefine.FruitMachineUI, { index })
}

/** A pass whose first steps are taken, and the next ones wait. */
function pass(index: 1 | 2, isBuy: boolean): void {
  showPlayer()
  // Module and table are chosen as a pair, so that the missions cannot end up under the other
  // pass.
  const [moduleType, tasks] = index === 1 ? [TaskModule.LevelPassport, LevelPassTaskIDConfig.config] : [TaskModule.StagePassport, StagePassTaskIDConfig.config]
  // The part of a day gives the countdown hours to show as well: 12.4 days are 1,071,360 seconds.
  const endTime = HeartBeat.GetInstance().serverTime + 12.4 * 86400
  // Both passes get their data, also the one that is not opened first.
  for (const each of [TaskModule.LevelPassport, TaskModule.StagePassport]) PassPortNetMsg.GetInstance().onPassPortData({ moduleType: each, endTime, isBuy })
  // Places above 7 are in progress. Of the first four, a bought pass has all gated, an unbought
  // one just the even places 0 and 2. What is left is finished: 4 to 7 in a bought pass, and 1 and
  // 3 besides in an unbought one.
  receive(moduleType, tasks, (place) => (place > 7 ? InProgress : place < 4 && (isBuy || place % 2 === 0) ? Gated : Finish))
  receivePoints(moduleType, 32)
  open(ModuleDefine.PassPortUI, { index })
}

export const missionSamples = {
  // Eight states in table order, with 40 points.
  missions: () => daily(40, Finish, Gated, Finish, InProgress, InProgress, InProgress, InProgress, Gated),
  'seven-days': () => sevenDays(5, 520, [1]),
  week: () => activity(1),
  month: () => activity(2),
  'month-gifts': () => activity(4),
  fruitMachine: () => fruitMachine(1),
  fruitMissions: () => fruitMachine(2),
  fruitGifts: () => fruitMachine(3),
  fruitExchange: () => fruitMachine(4),
  levelPass: () => pass(1, false),
  stagePass: () => pass(2, false),
  // The same pass as `levelPass`, but bought, which gates places 1 and 3 too.
  goldPass: () => pass(1, true),
  'missions-ready': () => daily(100, Gated, Gated, Finish, Gated, Gated, Gated, InProgress, Gated),
}
