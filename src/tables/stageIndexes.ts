/*
 * Gives the stages of a stage type by id, and the experience that a level-up takes on their days.
 * The tables are turned into maps at first use only. From two of these maps come the monster
 * counts per spawn point, and from the counts and the stages the experience, which is kept per
 * stage type.
 */
import { StageType } from '../stages/StageConst'
import { countMonsters, levelUpExp, type LevelUpExp } from './levelUpExp'
import { BossStageConfig } from './stage/BossStageConfig'
import { CoinStageConfig } from './stage/CoinStageConfig'
import { GoldenPowderStageConfig } from './stage/GoldenPowderStageConfig'
import { MazeStageConfig } from './stage/MazeStageConfig'
import { MonsterBrushGroupConfig } from './stage/MonsterBrushGroupConfig'
import { MonsterPointConfig } from './stage/MonsterPointConfig'
import { StageConfig } from './stage/StageConfig'
import { SunnyStageConfig } from './stage/SunnyStageConfig'
import { TowerStageConfig } from './stage/TowerStageConfig'
import type { WaveRow } from './stage/waveRow'
import { WorldBossStageConifg } from './stage/WorldBossStageConifg'
import { byId, byTypeId, lazy } from './table'

/** The stages of each type that has any. */
const stages = new Map<number, () => ReadonlyMap<number, WaveRow>>([
  [StageType.Main, byId(StageConfig)],
  [StageType.Boss, byId(BossStageConfig)],
  [StageType.Coin, byId(CoinStageConfig)],
  [StageType.Sunny, byId(SunnyStageConfig)],
  [StageType.GoldenPowder, byId(GoldenPowderStageConfig)],
  [StageType.Maze, byId<WaveRow>(MazeStageConfig)],
  [StageType.Tower, byId(TowerStageConfig)],
  [StageType.WorldBoss, byId(WorldBossStageConifg)],
])

export const monsterPoints = byTypeId(MonsterPointConfig)
export const monsterBrushGroups = byId(MonsterBrushGroupConfig)

/**
 * Counted once, since the counts are the same for all stage types.
 */
const monstersOfPoint = lazy(() => countMonsters(monsterPoints(), monsterBrushGroups()))
const levelUpExps = new Map<number, LevelUpExp>()

/**
 * A type that is not in `stages` gives undefined, not an empty map.
 */
export function stagesOf(stageType: number): ReadonlyMap<number, WaveRow> | undefined {
  return stages.get(stageType)?.()
}

export function levelUpExpOf(stageType: number): LevelUpExp {
  // An empty map counts as known too, so a type without stages is also worked out only once.
  const known = levelUpExps.get(stageType)
  if (known) return known
  const exp = levelUpExp(stagesOf(stageType) ?? new Map(), monstersOfPoint())
  levelUpExps.set(stageType, exp)
  return exp
}
