/*
 * Builds the nodes of the gift view and ties them to the components that fill them. The lists
 * nest: a page holds a row of goods, and a good holds two lists of awards. Each builder makes its
 * component first, so that the `ref` callbacks can store labels, sprites and buttons in its fields
 * and the click handlers can call it. A component's fields are therefore complete only once its
 * tree is built, and its `init` or `initView` must wait until then.
 */
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { ScrollView } from '../../engine/ScrollView'
import { type Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { ListView, ListViewAlignmentType } from '../../framework/lists/ListView'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { SmallReward } from '../../inventory/rewards/SmallReward'
import { Bar, FillHeight, inDays, PriceButton, RedDot, Row, SoundButton, Text, TimeLeft } from '../../ui'
import type { CycleGiftPage, CycleGood, DayAward } from '../CycleGfitData'
import { CycleGiftDayItem } from './CycleGiftDayItem'
import { CycleGiftItem } from './CycleGiftItem'
import { CycleGiftSubPageItem } from './CycleGiftSubPageItem'
import { CycleGiftTotalChargeView } from './CycleGiftTotalChargeView'
import { CycleGiftView } from './CycleGiftView'

const WIDTH = 690
/**
 * The bar is DAYS * DAY = 672 wide, the length of eight day cells side by side without a gap.
 * CycleGiftTotalChargeView counts its progress in cells: with three of eight reached it is (3 -
 * 0.5) / 8 = 0.3125, which is 210 on the bar and the middle of the third cell. With another number
 * of awards, DAYS has to change too, or bar and cells drift apart.
 */
const DAYS = 8
const DAY = 84
/**
 * The step from one good to the next. The card itself is drawn 4 narrower, which leaves the gap
 * between neighbours.
 */
const GOOD = 208

interface CycleGiftsProps {
  above: number
  below: number
  ref: (view: CycleGiftView) => void
}

/**
 * The caller gets the view through `ref` before the tree exists, so it may keep the view there but
 * must not call `init` yet: the track and its labels are still unset. The node starts inactive,
 * and the caller has to switch it on.
 */
export function CycleGifts({ above, below, ref }: CycleGiftsProps) {
  const view = new CycleGiftView()
  view.cycleGiftSubPageView = part(CustomLayout<CycleGiftPage>, { itemPrefab: Page })
  ref(view)
  return (
    <node name="cycleGifts" w={WIDTH} active={false} parts={[part(FillHeight, { above, below }), new ScrollView(), view]}>
      <Layout kind="column" name="content" w={WIDTH} anchor={[0.5, 1]} gapY={12} padTop={10} padBottom={16}>
        <Track ref={(track) => (view.cycleGiftTotalChargeView = track)} />
        <Layout kind="column" name="pages" w={WIDTH} gapY={12} parts={[view.cycleGiftSubPageView]} />
      </Layout>
    </node>
  )
}

/** All days at once, over a bar that grows with each day with a purchase. */
function Track({ ref }: { ref: (view: CycleGiftTotalChargeView) => void }) {
  // `ref` hands this view to CycleGiftView, whose `init` calls the `init` of this one. The labels,
  // the countdown and the bar are stored while the tree below is built.
  const view = new CycleGiftTotalChargeView()
  view.cycleGiftDayListView = part(CustomLayout<DayAward>, { itemPrefab: DayCell })
  ref(view)
  return (
    <Sprite name="track" frame="shop/panel_gold" w={WIDTH} h={218} parts={[view]}>
      <Row x={-236} y={78} gap={6}>
        <Text look="label" text="累充天数" />
        <Text name="buyDays" look="gold" ref={(label) => (view.totalDayTxt = label)} />
      </Row>
      <Row x={138} y={78} gap={0} scale={0.92}>
        <Text look="label" text="本期累充奖励剩余天数：" />
        <TimeLeft look="label" ref={(countdown) => (view.leftTimeTxt = countdown)} format={inDays} />
      </Row>
      <Bar name="days" y={-64} w={DAYS * DAY} h={26} ref={(bar) => (view.progressBar = bar)} />
      <Layout name="dayList" gapX={0} h={150} y={-8} parts={[view.cycleGiftDayListView]} />
    </Sprite>
  )
}

function DayCell() {
  // One item for each cell: the button's click and all the refs below close over the same
  // instance.
  const item = new CycleGiftDayItem()
  return (
    <SoundButton name="day" w={DAY} h={150} onClick={() => item.onClickOk()} parts={[item]}>
      <Sprite name="glow" frame="ui/glow" y={22} w={140} h={140} ref={(glow) => (item.glow = glow.node)} />
      <SmallReward y={22} w={78} ref={(cell) => (item.rewardItem = cell)} />
      <Sprite name="mark" frame="shop/day_off" y={-56} ref={(mark) => (item.dayMark = mark)}>
        <Text name="dayNumber" look="label" ref={(label) => (item.numTxt = label)} scale={0.92} />
      </Sprite>
      <RedDot x={34} y={58} ref={(dot) => (item.redPoint = dot)} />
    </SoundButton>
  )
}

function Page() {
  const item = new CycleGiftSubPageItem()
  // The width given here is that of one good, not of the whole row, and has to match the size that
  // `Good` draws.
  item.listView = part(ListView<CycleGood>, { type: ListViewAlignmentType.Horizontal, width: GOOD, height: 236, itemPrefab: Good })
  return (
    <node name="cyclePage" w={WIDTH} h={256} parts={[(item.ground = part(Sprite, { frame: 'shop/panel_green' })), item]}>
      <Sprite name="sign" frame="shop/day" ref={(sign) => (item.sign = sign)} x={-314} y={88} />
      <Text name="cycleTitle" look="label" ref={(label) => (item.titelTxt = label)} x={-314} y={-18} />
      <node name="list" x={28} y={4} parts={[item.listView]} />
    </node>
  )
}

function Good() {
  // Two award lists share the card: `awardList` shows large cells on the left, `awardList2` a
  // column of small lines on the right. They take different data, Reward and Item, so their
  // prefabs can't be swapped.
  const item = new CycleGiftItem()
  item.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <SmallReward w={90} /> })
  item.awardList2 = part(CustomLayout<Item>, { itemPrefab: SmallAward })
  return (
    <node parts={[item]}>
      <Sprite name="cycleGood" frame="ui/card" w={GOOD - 4} h={234} ref={(ground) => (item.ground = ground)}>
        <Text name="cycleGoodName" ref={(label) => (item.itemName = label)} y={94} w={190} h={34} shrink />
        <Layout name="first" x={-52} y={30} h={90} parts={[item.awardList]} />
        <Layout kind="column" name="others" gapY={6} w={100} x={46} y={32} parts={[item.awardList2]} />
        <Row y={-32} gap={0}>
          <Text look="note" text="限购次数：" />
          <Text name="cycleTimesLeft" look="note" ref={(label) => (item.leftBuyTimesTxt = label)} />
        </Row>
        <PriceButton
          name="btn_buy"
          icon="icon/ad"
          y={-78}
          w={188}
          h={64}
          ref={(button) => (item.btnBuy = button)}
          iconRef={(icon) => (item.adIcon = icon)}
          labelRef={(label) => (item.priceTxt = label)}
          onClick={() => item.onClickBuy()}
        >
          <RedDot x={88} y={28} ref={(dot) => (item.redPointNode = dot)} />
        </PriceButton>
      </Sprite>
    </node>
  )
}

/** An item and how much of it, in one line. */
class SmallAwardItem extends CustomLayoutItem<Item> {
  icon!: Sprite
  countTxt!: Label

  /**
   * An Item is read by the positions in BagItemIdx, not by named fields.
   */
  override initView(item: Item): void {
    ItemGlobal.LoadItemIcon(this.icon, item[BagItemIdx.type_id])
    this.countTxt.text = `X${GameUtils.FormatNumber(item[BagItemIdx.count])}`
  }

  /**
   * Shows the details of the item last given to this cell, without the button to use it, as it is
   * part of an offer here.
   */
  onClickItem(): void {
    UIManager.open(ModuleDefine.BagItemInfoUI, UIContainerType.popUIType, { itemData: this._data, showUseBtn: false })
  }
}

/**
 * The count is anchored at its left edge, so longer numbers grow to the right and never into the
 * icon: the icon spans -56 to -20, the text starts at -18.
 */
function SmallAward() {
  const item = new SmallAwardItem()
  return (
    <SoundButton name="smallAward" w={100} h={40} onClick={() => item.onClickItem()} parts={[item]}>
      <Sprite frame="" ref={(icon) => (item.icon = icon)} x={-38} w={36} h={36} />
      <Text look="label" ref={(label) => (item.countTxt = label)} anchor={[0, 0.5]} align="left" x={-18} scale={0.92} />
    </SoundButton>
  )
}
