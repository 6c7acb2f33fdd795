/*
 * Feeds server messages into the shared task data and reads the results back through the daily,
 * achievement and weekly views of it: order of lists, red points, boxes and texts. The helpers
 * pack missions as the protocol does, so unpacking is exercised too. All views are singletons,
 * which is why the player is forgotten before each test. In the states used here, Finish means
 * ready to claim and Gated means already taken.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { AchieveTaskIDConfig } from '../../common/missions/AchieveTaskIDConfig'
import { DailyTaskIDConfig } from '../../common/missions/DailyTaskIDConfig'
import { TaskModule, TaskProperty, TaskState, TaskType } from '../../common/missions/TaskConst'
import { packValues } from '../../protocol/values'
import { forgetPlayer } from '../../src/framework/features'
import { FruitMachineData } from '../../src/missions/fruitMachine/FruitMachineData'
import { levelToShow } from '../../src/missions/passes/PassPortView'
import { TaskAcheveData } from '../../src/missions/TaskAcheveData'
import { TaskDailyData } from '../../src/missions/TaskDailyData'
import { TaskData } from '../../src/missions/TaskData'
import { TaskGlobal } from '../../src/missions/TaskGlobal'
import { WeekTaskData } from '../../src/missions/WeekTaskData'

const { AchieveTask, DailyTask, WeekActivity } = TaskModule
const { InProgress, Finish, Gated } = TaskState

const data = TaskData.GetInstance()
const daily = TaskDailyData.GetInstance()
const achievements = TaskAcheveData.GetInstance()
beforeEach(forgetPlayer)

const mission = (index: number, state: number) => {
  return { values: packValues({ [TaskProperty.TaskID]: index, [TaskProperty.Index]: index, [TaskProperty.TaskStatus]: state }) }
}
/**
 * Object.entries yields integer keys in ascending order, whatever order they were written in. A
 * test that needs missions to arrive unsorted has to build its own array, as the first one does.
 */
const setAll = (moduleType: number, states: Record<number, number>) => {
  data.setAllTaskData({ moduleType, missions: Object.entries(states).map(([index, state]) => mission(Number(index), state)) })
}
/**
 * Packs just the values given, so a test can send progress without a status or a status without
 * progress.
 */
const update = (missionID: number, values: Record<number, number>) => {
  data.updateOneTaskData({ moduleType: DailyTask, missionID, values: packValues(values) })
}
const indexes = (list: { taskID: number }[]) => list.map(({ taskID }) => taskID)

it('lists what can be claimed first, what was taken last, each in the order of the table', () => {
  data.setAllTaskData({
    moduleType: DailyTask,
    missions: [[10003, Gated], [10005, InProgress], [10007, Finish], [10002, InProgress], [10001, Finish]].map(([index, state]) => mission(index!, state!)),
  })
  // Claimable 10001 and 10007 lead, the open 10002 and 10005 follow, and the taken 10003 closes
  // the list although it arrived first.
  expect(indexes(daily.getDataList())).toEqual([10001, 10007, 10002, 10005, 10003])
})

it('opens a pass at the first award that the player can take, or at the last step that he has reached', () => {
  const shown = (free: number[], gold: number[], isGoldBought: boolean) => {
    const levels = free.map((state, index) => ({
      freeTaskData: { [TaskProperty.TaskStatus]: state }, goldTaskData: { [TaskProperty.TaskStatus]: gold[index] }, moduleType: DailyTask, chargeItemIndex: 0,
    }))
    return levelToShow(levels, isGoldBought)
  }
  const free = [Gated, Gated, Finish, InProgress]
  const gold = [Finish, Finish, Finish, InProgress]
  // Without gold the first claimable award is the free one at index 2. With gold bought, the gold
  // award at index 0 comes before it.
  expect([shown(free, gold, false), shown(free, gold, true)]).toEqual([2, 0])
  // Nothing free is left to claim and gold does not count, so the last step reached decides: index
  // 3 is still in progress, which leaves 2.
  expect(shown([Gated, Gated, Gated, InProgress], gold, false)).toBe(2)
  expect(shown([Gated, Gated, Gated, Gated], [Gated, Finish, Finish, Finish], false)).toBe(3)
})

it('lights its red point again for everything new to claim, until the player has looked', () => {
  setAll(DailyTask, { 10001: Finish, 10002: InProgress })
  expect(daily.getRedPoint(true)).toBe(true)
  daily.setVisit()
  // With true the point respects the visit; without an argument it stays lit as long as 10001 can
  // be claimed.
  expect([daily.getRedPoint(true), daily.getRedPoint()]).toEqual([false, true])
  // None of these three relights the point: progress alone, a mission that is not in the list, or
  // a complete list, even though that list makes 10002 claimable. The single update to Finish
  // below does.
  update(10002, { [TaskProperty.Process]: 3 })
  update(10099, { [TaskProperty.TaskStatus]: Finish })
  setAll(DailyTask, { 10001: Finish, 10002: Finish })
  expect(daily.getRedPoint(true)).toBe(false)
  update(10002, { [TaskProperty.TaskStatus]: Finish })
  expect(daily.getRedPoint(true)).toBe(true)
})

it('points to the week\'s missions again too, which the fruit machine shares', () => {
  const setVisit = vi.spyOn(WeekTaskData.GetInstance(), 'setVisit')
  // Called for its effect alone: the fruit machine's data has to exist beside the week's when the
  // mission arrives.
  FruitMachineData.GetInstance()
  data.addTask({ moduleType: WeekActivity, mission: mission(80001, Finish) })
  expect(setVisit).toHaveBeenCalledWith(false)
})

it('opens the daily box at 100 points, once', () => {
  expect([daily.getBoxState(1), daily.getBoxState(2)]).toEqual([InProgress, undefined])
  // Points that arrive before the complete activity data are dropped, so the total stays 0.
  data.setOneAcitvePoint({ moduleType: DailyTask, activePoint: 100 })
  expect(daily.getActivePoint()).toBe(0)
  data.setAllAcitveData({ moduleType: DailyTask, activePoint: 90, activeGifts: [] })
  data.setOneAcitvePoint({ moduleType: DailyTask, activePoint: 100 })
  expect(daily.getBoxState(1)).toBe(Finish)
  // A box listed among the gifts counts as taken, however many points there are.
  data.setAllAcitveData({ moduleType: DailyTask, activePoint: 120, activeGifts: [1] })
  expect(daily.getBoxState(1)).toBe(Gated)
})

// Each row gives the states, the achievements shown and whether the red point is lit. In the last
// row 20046 could be claimed, but 20045 before it is still open, so neither the list nor the point
// mentions it.
it.each([
  ['the one whose turn it is', { 20001: Gated, 20002: InProgress, 20003: InProgress }, [20002], false],
  ['the last one, once all are taken', { 20001: Gated, 20002: Gated, 20003: Gated, 20004: Gated, 20005: Gated }, [20005], false],
  ['the first to claim, and the next only after it', { 20001: Finish, 20002: Finish }, [20001], true],
  ['nothing of one that waits for an open one', { 20045: InProgress, 20046: Finish }, [20045], false],
])('shows of a chain of achievements %s', (_name, states, shown, isLit) => {
  setAll(AchieveTask, states)
  expect([indexes(achievements.getDataList()), achievements.getRedPoint()]).toEqual([shown, isLit])
})

describe('a mission in words', () => {
  const achievement = (index: number) => AchieveTaskIDConfig.config.find((row) => row.index === index)
  // Placeholders take the conditions in order, after translation where the task type asks for it:
  // 1 becomes 火 in the fourth row, while 50 stays a number and keeps the percent sign behind it. A
  // condition of 0 after 任意 leaves no number at all, and a missing task gives an empty text.
  it.each([
    [DailyTaskIDConfig.config[0], '获得金币10000个。'],
    [achievement(20040), '开启普通宝箱10次。'],
    [achievement(20060), '获得10个精英的角色/英雄。'],
    [{ task_type: TaskType.Win_With_Role_1008_Damage, condition: [1, 50], desc: '%V1%属性的角色造成伤害大于%V2%%。' }, '火属性的角色造成伤害大于50%。'],
    [{ task_type: TaskType.FightWin, condition: [0], desc: '通关任意%V1%关。' }, '通关任意关。'],
    [undefined, ''],
  ])('%o', (task, words) => {
    expect(TaskGlobal.getTaskDesc(task)).toBe(words)
  })
})
