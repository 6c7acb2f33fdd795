/*
 * Builds the hall's feature buttons: a folding column on each side and a row near the bottom, all
 * from the `hallButtons` table. Every button is registered with HallMidUI as it is built; those in
 * a column also go to that column's HallMidSetBtnList, which places and folds them. The online
 * award countdown is a part of the same node and sends a notification when it ends.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { FollowsWindow } from '../../engine/FollowsWindow'
import { part } from '../../engine/jsxRuntime'
import { visibleSize } from '../../engine/view'
import { Mask, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { UISafeArea } from '../../framework/UISafeArea'
import { BottomEdge, Countdown, Rays, RedDot, Row, SoundButton, Text, TopEdge } from '../../ui'
import { OnlineAwardNotification } from '../online/OnlineAwardNotification'
import { type HallButton, hallButtons } from './hallButtons'
import { HallMidButton } from './HallMidButton'
import { HallMidSetBtnList } from './HallMidSetBtnList'
import { HallMidUI } from './HallMidUI'

/** The buttons at the sides, from the middle of the window. */
const COLUMN_X = 300
/** Behind them; `shift` is how much farther out its middle lies than theirs. */
const STRIP = { width: 168, shift: 24 } as const

/** Runs off the edge of a phone. Where that is farther away it lies evenly around its buttons. */
class Strip extends FollowsWindow {
  /**
   * -1 for the left column, 1 for the right: the direction away from the middle of the window.
   */
  out = 1

  /**
   * Tests whether the strip, once shifted, would cross the window's edge: its outer side lies at
   * 300 + 24 + 168 / 2 = 408. In a window 750 wide the edge is at 375, so the strip moves out by
   * 24. At 900 the edge is at 450, and it stays centred on its buttons, as it also does at exactly
   * 408.
   */
  protected override fit(): void {
    const runsOff = COLUMN_X + STRIP.shift + STRIP.width / 2 > visibleSize.width / 2
    this.node.x = runsOff ? this.out * STRIP.shift : 0
  }
}

export function HallMid() {
  const screen = new HallMidUI()
  screen.onlineAwardCountDown = part(Countdown, {
    onEnd: () => AppFacade.ins.sendNotification(OnlineAwardNotification.ON_ONLINE_AWARD_COUNT_DOWN_OVER),
  })
  return (
    <node name="HallMidUI" parts={[screen, screen.onlineAwardCountDown]}>
      <node name="safe" parts={[new UISafeArea()]}>
        <TopEdge>
          <ButtonColumn screen={screen} side="left" ref={(column) => (screen.leftBtnScript = column)} />
          <ButtonColumn screen={screen} side="right" ref={(column) => (screen.rightBtnScript = column)} />
        </TopEdge>
        <BottomEdge>
          <Row name="meadow" y={516} gap={0}>
            {hallButtons.meadow.map((row) => <FeatureButton screen={screen} row={row} w={132} size={80} />)}
          </Row>
        </BottomEdge>
      </node>
    </node>
  )
}

/**
 * The order of the rows matters: buttons are pushed in that order, and the place among the visible
 * ones decides the slot. Strip and mask are anchored at their top, so a change of height moves
 * only the lower edge, which is how the column folds. The fold button lies outside the mask and is
 * not cut off with the buttons.
 */
function ButtonColumn({ screen, side, ref }: { screen: HallMidUI; side: 'left' | 'right'; ref: (column: HallMidSetBtnList) => void }) {
  const column = new HallMidSetBtnList()
  ref(column)
  const out = side === 'left' ? -1 : 1
  return (
    <node name={side} x={out * COLUMN_X} y={-122} parts={[column]}>
      <Sprite name="strip" frame="ui/strip" w={STRIP.width} anchor={[0.5, 1]} parts={[part(Strip, { out })]} ref={(strip) => (column.bgNode = strip.node)} />
      <node name="mask" w={120} anchor={[0.5, 1]} parts={[new Mask()]} ref={(mask) => (column.maskNode = mask)}>
        {hallButtons[side].map((row) => <FeatureButton screen={screen} row={row} w={120} size={64} ref={(button) => column.buttons.push(button)} />)}
      </node>
      <SoundButton name={`btnFold_${side}`} w={120} h={88} onClick={() => column.onClickOp()} ref={(button) => (column.btnOpNode = button.node)}>
        <Sprite name="handle" frame="ui/fold_down" ref={(handle) => (column.btnOpSprite = handle)} />
        <RedDot name="red_point" x={36} y={14} ref={(dot) => (column.btnOpRedPointNode = dot)} />
      </SoundButton>
    </node>
  )
}

/**
 * Two jumps, 16 high and then 6, with a squash to 0.9 on landing at 0.3 seconds. It runs on the
 * face, not on the button's node, because HallMidSetBtnList sets that node's `y` for the slot.
 */
const hop: Clip = {
  name: 'hop',
  duration: 0.6,
  tracks: [
    { field: 'y', keys: [[0, 0, 'quadOut'], [0.15, 16, 'smooth'], [0.3, 0, 'quadOut'], [0.4, 6, 'smooth'], [0.5, 0]] },
    { field: 'scaleY', keys: [[0, 1], [0.15, 1.06], [0.3, 0.9], [0.45, 1]] },
  ],
}

interface FeatureButtonProps {
  screen: HallMidUI
  row: HallButton
  w: number
  /** Of the icon. */
  size: number
  ref?: (button: HallMidButton) => void
}

function FeatureButton({ screen, row, w, size, ref }: FeatureButtonProps) {
  const button = part(HallMidButton, { row })
  screen.buttons.push(button)
  ref?.(button)
  // The shine lies behind the face and outside it, so it stays still during a hop. The dot follows
  // the icon's upper right corner: a size of 64 puts it at 32, 40.
  return (
    <SoundButton name={row.name} w={w} h={104} onClick={() => button.onClick()} parts={[button]}>
      <Rays name="shine" color={0xffe27a} y={14} w={150} active={false} round={8} ref={(shine) => (button.shine = shine)} />
      <node name="face" ref={(face) => (button.face = face)} parts={[part(Animation, { defaultClip: hop })]}>
        <Sprite name="icon" frame={row.icon} y={14} w={size} h={size} />
        <Text look="label" text={row.text} y={-30} w={w - 8} h={30} shrink />
        <RedDot name="red_point" x={size / 2} y={14 + size / 2 - 6} active={false} ref={(dot) => (button.redPoint = dot)} />
      </node>
    </SoundButton>
  )
}
