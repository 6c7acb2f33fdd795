/*
 * Builds the mailbox popup, its rows and the popup for a single mail, and ties their nodes to
 * MailUI, MailListItem, MailInfoUI and Letter. Each builder makes its controller first; refs then
 * store the nodes in it, and clicks go to its methods. The lists are made ahead of the tree,
 * because the same object has to be kept by the controller and attached to a node through parts.
 * Rows and award cells come from builder functions given as itemPrefab, so each has a controller
 * of its own.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { Layout } from '../../engine/Layout'
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import { SmallReward } from '../../inventory/rewards/SmallReward'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { Inset, LongText, Popup, PrimaryButton, QuietButton, RedDot, Row, SecondaryButton, Text } from '../../ui'
import { Letter } from './Letter'
import { MailAwardItem } from './MailAwardItem'
import { MailInfoUI } from './MailInfoUI'
import { MailListItem } from './MailListItem'
import { MailListView } from './MailListView'
import { MailUI } from './MailUI'

/**
 * Shared by the list, the row node and its face, which have to agree or rows would overlap or
 * drift apart. With the spacing of 10, one row starts 148 below the one before.
 */
const ROW_HEIGHT = 138

/**
 * The list, the hero and the words for an empty mailbox lie in the same inset. MailUI gets the
 * hero, the words and the button row as nodes, so that each can be switched as a whole.
 */
export function Mail() {
  const screen = new MailUI()
  // Rows of 620 in an inset of 644 leave 12 free on either side. The content node has the same
  // width and is anchored at its top edge, so it grows downwards as mails are added.
  screen.scrollListView = part(MailListView, {
    type: ListViewAlignmentType.Vertical, itemPrefab: MailRow, width: 620, height: ROW_HEIGHT, spacingY: 10, paddingTop: 10, paddingBottom: 10,
  })
  return (
    <Popup name="MailUI" screen={screen} title="邮箱" w={672} h={1110}>
      <Inset y={30} w={644} h={900}>
        <ScrollView w={644} h={890} parts={[screen.scrollListView]}>
          <node anchor={[0.5, 1]} w={620} />
        </ScrollView>
        <node name="hero" y={110} ref={(node) => (screen.heroNode = node)}>
          <Sprite frame="ui/rays" w={560} h={560} opacity={120} />
          <Sprite frame="ui/shadow" y={-116} w={330} h={64} />
          <node y={28} parts={[part(LoadHeroPrefab, { prefabName: 'H002', scale: { x: 3, y: 3 }, isPlay: true })]} />
        </node>
        <Text name="empty" look="heading" text="邮箱空空如也" y={-120} ref={(label) => (screen.haveNothingNode = label.node)} />
      </Inset>
      <Row name="buttons" y={-484} gap={12} ref={(row) => (screen.btnNode = row.node)}>
        <QuietButton name="btn_delete_all" isDecisive text="全部删除" w={200} onClick={() => screen.onClickDeleteAll()} />
        <QuietButton name="btn_read_all" isDecisive text="全部阅读" w={200} onClick={() => screen.onClickReadAll()} />
        <PrimaryButton name="btn_get_all" text="全部领取" w={220} h={92} onClick={() => screen.onClickGetAll()} />
      </Row>
    </Popup>
  )
}

/**
 * Two pairs share their places: the brief and the awards on the left, the open and delete buttons
 * on the right. MailListItem.initView shows one of each pair, and with both active they would
 * cover each other.
 */
function MailRow() {
  const item = new MailListItem()
  // The icons are 78 wide with gaps of 8, and MailListItem passes at most four: 4 * 78 + 3 * 8 =
  // 336. From x -184 they reach 152, just short of the button, whose left edge is at 228 - 68 =
  // 160. A fifth icon would run under it.
  item.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <SmallReward w={78} /> })
  return (
    <node name="mail" w={620} h={ROW_HEIGHT} parts={[item]}>
      <Sprite name="face" frame="ui/row" w={614} h={ROW_HEIGHT} ref={(face) => (item.face = face)} />
      <Sprite name="envelope" frame="ui/mail/sealed" x={-248} y={-2} ref={(envelope) => (item.envelope = envelope)} />
      <RedDot x={-204} y={38} ref={(dot) => (item.redPoint = dot)} />
      <Text name="title" ref={(label) => (item.titleTxt = label)} x={-184} y={44} w={330} h={34} anchor={[0, 0.5]} align="left" shrink />
      <Text name="brief" look="note" ref={(label) => (item.contentPreviewTxt = label)} x={-184} y={-22} w={330} h={60} anchor={[0, 0.5]} align="left" shrink />
      <node name="awards" x={-184} y={-20} anchor={[0, 0.5]} parts={[part(Layout, { gapX: 8 }), item.awardList]} />
      <SecondaryButton name="btn_open" text="打开" x={228} w={136} h={88} onClick={() => item.onClickOpen()} ref={(button) => (item.openNode = button.node)} />
      <QuietButton name="btn_delete" isDecisive text="删除" x={228} w={136} h={88} onClick={() => item.onClickDelete()} ref={(button) => (item.delNode = button.node)} />
    </node>
  )
}

/** The pigeon has been here. */
const stampDown: Clip = {
  name: 'stamp',
  duration: 0.55,
  tracks: [
    { field: 'scale', keys: [[0, 1.6], [0.35, 1.6, 'quadOut'], [0.47, 0.94], [0.55, 1]] },
    { field: 'opacity', keys: [[0, 0], [0.35, 0], [0.42, 255]] },
  ],
}

/**
 * The buttons to take and to close share one place, and updataMailData shows one of them,
 * depending on whether the mail has items. The paper and the side stripes get no height here, and
 * the lower stripes no position, because Letter.hold works these out from the text.
 */
export function MailInfo() {
  const screen = new MailInfoUI()
  // The same object is a part of the letter node and a field of the screen. The refs below have to
  // fill its paper and stripes before onShow calls hold.
  const letter = new Letter()
  screen.letter = letter
  // This list scrolls sideways and gets all items of the mail, where a row in the mailbox stops at
  // four.
  screen.scrollListViewAward = part(ScrollListView<Reward>, { type: ListViewAlignmentType.Horizontal, itemPrefab: MailAward, width: 118, height: 118, paddingLeft: 8, paddingRight: 8 })
  return (
    <Popup name="MailInfoUI" screen={screen} title="" titleRef={(label) => (screen.titleTxt = label)} w={672} h={880}>
      <node name="letter" y={370} parts={[letter]}>
        <Sprite frame="ui/mail/paper" anchor={[0.5, 1]} w={636} ref={(paper) => (letter.paper = paper.node)} />
        <Sprite frame="ui/mail/stripes" tiled w={588} h={12} y={-6} />
        <Sprite frame="ui/mail/stripes" tiled w={588} h={12} ref={(stripes) => (letter.lowerStripes = stripes.node)} />
        {[-312, 312].map((x) => <Sprite frame="ui/mail/side_stripes" tiled x={x} y={-22} w={12} anchor={[0.5, 1]} ref={(stripes) => letter.sideStripes.push(stripes.node)} />)}
        <Text name="recipient" look="heading" ref={(label) => (screen.recipientTxt = label)} x={-280} y={-86} w={330} h={44} anchor={[0, 0.5]} align="left" shrink />
        <Sprite name="stamp" frame="ui/mail/stamp" x={242} y={-78} angle={-5} scale={0.92} />
        <Sprite name="postmark" frame="ui/mail/postmark" x={140} y={-78} parts={[part(Animation, { defaultClip: stampDown, playOnLoad: true })]} />
        <LongText h={210} ref={(list) => (screen.scrollListViewTxt = list)} />
      </node>
      <node name="items" y={-170} ref={(node) => (screen.awardNoe = node)}>
        <Inset w={636} h={200} />
        <Text look="heading" text="奖励物品:" x={-294} y={70} anchor={[0, 0.5]} />
        <ScrollView horizontal vertical={false} y={-24} w={616} h={124} parts={[screen.scrollListViewAward]}>
          <node anchor={[0, 0.5]} h={118} />
        </ScrollView>
      </node>
      <PrimaryButton name="btn_get" text="领取" y={-340} w={320} h={104} labelRef={(label) => (screen.btnGetTxt = label)} ref={(button) => (screen.btnGet = button)} onClick={() => screen.onClickGet()} />
      <SecondaryButton name="btn_close_below" text="关闭" y={-340} w={320} h={104} ref={(button) => (screen.btnCloseBtm = button.node)} onClick={() => screen.onClickClose()} />
    </Popup>
  )
}

/**
 * The ref fills nodeAward, which MailAwardItem needs as soon as the list gives it a reward.
 */
function MailAward() {
  const item = new MailAwardItem()
  return <node parts={[item]}><RewardCell ref={(cell) => (item.nodeAward = cell)} /></node>
}
