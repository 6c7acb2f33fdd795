/*
 * Builds the popup for the daily recharge awards and stores its changing parts in DailyRechargeUI,
 * which fills them when it is shown. Tabs choose a track, and the list below makes one `Day` row
 * for each day of it. Each row has its own DailyRechargeListItem, which writes the texts and
 * answers the button.
 */
import { HeroAnimationEnum } from '../../../common/battle/BattleConst'
import { dailyRechargeTarget, dailyRechargeTypes } from '../../../common/shop/DailyRechargeRules'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { Bar, inDays, Inset, ListRow, Popup, PrimaryButton, RedDot, Row, Tabs, Text, TimeLeft } from '../../ui'
import { HillScene } from '../HillScene'
import type { DailyRechargeDay } from './DailyRechargeData'
import { DailyRechargeListItem } from './DailyRechargeListItem'
import { DailyRechargeUI } from './DailyRechargeUI'

/**
 * Shared by the scroll view, its content node and the rows, so that they keep one width; the inset
 * around them adds 12 to the height.
 */
const LIST = { w: 610, h: 700 }
/**
 * The list's step and the height of a row must both be this value. The background is 8 lower, 164,
 * which leaves a gap between rows, and the frame around a claimable day is 170, so it stands out
 * by 3 above and below. About four rows fit into the 700 of the list.
 */
const ROW = 172

/**
 * The tab names come from `dailyRechargeTypes` in its own order. `selectTab` looks the index up in
 * the same array, so the names must not be sorted or filtered here alone.
 */
export function DailyRecharge() {
  const screen = new DailyRechargeUI()
  screen.listView = part(ScrollListView<DailyRechargeDay>, { type: ListViewAlignmentType.Vertical, width: LIST.w, height: ROW, itemPrefab: Day })
  return (
    <Popup name="DailyRechargeUI" screen={screen} title="每日充值" w={660} h={1150}>
      <HillScene sky={2} y={398} guests={<node x={-180} y={-14} scale={2}><LoadHeroPrefab prefabName="H005" isPlay heroAnimaEnum={HeroAnimationEnum.Idle} /></node>}>
        <Text look="title" text={'天天充值\n天天有礼！'} x={110} y={56} />
        <Row x={110} y={-36} gap={4}>
          <Text look="label" text="剩余时间:" />
          <TimeLeft look="gold" scale={0.85} format={inDays} ref={(time) => (screen.leftTimeTxt = time)} />
        </Row>
      </HillScene>
      <Tabs
        names={dailyRechargeTypes.map((type) => `${dailyRechargeTarget(type)}元礼包`)}
        w={600}
        y={204}
        onSelect={(index) => screen.selectTab(index)}
        ref={(tabs) => (screen.tabs = tabs)}
      />
      <Inset name="days" y={-196} w={636} h={LIST.h + 12}>
        <ScrollView {...LIST} parts={[screen.listView]}>
          <node anchor={[0.5, 1]} w={LIST.w} />
        </ScrollView>
      </Inset>
    </Popup>
  )
}

function Day() {
  // Made before the tree, because the refs and the button's click need it. `nowMark` gets the node
  // of the frame, since the item only switches it on and off.
  const item = new DailyRechargeListItem()
  item.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell /> })
  return (
    <node name="rechargeDay" w={LIST.w} h={ROW} parts={[item]}>
      <ListRow w={604} h={ROW - 8}>
        <Sprite name="now" frame="mode/now" w={610} h={ROW - 2} ref={(frame) => (item.nowMark = frame.node)} />
        <Text look="heading" ref={(label) => (item.titleTxt = label)} anchor={[0, 0.5]} align="left" x={-278} y={56} scale={0.85} />
        <Layout name="awards" x={-114} y={-22} h={118} scale={0.84} gapX={10} parts={[item.awardList]} />
        <Bar w={190} h={30} x={190} y={36} ref={(bar) => (item.progressBar = bar)} labelRef={(label) => (item.progressTxt = label)} />
        <PrimaryButton name="btn_day" x={190} y={-30} w={190} h={78} ref={(button) => (item.button = button)} labelRef={(label) => (item.btnTxt = label)} onClick={() => item.onClickButton()}>
          <RedDot x={86} y={30} ref={(dot) => (item.redPoint = dot)} />
        </PrimaryButton>
      </ListRow>
    </node>
  )
}
