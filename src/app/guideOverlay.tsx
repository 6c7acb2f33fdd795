import { Animation, type Clip } from '../engine/Animation'
import { part } from '../engine/jsxRuntime'
import { fillView } from '../engine/view'
import { HoleMask, type Label, Sprite } from '../engine/visuals'
import type { Node } from '../engine/Node'
import { GuideAnimaDefine } from '../framework/GuideConst'
import type { GuideManager } from '../framework/GuideManager'
import { LoadHeroPrefab } from '../framework/LoadHeroPrefab'
import { Text } from '../ui'

const way = (name: string, field: 'x' | 'y', from: number, to: number): Clip => ({
  name, duration: 1.5, wrap: 'loop',
  tracks: [
    { node: 'hand', field, keys: [[0, from], [0.3, from, 'smooth'], [1, to], [1.5, to]] },
    { node: 'hand', field: 'opacity', keys: [[0, 0], [0.2, 255], [1.1, 255], [1.4, 0], [1.5, 0]] },
  ],
})
const still = { node: 'hand', field: 'opacity', keys: [[0, 255]] } as const
const clips: readonly Clip[] = [
  { name: GuideAnimaDefine[1]!, duration: 0.9, wrap: 'loop', tracks: [{ node: 'hand', field: 'scale', keys: [[0, 1, 'smooth'], [0.45, 0.8, 'smooth'], [0.9, 1]] }, still] },
  way(GuideAnimaDefine[2]!, 'x', -50, 70),
  way(GuideAnimaDefine[3]!, 'y', -90, 20),
  { name: GuideAnimaDefine[4]!, duration: 2, wrap: 'loop', tracks: [{ node: 'hand', field: 'scale', keys: [[0, 1, 'smooth'], [0.3, 0.8], [1.7, 0.8, 'smooth'], [2, 1]] }, still] },
]

/** The tutorial's veil with its hole, the finger, and the hero who explains; it lies over all screens. */
export function GuideOverlay({ guide }: { guide: GuideManager }) {
  const mask = part(HoleMask, { alpha: 0.62, round: 24, feather: 10 })
  let [finger, tip] = [] as unknown as [Node, Node]
  let tipText!: Label
  const root = (
    <node name="Guide" ref={fillView} active={false}>
      <node name="HollowOut" w={3000} h={4000} parts={[mask]} />
      <node name="GuideText" ref={(node) => (tip = node)}>
        <node x={-246} y={-20} scale={1.9}>
          <LoadHeroPrefab prefabName="H001" />
        </node>
        <Sprite frame="ui/panel" x={106} w={486} h={156}>
          <Text look="heading" wrap w={420} h={130} shrink ref={(label) => (tipText = label)} />
        </Sprite>
      </node>
      <node name="FingerGuide" ref={(node) => (finger = node)} parts={[part(Animation, { clips })]}>
        <node name="hand">
          <Sprite frame="ui/finger" x={44} y={-52} w={130} h={130} />
        </node>
      </node>
    </node>
  )
  guide.useOverlay({ root, mask, finger, tip, tipText })
  return root
}
