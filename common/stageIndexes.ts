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
import { byId, byTypeId, lazy } from './table'

type Stages = () => ReadonlyMap<number, WaveRow>

const stages: Readonly<Record<number, Stages | undefined>> = {
  [StageType.Main]: byId(StageConfig),
  [StageType.Boss]: byId(BossStageConfig),
  [StageType.Coin]: byId(CoinStageConfig),
  [StageType.Sunny]: byId(SunnyStageConfig),
  [StageType.GoldenPowder]: byId(GoldenPowderStageConfig),
  [StageType.Maze]: byId<WaveRow>(MazeStageConfig),
  [StageType.Tower]: byId(TowerStageConfig),
  [StageType.WorldBoss]: byId(WorldBossStageConifg),
} satisfies Record<StageKind, Stages>

export const monsterPoints = byTypeId(MonsterPointConfig)
export const monsterBrushGroups = byId(MonsterBrushGroupConfig)

const monstersOfPoint = lazy(() => countMonsters(monsterPoints(), monsterBrushGroups()))
const levelUpExps = new Map<number, LevelUpExp>()

export function stagesOf(stageType: number): ReadonlyMap<number, WaveRow> | undefined {
  return stages[stageType]?.()
}

export function levelUpExpOf(stageType: number): LevelUpExp {
  const known = levelUpExps.get(stageType)
  if (known) return known
  const exp = levelUpExp(stagesOf(stageType) ?? new Map(), monstersOfPoint())
  levelUpExps.set(stageType, exp)
  return exp
}
