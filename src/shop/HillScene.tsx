import { Animation, type Clip } from '../engine/Animation'
import { type Children, part, type Place } from '../engine/jsxRuntime'
import { Mask, Sprite } from '../engine/visuals'

/** Who stands behind the hill comes up and looks over it, never so high that his picture ends above it. */
const rise: Clip = {
  name: 'rise',
  duration: 0.4,
  tracks: [{ node: 'view/guests', field: 'y', keys: [[0, -200, 'quadOut'], [0.25, 6, 'smooth'], [0.4, 0]] }],
}

interface HillSceneProps extends Omit<Place, 'parts'> {
  /** Blue, green or violet. */
  sky: 1 | 2 | 3
  /** Who stands behind the hill; all other children stand before it. */
  guests: Children
  ref?: (scene: Animation) => void
}

/** The picture above an offer. `play()` lets its guests come up again. */
export function HillScene({ sky, guests, ref, children, ...props }: HillSceneProps) {
  const scene = part(Animation, { defaultClip: rise, playOnLoad: true })
  ref?.(scene)
  return (
    <Sprite name="scene" frame={`offer/scene_${sky}`} {...props} parts={[scene]}>
      <node name="view" w={588} h={278} parts={[new Mask()]}>
        <node name="guests">{guests}</node>
      </node>
      <Sprite name="hill" frame="offer/hill" y={-93} />
      {children}
    </Sprite>
  )
}
