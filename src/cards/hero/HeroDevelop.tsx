/*
 * Builds the hero tab: the hero looked at with his numbers, the equipment around him and the row
 * of all heroes at the bottom. Two objects are made first, a screen that reacts to notifications
 * and a view that draws the hero, and refs fill the view's fields while the tree is built.
 * Equipment clicks go to the screen, the fight button goes to the view, and each cell of the row
 * carries its own HeroListItem.
 */
import { CardInfoPropIcon } from '../../../common/inventory/CardConst'
import type { HeroTypeRow } from '../../../common/inventory/HeroTypeConfig'
import { part, type Place } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { type Label, Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { Scenery } from '../../hall/Scenery'
import { CardAvatarItem } from '../../inventory/faces/CardAvatarItem'
import { CardAvatar } from '../../inventory/faces/CardFaces'
import { BottomEdge, FullScreen, PrimaryButton, RedDot, SoundButton, Text } from '../../ui'
import { HeroDevelopUI } from './HeroDevelopUI'
import { HeroInfoView } from './HeroInfoView'
import { HeroListItem } from './HeroListItem'

/** Equipment does nothing yet: it stands pale beside the hero. */
const PALE = 150
/**
 * The order decides the place: the first three stand left at x -284, the last three right at 284,
 * each column going down in steps of 136. Gloves have index 4, so they stand at x 284, y 424 - 136
 * = 288.
 */
const equipment = ['dagger', 'helmet', 'coat', 'ring', 'gloves', 'boot'] as const

export function HeroDevelop() {
  const screen = new HeroDevelopUI()
  const view = new HeroInfoView()
  // The screen passes its events on to this view, so it must be set before the screen is shown.
  screen.heroInfo = view
  return (
    <FullScreen name="HeroDevelopUI" screen={screen}>
      <Scenery />
      <node name="heroInfo" parts={[view]}>
        <Sprite name="rays" frame="ui/rays" y={250} w={900} h={900} opacity={120} />
        <Sprite name="title" frame="ui/ribbon" y={546} w={400} h={96}>
          <Sprite name="element" frame="" x={-106} y={6} w={56} h={56} ref={(icon) => (view.attackPropIcon = icon)} />
          <Text name="heroName" look="title" x={30} y={6} w={220} h={60} shrink ref={(label) => (view.nameLabel = label)} />
        </Sprite>
        <Sprite name="pedestal" frame="hero/pedestal" y={86} />
        <node name="hero" y={258} ref={(node) => (view.heroShowingRootNode = node)} />
        {equipment.map((kind, index) => (
          <EquipSlot kind={kind} x={index < 3 ? -284 : 284} y={424 - (index % 3) * 136} onClick={() => screen.onClickEquip()} />
        ))}
        <EquipButton text="一键升级" x={-276} y={42} w={144} onClick={() => screen.onClickEquip()} />
        <EquipButton text="一键镶嵌" x={276} y={42} w={144} onClick={() => screen.onClickEquip()} />
        <Figure icon={CardInfoPropIcon.attack} name="攻击力" x={-154} ref={(label) => (view.attackLabel = label)} />
        <Figure icon={CardInfoPropIcon.attackSpeed} name="攻击速度" x={154} ref={(label) => (view.attackSpeedLabel = label)} />
        <EquipButton text="合 成" x={-284} y={-186} w={116} onClick={() => screen.onClickEquip()} />
        <EquipButton text="我的资源" x={284} y={-186} w={124} onClick={() => screen.onClickEquip()} />
        <PrimaryButton name="btn_fighting" text="上阵" y={-186} w={340} h={120} onClick={() => view.onClickToFighting()} ref={(button) => (view.toFightingNode = button.node)} />
        <Sprite name="isFighting" frame="ui/pill" y={-186} w={260} h={84} ref={(pill) => (view.fightingTipsNode = pill.node)}>
          <Sprite frame="ui/tick" x={-78} w={48} h={48} />
          <Text look="gold" text="使用中" x={20} />
        </Sprite>
      </node>
      <BottomEdge>
        <Sprite name="heroes" frame="ui/board" y={300} w={704} h={204}>
          <node y={4} parts={[part(Layout, { gapX: 2 }), (view.heroListLayout = part(CustomLayout<HeroTypeRow>, { itemPrefab: HeroCell }))]} />
        </Sprite>
      </BottomEdge>
    </FullScreen>
  )
}

/**
 * Builds one cell of the row; the list layout uses this function as its item prefab, so each cell
 * gets a HeroListItem of its own.
 */
function HeroCell() {
  const item = new HeroListItem()
  const face = <CardAvatar scale={0.94} />
  // The face is built ahead of the cell so that its CardAvatarItem can be looked up and kept; the
  // same node is then placed in the tree below.
  item.heroCard = face.get(CardAvatarItem)!
  // The cell is itself a button with its own click handler, so the button of the face is switched
  // off.
  item.heroCard.setButtonActive(false)
  return (
    <SoundButton name="heroCell" w={136} h={150} onClick={() => item.onClickItem()} parts={[item]}>
      <Sprite name="chosen" frame="ui/card_selected" w={142} h={146} active={false} ref={(mark) => (item.selectingNode = mark.node)} />
      {face}
      <Sprite name="lock" frame="ui/lock" x={42} y={-42} w={46} h={46} ref={(lock) => (item.lockedNode = lock.node)} />
      <RedDot x={58} y={58} ref={(dot) => (item.redPointNode = dot)} />
    </SoundButton>
  )
}

/**
 * The ref here yields the label of the number, not the node of the figure.
 */
interface FigureProps extends Omit<Place, 'parts'> {
  icon: string
  ref: (label: Label) => void
}

/** One of the hero's numbers. */
function Figure({ icon, name = '', ref, ...props }: FigureProps) {
  // The rest of the props comes last, so a caller may replace the default place and size. The name
  // is taken out beforehand and becomes the visible caption, while the node is still called
  // "figure".
  return (
    <Sprite name="figure" frame="ui/pill" y={-54} w={288} h={68} {...props}>
      <Sprite frame={icon} x={-108} w={44} h={44} />
      <Text look="label" text={name} anchor={[0, 0.5]} align="left" x={-76} />
      <Text look="gold" anchor={[1, 0.5]} align="right" x={120} ref={ref} />
    </Sprite>
  )
}

/**
 * Parts are left out of what a caller may pass, because both kinds of equipment button set their
 * own background there.
 */
interface EquipProps extends Omit<Place, 'parts'> {
  onClick: () => void
}

function EquipSlot({ kind, onClick, ...props }: EquipProps & { kind: string }) {
  // Size and opacity come after the caller's props and win over them, so a slot is 108 by 108 and
  // pale whatever is passed. The kind picks the picture: "ring" shows the frame "hero/ring".
  return (
    <SoundButton name="equip" {...props} w={108} h={108} opacity={PALE} onClick={onClick} parts={[part(Sprite, { frame: 'ui/card' })]}>
      <Sprite frame={`hero/${kind}`} y={12} w={64} h={64} gray />
      <Text look="note" text="0级" y={-36} />
      <Sprite name="gem" frame="hero/gem" x={44} y={44} w={32} h={32} />
    </SoundButton>
  )
}

function EquipButton({ text, onClick, w = 140, ...props }: EquipProps & { text: string }) {
  // The text gets 8 units of margin on each side: a button 116 wide leaves 100 for it, and longer
  // words shrink to fit.
  return (
    <SoundButton name="equip" {...props} w={w} h={88} opacity={PALE} onClick={onClick} parts={[part(Sprite, { frame: 'ui/card' })]}>
      <Text text={text} w={w - 16} h={40} shrink />
    </SoundButton>
  )
}
