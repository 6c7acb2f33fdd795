import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Popup, PriceButton, SecondaryButton, Text } from '../../ui'
import { ReviveUI } from './ReviveUI'

const circle: Clip = {
  name: 'circle',
  duration: 1.6,
  wrap: 'loop',
  tracks: [
    { node: 'star1', field: 'x', keys: [[0, -52, 'smooth'], [0.8, 52, 'smooth'], [1.6, -52]] },
    { node: 'star1', field: 'y', keys: [[0, 0, 'smooth'], [0.4, -12, 'smooth'], [1.2, 12, 'smooth'], [1.6, 0]] },
    { node: 'star2', field: 'x', keys: [[0, 52, 'smooth'], [0.8, -52, 'smooth'], [1.6, 52]] },
    { node: 'star2', field: 'y', keys: [[0, 0, 'smooth'], [0.4, 12, 'smooth'], [1.2, -12, 'smooth'], [1.6, 0]] },
  ],
}

export function Revive() {
  const screen = new ReviveUI()
  return (
    <Popup name="ReviveUI" screen={screen} title="复 活" h={700} fixed onOutside={() => screen.onClickClose()}>
      <Sprite frame="ui/glow" y={110} w={420} h={300} />
      <Sprite frame="ui/shadow" y={40} w={200} h={50} />
      <node name="hero" y={90} ref={(node) => (screen.heroRootNode = node)} />
      <node name="dizzy" x={-60} y={130} parts={[part(Animation, { clips: [circle], defaultClip: circle, playOnLoad: true })]}>
        <Sprite name="star1" frame="ui/star" w={34} h={34} />
        <Sprite name="star2" frame="ui/star" w={34} h={34} />
      </node>
      <node name="clock" x={210} y={200}>
        <Sprite frame="ui/clock_back" w={110} h={110} />
        <Sprite name="hand" frame="ui/clock_ring" fillMode="radial" w={110} h={110} ref={(clock) => (screen.clockSprite = clock)} />
        <Text name="left" look="title" ref={(label) => (screen.leftTimeLabel = label)} />
      </node>
      <PriceButton name="btn_diamond" x={-140} y={-190} w={240} h={96} iconRef={(icon) => (screen.costIconSprite = icon)} labelRef={(label) => (screen.costLabel = label)} onClick={() => screen.onClickReviveByDiamond()} />
      <SecondaryButton name="btn_ad" icon="icon/ad" text="免费" x={140} y={-190} w={240} h={96} onClick={() => screen.onClickAd()} />
      <Text name="closeTip" look="label" text="点击空白区域关闭" y={-400} ref={(label) => (screen.closeTipsNode = label.node)} />
    </Popup>
  )
}
