import { BOSSHPBarPrefabPath } from '../../common/stages/MonsterConfig'
import type { Prefab } from '../engine/assets'
import { effectPrefabs } from './grid/boardEffects'
import { BossHp } from './grid/BossHp'

/** What the board and the fight load by its path. */
export const boardPrefabs: Readonly<Record<string, Prefab>> = {
  ...effectPrefabs,
  [BOSSHPBarPrefabPath]: BossHp,
}
