/*
 * Finds the stages of a stage type by id and works out the level-up experience that belongs to
 * that type. The experience is derived from the type's stages together with the monster count of
 * each spawn point, which in turn comes from the point and group tables. Results are kept per
 * stage type for as long as the module lives.
 */
import { countMonsters, levelUpExp, type LevelUpExp } from './levelUpExp'
import { BossStageConfig } from './stages/BossStageConfig'
import { CoinStageConfig } from './stages/CoinStageConfig'
import { GoldenPowderStageConfig } from './stages/GoldenPowderStageConfig'
import { MazeStageConfig } from './stages/maze/MazeStageConfig'
import { MonsterBrushGroupConfig } from './stages/MonsterBrushGroupConfig'
import { MonsterPointConfig } from './stages/MonsterPointConfig'
import { StageConfig } from './stages/StageConfig'
import { type StageKind, StageType } from './stages/StageConst'
import { SunnyStageConfig } from './stages/SunnyStageConfig'
import { TowerStageConfig } from './stages/TowerStageConfig'
import type { WaveRow } from './stages/waveRow'
import { WorldBossStageConifg } from './stages/WorldBossStageConifg'
import { indexBy, lazy } from './table'

type Stages = () => ReadonlyMap<number, WaveRow>

/**
 * The declared type lets callers ask with any number and makes them handle undefined, while the
 * `satisfies` clause stops compilation if a stage kind has no entry.
 */
const stages: Readonly<Record<number, Stages | undefined>> = {
  [StageType.Main]: indexBy('id', StageConfig),
  [StageType.Boss]: indexBy('id', BossStageConfig),
  [StageType.Coin]: indexBy('id', CoinStageConfig),
  [StageType.Sunny]: indexBy('id', SunnyStageConfig),
  [StageType.GoldenPowder]: indexBy('id', GoldenPowderStageConfig),
  [StageType.Maze]: indexBy<WaveRow>('id', MazeStageConfig),
  [StageType.Tower]: indexBy('id', TowerStageConfig),
  [StageType.WorldBoss]: indexBy('id', WorldBossStageConifg),
} satisfies Record<StageKind, Stages>

export const monsterPoints = indexBy('type_id', MonsterPointConfig)
export const monsterBrushGroups = indexBy('id', MonsterBrushGroupConfig)

/**
 * The count does not depend on the stage type, so all types share it.
 */
const monstersOfPoint = lazy(() => countMonsters(monsterPoints(), monsterBrushGroups()))
const levelUpExps = new Map<number, LevelUpExp>()

export function stagesOf(stageType: number): ReadonlyMap<number, WaveRow> | undefined {
  return stages[stageType]?.()
}

/**
 * A stage type without an entry is reckoned with an empty map instead of failing, and that result
 * is kept too.
 */
export function levelUpExpOf(stageType: number): LevelUpExp {
  const known = levelUpExps.get(stageType)
  if (known) return known
  const exp = levelUpExp(stagesOf(stageType) ?? new Map(), monstersOfPoint())
  levelUpExps.set(stageType, exp)
  return exp
}
