/*
 * Builds the layer of the tutorial and the animations of its finger. Helpers write the tracks for
 * hand, trail and ring, swipe and press combine them into looping clips, and GuideOverlay puts
 * these on the node whose children bear the same names. Refs collect the nodes while the tree is
 * built; at the end they go to the GuideManager in a GuideView, which controls them from then on.
 */
import { Animation, type Clip, type Track } from '../engine/Animation'
import { part } from '../engine/jsxRuntime'
import { fillView } from '../engine/view'
import { HoleMask, type Label, Sprite } from '../engine/visuals'
import type { Node } from '../engine/Node'
import { GuideAnimaDefine } from '../framework/GuideConst'
import type { GuideManager } from '../framework/GuideManager'
import { GuideView } from '../framework/GuideView'
import { LoadHeroPrefab } from '../framework/LoadHeroPrefab'
import { Text } from '../ui'

/** Half the way from one cell of the board to the next. */
const HALF_WAY = 50

/**
 * The names must match the children of FingerGuide, or a track finds no node to move. A key holds
 * the time, the value and, if wanted, the easing.
 */
const hand = (field: string, ...keys: Track['keys']): Track => ({ node: 'hand', field, keys })
const trail = (field: string, ...keys: Track['keys']): Track => ({ node: 'trail', field, keys })
const ring = (field: string, ...keys: Track['keys']): Track => ({ node: 'ring', field, keys })

/** The finger goes from one cell to the next and leaves a trail. */
function swipe(name: string, dx: number, dy: number): Clip {
  // With dx 50 the hand waits at -50 until 0.4, reaches 50 at 1.1 and fades out by 1.7. The trail
  // starts at -50 too and is stretched from 0 to its full 100 in the same span, so its end keeps
  // up with the finger. It is turned by 90 for a dy above 0 and otherwise lies flat, which suits
  // swipes to the right and upwards. The ring is hidden, as a press may have left it visible.
  return {
    name, duration: 1.7, wrap: 'loop',
    tracks: [
      hand('x', [0, -dx], [0.4, -dx, 'smooth'], [1.1, dx], [1.7, dx]),
      hand('y', [0, -dy], [0.4, -dy, 'smooth'], [1.1, dy], [1.7, dy]),
      hand('scale', [0, 1.15], [0.3, 1]),
      hand('opacity', [0, 0], [0.2, 255], [1.4, 255], [1.7, 0]),
      trail('x', [0, -dx]),
      trail('y', [0, -dy]),
      trail('angle', [0, dy > 0 ? 90 : 0]),
      trail('scaleX', [0, 0], [0.4, 0, 'smooth'], [1.1, 1]),
      trail('opacity', [0, 230], [1.2, 230], [1.5, 0]),
      ring('opacity', [0, 0]),
    ],
  }
}

/** The finger stays where it is, and sends out a ring when it presses. */
function press(name: string, down: number, up: number): Clip {
  // With down 0.35 and up 0.5 the hand shrinks to 0.9, holds that for 0.15, and is back at 1.1 at
  // 0.8, where the loop starts again without a jump. The ring appears at the moment of pressing
  // and fades while it grows. Hand and trail are set back, because a swipe leaves them moved and
  // visible.
  return {
    name, duration: up + 0.3, wrap: 'loop',
    tracks: [
      hand('x', [0, 0]),
      hand('y', [0, 0]),
      hand('scale', [0, 1.1, 'smooth'], [down, 0.9], [up, 0.9, 'smooth'], [up + 0.3, 1.1]),
      hand('opacity', [0, 255]),
      trail('opacity', [0, 0]),
      ring('scale', [0, 0.2], [down, 0.2], [up + 0.3, 1.1]),
      ring('opacity', [0, 0], [down, 255], [up + 0.3, 0]),
    ],
  }
}

/**
 * The first is a short tap. The last holds from 0.35 to 1.7 and so shows a long press.
 */
const clips = [
  press(GuideAnimaDefine[1], 0.35, 0.5),
  swipe(GuideAnimaDefine[2], HALF_WAY, 0),
  swipe(GuideAnimaDefine[3], 0, HALF_WAY),
  press(GuideAnimaDefine[4], 0.35, 1.7),
]
/**
 * It names no node, so it is meant for the one that carries the animation, the golden frame. It
 * ends at the opacity it began with, so the loop shows no jump.
 */
const shine: Clip = { name: 'shine', duration: 1.4, wrap: 'loop', tracks: [{ field: 'opacity', keys: [[0, 255, 'smooth'], [0.7, 150, 'smooth'], [1.4, 255]] }] }

/** The tutorial's veil with its hole, the finger, and the hero who explains; it lies over all screens. */
export function GuideOverlay({ guide }: { guide: GuideManager }) {
  // Made ahead of the tree, since it is both a part of HollowOut and handed to the GuideView.
  const mask = part(HoleMask, { color: 0x0d1638, round: 24, feather: 6 })
  // Empty until the refs below fill them; the cast only quiets the type check. The clips move the
  // hand but never the palm inside it, so a change to the palm is not overwritten by them.
  let [frame, finger, palm, tip, speech] = [] as unknown as Node[]
  let tipText!: Label
  // The whole layer starts inactive, and so do the veil and the text within it, so nothing shows
  // before the guide turns them on.
  const root = (
    <node name="Guide" ref={fillView} active={false}>
      <node name="HollowOut" active={false} w={3000} h={4000} parts={[mask]} />
      <Sprite frame="ui/golden_frame" ref={(sprite) => (frame = sprite.node)} parts={[part(Animation, { defaultClip: shine, playOnLoad: true })]} />
      <node name="GuideText" active={false} ref={(node) => (tip = node)}>
        <node ref={(node) => (speech = node)}>
          <node x={-238} y={18} scale={2.4}>
            <LoadHeroPrefab prefabName="H001" />
          </node>
          <Sprite frame="ui/panel" x={106} w={494} h={156}>
            <Text look="heading" wrap w={450} h={130} shrink ref={(label) => (tipText = label)} />
            <Sprite frame="ui/panel_tail" x={-254} y={-6} />
          </Sprite>
        </node>
      </node>
      <node name="FingerGuide" ref={(node) => (finger = node)} parts={[part(Animation, { clips })]}>
        <Sprite name="trail" frame="ui/trail" w={HALF_WAY * 2} h={36} anchor={[0, 0.5]} />
        <Sprite name="ring" frame="ui/ring" />
        <node name="hand">
          <node ref={(node) => (palm = node)}>
            <Sprite frame="ui/finger" x={32} y={-45} w={130} h={130} />
          </node>
        </node>
      </node>
    </node>
  )
  // Must come after the tree: before it is built these variables are still undefined, and the
  // exclamation marks would hide that.
  guide.useView(new GuideView({ root, mask, frame: frame!, finger: finger!, palm: palm!, tip: tip!, speech: speech!, tipText }))
  return root
}
