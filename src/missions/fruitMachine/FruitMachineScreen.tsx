/*
 * Builds the node tree of the fruit machine's screen: four dock tabs, the four views behind them,
 * and a cover that catches touches. The functions here fix layout only; behaviour sits in the
 * views, the wheel and the row items, which receive their nodes through refs. Some refs push into
 * arrays, so the order in which elements are built is part of the contract: tabs must match views,
 * and lights and icons must match the prize table.
 */
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { ItemIconRootPath, ItemTypeId } from '../../../common/inventory/ItemConst'
import { FruitMachineDBData } from '../../../common/missions/FruitMachineDBData'
import type { Prefab } from '../../engine/assets'
import { Animation, type Clip } from '../../engine/Animation'
import { Button } from '../../engine/Button'
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { StatusBar } from '../../hall/HallTop'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import { SmallReward } from '../../inventory/rewards/SmallReward'
import { Bar, colors, Counter, EmptyState, inDays, Inset, PrimaryButton, Rays, RedDot, Row, SoundButton, Text, TimeLeft, TopEdge } from '../../ui'
import { DockScreen, DockTab } from '../activity/DockScreen'
import { ActivityTaskRow, activityRowHeight } from '../rows/ActivityTaskRow'
import { GiftRow, giftRowHeight } from '../rows/GiftRow'
import { taskListOf } from '../rows/TaskList'
import { taskRowSize } from '../rows/TaskRow'
import { FruiMachineGiftItem, FruitMachineExchangeItem, FruitMachineTaskItem } from './FruitMachineItems'
import { type FruitMachineListView, FruitMachineExchangeView, FruitMachineGiftView, FruitMachineTaskView } from './FruitMachineListView'
import { FruitMachineLotteryView } from './FruitMachineLotteryView'
import { FruitMachineTimesItem } from './FruitMachineTimesItem'
import { FruitMachineTimesListView } from './FruitMachineTimesListView'
import { FruitMachineUI } from './FruitMachineUI'
import { FruitMachineView } from './FruitMachineView'

/**
 * Falls back to an empty string so that a frame is a string even for an item without an icon.
 */
const iconOf = (typeId: number) => ItemGlobal.GetItemIcon(typeId) ?? ''
/**
 * Looked up once, as the module loads, like ANGLE below; both tables must be readable by then.
 */
const COIN = iconOf(ItemTypeId.FRUIT_MACHINE_COIN)
const POINTS = iconOf(ItemTypeId.FRUIT_MACHINE_SCORE)
const timeLeft = (seconds: number) => `剩余时间: ${inDays(seconds)}`
/** From the middle of the wheel to that of a slot. */
const RADIUS = 237
/** Between two slots of the wheel, which has one for each prize of the table. */
const ANGLE = 360 / FruitMachineDBData.GetFruitMachineConfig().length
/**
 * Two keys at 0.7 make the ring jump instead of turn. With 8 prizes ANGLE is 45: the lamps stand
 * at 0 for the first half of the loop and at 22.5, midway between their old places, for the
 * second.
 */
const blink: Clip = { name: 'blink', duration: 1.4, wrap: 'loop', tracks: [{ field: 'angle', keys: [[0, 0], [0.7, 0], [0.7, ANGLE / 2]] }] }

export function FruitMachineScreen() {
  const screen = new FruitMachineUI()
  // Same order as the views below. clickTab() counts from 1, so the first tab passes 1 and the
  // last 4.
  const tabs = [['水果机', 'fruit/machine'], ['任 务', 'icon/hall/task'], ['礼 包', 'icon/gift'], ['兑 换', POINTS]] as const
  const dock = tabs.map(([text, icon], index) => {
    // Tabs are 136 apart and 132 wide, which puts their centres at -288, -152, -16 and 120 with
    // gaps of 4.
    return <DockTab text={text} icon={icon} x={index * 136 - 288} w={132} onClick={() => screen.clickTab(index + 1)} ref={(tab) => screen.tabs.push(tab)} />
  })
  // Each ref pushes its view as the element is built, so the order of this array is the order of
  // screen.views.
  const views = [
    <Spin ref={(view) => screen.views.push(view)} />,
    <List view={new FruitMachineTaskView()} row={() => <ActivityTaskRow item={new FruitMachineTaskItem()} />} height={activityRowHeight} ref={(view) => screen.views.push(view)} />,
    <List view={new FruitMachineGiftView()} row={() => <GiftRow item={new FruiMachineGiftItem()} />} height={giftRowHeight} ref={(view) => screen.views.push(view)} />,
    <List view={new FruitMachineExchangeView()} row={Good} height={GOOD_HEIGHT} ref={(view) => screen.views.push(view)} />,
  ]
  // Held in a variable because the cover has to be added after it, as the last child. The roof's
  // 15 stripes run from x -714 to 714, white at both ends.
  const tree = (
    <DockScreen name="FruitMachineUI" screen={screen} dock={dock}>
      <TopEdge>
        {Array.from({ length: 15 }, (_, index) => <Sprite frame={index % 2 ? 'shop/roof_red' : 'shop/roof_white'} x={(index - 7) * 102} y={-158} />)}
        <StatusBar ref={(view) => (screen.hallTopView = view)} />
      </TopEdge>
      {views}
    </DockScreen>
  )
  // Over the tabs as well: a wheel that is left would never stand still.
  tree.addChild(<node name="block" w={3000} h={4000} ref={(node) => (screen.blockTouchNode = node)} parts={[part(Button, { pressScale: 1, onClick: () => GameUtils.PopCenterTips('动画播放中') })]} />)
  return tree
}

/**
 * Two components share this page: the view holds the counters, the time, the rays and the
 * milestones, and the wheel runs the light. The view gets its wheel before it is handed to the
 * screen.
 */
function Spin({ ref }: { ref: (view: FruitMachineView) => void }) {
  const view = new FruitMachineView()
  const wheel = new FruitMachineLotteryView()
  view.wheel = wheel
  ref(view)
  // Children come in drawing order, so the button lies over the slots and the slots over the disc.
  // Whatever sits inside the wheel's node is placed from the wheel's centre.
  return (
    <node name="spin" parts={[view]}>
      <Sprite frame="fruit/shadow" y={-186} />
      <node name="wheel" y={150} parts={[wheel]}>
        <Rays w={1100} color={colors.gold} round={6} active={false} ref={(rays) => (view.rays = rays)} />
        <Sprite frame="fruit/wheel" />
        <Lamps ref={(lamps) => (view.lamps = lamps)} />
        {FruitMachineDBData.GetFruitMachineConfig().map((_, index) => <Slot index={index} wheel={wheel} />)}
        <SoundButton name="btn_spin" mustBeSeen w={272} h={272} onClick={() => view.onClickOk()} parts={[part(Sprite, { frame: 'fruit/button' })]}>
          <Text look="banner" text="抽奖" y={24} scale={0.84} />
          <Row y={-62} gap={6} padLeft={14} padRight={18} h={50} parts={[part(Sprite, { frame: 'ui/pill' })]}>
            <Sprite frame={COIN} w={50} h={50} />
            <Text look="button" text="x1" />
          </Row>
          <RedDot x={92} y={98} ref={(dot) => (view.redPointNode = dot)} />
        </SoundButton>
      </node>
      <Counter name="fruit_coins" icon={COIN} x={-258} y={462} w={166} labelRef={(label) => (view.costItemNumTxt = label)} />
      <Counter name="fruit_points" icon={POINTS} x={258} y={462} w={166} labelRef={(label) => (view.awardItemNumTxt = label)} />
      <Sprite frame="ui/pill" y={528} w={330} h={50}>
        <TimeLeft look="label" format={timeLeft} ref={(time) => (view.leftTimeTxt = time)} />
      </Sprite>
      <Legend />
      <Milestones view={view} />
    </node>
  )
}

/** Every second lamp of the rim shines, then the others. */
function Lamps({ ref }: { ref: (animation: Animation) => void }) {
  // Made ahead of the node because it goes to two places: to the view through the ref, and onto
  // the node whose angle it changes. The whole ring turns, not the single lamps.
  const animation = part(Animation, { defaultClip: blink, playOnLoad: true })
  ref(animation)
  return (
    <node name="lamps" parts={[animation]}>
      {FruitMachineDBData.GetFruitMachineConfig().map((_, index) => <Sprite frame="ui/glow" {...onWheel(index, 315)} w={60} h={60} />)}
    </node>
  )
}

/** Clockwise from the top. */
function onWheel(slot: number, radius: number): { x: number; y: number } {
  // Sine gives x and cosine gives y, so slot 0 is at the top and higher slots follow clockwise.
  // With 8 slots, slot 2 is at 90 degrees: x is the full radius and y is 0.
  const angle = (slot * ANGLE * Math.PI) / 180
  return { x: Math.sin(angle) * radius, y: Math.cos(angle) * radius }
}

/**
 * The wheel finds a slot's light and icon by the slot's number, so both must be pushed once per
 * slot and in table order. The icon's frame is empty until the wheel's init() loads it.
 */
function Slot({ index, wheel }: { index: number; wheel: FruitMachineLotteryView }) {
  // The light is turned by the negative angle to follow the clockwise placing: -90 for slot 2 of
  // 8. It starts invisible, and the wheel raises its opacity as the light passes.
  return (
    <node {...onWheel(index, RADIUS)}>
      <Sprite frame="fruit/light" angle={-index * ANGLE} opacity={0} ref={(light) => wheel.itemLightBgList.push(light)} />
      <Sprite frame="" w={62} h={62} ref={(icon) => wheel.itemIconList.push(icon)} />
    </node>
  )
}

/** What each fruit is worth. */
function Legend() {
  // Only prizes with a picture of their own are explained; the others show the icon of their item
  // on the wheel.
  const fruits = FruitMachineDBData.GetFruitMachineConfig().filter(({ img }) => img)
  // The offset of 1.5 centres exactly four entries, at -255, -85, 85 and 255. A fifth would be
  // centred at 425, beyond the strip's edge at 352, so another count needs another offset.
  return (
    <Sprite name="legend" frame="ui/row" y={-246} w={704} h={94}>
      <Sprite frame="ui/tag/red" y={46} w={132} h={40}>
        <Text look="label" text="积分说明" />
      </Sprite>
      {fruits.map(({ img, item: [points] }, index) => (
        <Inset x={(index - 1.5) * 170} y={-4} w={162} h={64}>
          <Row gap={4}>
            <Sprite frame={`${ItemIconRootPath}${img}`} w={46} h={46} />
            <Text look="body" text={`= ${points![BagItemIdx.count]}`} />
            <Sprite frame={POINTS} w={34} h={34} />
          </Row>
        </Inset>
      ))}
    </Sprite>
  )
}

/**
 * Width of one milestone, both for the list that places them and for the button that fills each
 * place. The two must agree.
 */
const CELL = 122
/**
 * Place and size of the scrolling strip within the panel. Its height also serves the list, the
 * content node and each milestone.
 */
const STRIP = { y: -22, w: 684, h: 172 }
/**
 * Measured from the panel's middle. The knobs live inside the strip and subtract STRIP.y to meet
 * the bar: -56 - (-22) = -34.
 */
const BAR_Y = -56

function Milestones({ view }: { view: FruitMachineView }) {
  // Built before the tree, since the bar's ref, the scroll view and the page's view all need this
  // one object.
  const list = part(FruitMachineTimesListView, { type: ListViewAlignmentType.Horizontal, width: CELL, height: STRIP.h, itemPrefab: Milestone })
  view.timesList = list
  // The bar stays outside the scroll view, so it does not move with the milestones; the list works
  // out its progress again while it scrolls. It comes before the scroll view, so that the knobs
  // are drawn over it. The content is anchored at its left edge and grows to the right.
  return (
    <Sprite name="milestones" frame="ui/panel" y={-432} w={714} h={250}>
      <Text look="heading" y={92} ref={(label) => (view.totalTimesTxt = label)} scale={0.9} />
      <Bar name="spins" color="orange" y={BAR_Y} w={STRIP.w} h={24} ref={(bar) => (list.progressBar = bar)} />
      <ScrollView {...STRIP} horizontal vertical={false} parts={[list]}>
        <node anchor={[0, 0.5]} h={STRIP.h} />
      </ScrollView>
    </Sprite>
  )
}

/**
 * Used as a prefab: each call makes a fresh item with nodes of its own.
 */
function Milestone() {
  const item = new FruitMachineTimesItem()
  // The whole cell is the button, so a tap beside the reward counts as well. The frame comes
  // before the reward in order to lie behind it, and its glow of 168 reaches 23 past each side of
  // the cell.
  return (
    <SoundButton name="milestone" w={CELL} h={STRIP.h} onClick={() => item.onClickOk()} parts={[item]}>
      <node y={30} ref={(frame) => (item.readyFrame = frame)}>
        <Sprite frame="ui/glow" w={168} h={168} color={colors.gold} />
        <Sprite frame="ui/card_selected" w={104} h={104} />
      </node>
      <SmallReward pale y={30} w={101} ref={(cell) => (item.rewardItem = cell)} />
      <Sprite frame="fruit/knob_off" y={BAR_Y - STRIP.y} ref={(knob) => (item.knob = knob)} />
      <Text look="reading" y={-66} w={CELL - 6} h={30} shrink ref={(label) => (item.numTxt = label)} />
      <RedDot x={44} y={74} ref={(dot) => (item.redPoint = dot)} />
    </SoundButton>
  )
}

/**
 * Row ties the view to the ref, but a Prefab carries no row type: the compiler does not notice a
 * row whose item expects other data.
 */
interface ListProps<Row> {
  view: FruitMachineListView<Row>
  row: Prefab
  height: number
  ref: (view: FruitMachineListView<Row>) => void
}

/**
 * The scroll list must be assigned before the tree below is built, because the tree attaches it as
 * a part.
 */
function List<Row>({ view, row, height, ref }: ListProps<Row>) {
  view.scrollListView = taskListOf<Row>(row, height)
  ref(view)
  // Starts hidden, unlike the page with the wheel. The content is anchored at its top edge, so
  // rows run downwards from there.
  return (
    <node name="list" active={false} parts={[view]}>
      <Sprite frame="ui/pill" y={508} w={330} h={50}>
        <TimeLeft look="label" format={timeLeft} ref={(time) => (view.leftTimeTxt = time)} />
      </Sprite>
      <Sprite frame="ui/panel" y={-42} w={690} h={1032}>
        <Inset w={646} h={984}>
          <ScrollView w={632} h={972} parts={[view.scrollListView]}>
            <node anchor={[0.5, 1]} w={taskRowSize.width} />
          </ScrollView>
          <node ref={(node) => (view.emptyNode = node)}>
            <EmptyState icon="fruit/machine" text="当前活动已经结束" />
          </node>
        </Inset>
      </Sprite>
    </node>
  )
}

/**
 * Shared by the row and the list that spaces the rows. FruitMachineScreen() reads it although it
 * stands further up, which works because that function runs only after the module has loaded.
 */
const GOOD_HEIGHT = 150

function Good() {
  const item = new FruitMachineExchangeItem()
  // Texts without a value here are filled by the item's initView(). The row with the cost is
  // anchored on the left, so the icon stays in place however long the number gets.
  return (
    <node name="good" parts={[item]}>
      <Sprite frame="ui/row" w={taskRowSize.width} h={GOOD_HEIGHT}>
        <RewardCell x={-238} ref={(cell) => (item.rewardItem = cell)} />
        <Text look="heading" anchor={[0, 0.5]} align="left" x={-168} y={42} scale={0.9} ref={(label) => (item.titleTxt = label)} />
        <Text look="note" anchor={[0, 0.5]} align="left" x={-168} y={4} w={290} h={30} shrink ref={(label) => (item.descTxt = label)} />
        <Row anchor={[0, 0.5]} x={-168} y={-38} gap={4} h={36}>
          <Sprite frame={POINTS} w={36} h={36} />
          <Text ref={(label) => (item.numTxt = label)} />
        </Row>
        <PrimaryButton name="btn_exchange" mustBeSeen text="兑换" x={214} y={18} w={160} h={80} ref={(button) => (item.button = button)} onClick={() => item.onClickOk()} />
        <Row x={214} y={-46} gap={2} h={30}>
          <Text look="note" text="限购次数:" />
          <Text look="note" ref={(label) => (item.leftTimesTxt = label)} />
        </Row>
      </Sprite>
    </node>
  )
}
