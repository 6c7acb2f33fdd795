/*
 * Builds the node trees of the two idle reward popups and ties them to their screens. Each builder
 * makes its screen first; ref callbacks then put labels, buttons and lists into its fields, and
 * clicks call its methods. Both popups show their items through Finds, a grid whose cells come
 * from Find. The refs have to run before the screen is shown, since the screens write to these
 * fields without checking them.
 */
import type { Item } from '../../../common/inventory/Bag'
import { ItemIconRootPath } from '../../../common/inventory/ItemConst'
import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { type Label, Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import { EmptyState, Inset, Popup, PriceButton, PrimaryButton, RedDot, Row, SecondaryButton, Text } from '../../ui'
import { IdleAwardItem } from './IdleAwardItem'
import { IdleAwardUI } from './IdleAwardUI'
import { IdleQuickGetUI } from './IdleQuickGetUI'

/**
 * Four cells of 134 make a grid 536 wide. The inset behind it adds 24, and the 560 fits into both
 * popups, which are 660 and 640 wide.
 */
const COLUMNS = 4
const CELL = 134

/**
 * A slow breath: the sprite grows to 1.05 of its height at 1.5 seconds and is back at 1 after 3.
 * The first and last keys are equal, so the loop has no jump.
 */
const sleep: Clip = { name: 'sleep', duration: 3, wrap: 'loop', tracks: [{ field: 'scaleY', keys: [[0, 1, 'smooth'], [1.5, 1.05, 'smooth'], [3, 1]] }] }

/**
 * A caller places the grid like a node, but ref hands out the list instead, because the screens
 * need it for setDataList.
 */
interface FindsProps extends Omit<Place, 'parts'> {
  ref: (list: ScrollListView<Item>) => void
}

function Finds({ ref, h = 300, children, ...props }: FindsProps) {
  const list = part(ScrollListView<Item>, {
    type: ListViewAlignmentType.Grid_Horizontal, horizontalNumber: COLUMNS, width: CELL, height: CELL, paddingTop: 8, paddingBottom: 8, itemPrefab: Find,
  })
  // The scroll view that carries the list is made further down, so at this moment the callers only
  // store the list.
  ref(list)
  return (
    <node name="finds" {...props}>
      <Inset w={COLUMNS * CELL + 24} h={h + 12} />
      <ScrollView name="list" w={COLUMNS * CELL} h={h} parts={[list]}>
        <node name="content" w={COLUMNS * CELL} anchor={[0.5, 1]} />
      </ScrollView>
      {children}
    </node>
  )
}

/**
 * Each call makes a cell with an IdleAwardItem of its own. Its nodeAward must be filled by the ref
 * before initView runs, which uses it unchecked.
 */
function Find() {
  const item = new IdleAwardItem()
  return <node parts={[item]}><RewardCell ref={(cell) => (item.nodeAward = cell)} /></node>
}

/**
 * The rate icons and texts are pushed in the order they are built, which keeps their two lists in
 * step. The red dots are set by index instead: the quick button is built first but its dot is
 * entry 1, so pushing would swap the two.
 */
export function IdleAward() {
  const screen = new IdleAwardUI()
  return (
    <Popup name="IdleAwardUI" screen={screen} title="挂机收益" w={660} h={960}>
      <Sprite name="field" frame="ui/stage" y={296} w={600} h={240}>
        <Sprite frame="idle/camp" x={-178} y={-10} parts={[part(Animation, { defaultClip: sleep, playOnLoad: true })]} />
        <Text look="label" text="挂机时间:" x={110} y={74} />
        <Text name="time" look="title" x={110} y={22} ref={(label) => (screen.totalTimeTxt = label)} />
        <Text name="limit" look="label" x={110} y={-24} ref={(label) => (screen.maxTimeTips = label)} />
        <Row name="rates" x={110} y={-74} gap={8}>
          {[0, 1].map(() => [
            <Sprite frame="" w={40} h={40} ref={(icon) => screen.itemIconList.push(icon)} />,
            <Text look="label" ref={(label) => screen.outRateTxtList.push(label)} />,
          ])}
        </Row>
      </Sprite>
      <Text look="note" text="章节越高，收益越高" y={154} />
      <Text look="heading" text="挂机掉落" y={114} />
      <Finds y={-86} h={340} ref={(list) => (screen.scrollListView = list)}>
        <node ref={(node) => (screen.emptyNode = node)}>
          <EmptyState icon="icon/hall/idle" text="过一会儿再来看看吧" />
        </node>
      </Finds>
      <Row y={-364} gap={32}>
        <SecondaryButton name="btn_quick_get" text="快速领取" w={250} h={104} onClick={() => screen.onClickQuickGet()}>
          <RedDot x={112} y={42} ref={(dot) => (screen.redPointList[1] = dot)} />
        </SecondaryButton>
        <PrimaryButton name="btn_get" text="领取" w={250} h={104} onClick={() => screen.onClickGet()}>
          <RedDot x={112} y={42} ref={(dot) => (screen.redPointList[0] = dot)} />
        </PrimaryButton>
      </Row>
    </Popup>
  )
}

/**
 * Two offers for the same items stand side by side, an advert and a price in diamonds. Finds gets
 * no empty state here; with nothing to take, the buttons answer with a tip.
 */
export function IdleQuickGet() {
  const screen = new IdleQuickGetUI()
  return (
    <Popup name="IdleQuickGetUI" screen={screen} title="挂机收益" w={640} h={740}>
      <Text name="tip" look="heading" y={270} ref={(label) => (screen.tipsTxt = label)} />
      <Finds y={56} h={350} ref={(list) => (screen.scrollListView = list)} />
      <Row y={-194} gap={40}>
        <Offer ref={(label) => (screen.freeLeftTimeTxt = label)}>
          <PrimaryButton name="btn_watch_ad" ref={(button) => (screen.adButton = button)} icon="icon/ad" text="免费" w={240} h={100} onClick={() => screen.onClickWatchAd()}>
            <RedDot x={108} y={40} ref={(dot) => (screen.redPointNode = dot)} />
          </PrimaryButton>
        </Offer>
        <Offer ref={(label) => (screen.buyLeftTimeTxt = label)}>
          <PriceButton name="btn_buy" icon={`${ItemIconRootPath}icon_item_diamond`} text="" w={240} h={100} labelRef={(label) => (screen.costNumTxt = label)} onClick={() => screen.onClickBuy()} />
        </Offer>
      </Row>
    </Popup>
  )
}

/** A way to take the hours, with how often it is left. */
function Offer({ ref, children }: Pick<Place, 'children'> & { ref: (label: Label) => void }) {
  // Only the label with the count goes out through ref, and showTimes fills and colours it. The
  // words beside it never change.
  return (
    <node w={240} h={160}>
      <node y={-30}>{children}</node>
      <Row y={-104} gap={6}>
        <Text look="note" text="剩余次数:" />
        <Text look="label" ref={ref} />
      </Row>
    </node>
  )
}
