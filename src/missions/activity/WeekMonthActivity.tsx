/*
 * Builds the popup for the activities of the week and the month: a row of four tabs over two views
 * that share the same space, one for missions and one for gifts. The screen object is made first,
 * and the refs hand it the tabs and views while the tree is built. After that
 * `WeekMonthActivityUI` decides which tabs are there, which view is active and whose activity it
 * shows. The texts, times and lists are filled in by the views themselves.
 */
import { ActivityTab } from '../../../common/missions/RoundActiveConst'
import { Sprite } from '../../engine/visuals'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { inDays, Popup, RedDot, Row, SoundButton, Text, TimeLeft } from '../../ui'
import { MonthListItem, WeekListItem } from '../rows/ActivityTaskItems'
import { ActivityTaskRow, activityRowHeight } from '../rows/ActivityTaskRow'
import { GiftRow, giftRowHeight } from '../rows/GiftRow'
import { TaskList, taskListOf } from '../rows/TaskList'
import { ActivityTabItem } from './ActivityTabItem'
import { WeekMonthActivityUI } from './WeekMonthActivityUI'
import { WeekMonthView } from './WeekMonthView'
import { WekkMonthGiftView } from './WekkMonthGiftView'

/**
 * The order here is the order on screen, while `index` is what the screen knows a tab by. The gift
 * tabs start without text because `setTabs` writes the name that their activity gives for its
 * gifts.
 */
const tabs = [
  { index: ActivityTab.Week, icon: 'icon/key', text: '角色获取' },
  { index: ActivityTab.Month, icon: 'icon/hero', text: '角色养成' },
  { index: ActivityTab.WeekGifts, icon: 'icon/fruit', text: '' },
  { index: ActivityTab.MonthGifts, icon: 'icon/gift', text: '' },
]

export function WeekMonthActivity() {
  // Needed before the tree, since the click handlers and refs below all close over it. Tabs are
  // stored under their `ActivityTab` value and not by their place in the row, because `selectTab`
  // and `setTabs` look them up by that value.
  const screen = new WeekMonthActivityUI()
  return (
    <Popup name="WeekMonthActivityUI" screen={screen} title="精彩活动" y={-32} w={672} h={1180}>
      <Row name="tabs" gap={8} y={476} h={112}>
        {tabs.map(({ index, icon, text }) => <Tab icon={icon} text={text} onClick={() => screen.selectTab(index)} ref={(tab) => (screen.toggleTab[index] = tab)} />)}
      </Row>
      <Missions ref={(view) => (screen.weekMonthView = view)} />
      <Gifts ref={(view) => (screen.weekMonthGiftView = view)} />
    </Popup>
  )
}

interface TabProps {
  icon: string
  text: string
  onClick: () => void
  ref: (tab: ActivityTabItem) => void
}

/**
 * Much like `DockTab`, but with a fixed size and names on its nodes. The red point starts hidden,
 * and the screen sets it for the tabs of the week and the month alone, so on the gift tabs it
 * stays hidden.
 */
function Tab({ icon, text, onClick, ref }: TabProps) {
  // The same component is both a part of the button and what the screen holds, so `select` on the
  // stored tab changes this very picture and label.
  const item = new ActivityTabItem()
  ref(item)
  return (
    <SoundButton name="tab" w={150} h={112} pressScale={1} onClick={onClick} parts={[item]}>
      <Sprite frame="mission/tab" w={150} h={112} ref={(face) => (item.face = face)} />
      <node name="picture" y={-20}>
        <Sprite name="spr_icon" frame={icon} w={60} h={60} ref={(sprite) => (item.icon = sprite.node)} />
      </node>
      <Text name="lbl_toggle" text={text} ref={(label) => (item.label = label)} shrink w={138} h={34} y={-32} />
      <RedDot name="red_point" x={62} y={44} ref={(dot) => (item.redPoint = dot)} active={false} />
    </SoundButton>
  )
}

/**
 * One view serves both the week and the month. It has a list for each, at the same place, and
 * `initView` makes just one of the two nodes active. The banner is shared: its picture and texts
 * are replaced there, so the frame given here holds only until then.
 */
function Missions({ ref }: { ref: (view: WeekMonthView) => void }) {
  const view = new WeekMonthView()
  ref(view)
  // Both lists must exist before the tree, because `TaskList` below takes them as plain values
  // while it is built. The factories make a new item on each call, so that no two rows share a
  // component; the week and the month differ only in the class of that item.
  view.scrollListViewWeek = taskListOf(() => <ActivityTaskRow item={new WeekListItem()} />, activityRowHeight)
  view.scrollListViewMonth = taskListOf(() => <ActivityTaskRow item={new MonthListItem()} />, activityRowHeight)
  return (
    <node name="missions" parts={[view]}>
      <node name="banner" y={318}>
        <Sprite frame="mission/keys" ref={(scene) => (view.scene = scene)} />
        <Text look="title" anchor={[0, 0.5]} align="left" x={-290} y={54} ref={(label) => (view.titleTxt = label)} />
        <Text look="label" anchor={[0, 0.5]} align="left" x={-288} y={8} ref={(label) => (view.descTxt = label)} />
        <Row name="time" gap={4} anchor={[0, 0.5]} x={-288} y={-54} h={40}>
          <Sprite frame="icon/clock" w={38} h={38} />
          <Text look="label" text="活动时间:" />
          <TimeLeft look="gold" format={inDays} ref={(time) => (view.leftTimeTxt = time)} />
        </Row>
        <Row name="loop" gap={4} anchor={[1, 0.5]} x={296} y={-66} h={34} ref={(row) => (view.loopNode = row.node)}>
          <Text look="label" text="可循环上限:" />
          <Text look="label" ref={(label) => (view.loopNumTxt = label)} />
        </Row>
      </node>
      <node ref={(node) => (view.weekNode = node)}>
        <TaskList y={-182} h={792} list={view.scrollListViewWeek} />
      </node>
      <node ref={(node) => (view.monthNode = node)}>
        <TaskList y={-182} h={792} list={view.scrollListViewMonth} />
      </node>
    </node>
  )
}

/**
 * Starts inactive, as the missions are in front until `selectTab` chooses a gift tab. The gifts of
 * the week and the month share this one view and its single list.
 */
function Gifts({ ref }: { ref: (view: WekkMonthGiftView) => void }) {
  const view = new WekkMonthGiftView()
  ref(view)
  // Set before the tree for the same reason as the mission lists: `TaskList` reads it at once.
  view.scrollListView = taskListOf(() => <GiftRow />, giftRowHeight)
  return (
    <node name="gifts" parts={[view]} active={false}>
      <node name="banner" y={318}>
        <Sprite frame="mission/gifts" />
        <node x={222} y={-24} scale={1.25}>
          <LoadHeroPrefab name="hero" prefabName="H002" ref={(hero) => (view.loadHeroPrefab = hero)} />
        </node>
        <Row name="time" gap={4} anchor={[0, 0.5]} x={-288} y={-56} h={40}>
          <Sprite frame="icon/clock" w={38} h={38} />
          <Text look="label" text="剩余时间：" />
          <TimeLeft look="gold" format={inDays} ref={(time) => (view.leftTimeTxt = time)} />
        </Row>
      </node>
      <TaskList y={-182} h={792} list={view.scrollListView} />
    </node>
  )
}
