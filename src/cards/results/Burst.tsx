import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import type { Node } from '../../engine/Node'
import { type ParticleLook, Particles } from '../../engine/Particles'
import { Sprite } from '../../engine/visuals'
import { colors } from '../../ui'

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

/** Light, a ring and sparks that burst out of a card; not seen until `playBurst`. */
export function Burst({ ref, ...props }: Omit<Place, 'parts' | 'children' | 'active'> & { ref: (burst: Node) => void }) {
  return (
    <node name="burst" {...props} active={false} ref={ref} parts={[part(Animation, { defaultClip: shine })]}>
      <Sprite name="rays" frame="ui/rays" color={colors.gold} w={520} h={520} />
      <Sprite name="flash" frame="ui/glow" w={420} h={460} />
      <Sprite name="ring" frame="ui/ring" w={420} h={420} />
      <Particles look={sparks} />
    </node>
  )
}

export function playBurst(burst: Node): void {
  burst.active = true
  burst.get(Animation)!.play()
  burst.getBelow(Particles)!.restart()
}
