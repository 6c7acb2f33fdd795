/*
 * Builds the popup that lists what the places of a board earn. RankAward makes the screen and its
 * list, the list gets Tier to build rows with, and RankAwardListItem fills each row from its award
 * data.
 */
import type { RankAwardRow } from '../../../common/lobby/RankAwardConfig'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { Popup, Text } from '../../ui'
import { RankAwardListItem, RankAwardUI } from './RankAwardUI'

const WIDTH = 596
const ROW = 136

export function RankAward() {
  const screen = new RankAwardUI()
  // Held by the screen for its data and mounted on the ScrollView below, so both must refer to
  // this one object.
  screen.scrollListView = part(ScrollListView<RankAwardRow>, { type: ListViewAlignmentType.Vertical, width: WIDTH, height: ROW, itemPrefab: Tier })
  return (
    <Popup name="RankAwardUI" screen={screen} title="奖励详情" w={660} h={960}>
      <ScrollView name="tiers" y={10} w={WIDTH} h={820} parts={[screen.scrollListView]}>
        <node name="content" w={WIDTH} anchor={[0.5, 1]} />
      </ScrollView>
      <Text look="note" text="每日0点时，根据排名结算奖励" y={-436} />
    </Popup>
  )
}

/**
 * Medal and places text overlap at the left edge. That works because initView shows the medal for
 * a single place and blanks the text, and does the reverse for a range.
 */
function Tier() {
  const item = new RankAwardListItem()
  // Indexed by place minus 1, with the fourth frame for ranges. The medals need no fourth entry,
  // since a range hides the icon.
  item.bgSpriteFrameList = ['rank/row1', 'rank/row2', 'rank/row3', 'ui/row']
  item.rankIconSpriteFrameList = ['rank/medal1', 'rank/medal2', 'rank/medal3']
  // Made anew in each call, so every row owns its reward list. It shares the awards node with the
  // Layout, which is set to a gap of 8.
  item.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell scale={0.88} /> })
  return (
    <node parts={[item]}>
      <Sprite name="ground" frame="ui/row" w={WIDTH - 4} h={ROW - 10} ref={(ground) => (item.bgSprite = ground)} />
      <Sprite name="medal" frame="" x={-226} w={84} h={90} ref={(medal) => (item.rankIcon = medal)} />
      <Text name="places" look="heading" x={-206} w={170} h={44} shrink ref={(label) => (item.rankTxt = label)} />
      <node name="awards" x={90} parts={[part(Layout, { gapX: 8 }), item.awardList]} />
    </node>
  )
}
