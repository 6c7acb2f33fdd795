/*
 * Builds the node tree of the draw screen and the clips that move it. The refs hand nodes and
 * labels to a LotteryCardRewardUI, which then runs the screen; DrawnCard does the same for a
 * LotteryRewardItem, once for each card. Clips find their targets by node name and the two classes
 * play some clips by clip name, so "0" to "10", "pos/front", "Start", "back" and "front" have to
 * change on both sides together.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { TouchBlock } from '../../engine/Button'
import { part } from '../../engine/jsxRuntime'
import { Particles, type ParticleLook } from '../../engine/Particles'
import { Sprite } from '../../engine/visuals'
import { GuidePhase } from '../../framework/GuideConst'
import { RewardCard } from '../../inventory/faces/RewardCard'
import { RewardCardFace } from '../../inventory/faces/CardFaces'
import { fadeOut, GuideMark, Row, SoundButton, Text } from '../../ui'
import { LotteryCardRewardUI } from './LotteryCardRewardUI'
import { LotteryRewardItem } from './LotteryRewardItem'

const night = 0x33207e
/** Where the box stands. */
const BOX_Y = -508

/** The places of the cards by their numbers: one in the middle, or three, four and three. */
const places: readonly (readonly [x: number, y: number])[] = [
  [0, 60],
  [-172, 290], [0, 290], [172, 290],
  [-258, 56], [-86, 56], [86, 56], [258, 56],
  [-172, -178], [0, -178], [172, -178],
]

/** The cards fly out of the box, one shortly after the other. It plays at double speed. */
const start: Clip = {
  name: 'Start',
  duration: 1.4,
  tracks: places.flatMap(([x, y], place) => {
    // Place 10 sets off at 0.6 and lands at 1.3, just inside the duration of 1.4. A longer delay
    // for each place needs a longer clip.
    const from = 0.06 * place
    const to = from + 0.7
    // The key at 0 repeats the first value, so a card waits in the box, small and upside down,
    // until its own start.
    const fly = (field: string, first: number, last: number) => ({ node: String(place), field, keys: [[0, first], [from, first, 'quadOut'], [to, last]] as const })
    return [fly('x', 0, x), fly('y', BOX_Y + 50, y), fly('scale', 0.1, place === 0 ? 1.7 : 1), fly('angle', 180, 0)]
  }),
}

/**
 * Has no length: it just sets which side shows. LotteryRewardItem plays it on load.
 */
const back: Clip = {
  name: 'back',
  duration: 0,
  tracks: [{ node: 'pos/back', field: 'active', keys: [[0, true]] }, { node: 'pos/front', field: 'active', keys: [[0, false]] }],
}
/**
 * The sides swap at 0.3, the moment at which scaleX is 0 and the card has no width, so the change
 * isn't seen; these times must move together. At speed 2 the turn takes 0.3 seconds, at speed 1,
 * for elite cards, 0.6.
 */
const front: Clip = {
  name: 'front',
  duration: 0.6,
  tracks: [
    { node: 'pos', field: 'scaleX', keys: [[0, 1, 'smooth'], [0.3, 0, 'smooth'], [0.6, 1]] },
    { node: 'pos', field: 'scaleY', keys: [[0, 1, 'smooth'], [0.3, 1.12, 'smooth'], [0.6, 1]] },
    { node: 'pos/back', field: 'active', keys: [[0, true], [0.3, false]] },
    { node: 'pos/front', field: 'active', keys: [[0, false], [0.3, true]] },
  ],
}

const tap: Clip = { name: 'tap', duration: 0.8, wrap: 'loop', tracks: [{ field: 'scale', keys: [[0, 1.2, 'smooth'], [0.4, 1, 'smooth'], [0.8, 1.2]] }] }
const enter: Clip = { name: 'enter', duration: 0.2, tracks: [{ field: 'opacity', keys: [[0, 0], [0.2, 255]] }] }
/**
 * Nine degrees a second; 360 looks like 0, so the loop has no visible seam.
 */
const turn: Clip = { name: 'turn', duration: 40, wrap: 'loop', tracks: [{ field: 'angle', keys: [[0, 0], [40, 360]] }] }
const glow: Clip = {
  name: 'glow',
  duration: 2,
  wrap: 'loop',
  tracks: [{ field: 'opacity', keys: [[0, 120, 'smooth'], [1, 230, 'smooth'], [2, 120]] }],
}

/**
 * Reads dim, a constant declared further down, as Light reads burst. That works because the
 * functions run after the module has loaded; calling one while it loads would throw.
 */
export function LotteryReward() {
  const screen = new LotteryCardRewardUI()
  // Is passed uncalled, since addCard instantiates it anew for each card.
  screen.rewardItemPrefab = DrawnCard
  return (
    <node name="LotteryRewardUI" parts={[screen, part(Animation, { clips: [enter, fadeOut] })]}>
      <Sprite name="ground" frame="ui/white" color={night} w={3000} h={4000} parts={[new TouchBlock()]} />
      <Sprite name="rays" frame="ui/rays" color={0x9a7cff} w={2200} h={2200} y={BOX_Y} opacity={90} parts={[part(Animation, { defaultClip: turn, playOnLoad: true })]} />
      <Text look="banner" text="恭喜获得" y={556} />
      <Sprite name="protect" frame="ui/pill" y={446} w={470} h={58}>
        <Row gap={6}>
          <Text look="label" text="再开" />
          <Text name="leftTimes" look="gold" ref={(label) => (screen.leftTimes = label)} />
          <Text look="label" text="次必出" />
          <Text name="quality" look="elite" ref={(label) => (screen.qualityTxt = label)} />
          <Text look="label" text="品质卡牌" />
        </Row>
      </Sprite>
      <node name="box" y={BOX_Y}>
        <Sprite name="boxGlow" frame="ui/glow" color={0xffe9a0} w={460} h={380} y={40} parts={[part(Animation, { defaultClip: glow, playOnLoad: true })]} />
        <Sprite frame="shop/lid_4" y={46} ref={(lid) => (screen.lid = lid)} />
        <Sprite frame="shop/trunk_4" y={-30} ref={(trunk) => (screen.trunk = trunk)} />
      </node>
      <node name="cards" ref={(node) => (screen.posNode = node)} parts={[part(Animation, { clips: [start] })]}>
        <Sprite name="veil" frame="ui/white" color={0x1c0a44} w={4000} h={4000} opacity={0} ref={(dark) => (screen.veil = dark.node)} parts={[part(Animation, { defaultClip: dim })]} />
        {places.map(([x, y], place) => <node name={String(place)} x={x} y={y} />)}
      </node>
      <Text name="skipTips" look="label" text="连续点击屏幕可跳过动画" y={-654} ref={(label) => (screen.skipTipsNode = label.node)} />
      <Text look="label" text="点击任意处关闭" y={-654} ref={(label) => (screen.closeHint = label.node)} />
      <Sprite name="finger" frame="ui/finger" x={70} y={-30} parts={[part(Animation, { defaultClip: tap, playOnLoad: true })]} ref={(finger) => (screen.fingerNode = finger.node)} />
      <SoundButton name="btn_cards" w={3000} h={4000} pressScale={1} onClick={() => screen.onClickUI()}>
        <GuideMark phase={GuidePhase.Lottery} step={3} isDue={() => screen.isClosed} />
        <GuideMark phase={GuidePhase.Lottery} step={4} isDue={() => screen.isOpened} />
      </SoundButton>
    </node>
  )
}

/**
 * Movements are split over nested nodes so that they don't overwrite each other: LotteryRewardItem
 * shifts, scales and shakes the outer node, while the front clip squeezes "pos" inside it. The
 * frame lies outside "pos" and isn't squeezed.
 */
function DrawnCard() {
  const item = new LotteryRewardItem()
  // Object.assign doesn't check these names against the class, so a misspelt one would compile and
  // leave its prefab unset.
  Object.assign(item, {
    blueQualityAnimaPrefab: () => <Light color={0x4fc3ff} size={260} count={10} />,
    blueQualityFramePrefab: () => <Sprite frame="shop/card_frame_2" w={172} h={212} />,
    purpleQualityAnimaPrefab: () => <Light color={0xffb8ff} size={420} count={36} isBright />,
    purpleQualityFramePrefab: () => <Sprite frame="shop/card_frame_4" w={174} h={214} />,
  })
  // The same node is asked for its RewardCard here and placed in the tree below. A second face
  // there would stay empty, because init fills this one.
  const face = <RewardCardFace />
  item.card = face.get(RewardCard)!
  return (
    <node name="drawnCard" parts={[item]}>
      <node name="card" ref={(node) => (item.cardNode = node)} parts={[part(Animation, { clips: [back, front] })]}>
        <node name="pos">
          <node name="back"><Sprite frame="shop/card_back" /></node>
          <node name="front" active={false}>{face}</node>
        </node>
      </node>
      <node name="frame" ref={(node) => (item.frameNode = node)} />
    </node>
  )
}

/** Everything but the elite cards that turn. */
const dim: Clip = { name: 'dim', duration: 1.2, tracks: [{ field: 'opacity', keys: [[0, 0], [0.35, 150], [0.95, 150], [1.2, 0]] }] }

/**
 * Ends at 1.2 seconds, shortly before an elite card lets the next one turn at 1.25.
 */
const burst: Clip = {
  name: 'burst',
  duration: 1.2,
  tracks: [
    { node: 'flash', field: 'scale', keys: [[0, 0.3, 'quadOut'], [0.4, 1], [1.2, 1.2]] },
    { node: 'flash', field: 'opacity', keys: [[0, 0], [0.2, 255], [0.9, 220], [1.2, 0]] },
  ],
}

interface LightProps {
  color: number
  /**
   * The measure for all parts: 420 gives a glow of 546 by 588, rays of 840 and a top spark speed
   * of 504.
   */
  size: number
  /** Of sparks. */
  count: number
  /** Sends out rays. */
  isBright?: boolean
}

/** Shines out from behind a card that is something better. */
function Light({ color, size, count, isBright }: LightProps) {
  const look: ParticleLook = {
    frames: ['ui/spark'], count, time: 0.3, life: [0.5, 0.9], angle: [0, 360], speed: [120, size * 1.2], size: [34, 8], alpha: [1, 0], spin: [-180, 180], color,
  }
  // Neither the clip nor the sparks start by themselves. addEffect sets off both once the light is
  // in place behind the card.
  return (
    <node name="light" parts={[part(Animation, { defaultClip: burst })]}>
      <node name="flash" opacity={0}>
        <Sprite frame="ui/glow" color={color} w={size * 1.3} h={size * 1.4} />
        {isBright && <Sprite frame="ui/rays" color={color} w={size * 2} h={size * 2} />}
      </node>
      <Particles look={look} emitting={false} />
    </node>
  )
}
