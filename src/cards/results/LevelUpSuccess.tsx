import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { type ParticleLook, Particles } from '../../engine/Particles'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { colors, Text } from '../../ui'
import { cardPlace } from '../info/cardPlace'
import { CardLevelUpSuccessUI } from './CardLevelUpSuccessUI'
import { CardPropUpItem, CardPropUpView, type PropRise } from './CardPropUpView'

const shine: Clip = {
  name: 'shine',
  duration: 0.8,
  tracks: [
    { node: 'rays', field: 'opacity', keys: [[0, 0], [0.1, 230], [0.5, 200], [0.8, 0]] },
    { node: 'rays', field: 'scale', keys: [[0, 0.4, 'quadOut'], [0.3, 1], [0.8, 1.15]] },
    { node: 'rays', field: 'angle', keys: [[0, 0], [0.8, -40]] },
    { node: 'flash', field: 'opacity', keys: [[0, 255], [0.35, 0]] },
    { node: 'ring', field: 'opacity', keys: [[0, 255], [0.15, 220], [0.45, 0]] },
    { node: 'ring', field: 'scale', keys: [[0, 0.3, 'quadOut'], [0.45, 1.1]] },
  ],
}

const sparks: ParticleLook = {
  frames: ['ui/spark', 'ui/star'],
  count: 18,
  time: 0.05,
  life: [0.4, 0.75],
  angle: [0, 360],
  speed: [260, 520],
  gravity: -500,
  radius: 40,
  size: [40, 8],
  alpha: [1, 0.6],
  spin: [-240, 240],
}

/** Stands over the card's face in the popup below, and leaves all touches to that one. */
export function LevelUpSuccess() {
  const screen = new CardLevelUpSuccessUI()
  screen.propUpViewPrefab = PropUp
  return (
    <node name="CardLevelUpSuccessUI" parts={[screen]}>
      <node name="overCard" {...cardPlace}>
        <node name="effect" ref={(node) => (screen.animNode = node)} parts={[part(Animation, { defaultClip: shine })]}>
          <Sprite name="rays" frame="ui/rays" color={colors.gold} w={520} h={520} />
          <Sprite name="flash" frame="ui/glow" w={420} h={460} />
          <Sprite name="ring" frame="ui/ring" w={420} h={420} />
          <Particles look={sparks} ref={(particles) => (screen.sparks = particles)} />
        </node>
      </node>
    </node>
  )
}

function PropUp() {
  const view = new CardPropUpView()
  view.propUpList = part(CustomLayout<PropRise>, { itemPrefab: PropUpLine })
  return <node name="propUp" parts={[view, part(Layout, { kind: 'column', gapY: 2 }), view.propUpList]} />
}

function PropUpLine() {
  const item = new CardPropUpItem()
  return <Text name="propUpLine" look="gold" scale={1.4} parts={[item]} ref={(label) => (item.propUpText = label)} />
}
