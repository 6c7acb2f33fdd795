/*
 * Builds the screen of the seven days and wires its parts to a SevenTaskUI, which gets the list,
 * the boxes, the tabs and the labels through refs. One PointFlight serves the whole screen: rows
 * tell it where claimed points start, and it reports each count to showPoints(). The boxes come
 * from SevenTaskData, so their number and places follow the data.
 */
import { part } from '../../engine/jsxRuntime'
import { Mask, Sprite } from '../../engine/visuals'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { Bar, inDays, Popup, RedDot, SoundButton, Text, TimeLeft } from '../../ui'
import { ActiveBoxView } from '../rows/ActiveBoxView'
import { PointFlight } from '../rows/PointFlight'
import { TaskList, taskListOf } from '../rows/TaskList'
import { SevenTaskListItem } from '../rows/TaskListBaseItem'
import { TaskRow } from '../rows/TaskRow'
import { SEVEN_DAYS, SevenTaskData } from '../SevenTaskData'
import { SevenTaskTabItem } from './SevenTaskTabItem'
import { SevenTaskUI } from './SevenTaskUI'

const POINTS = 'icon/star'
/** The bar: a box stands on it where its points are reached. */
const BAR = { x: -14, y: -46, w: 512 }
/**
 * Tabs stand 91 apart, which leaves a gap of 1 between them, with day 4 in the middle at x 0.
 */
const TAB = { w: 90, h: 80 }

export function SevenTask() {
  const screen = new SevenTaskUI()
  const data = SevenTaskData.GetInstance()
  // Made before the list, because each row is given this same flight. The callback runs only when
  // points are counted, not here.
  const flight = part(PointFlight, { frame: POINTS, onCount: (points) => screen.showPoints(points) })
  screen.flight = flight
  // The function makes a new item for each row it builds; only the flight is shared.
  screen.scrollListView = taskListOf(() => <TaskRow item={part(SevenTaskListItem, { flight })} color="gold" />)
  // The node of the flight lies outside the masked one, at the height of the total: 420 + 37 =
  // 457. Flying pictures become its children, so the mask doesn't cut them off on their way up
  // from the list.
  return (
    <Popup name="SevenTaskUI" screen={screen} title="七日任务" y={-32} w={672} h={1180}>
      <node name="evening" y={420} w={632} h={236} parts={[new Mask()]}>
        <Sprite frame="mission/evening" />
        {/* Who waits in the last box. */}
        <Sprite name="prize" frame="mission/prize" x={242} y={40} />
        <Sprite frame="icon/clock" x={-285} y={78} w={40} h={40} />
        <Text look="label" text="活动时间:" anchor={[0, 0.5]} align="left" x={-258} y={79} />
        <TimeLeft look="gold" anchor={[0, 0.5]} align="left" x={-142} y={79} format={inDays} ref={(time) => (screen.leftTimesTxt = time)} />
        <Text look="label" text="当前积分：" anchor={[0, 0.5]} align="left" x={-258} y={37} />
        <Text name="total" look="gold" anchor={[0, 0.5]} align="left" x={-142} y={37} ref={(label) => (screen.pointNumTxt = label)} />
        <Bar {...BAR} h={32} color="gold" back="slate" ref={(bar) => (screen.progressBar = bar)} />
        {data.boxes.map(({ active_point_limit: points }, index) => {
          // The bar starts at -14 - 256 = -270. If the most is 100 points, a box for 50 stands at
          // -14 and one for 100 at 242, the x of the prize.
          const x = BAR.x - BAR.w / 2 + (BAR.w * points) / data.getMaxActivePoint()
          // Boxes are pushed in the order of the data, so box number n is at n - 1 in
          // screen.boxes.
          return [
            <ActiveBoxView x={x} y={BAR.y + 12} w={78} data={data} box={index + 1} preview={ModuleDefine.RewardPopUI01} ref={(box) => void screen.boxes.push(box)} />,
            <Text look="label" text={String(points)} x={x} y={BAR.y - 40} />,
          ]
        })}
      </node>
      <node name="points" x={-285} y={457} parts={[flight]}>
        <Sprite frame={POINTS} w={42} h={42} />
      </node>
      {SEVEN_DAYS.map((day) => <DayTab x={(day - 4) * 91} y={256} ref={(tab) => void screen.dayTabItemList.push(tab)} />)}
      <TaskList y={-178} h={784} list={screen.scrollListView} />
    </Popup>
  )
}

function DayTab({ x, y, ref }: { x: number; y: number; ref: (tab: SevenTaskTabItem) => void }) {
  const tab = new SevenTaskTabItem()
  // The screen gets the tab before its labels and pictures exist, so updateData() has to wait
  // until the markup is built.
  ref(tab)
  // Both faces lie in the same place, and updateData() shows one of them at a time.
  return (
    <SoundButton name="day" x={x} y={y} {...TAB} pressScale={1} onClick={() => tab.onClickTab()} parts={[tab]}>
      <Sprite frame="ui/tab" {...TAB} ref={(face) => (tab.unCheckSpr = face)} />
      <Sprite frame="ui/tab_selected" {...TAB} ref={(face) => (tab.checkSpr = face)} />
      <Text ref={(label) => (tab.descLbl = label)} shrink w={TAB.w - 10} h={TAB.h} />
      <RedDot x={32} y={32} ref={(dot) => (tab.redPoint = dot)} />
    </SoundButton>
  )
}
