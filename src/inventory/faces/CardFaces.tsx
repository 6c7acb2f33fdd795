/*
 * Builds the node trees of the card faces and wires them to their components. Each face function
 * creates its component first, then the refs in the tree hand it the nodes, labels and sprites it
 * later draws on. The three large faces share the tree of Face and differ in size, figure place
 * and text; the small cell has a tree of its own with the same kind of star row. No card is known
 * here: a face stays plain until its component is initialised.
 */
import { QualityStaticConfig } from '../../../common/inventory/CardConst'
import { part, type Place } from '../../engine/jsxRuntime'
import type { Node } from '../../engine/Node'
import { Sprite } from '../../engine/visuals'
import { Row, SoundButton, Text } from '../../ui'
import { CardAvatarItem } from './CardAvatarItem'
import { CardBase } from './CardBase'
import { HeroCard } from './HeroCard'
import { RewardCard } from './RewardCard'
import { RoleCard } from './RoleCard'
import { RoleTipCardItem } from './RoleTipCardItem'

// The trees of the card faces. What stands above what: ground, figure, frame, then the marks on it.

const plainGround = QualityStaticConfig[1].roleQualityImgPath

interface FaceProps extends Omit<Place, 'parts'> {
  card: CardBase
  /** Height of the figure's place, and its size in parts of its own. */
  ground?: number
  zoom?: number
}

/**
 * The defaults fit a role's card, 160 by 200. Marks are placed from the size, with the centre as
 * origin: a hero's 200 by 250 puts the element at x 26 - 100 = -74 and y 125 - 26 = 99.
 */
function Face({ card, ground = 10, zoom = 1, w = 160, h = 200, children, ...props }: FaceProps) {
  const face = part(Sprite, { frame: plainGround })
  // The ground is a part of the face's own node, not a child in the tree, so it is assigned here
  // rather than through a ref.
  card.qualityBg = face
  return (
    <node {...props} w={w} h={h} parts={[face, card]}>
      <node name="figure" ref={(node) => (card.cardRootNode = node)} y={ground} scale={zoom} />
      <Sprite name="frame" frame="ui/quality_frame" ref={(frame) => (card.qualityFrameNode = frame.node)} w={w + 8} h={h + 6} y={1} active={false} />
      <Stars x={16} y={h / 2 - 4} size={28} ref={(stars) => (card.starNodeList = stars)} />
      <Sprite name="element" ref={(icon) => (card.attackPropIcon = icon)} x={26 - w / 2} y={h / 2 - 26} w={44} h={44} />
      {children}
    </node>
  )
}

interface StarsProps {
  x: number
  y: number
  size: number
  ref: (stars: Node[]) => void
}

/** Up to five stars of the legendary cards, on the upper edge beside the element. */
function Stars({ size, ref, ...props }: StarsProps) {
  const tree = (
    <Row name="stars" gap={-size / 5} {...props}>
      {Array.from({ length: 5 }, () => <Sprite frame="ui/star_legend" w={size} h={size} active={false} />)}
    </Row>
  )
  // Handed over in row order, since showStars lights them by index: a count of 3 lights the first
  // three, and a count above 5 lights just these five.
  ref(tree.children)
  return tree
}

export function RoleCardFace(props: Place) {
  const card = new RoleCard()
  return (
    <Face name="RoleCard" {...props} card={card}>
      <Text name="level" look="label" ref={(label) => (card.levelTxt = label)} y={-77} scale={1.2} />
    </Face>
  )
}

export function HeroCardFace(props: Place) {
  const card = new HeroCard()
  // Size, ground and zoom come after the props, so a caller can't change them. HeroCard puts the
  // figure at y 24, which the zoom makes 36, so it stands at -28 + 36 = 8.
  return (
    <Face name="HeroCard" {...props} card={card} w={200} h={250} ground={-28} zoom={1.5}>
      <Text name="name" look="label" ref={(label) => (card.levelTxt = label)} shrink w={128} h={36} y={-94} scale={1.45} />
    </Face>
  )
}

export function RewardCardFace(props: Place) {
  const card = new RewardCard()
  return (
    <Face name="RewardCard" {...props} card={card} ground={-14}>
      <Text name="name" look="label" ref={(label) => (card.nameTxt = label)} shrink w={146} h={34} y={-78} />
    </Face>
  )
}

/** A role's card with its name below. */
export function RoleTipCard({ ref, ...props }: Place & { ref?: (item: RoleTipCardItem) => void }) {
  const item = new RoleTipCardItem()
  // The item goes out before its card node and label are set, so a caller may keep it here but not
  // init it yet.
  ref?.(item)
  return (
    <node name="RoleTipCard" {...props} w={160} h={240} parts={[item]}>
      {(item.cardNode = <RoleCardFace y={18} />)}
      <Text name="roleName" look="label" ref={(label) => (item.roleNameLabel = label)} shrink w={156} h={34} y={-102} scale={1.12} />
    </node>
  )
}

/** The small cell; 136 units wide. */
export function CardAvatar(props: Place) {
  const item = new CardAvatarItem()
  const face = part(Sprite, { frame: plainGround })
  item.qualityBg = face
  return (
    <node name="CardAvatar" {...props} parts={[item]}>
      <SoundButton name="card" w={136} h={136} ref={(button) => (item.button = button)} onClick={() => item.onClickItem()} parts={[face]}>
        <node name="figure" ref={(node) => (item.cardRootNode = node)} y={4} scale={0.8} />
        <Sprite name="frame" frame="ui/quality_frame" ref={(frame) => (item.qualityFrameNode = frame.node)} w={142} h={140} y={1} active={false} />
        <Stars x={16} y={62} size={24} ref={(stars) => (item.starNodeList = stars)} />
        <Sprite name="element" ref={(icon) => (item.attackPropIcon = icon)} x={-48} y={46} w={40} h={40} />
        <Sprite name="levelGround" frame="ui/pill" ref={(pill) => (item.levelBgNode = pill.node)} x={37} y={-51} w={72} h={36} />
        <Text name="level" look="label" ref={(label) => (item.levelText = label)} x={37} y={-50} />
      </SoundButton>
    </node>
  )
}
