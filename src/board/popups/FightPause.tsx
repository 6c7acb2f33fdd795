/*
 * Builds the pause popup as a tree of nodes and hands the parts that change to a FightPauseUI
 * through ref callbacks. That screen object answers the two buttons, while each grid cell has an
 * item object of its own for its icon, count and clicks. Scrolling the list or tapping on the
 * popup asks the screen to hide the skill description.
 */
import { Component } from '../../engine/Component'
import { part } from '../../engine/jsxRuntime'
import { isAimed } from '../../engine/lastChange'
import { ScrollView } from '../../engine/ScrollView'
import { listenTouch } from '../../engine/touch'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import type { StudiedProp } from '../../battle/picks/PropController'
import { EmptyState, Inset, Popup, PrimaryButton, QuietButton, SoundButton, Text } from '../../ui'
import { FightPauseSKillIconItem } from './FightPauseSKillIconItem'
import { FightPauseUI } from './FightPauseUI'
import { RoleUpgradePicture } from './OfferFace'

/**
 * Pitch of the grid, not the size of a button: the buttons are 112 wide, which leaves 20 between
 * neighbours.
 */
const CELL = 132
const COLUMNS = 4
/**
 * Four cells of 132 make a width of 528; the inset behind is 580 wide and 20 higher than the list,
 * so it shows as a rim.
 */
const LIST = { width: CELL * COLUMNS, height: 470 }

export function FightPause() {
  const screen = new FightPauseUI()
  const list = part(ScrollListView<StudiedProp>, {
    type: ListViewAlignmentType.Grid_Horizontal,
    horizontalNumber: COLUMNS,
    width: CELL,
    height: CELL,
    paddingTop: 8,
    paddingBottom: 8,
    itemPrefab: GainCell,
  })
  // The same instance goes into the ScrollView's parts below, so the screen holds the very list
  // that is displayed.
  screen.skillIconListView = list
  return (
    <Popup name="FightPauseUI" screen={screen} title="暂 停" h={840} fixed>
      <Inset w={580} h={LIST.height + 20} y={70} />
      <node ref={(node) => (screen.emptyNode = node)} y={80}>
        <EmptyState icon="icon/book" text="还没有学到技能" />
      </node>
      <ScrollView name="gains" y={70} w={LIST.width} h={LIST.height} parts={[list]} ref={({ scrolled }) => scrolled.listen(() => screen.hideSkillDesc())}>
        <node name="content" w={LIST.width} anchor={[0.5, 1]} />
      </ScrollView>
      <QuietButton name="btn_home" mustBeSeen text="返回首页" x={-170} y={-300} w={200} h={76} onClick={() => screen.onClickHome()} />
      <PrimaryButton name="btn_resume" text="继续战斗" x={110} y={-300} w={320} h={104} onClick={() => screen.onClickResumeFight()} />
      <Description screen={screen} />
    </Popup>
  )
}

/**
 * Each call makes its own item, and the refs must fill its fields before it can show anything. The
 * quality ground is a Sprite on the button's own node, so it is assigned while the parts array is
 * built.
 */
function GainCell() {
  const item = new FightPauseSKillIconItem()
  return (
    <node name="gain" w={CELL} h={CELL} parts={[item]}>
      <SoundButton name="cell" w={112} h={112} onClick={() => item.onClickItem()} parts={[(item.qualityGround = part(Sprite, { frame: '' }))]}>
        <Sprite name="icon" frame="" y={3} w={88} h={88} ref={(icon) => (item.iconSprite = icon)} />
        <RoleUpgradePicture size={88} y={3} ref={(view) => (item.roleUpIconNode = view)} />
        <Text name="times" look="gold" x={40} y={-42} ref={(label) => (item.timesTxt = label)} />
      </SoundButton>
    </node>
  )
}

/** Tells of every tap, and lets it go on to what lies below: another icon, or a button. */
class TapThrough extends Component {
  /**
   * Has no default, so whoever creates the layer must pass it.
   */
  onTap!: () => void

  override onEnable(): void {
    // Bound to the enabled state, so a hidden layer doesn't go on listening.
    this.untilDisabled(listenTouch(this.node, { end: (touch) => { if (isAimed(touch)) this.onTap() } }, { isOpenAt: () => true }))
  }
}

/**
 * Comes last in the popup so that the bubble lies over the list and buttons. The layer is far
 * larger than the bubble, to notice taps well outside it.
 */
function Description({ screen }: { screen: FightPauseUI }) {
  // The text wraps at 340 - 44 = 296 and starts at 22, which leaves 22 free on either side.
  const width = 340
  return (
    <TapThrough name="desc" w={3000} h={4000} onTap={() => screen.hideSkillDesc()} ref={(layer) => (screen.skillDescViewNode = layer.node)}>
      <Sprite name="bubble" frame="ui/bubble" w={width} h={100} anchor={[0, 0]} ref={(bubble) => (screen.skillDescNode = bubble.node)}>
        <Sprite frame="ui/bubble_tail" x={50} y={-8} />
        <node ref={(holder) => (screen.skillDescRootNode = holder)}>
          <Text name="text" look="reading" wrap rich w={width - 44} anchor={[0, 0]} x={22} y={22} align="left" ref={(label) => (screen.skillDescTxt = label)} />
        </node>
      </Sprite>
    </TapThrough>
  )
}
