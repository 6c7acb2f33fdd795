import { BOSSHPBarPrefabPath } from '../../common/stages/MonsterConfig'
import { HPView } from '../battle/fighters/HPView'
import type { Prefab } from '../engine/assets'
import { Sprite } from '../engine/visuals'
import { Bar } from '../ui'
import { effectPrefabs } from './grid/boardEffects'
import { blockerLooks } from './grid/SpecialGridView'

function BossHp() {
  const view = new HPView()
  return (
    <node name="BossHP" parts={[view]}>
      <Bar color="red" back="dark" w={140} h={22} ref={(bar) => (view.hpProgress = bar)} />
    </node>
  )
}

const blockers = Object.values(blockerLooks).map((look) => [look!.path, () => <Sprite frame={look!.path} />] as const)

/** What the board and the fight load by its path. */
export const boardPrefabs: Readonly<Record<string, Prefab>> = {
  ...effectPrefabs,
  ...Object.fromEntries(blockers),
  [BOSSHPBarPrefabPath]: BossHp,
}
