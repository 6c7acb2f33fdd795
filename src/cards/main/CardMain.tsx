/*
 * Builds the tab of the cards as a tree of nodes around one CardMainUI: refs and parts fill its
 * fields with labels, dots and the two lists, and clicks call its methods. The board above shows
 * the formation, the panel below the spare cards in a scrolling grid. The lists make their cells
 * with FightCard and SpareCard, whose clicks go to an item of their own. A CardListItem passes
 * them on as notifications, which CardMainUI answers through its reactions.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { Button } from '../../engine/Button'
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { Scenery } from '../../hall/Scenery'
import { CardAvatarItem } from '../../inventory/faces/CardAvatarItem'
import { CardAvatar, RoleCardFace } from '../../inventory/faces/CardFaces'
import { RoleCard } from '../../inventory/faces/RoleCard'
import { FullScreen, Grid, GuideMark, Inset, PrimaryButton, RedDot, Row, SecondaryButton, SoundButton, Text } from '../../ui'
import { CardFightGroupView } from './CardFightGroupView'
import { CardListItem } from './CardListItem'
import { CardListView } from './CardListView'
import { CardMainUI } from './CardMainUI'
import { RoleFightCardItem } from './RoleFightCardItem'

const COLUMNS = 4
const CELL = 154
const LIST = { width: COLUMNS * CELL, height: 600 } as const
/** Rows of empty places that wait for cards. */
const PLACES = 4
/**
 * Smaller than a cell by 14, which becomes the gap between the places.
 */
const PLACE = 140
/**
 * The list and the grid of places both begin below it; with different values the cards would lie
 * beside their places.
 */
const PADDING = 4
/** Room below the last row for its actions. */
const ACTIONS = 178

/** Asks to be replaced. */
const shake: Clip = {
  name: 'card_shake',
  duration: 0.5,
  wrap: 'loop',
  tracks: [{ field: 'angle', keys: [[0, 0, 'smooth'], [0.12, 4, 'smooth'], [0.37, -4, 'smooth'], [0.5, 0]] }],
}
/**
 * CardListItem plays it as the default animation whenever a tap opens the actions. They hang from
 * their upper edge, so they grow downwards out of the card.
 */
const unfold: Clip = {
  name: 'unfold',
  duration: 0.16,
  tracks: [{ field: 'scaleY', keys: [[0, 0.2, 'backOut'], [0.16, 1]] }],
}

export function CardMain() {
  const screen = new CardMainUI()
  // Set before the tree is built, which takes it as a part. Four slots of 164 need 656 of the 700
  // that the board is wide.
  screen.fightGroupView = part(CardFightGroupView, { type: ListViewAlignmentType.Horizontal, itemPrefab: FightCard, width: 164, height: 200 })
  // The ground holds both panels, so a pressScale of 1 keeps the whole tab from moving under a
  // finger.
  return (
    <FullScreen name="CardMainUI" screen={screen}>
      <Scenery />
      <node name="ground" w={3000} h={3000} parts={[part(Button, { pressScale: 1, onClick: () => screen.onClickView() })]}>
        <Sprite name="formation" frame="ui/board" y={424} w={700} h={268}>
          <Sprite frame="ui/ribbon" y={136} w={330} h={80}>
            <Text look="title" text="出战卡组" y={5} scale={0.9} />
          </Sprite>
          <node y={-16} parts={[screen.fightGroupView]} />
        </Sprite>
        <Sprite name="collection" frame="ui/panel" y={-152} w={700} h={800}>
          <Row name="count" x={-216} y={354} gap={0}>
            <Text text="数量：" />
            <Text name="cardNum" look="heading" text="20/300" ref={(label) => (screen.cardNumTxt = label)} />
          </Row>
          <CardList screen={screen} />
          <SecondaryButton name="btn_books" text="图鉴" x={-150} y={-338} w={240} h={76} onClick={() => screen.onClickCardBooks()}>
            <RedDot x={110} y={30} ref={(dot) => (screen.booksRedPoint = dot)} />
          </SecondaryButton>
          <SecondaryButton name="btn_resolve" text="分解" x={150} y={-338} w={240} h={76} onClick={() => screen.onClickCardResolve()} />
        </Sprite>
      </node>
    </FullScreen>
  )
}

function FightCard() {
  const item = new RoleFightCardItem()
  // Built ahead of the tree, as the item needs the RoleCard inside it; below it is placed between
  // the mark and the red dot.
  const face = <RoleCardFace scale={0.95} />
  item.roleCard = face.get(RoleCard)!
  return (
    <node parts={[item]}>
      <SoundButton name="fightCard" w={156} h={194} onClick={() => item.onClickCard()} ref={(button) => (item.cardNode = button.node)} parts={[part(Animation, { clips: [shake] })]}>
        <Sprite name="replaceMark" frame="ui/card_selected" w={164} h={202} active={false} ref={(mark) => (item.replaceMark = mark.node)} />
        {face}
        <RedDot x={70} y={86} ref={(dot) => (item.redPoint = dot)} />
        <GuideMark phase={GuidePhase.Card_Up} step={2} isDue={() => item.index === 0} />
      </SoundButton>
    </node>
  )
}

function CardList({ screen }: { screen: CardMainUI }) {
  // CardListView.revealActions counts with these same numbers. For index 9, in the third row, the
  // actions end at 4 + 3 * 154 + 178 = 644; in a view of 600 that is not scrolled, the list moves
  // by 44.
  screen.roleListView = part(CardListView, {
    type: ListViewAlignmentType.Grid_Horizontal,
    horizontalNumber: COLUMNS,
    width: CELL,
    height: CELL,
    paddingTop: PADDING,
    paddingBottom: ACTIONS,
    itemPrefab: SpareCard,
  })
  // Each place lies in the middle of a cell: 616 - 154 + 140 = 602 is just four places and three
  // gaps, and y = -4 - 7 leaves half a gap above the first row.
  return (
    <Inset name="cards" y={20} w={652} h={LIST.height + 16}>
      <ScrollView w={LIST.width} h={LIST.height} parts={[screen.roleListView]}>
        <node name="content" w={LIST.width} anchor={[0.5, 1]}>
          <Grid name="places" gap={CELL - PLACE} anchor={[0.5, 1]} y={-PADDING - (CELL - PLACE) / 2} w={LIST.width - CELL + PLACE}>
            {Array.from({ length: COLUMNS * PLACES }, () => <Sprite frame="ui/slot" w={PLACE} h={PLACE} opacity={90} />)}
          </Grid>
        </node>
      </ScrollView>
      <Text name="empty" look="heading" text="前往商城开启宝箱可获取角色" ref={(label) => (screen.cardTipsText = label)} />
    </Inset>
  )
}

function SpareCard() {
  const item = new CardListItem()
  const face = <CardAvatar scale={1.06} />
  item.cardAvatarItem = face.get(CardAvatarItem)!
  // The tap belongs to the button around the avatar, which opens the actions.
  item.cardAvatarItem.setButtonActive(false)
  // The actions stand beside the card's button, not within it, so that their own buttons do not
  // lie inside another one. They reach about ACTIONS below the cell: from -66 down to -256, where
  // the cell ends at -77.
  return (
    <node parts={[item]}>
      <SoundButton name="spareCard" w={140} h={140} onClick={() => item.onClickCard()}>
        <Sprite name="chosen" frame="ui/card_selected" w={CELL + 2} h={CELL + 2} active={false} ref={(mark) => (item.chosenMark = mark.node)} />
        {face}
      </SoundButton>
      <Sprite name="actions" frame="ui/card_selected" y={-66} anchor={[0.5, 1]} w={CELL + 2} h={ACTIONS + 12} active={false} ref={(panel) => (item.operateView = panel.node)} parts={[part(Animation, { defaultClip: unfold })]}>
        <SecondaryButton name="btn_info" text="信 息" y={-52} w={170} scale={0.82} onClick={() => item.onClickLevelUp()} />
        <PrimaryButton name="btn_use" text="上 阵" y={-140} w={170} scale={0.82} onClick={() => item.onClickUse()} />
      </Sprite>
    </node>
  )
}
