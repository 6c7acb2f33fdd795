/*
 * Builds the screen of three cards and the two clips that bring it in and take it out. PropSelect
 * makes one GlobalPropSelectUI, and each PickCard makes a PropSelectItem, enters it in the
 * screen's items and fills its fields through refs while the tree is built. What the cards show
 * comes later, when the screen's onShow hands each item its offer. The clips find their nodes by
 * name, so a node renamed here must be renamed in its track too.
 */
import { Animation, type Clip, type Track } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { GuideMark, PrimaryButton, Rays, Shade, SoundButton, Text } from '../../ui'
import { GlobalPropSelectUI } from './GlobalPropSelectUI'
import { RoleUpgradePicture } from './OfferFace'
import { PropSelectItem } from './PropSelectItem'

const WIDTH = 220
const HEIGHT = 440
/**
 * Upper edge of the cards, which are anchored there: with HEIGHT they reach from 220 down to -220,
 * and all that lies on them has a negative y.
 */
const TOP = 220
const PICTURE = 142

/** The cards are dealt one after another. */
function deal(index: number): Track[] {
  const node = `item_0${index + 1}`
  // The cards start at 0, 0.07 and 0.14 seconds. The last one lies still at 0.14 + 0.26 = 0.4,
  // within the 0.42 of the clip and before GlobalPropSelectUI takes touches again after
  // UNSEEN_TIME.
  const at = index * 0.07
  return [
    { node, field: 'y', keys: [[0, TOP - 260], [at, TOP - 260, 'backOut'], [at + 0.26, TOP]] },
    { node, field: 'angle', keys: [[0, 14], [at, 14, 'quadOut'], [at + 0.26, 0]] },
    { node, field: 'opacity', keys: [[0, 0], [at, 0], [at + 0.1, 255]] },
  ]
}

const enter: Clip = {
  name: 'enter',
  duration: 0.42,
  tracks: [
    { node: 'shade', field: 'opacity', keys: [[0, 0], [0.15, 255]] },
    { node: 'title', field: 'scale', keys: [[0, 0.4, 'backOut'], [0.3, 1]] },
    ...[0, 1, 2].flatMap(deal),
  ],
}

/**
 * Stays opaque up to 0.16, so that the tweens of PropSelectItem.leave(), 0.14 seconds at the
 * longest, are seen to their end before all fades.
 */
const exit: Clip = { name: 'exit', duration: 0.28, tracks: [{ field: 'opacity', keys: [[0, 255], [0.16, 255], [0.28, 0]] }] }

/** Also keeps touches from the HUD below it. */
export function PropSelect() {
  const screen = new GlobalPropSelectUI()
  return (
    <node name="PropSelectUI" parts={[screen, part(Animation, { clips: [enter, exit] })]}>
      <Shade />
      <Sprite name="title" frame="ui/ribbon" y={330} w={470} h={104}>
        <Text look="title" text="请选择新技能" y={6} />
      </Sprite>
      {[0, 1, 2].map((index) => <PickCard screen={screen} index={index} />)}
      <PrimaryButton
        name="btn_refresh"
        icon="icon/ad"
        text="刷 新"
        y={-300}
        w={240}
        ref={(button) => (screen.adRefreshButton = button)}
        onClick={() => screen.onClickAdRefresh()}
      />
    </node>
  )
}

function PickCard({ screen, index }: { screen: GlobalPropSelectUI; index: number }) {
  const item = new PropSelectItem()
  // The place in items is also the place in the offer's propList and the number that onClickTag
  // gets, so all three must count alike from the left.
  screen.items[index] = item
  // The ground is a part of the button itself and the "empty" text stands beside "face", not in
  // it: both remain when show() hides the face for want of an offer.
  return (
    <SoundButton
      name={`item_0${index + 1}`}
      x={(index - 1) * (WIDTH + 10)}
      y={TOP}
      w={WIDTH}
      h={HEIGHT}
      anchor={[0.5, 1]}
      onClick={() => screen.onClickTag(index)}
      parts={[item, (item.qualityGround = part(Sprite, { frame: '' }))]}
    >
      <node name="face" ref={(node) => (item.faceNode = node)}>
        <Rays name="shine" y={-164} w={216} ref={(rays) => (item.shineNode = rays)} />
        <node name="picture" y={-164} ref={(node) => (item.pictureNode = node)}>
          <Sprite name="icon" frame="" w={PICTURE} h={PICTURE} ref={(icon) => (item.iconSprite = icon)} />
          <RoleUpgradePicture size={PICTURE} ref={(view) => (item.roleUpIconNode = view)} />
        </node>
        <Text name="name" look="button" y={-38} w={WIDTH - 30} h={44} shrink ref={(label) => (item.skillName = label)} />
        <Text name="desc" look="body" y={-336} w={WIDTH - 28} h={140} wrap shrink rich ref={(label) => (item.propDesc = label)} />
      </node>
      {index === 1 && <GuideMark phase={GuidePhase.Battle} step={6} />}
      <Text name="empty" look="note" text="跳过" y={-HEIGHT / 2} ref={(label) => (item.emptyNode = label.node)} />
    </SoundButton>
  )
}
