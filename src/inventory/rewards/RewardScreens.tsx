/*
 * Builds the node trees of the reward dialog and of the small reward panel and wires each to its
 * screen object. The screen is created first; refs and shared parts then fill its fields while the
 * tree is made, so that onShow finds them ready. In the dialog, enter and exit sit on the root,
 * while title sits on a node of its own: RewardUI.onShow can thus replay it when more rewards
 * reach a dialog that is already open. In both trees a 3000 by 4000 button turns a tap into
 * onClickClose.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Particles, type ParticleLook } from '../../engine/Particles'
import type { Touch } from '../../engine/touch'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { fadeOut, Rays, Shade, SoundButton, Text } from '../../ui'
import { RewardCell } from './RewardCells'
import type { Reward } from './RewardItem'
import { RewardLayout } from './RewardLayout'
import { RewardPopUI } from './RewardPopUI'
import { RewardUI } from './RewardUI'

const enter: Clip = {
  name: 'enter',
  duration: 0.15,
  tracks: [
    // The same dialog comes again, as the last exit has left it.
    { field: 'opacity', keys: [[0, 255]] },
    { node: 'shade', field: 'opacity', keys: [[0, 0], [0.15, 255]] },
  ],
}

/** What lies below grows dark again as the shade goes. */
const exit: Clip = { ...fadeOut, tracks: [...fadeOut.tracks, { node: 'shade', field: 'opacity', keys: [[0, 255], [0.15, 0]] }] }

/** The title bounces in and the light behind it opens. */
const title: Clip = {
  name: 'title',
  duration: 0.6,
  tracks: [
    { node: 'ribbon', field: 'scale', keys: [[0, 0.3, 'elasticOut'], [0.6, 1]] },
    { node: 'rays', field: 'scale', keys: [[0, 0, 'quadOut'], [0.35, 1]] },
  ],
}

/**
 * The angles lie evenly about 90, as (35 + 145) / 2 = 90, so the pieces fly up to both sides alike
 * before the negative gravity pulls them down.
 */
export const confetti: ParticleLook = {
  frames: [1, 2, 3, 4, 5].map((kind) => `effect/confetti_${kind}`),
  count: 60,
  time: 0.35,
  life: [1.2, 2],
  angle: [35, 145],
  speed: [300, 760],
  gravity: -900,
  size: [22, 18],
  alpha: [1, 0],
  spin: [-400, 400],
}

/** Nobody aims at it: it takes every tap after the dialog's own pause, and the next one counts for what lies below. */
class Ground extends SoundButton {
  override takes(): boolean {
    return true
  }

  /**
   * The touch is marked before super.click, so that whatever the click sets off already finds the
   * mark.
   */
  protected override click(touch: Touch): void {
    touch.isCasual = true
    super.click(touch)
  }
}

/**
 * Neither the rewards node nor the hint gets its place here: RewardUI.layOut sets both from the
 * number of rewards, along with the kind and scale of the row or grid.
 */
export function RewardDialog() {
  const screen = new RewardUI()
  screen.itemListView = part(RewardLayout, { itemPrefab: () => <RewardCell named /> })
  return (
    <node name="RewardUI" parts={[screen, part(Animation, { clips: [enter, exit] })]}>
      <Shade alpha={0.82} />
      <node name="title" y={330} ref={(node) => (screen.animationNode = node)} parts={[part(Animation, { clips: [title] })]}>
        <Rays w={620} opacity={150} round={16} />
        <node name="confetti" parts={[part(Particles, { look: confetti })]} ref={(node) => (screen.confetti = node.get(Particles)!)} />
        <Sprite name="ribbon" frame="ui/ribbon" w={430} h={104}>
          <Text look="title" text="恭喜获得" y={6} />
        </Sprite>
      </node>
      <node name="rewards" parts={[part(Layout, { gapX: 12, gapY: 12 }), screen.itemListView]} />
      <Text look="label" text="点击任意处关闭" ref={(label) => (screen.closeHint = label.node)} />
      <Ground name="btn_close" w={3000} h={4000} pressScale={1} onClick={() => screen.onClickClose()} />
    </node>
  )
}

/**
 * The panel is anchored at the middle of its lower edge, so it grows upwards out of the point
 * where RewardPopUI has put it.
 */
const grow: Clip = {
  name: 'grow',
  duration: 0.2,
  tracks: [{ node: 'tips', field: 'scale', keys: [[0, 0.6, 'backOut'], [0.2, 1]] }],
}

/** What a box holds; with or without the names. */
function preview(name: string, isNamed: boolean) {
  const screen = new RewardPopUI()
  // One list object serves twice: the screen fills it through awardList, and as a part of the tips
  // node it places its cells there.
  screen.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell named={isNamed} /> })
  return (
    <node name={name} parts={[screen, part(Animation, { clips: [grow] })]}>
      <SoundButton name="btn_close" w={3000} h={4000} pressScale={1} onClick={() => screen.onClickClose()} />
      <Layout
        name="tips"
        kind="row"
        gapX={10}
        padLeft={22}
        padRight={22}
        anchor={[0.5, 0]}
        h={isNamed ? 190 : 160}
        ref={(layout) => (screen.tipsNode = layout.node)}
        parts={[part(Sprite, { frame: 'ui/bubble' }), screen.awardList]}
      />
    </node>
  )
}

/**
 * Both names are keys of ScreenData and take the same RewardPopData. Only the node's name, the
 * names in the cells and the height, 190 or 160, differ.
 */
export const RewardPreview = () => preview('RewardPopUI', true)
export const RewardPreview01 = () => preview('RewardPopUI01', false)
