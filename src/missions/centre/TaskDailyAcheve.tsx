/*
 * Builds the popup with the daily missions and the achievements on two tabs. The daily tab has a
 * part of its own above the list, with the box, the time left and the progress bar. One
 * `PointFlight` ties the pieces together: the daily rows are given it, the screen feeds it the
 * points, and it reports counts back to `showPoints`, which moves the bar.
 */
import { part } from '../../engine/jsxRuntime'
import { Mask, Sprite } from '../../engine/visuals'
import { FormatLeftTimeType, GameUtils } from '../../framework/GameUtils'
import { Bar, Popup, Tabs, TimeLeft } from '../../ui'
import { ActiveBoxView } from '../rows/ActiveBoxView'
import { PointFlight } from '../rows/PointFlight'
import { TaskList, taskListOf } from '../rows/TaskList'
import { DailyTaskListItem, TaskListBaseItem } from '../rows/TaskListBaseItem'
import { TaskRow } from '../rows/TaskRow'
import { TaskDailyData } from '../TaskDailyData'
import { TaskDailyAcheveUI } from './TaskDailyAcheveUI'

/**
 * One picture for both the flying points and the resting one they belong to.
 */
const POINTS = 'icon/clover'
const inHours = (seconds: number) => `${GameUtils.FormatLeftTime(seconds, FormatLeftTimeType.H_M)}后刷新`

export function TaskDailyAcheve() {
  const screen = new TaskDailyAcheveUI()
  // Made before the lists, because the factory of the daily rows passes it on. The rows of the
  // achievements get a plain item without it.
  const flight = part(PointFlight, { frame: POINTS, onCount: (points) => screen.showPoints(points) })
  screen.flight = flight
  screen.scrollListViewDaily = taskListOf(() => <TaskRow item={part(DailyTaskListItem, { flight })} />)
  screen.scrollListViewAchieve = taskListOf(() => <TaskRow item={new TaskListBaseItem()} />)
  // `Tabs` and `listNodes` count from 0, `switchTab` from 1: choosing the second name reports 1,
  // calls `switchTab(2)` and shows `listNodes[1]`. When the time runs out, `onEnd` starts the
  // count to the next midnight, so an open popup keeps counting.
  return (
    <Popup name="TaskDailyAcheveUI" screen={screen} title="任务中心" y={-32} w={672} h={1180}>
      <Tabs names={['每日任务', '成就']} y={488} w={628} onSelect={(index) => screen.switchTab(index + 1)} ref={(tabs) => (screen.toggleTab = tabs)} />
      <node name="dailyTop" y={348} ref={(node) => (screen.dailyTopNode = node)}>
        <node name="garden" w={632} h={196} parts={[new Mask()]}>
          <Sprite frame="mission/garden" />
          <ActiveBoxView x={222} y={8} data={TaskDailyData.GetInstance()} ref={(box) => (screen.box = box)} />
        </node>
        <Sprite frame="icon/clock" x={-274} y={62} w={42} h={42} />
        <TimeLeft look="label" anchor={[0, 0.5]} align="left" x={-244} y={62} format={inHours} onEnd={() => screen.countToMidnight()} ref={(time) => (screen.leftTimeTxt = time)} />
        <Bar x={-58} y={-24} w={368} h={50} back="slate" ref={(bar) => (screen.progressBar = bar)} labelRef={(label) => (screen.progressTxt = label)} />
      </node>
      <node ref={(node) => (screen.listNodes[0] = node)}>
        <TaskList y={-160} h={792} list={screen.scrollListViewDaily} />
      </node>
      <node ref={(node) => (screen.listNodes[1] = node)}>
        <TaskList y={-54} h={1004} list={screen.scrollListViewAchieve} />
      </node>
      <node name="points" x={-266} y={326} parts={[flight]}>
        <Sprite frame={POINTS} w={78} h={78} />
      </node>
    </Popup>
  )
}
