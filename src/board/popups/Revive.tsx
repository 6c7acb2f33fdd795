/*
 * Builds the popup in which ReviveUI runs its countdown. The refs hand it the hero's root, the
 * clock, the price and the advert button, which it fills once it is shown; only the stars move
 * without it, by a looping clip that starts on load.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Popup, PriceButton, PrimaryButton, Text } from '../../ui'
import { ReviveUI } from './ReviveUI'

/**
 * Names both the sprites and the tracks that move them.
 */
const stars = ['star0', 'star1', 'star2'] as const
const ROUND = 1.8

/** The stars circle over the head, one behind the other. */
const circle: Clip = {
  name: 'circle',
  duration: ROUND,
  wrap: 'loop',
  tracks: stars.flatMap((node, index) => {
    // Thirteen keys make twelve steps of 0.15 seconds. The last key repeats the place of the
    // first, one full turn later, so the loop closes without a jump.
    const way = (reach: number, phase: number) => Array.from({ length: 13 }, (_, step) => {
      // Counted in whole turns: index sets the stars a third of a round apart, and phase shifts
      // one axis against the other.
      const turn = step / 12 + index / stars.length + phase
      return [(step / 12) * ROUND, Math.cos(turn * 2 * Math.PI) * reach] as const
    })
    // A quarter turn between x and y makes an ellipse, 64 to each side and 16 up and down. The
    // first star starts at (64, 0) and is at (0, -16) after three steps.
    return [{ node, field: 'x', keys: way(64, 0) }, { node, field: 'y', keys: way(16, 0.25) }]
  }),
}

export function Revive() {
  // Taps outside are passed on at any time; onClickClose() itself ignores them until the countdown
  // allows leaving, and while the server is asked.
  const screen = new ReviveUI()
  return (
    <Popup name="ReviveUI" screen={screen} title="复 活" h={600} fixed onOutside={() => screen.onClickClose()}>
      <Sprite frame="ui/light" y={90} w={520} h={330} opacity={170} />
      <Sprite frame="ui/shadow" x={-6} y={-12} w={330} h={70} />
      <node name="hero" x={100} y={92} scale={1.35} ref={(node) => (screen.heroRootNode = node)} />
      <node name="dizzy" x={-96} y={124} scale={1.2} parts={[part(Animation, { defaultClip: circle, playOnLoad: true })]}>
        {stars.map((name) => <Sprite name={name} frame="ui/star" w={36} h={36} />)}
      </node>
      <node name="clock" x={222} y={186}>
        <Sprite frame="ui/clock_back" w={116} h={116} />
        <Sprite name="hand" frame="ui/clock_ring" fillMode="radial" w={116} h={116} ref={(clock) => (screen.clockSprite = clock)} />
        <Text name="left" look="title" ref={(label) => (screen.leftTimeLabel = label)} />
      </node>
      <PriceButton name="btn_diamond" x={-140} y={-176} w={250} h={100} iconRef={(icon) => (screen.costIconSprite = icon)} labelRef={(label) => (screen.costLabel = label)} onClick={() => screen.onClickReviveByDiamond()} />
      <PrimaryButton name="btn_ad" ref={(button) => (screen.adButton = button)} icon="icon/ad" text="免费" x={140} y={-176} w={250} h={100} onClick={() => screen.onClickAd()} />
      <Text name="closeTip" look="label" text="点击空白区域关闭" y={-350} ref={(label) => (screen.closeTipsNode = label.node)} />
    </Popup>
  )
}
