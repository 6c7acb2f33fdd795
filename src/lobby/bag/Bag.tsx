/*
 * Builds the bag window and the popup about a single item, and connects their labels, lists and
 * buttons to BagUI and BagItemInfoUI. The trees hold only places and fixed texts; what changes is
 * written by the screens through the refs. A list gets a function as its itemPrefab, and each call
 * makes a new cell with its own item object, so cells share no state. Several sizes here are
 * counted on by the screen classes and must change together with them.
 */
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward, RewardItem } from '../../inventory/rewards/RewardItem'
import { EmptyState, Grid, Inset, ListRow, Popup, PrimaryButton, Row, Tabs, Text } from '../../ui'
import { BagItemInfoUI, GetWayTipsItem, HEIGHT } from './BagItemInfoUI'
import { BagListItem } from './BagListItem'
import { bagTabs, BagUI } from './BagUI'

const COLUMNS = 5
/**
 * A slot of 112 and the gap of 12. The slots' padLeft of 6 centres each slot in its cell: the
 * first reaches from 6 to 118 of 124.
 */
const CELL = 124
/** As many as are seen at once. */
const ROWS = 7
/**
 * 620 wide. The slots begin 16 below the upper edge, which is the list's paddingTop of 10 and half
 * the gap, so that they lie exactly behind the cells of an unscrolled list.
 */
const LIST = { w: COLUMNS * CELL, h: 940 }

/**
 * The 35 slots are not only decoration: BagUI counts these children to decide whether they are
 * shown at all.
 */
export function Bag() {
  const screen = new BagUI()
  screen.scrollListView = part(ScrollListView<Reward>, {
    type: ListViewAlignmentType.Grid_Horizontal, horizontalNumber: COLUMNS, width: CELL, height: CELL, paddingTop: 10, paddingBottom: 10, itemPrefab: Cell,
  })
  return (
    <Popup name="BagUI" screen={screen} title="背 包" w={676} h={1120}>
      <Sprite frame="icon/bag" x={-270} y={540} w={116} h={116} />
      <Tabs names={bagTabs.map(({ name }) => name)} w={632} y={450} onSelect={(tab) => screen.switchTab(tab)} ref={(tabs) => (screen.tabs = tabs)} />
      <Inset y={-60} w={LIST.w + 12} h={LIST.h + 12}>
        <Grid name="slots" anchor={[0.5, 1]} y={LIST.h / 2 - 16} w={LIST.w} padLeft={6} gap={CELL - 112} ref={(slots) => (screen.emptySlots = slots.node)}>
          {Array.from({ length: COLUMNS * ROWS }, () => <Sprite frame="ui/slot" w={112} h={112} opacity={120} />)}
        </Grid>
        <ScrollView {...LIST} parts={[screen.scrollListView]}>
          <node anchor={[0.5, 1]} w={LIST.w} />
        </ScrollView>
        <node ref={(node) => (screen.emptyNode = node)}>
          <EmptyState icon="icon/bag" />
        </node>
      </Inset>
    </Popup>
  )
}

function Cell() {
  const item = new BagListItem()
  // Runs when the inner cell is made, before any data comes, since BagListItem.initView passes its
  // data on to this rewardItem. The flag canUse belongs to the cell and is set just once.
  const setReward = (reward: RewardItem) => {
    item.rewardItem = reward
    reward.canUse = true
  }
  return <node parts={[item]}><RewardCell ref={setReward} /></node>
}

/**
 * All heights are meant for a popup of the full HEIGHT; onShow then shortens or lengthens it and
 * moves the button. The ways hang from their upper edge at -46, so a longer list grows down
 * towards the button and leaves the texts above alone.
 */
export function BagItemInfo() {
  const screen = new BagItemInfoUI()
  screen.getWaysList = part(CustomLayout<number>, { itemPrefab: GetWay })
  return (
    <Popup name="BagItemInfoUI" screen={screen} title="" titleRef={(label) => (screen.itemName = label)} w={590} h={HEIGHT}>
      <RewardCell x={-190} y={212} scale={1.4} ref={(cell) => (screen.bagListItem = cell)} />
      <Row anchor={[0, 0.5]} x={-92} y={262} h={40} gap={6}>
        <Text text="持有数量：" />
        <Text look="button" ref={(label) => (screen.itemHaveNum = label)} scale={0.9} />
        <Text look="button" ref={(label) => (screen.itemCostNum = label)} scale={0.9} />
      </Row>
      <Row anchor={[0, 0.5]} x={-92} y={212} h={40} gap={14}>
        <Text text="稀有度" />
        <Text look="button" ref={(label) => (screen.itemQualityTxt = label)} scale={0.9} />
      </Row>
      <Text look="note" anchor={[0, 1]} align="left" wrap x={-92} y={186} w={366} h={70} shrink ref={(label) => (screen.itemDesc = label)} />
      <Inset y={40} w={540} h={136}>
        <Text look="heading" text="使用说明" y={38} />
        <Text wrap y={-18} w={500} h={76} shrink ref={(label) => (screen.itemUseDesc = label)} />
      </Inset>
      <Layout name="ways" kind="column" anchor={[0.5, 1]} gapY={8} y={-46} w={540} parts={[screen.getWaysList]} />
      <PrimaryButton name="btn_use" mustBeSeen text="使 用" y={-310} w={320} h={104} ref={(button) => (screen.btnUse = button)} onClick={() => screen.onClickUse()} />
    </Popup>
  )
}

/**
 * The height of 58 and the gapY of 8 between the ways make up the 66 that BagItemInfoUI calls WAY.
 * If one changes, the popup's height no longer fits its list.
 */
function GetWay() {
  const item = new GetWayTipsItem()
  return (
    <node name="way" w={540} h={58} parts={[item]}>
      <ListRow w={540} h={58}>
        <Text anchor={[0, 0.5]} align="left" x={-242} ref={(label) => (item.label = label)} />
      </ListRow>
    </node>
  )
}
