/*
 * Builds the board popup and wires it to a RankUI object. Helper components make their own logic
 * objects, hang them on a node as parts and hand them over, while ref callbacks store the labels
 * and sprites those objects write to. Data then flows from RankUI into these fields, and clicks
 * flow back to its methods. The refs must have run before RankUI.onShow, which uses the tabs,
 * podium, list and box at once.
 */
import { part, type Place } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { PlayerHeader } from '../../account/profile/PlayerHeader'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { EmptyState, HelpButton, Inset, Popup, SoundButton, Tabs, Text, TimeLeft } from '../../ui'
import { GameUtils } from '../../framework/GameUtils'
import { MyRankInfo } from './MyRankInfo'
import { PlayerHeaderItem2 } from './PlayerHeaderItem2'
import { type RankListData, rankTabs } from './RankData'
import { RankListItem } from './RankListItem'
import { RankUI } from './RankUI'
import { TopThreeInfo } from './TopThreeInfo'

/**
 * Shared by the tabs, the podium, the scroll view and its content, so that their edges line up.
 */
const WIDTH = 616
/**
 * Height of one list cell. The row's sprite is 8 smaller both ways, 608 by 96 in a cell of 616 by
 * 104, which leaves a gap between neighbours. The view of 500 shows a little under five rows.
 */
const ROW = 104
/** Where the first three stand: the winner highest, between the others. */
const podium = [{ x: 0, y: 40, scale: 1.1 }, { x: -204, y: 18, scale: 1 }, { x: 204, y: 6, scale: 1 }] as const

export function Rank() {
  const screen = new RankUI()
  // The order counts: showBox takes index 1 for a box already taken today and index 0 for the
  // other states.
  screen.boxSpriteFrame = ['ui/box_closed', 'ui/box_open']
  // Made before the tree because two owners need the same object: the screen, which feeds it rows,
  // and the ScrollView, which carries it as a part. ListRow is passed as a function, not as an
  // element, so that each call yields a row with an item of its own.
  screen.scrollListView = part(ScrollListView<RankListData>, {
    type: ListViewAlignmentType.Vertical, width: WIDTH, height: ROW, paddingTop: 6, paddingBottom: 6, itemPrefab: ListRow,
  })
  // The title starts blank because showBoard writes the board's name through titleRef. Tab names
  // come from rankTabs in order, and onClickTab looks the index up in the same array, so tab 1
  // leads to the level board. The empty note shares the list's centre, y -78, and showBoard
  // decides whether it is seen.
  return (
    <Popup name="RankUI" screen={screen} title="" titleRef={(label) => (screen.titleTxt = label)} w={680} h={1240}>
      <Tabs names={rankTabs.map(({ name }) => name)} y={520} w={WIDTH} h={66} onSelect={(tab) => screen.onClickTab(tab)} ref={(tabs) => (screen.toggleTab = tabs)} />
      <Podium screen={screen} y={352} />
      <Inset name="places" y={-78} w={632} h={514} />
      <ScrollView name="list" y={-78} w={WIDTH} h={500} parts={[screen.scrollListView]}>
        <node name="content" w={WIDTH} anchor={[0.5, 1]} />
      </ScrollView>
      <node name="empty" y={-78} ref={(node) => (screen.emptyNode = node)}>
        <EmptyState icon="icon/hall/rank" text="虚位以待，快来上榜" />
      </node>
      <MyLine screen={screen} y={-398} />
      <Box screen={screen} x={-200} y={-526} />
      <SoundButton name="btn_preview" x={60} y={-526} w={200} h={88} onClick={() => screen.onClickAwardPreview()} parts={[part(Sprite, { frame: 'ui/button/secondary' })]}>
        <Text look="button" text="奖励详情" y={4} />
      </SoundButton>
      <HelpButton x={244} y={-526} onClick={() => screen.onClickHelp()} />
    </Popup>
  )
}

/**
 * Builds the three places from the podium array, whose index is the place: 0 stands in the middle,
 * 1 on the left, 2 on the right.
 */
function Podium({ screen, ...props }: Omit<Place, 'parts'> & { screen: RankUI }) {
  const info = new TopThreeInfo()
  // The same object goes to the screen, which calls its init for each board drawn, and onto the
  // stage sprite as a part.
  screen.topThreeInfo = info
  // Each place pushes its header, name and score into three lists that TopThreeInfo reads by one
  // index, so all three pushes must stay in place order. Index 0 becomes the node "place1" with
  // the frames rank/step1 and rank/medal1, and its scale of 1.1 enlarges everything on it.
  return (
    <Sprite name="podium" frame="ui/stage" {...props} w={WIDTH} h={264} parts={[info]}>
      {podium.map(({ x, y, scale }, place) => (
        <node name={`place${place + 1}`} x={x} y={y} scale={scale}>
          <Sprite frame={`rank/step${place + 1}`} y={-82} w={176} h={96} />
          <Header y={22} ref={(header) => info.rootNodeList.push(header)} />
          <Sprite frame={`rank/medal${place + 1}`} x={-50} y={60} w={52} h={56} />
          <Text name="name" look="label" y={-56} w={166} h={30} shrink ref={(label) => info.nameTxtList.push(label)} />
          <Text name="score" look="gold" y={-88} scale={0.8} ref={(label) => info.scoreTxtList.push(label)} />
        </node>
      ))}
    </Sprite>
  )
}

/**
 * The player header shared by podium, list rows and the player's own line. Its ref yields the
 * PlayerHeaderItem2, not the node, because the owners fill it through that object.
 */
function Header({ ref, ...props }: Omit<Place, 'parts' | 'children'> & { ref: (header: PlayerHeaderItem2) => void }) {
  const item = new PlayerHeaderItem2()
  // Runs before the JSX below has set item.header, so a caller may store the item here but must
  // not fill it yet.
  ref(item)
  return (
    <node name="header" {...props} parts={[item]}>
      <PlayerHeader w={92} h={92} onClick={() => item.onClickItem()} ref={(header) => (item.header = header)} />
    </node>
  )
}

/**
 * Builds one list row; RankListItem.initView fills it. The name starts at -92 and takes up to 220,
 * so it ends at 128. The score is anchored on its right edge at 280 and grows leftwards, which
 * leaves it 152 before the two would meet.
 */
function ListRow() {
  const item = new RankListItem()
  return (
    <node parts={[item]}>
      <Sprite name="row" frame="ui/row" w={WIDTH - 8} h={ROW - 8} />
      <Text name="rank" look="heading" x={-254} ref={(label) => (item.rankTxt = label)} />
      <Header x={-164} scale={0.86} ref={(header) => (item.header = header)} />
      <Text name="name" x={-92} anchor={[0, 0.5]} align="left" w={220} h={40} shrink ref={(label) => (item.nameTxt = label)} />
      <Text name="score" look="heading" x={280} anchor={[1, 0.5]} align="right" ref={(label) => (item.scoreTxt = label)} />
    </node>
  )
}

/**
 * The player's own line below the list. Header and name keep the x values and scale of ListRow, so
 * the columns match the rows above. The smaller label beside the caption is stored as tipsTxt and
 * holds yesterday's place.
 */
function MyLine({ screen, ...props }: Omit<Place, 'parts'> & { screen: RankUI }) {
  const info = new MyRankInfo()
  screen.myRankInfo = info
  return (
    <Sprite name="mine" frame="ui/card_selected" {...props} w={632} h={112} parts={[info]}>
      <Text name="myRank" look="heading" x={-262} w={84} h={44} shrink ref={(label) => (info.rankTxt = label)} />
      <Header x={-164} scale={0.86} ref={(header) => (info.header = header)} />
      <Text name="myName" x={-92} y={20} anchor={[0, 0.5]} align="left" w={220} h={36} shrink ref={(label) => (info.nameTxt = label)} />
      <Text look="note" text="昨日排名" x={-92} y={-22} anchor={[0, 0.5]} align="left" />
      <Text name="yesterday" look="note" x={6} y={-22} anchor={[0, 0.5]} align="left" ref={(label) => (info.tipsTxt = label)} />
      <Text name="myScore" look="heading" x={286} anchor={[1, 0.5]} align="right" ref={(label) => (info.scoreTxt = label)} />
    </Sprite>
  )
}

/**
 * The daily box, drawn by RankUI.showBox. The glow is stored as a node because it is just switched
 * on and off, the box as a sprite because its frame changes too.
 */
function Box({ screen, ...props }: Omit<Place, 'parts'> & { screen: RankUI }) {
  // showBox counts down to the day's end when the box is taken and passes 0 otherwise. At 0 the
  // format gives the fixed caption instead of a time. When a countdown ends, onNewDay draws the
  // box afresh, so the popup can stay open over midnight.
  return (
    <SoundButton name="btn_box" {...props} w={190} h={130} onClick={() => screen.onClickBox()}>
      <Sprite name="glow" frame="ui/rays" y={14} w={170} h={170} color={0xffd24a} ref={(glow) => (screen.boxEffectNode = glow.node)} />
      <Sprite name="box" frame="ui/box_closed" y={16} w={96} h={88} ref={(box) => (screen.boxSprite = box)} />
      <TimeLeft
        name="boxTime"
        look="label"
        y={-48}
        format={(seconds) => (seconds > 0 ? GameUtils.FormatLeftTimeToHMS(seconds) : '每日奖励')}
        onEnd={() => screen.onNewDay()}
        ref={(countdown) => (screen.countdown = countdown)}
      />
    </SoundButton>
  )
}
