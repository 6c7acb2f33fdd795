/*
 * Gathers prefabs into one table by path; where two entries share a path, the later one wins.
 */
import { BOSSHPBarPrefabPath } from '../../common/stages/MonsterConfig'
import type { Prefab } from '../engine/assets'
import { Sprite } from '../engine/visuals'
import { effectPrefabs } from './grid/boardEffects'
import { BossHp } from './grid/BossHp'
import { blockerLooks } from './grid/SpecialGridView'

/**
 * Each look's path serves twice, as the key in the table and as the frame that the sprite draws.
 */
const blockers = Object.values(blockerLooks).map((look) => [look!.path, () => <Sprite frame={look!.path} />] as const)

/** What the board and the fight load by its path. */
export const boardPrefabs: Readonly<Record<string, Prefab>> = {
  ...effectPrefabs,
  ...Object.fromEntries(blockers),
  [BOSSHPBarPrefabPath]: BossHp,
}
