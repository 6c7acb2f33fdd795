/*
 * Builds the popup of the online awards and ties its nodes to the logic. The refs hand the labels,
 * the countdown and the list to OnlineAwardUI, and each cell hands its nodes to an OnlineAwardItem
 * in the same way. Taps and the end of the countdown go back to those objects.
 */
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import { Inset, Popup, RedDot, Row, SoundButton, Tag, Text, TimeLeft } from '../../ui'
import type { OnlineAward } from './OnlineAwardData'
import { OnlineAwardItem } from './OnlineAwardItem'
import { OnlineAwardUI } from './OnlineAwardUI'

const COLUMNS = 4
/**
 * Its width and height are spread into the list's settings, and the width also sizes the scroll
 * view: 4 columns of 142 make 568, which fits into the inset of 600.
 */
const CELL = { width: 142, height: 152 } as const

export function OnlineAwards() {
  const screen = new OnlineAwardUI()
  // The list must exist before the markup below, which reads it from the screen as a part of the
  // scroll view. Award is passed as a function, so that the list can make its cells itself.
  screen.scrollListView = part(ScrollListView<OnlineAward>, {
    type: ListViewAlignmentType.Grid_Horizontal, horizontalNumber: COLUMNS, ...CELL, paddingTop: 6, paddingBottom: 6, itemPrefab: Award,
  })
  return (
    <Popup name="OnlineAwardUI" screen={screen} title="在线奖励" w={660} h={960}>
      <Sprite name="clock" frame="ui/stage" y={330} w={600} h={150}>
        <Sprite frame="icon/hall/online" x={-220} w={110} h={110} />
        <Row name="next" x={50} gap={12}>
          <Text name="nextTip" look="label" ref={(label) => (screen.nextTipsTxt = label)} />
          <TimeLeft name="nextTime" look="gold" onEnd={() => screen.showAll()} ref={(countdown) => (screen.nextTime = countdown)} />
        </Row>
      </Sprite>
      <Inset name="awards" y={-74} w={600} h={624} />
      <ScrollView name="list" y={-74} w={COLUMNS * CELL.width} h={616} parts={[screen.scrollListView]}>
        <node name="content" w={COLUMNS * CELL.width} anchor={[0.5, 1]} />
      </ScrollView>
      <Text look="note" text="不要忘记领取奖励哦~" y={-424} />
    </Popup>
  )
}

/**
 * Makes one cell with an item of its own. The refs fill the fields that initView needs, and the
 * click goes to that same item, so cells share no state.
 */
function Award() {
  const item = new OnlineAwardItem()
  return (
    <node parts={[item]}>
      <SoundButton name="award" w={132} h={148} onClick={() => item.onClickItem()}>
        <RewardCell y={17} scale={0.94} ref={(cell) => (item.rewardItem = cell)} />
        <Sprite name="cover" frame="ui/tip" y={17} w={110} h={110} opacity={170} ref={(cover) => (item.coverNode = cover.node)} />
        <Sprite name="taken" frame="ui/tick" y={17} w={64} h={64} ref={(tick) => (item.getedNode = tick.node)} />
        <node name="canGet" y={-56} ref={(node) => (item.canGetNode = node)}>
          <Tag text="可领取" color="green" w={112} h={36} />
        </node>
        <RedDot x={52} y={68} ref={(dot) => (item.redPointNode = dot)} />
      </SoundButton>
    </node>
  )
}
