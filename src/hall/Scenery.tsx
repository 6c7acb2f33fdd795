import { Animation, type Clip } from '../engine/Animation'
import { part } from '../engine/jsxRuntime'
import { Cover, Sprite } from '../engine/visuals'

/** The clouds go their way behind the islands, and the light turns. */
const drift: Clip = {
  name: 'drift',
  duration: 90,
  wrap: 'loop',
  tracks: [
    { node: 'cloud1', field: 'x', keys: [[0, -820], [90, 820]] },
    { node: 'cloud2', field: 'x', keys: [[0, 120], [38, 820], [38, -820], [90, 120]] },
    { node: 'cloud3', field: 'x', keys: [[0, 420], [22, 820], [22, -820], [90, 420]] },
    { node: 'rays', field: 'angle', keys: [[0, 0], [90, -360]] },
  ],
}

interface SceneryProps {
  /** Another time of the day. */
  sky?: string
  /** Gets everything that the light of a place can colour. */
  ref?: (sprite: Sprite) => void
}

/** The land that the hall looks out on. */
export function Scenery({ sky = 'login/sky', ref }: SceneryProps) {
  return (
    <node name="scenery" y={-170} parts={[part(Animation, { defaultClip: drift, playOnLoad: true }), new Cover()]}>
      <Sprite frame={sky} w={3000} h={1500} anchor={[0.5, 0]} ref={ref} />
      <Sprite name="rays" frame="ui/rays" w={1300} h={1300} y={420} opacity={70} />
      <Sprite name="cloud1" frame="login/cloud" y={690} ref={ref} />
      <Sprite name="cloud2" frame="login/cloud" y={520} scale={0.7} ref={ref} />
      <Sprite name="cloud3" frame="login/cloud" y={250} scale={1.2} ref={ref} />
      <Sprite frame="stage/field" w={3000} h={1200} anchor={[0.5, 1]} y={-60} ref={ref} />
      <Sprite frame="login/hills" anchor={[0.5, 0]} y={-90} ref={ref} />
    </node>
  )
}
