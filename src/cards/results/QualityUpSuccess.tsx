/*
 * Builds the popup for a card that has gained a quality: the card on a lit stage, a list of its
 * properties below, and confetti. QualityUpSuccess creates the screen component and fills its
 * fields while the tree is put together, and PropLine does the same for each row's item. The clips
 * play on load, so the card lands and the values grow without a call from here.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Particles } from '../../engine/Particles'
import { Mask, Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { ListView, ListViewAlignmentType } from '../../framework/lists/ListView'
import { HeroCardFace, RoleCardFace } from '../../inventory/faces/CardFaces'
import { confetti } from '../../inventory/rewards/RewardScreens'
import { colors, GuideMark, Inset, Popup, Rays, Text } from '../../ui'
import type { CardProp } from '../details/CardInfoPropItem'
import { Burst } from './Burst'
import { CardQualityUpPropItem } from './CardQualityUpPropItem'
import { CardQualityUpSuccessUI } from './CardQualityUpSuccessUI'

/**
 * Shared by the stage and the property box. What lies inside is derived from it: the masked light
 * is 568 wide, the list 544.
 */
const WIDTH = 584

/** The card lands on its stage. */
const land: Clip = { name: 'land', duration: 0.5, tracks: [{ field: 'scale', keys: [[0, 2.2, 'quadOut'], [0.16, 0.9, 'smooth'], [0.3, 1.06, 'smooth'], [0.5, 1]] }] }
/** Then each value grows. */
const rise: Clip = {
  name: 'rise',
  duration: 0.8,
  tracks: [
    { node: 'arrow', field: 'scale', keys: [[0, 0], [0.35, 0, 'backOut'], [0.6, 1]] },
    { node: 'nextValue', field: 'scale', keys: [[0, 0], [0.45, 0, 'backOut'], [0.8, 1.5]] },
  ],
}

/**
 * Both card faces are built, and the assignments inside the tree keep each one in the screen while
 * also placing it. The role face starts visible and the hero face hidden, so a hero card needs the
 * two switched.
 */
export function QualityUpSuccess() {
  const screen = new CardQualityUpSuccessUI()
  screen.propsListView = part(ListView<CardProp>, { type: ListViewAlignmentType.Vertical, itemPrefab: PropLine, width: WIDTH - 40, height: 64 })
  return (
    <Popup name="CardQualityUpSuccessUI" screen={screen} title="进阶成功" h={880} closeMark={<GuideMark phase={GuidePhase.Card_Up} step={9} />}>
      <Sprite name="stage" frame="ui/stage" y={136} w={WIDTH} h={480}>
        <node w={WIDTH - 16} h={464} parts={[new Mask()]}>
          <Rays color={colors.gold} w={1100} round={30} />
          <Sprite frame="ui/glow" w={560} h={560} />
        </node>
        <node name="card" parts={[part(Animation, { defaultClip: land, playOnLoad: true })]}>
          {(screen.roleCardNode = <RoleCardFace scale={1.9} />)}
          {(screen.heroCardNode = <HeroCardFace scale={1.5} active={false} />)}
        </node>
        <Burst scale={1.7} ref={(burst) => (screen.burstNode = burst)} />
      </Sprite>
      <Inset name="props" y={-260} w={WIDTH} h={220}>
        <node parts={[screen.propsListView]} />
      </Inset>
      <node name="confetti" y={420} parts={[part(Particles, { look: confetti })]} />
    </Popup>
  )
}

/**
 * The rise clip finds its targets by the names arrow and nextValue, so renaming either node here
 * stops its growth. Both stay at scale 0 at first, the arrow until 0.35 s and the new value until
 * 0.45 s, which then ends at 1.5 times its size.
 */
function PropLine() {
  const item = new CardQualityUpPropItem()
  return (
    <node parts={[item, part(Animation, { defaultClip: rise, playOnLoad: true })]}>
      <Text name="propName" anchor={[0, 0.5]} align="left" x={-250} ref={(label) => (item.nameTxt = label)} />
      <Text name="value" look="heading" x={20} ref={(label) => (item.valueTxt = label)} />
      <Sprite name="arrow" frame="ui/rise" x={112} w={34} h={42} ref={(arrow) => (item.upArrowNode = arrow.node)} />
      <Text name="nextValue" look="good" x={206} ref={(label) => (item.nextValueTxt = label)} />
    </node>
  )
}
