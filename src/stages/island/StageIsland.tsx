/*
 * Puts a stage's picture, the boss and his shadow on one floating node. The caller gets the icon
 * to fill and the `StageBoss` to call `show` on; `StageBoss` moves the boss and lets the shadow
 * follow.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { StageBoss } from './StageBoss'

/** Islands float. */
const float: Clip = {
  name: 'float',
  duration: 5,
  wrap: 'loop',
  tracks: [{ field: 'y', keys: [[0, 0, 'smooth'], [2.5, 12, 'smooth'], [5, 0]] }],
}

interface StageIslandProps extends Omit<Place, 'parts' | 'children'> {
  iconRef: (icon: Sprite) => void
  bossRef: (boss: StageBoss) => void
  /** How large the boss is shown. */
  bossSize?: number
}

/** The picture of a stage, with its boss on it. */
export function StageIsland({ iconRef, bossRef, bossSize = 1, ...props }: StageIslandProps) {
  const boss = part(StageBoss, { size: bossSize })
  bossRef(boss)
  // The floating sits on an inner node because its clip writes `y`: on the outer one it would
  // overwrite the place given by the caller. The shadow comes before the boss, so that he stands
  // on it.
  return (
    <node name="land" y={14} scale={0.86} {...props} parts={[boss]}>
      <node name="island" parts={[part(Animation, { defaultClip: float, playOnLoad: true })]}>
        <Sprite name="icon" frame="" y={-14} w={640} h={500} ref={iconRef} />
        <node name="bossField" y={-84} scale={0.76}>
          <Sprite name="shadow" frame="ui/shadow" w={170} h={40} ref={(shadow) => (boss.shadowNode = shadow.node)} />
          <node name="boss" ref={(node) => (boss.bossRootNode = node)} />
        </node>
      </node>
    </node>
  )
}
