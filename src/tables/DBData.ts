import type { ItemRecord } from '../inventory/BagConst'
import { StageType } from '../stages/StageConst'
import { fightTypeInfo, type FightTypeInfo } from './fightTypeId'
import {
  GoldBeanConfig,
  heroes,
  monsters,
  roles,
  type BoardRoleConfig,
  type HeroConfig,
  type MonsterConfig,
  type RoleConfig,
} from './fighterConfigs'
import { HeroTypeConfig, type HeroTypeRow } from './inventory/HeroTypeConfig'
import { RoleTypeConfig, type RoleTypeRow } from './inventory/RoleTypeConfig'
import { levelUpExp, type LevelUpExp } from './levelUpExp'
import { BossStageConfig } from './stage/BossStageConfig'
import { CoinStageConfig } from './stage/CoinStageConfig'
import { GoldenPowderStageConfig } from './stage/GoldenPowderStageConfig'
import { MazeStageConfig } from './stage/MazeStageConfig'
import { MonsterBrushGroupConfig } from './stage/MonsterBrushGroupConfig'
import { MonsterPointConfig } from './stage/MonsterPointConfig'
import { MonsterTypeConfig, type MonsterTypeRow } from './stage/MonsterTypeConfig'
import { StageConfig } from './stage/StageConfig'
import { SunnyStageConfig } from './stage/SunnyStageConfig'
import { TowerStageConfig } from './stage/TowerStageConfig'
import type { WaveRow } from './stage/waveRow'
import { WorldBossStageConifg } from './stage/WorldBossStageConifg'
import { indexRows, lazy, type Table } from './table'

export type CardTypeRow = RoleTypeRow | MonsterTypeRow | HeroTypeRow

/** The wave table of each stage type. */
const waveTables: readonly (readonly [number, Table<WaveRow>])[] = [
  [StageType.Main, StageConfig],
  [StageType.Boss, BossStageConfig],
  [StageType.Coin, CoinStageConfig],
  [StageType.Sunny, SunnyStageConfig],
  [StageType.GoldenPowder, GoldenPowderStageConfig],
  [StageType.Maze, MazeStageConfig],
  [StageType.Tower, TowerStageConfig],
  [StageType.WorldBoss, WorldBossStageConifg],
]

const stages = lazy(() => new Map(waveTables.map(([type, table]) => [type, indexRows([table], (row) => row.id)])))
const levelUpExps = new Map<number, LevelUpExp>()

/**
 * The one way to the tables that fights, cards and stages are made of. Every index is built at its first use and kept;
 * rows and configurations are shared by all readers and cannot be changed.
 */
export class DBData {
  /** The type rows of roles, monsters and heroes together. */
  static readonly getCardTypeBaseConfig = lazy(() =>
    indexRows<CardTypeRow>([RoleTypeConfig, MonsterTypeConfig, HeroTypeConfig], (row) => row.type_id),
  )

  static readonly getRoleTypeConfig = roles.types
  static readonly getRoleQualityConfig = roles.qualities
  /** By group, then level, as for heroes and monsters. */
  static readonly getRoleLevelConfig = roles.levels

  static readonly getHeroTypeConfig = heroes.types
  static readonly getHeroQualityConfig = heroes.qualities
  static readonly getHeroLevelConfig = heroes.levels

  static readonly getMonsterTypeConfig = monsters.types
  /** By group: all monsters of a group have one quality. */
  static readonly getMonsterQualityConfig = monsters.qualities
  static readonly getMonsterLevelConfig = monsters.levels

  static readonly getMonsterPointConfig = lazy(() => indexRows([MonsterPointConfig], (row) => row.type_id))
  static readonly getMonsterBrushGroupConfig = lazy(() => indexRows([MonsterBrushGroupConfig], (row) => row.id))

  /** The heroes in the order in which they are listed. */
  static getHeroTypeConfigList(): readonly HeroTypeRow[] {
    return HeroTypeConfig.config
  }

  static getRoleConfig(record: Readonly<ItemRecord>): RoleConfig | null {
    return roles.ofRecord(record)
  }

  static getHeroConfig(record: Readonly<ItemRecord>): HeroConfig | null {
    return heroes.ofRecord(record)
  }

  static getMonsterConfig(record: Readonly<ItemRecord>): MonsterConfig | null {
    return monsters.ofRecord(record)
  }

  static getRoleConfigById(fightTypeId: number): BoardRoleConfig | null {
    return fightTypeId === GoldBeanConfig.typeId ? GoldBeanConfig : roles.ofFightTypeId(fightTypeId)
  }

  static getHeroConfigById(fightTypeId: number): HeroConfig | null {
    return heroes.ofFightTypeId(fightTypeId)
  }

  static getMonsterConfigById(fightTypeId: number): MonsterConfig | null {
    return monsters.ofFightTypeId(fightTypeId)
  }

  static getRoleFightTypeId(groupId: number, quality: number, level: number): number {
    return roles.fightTypeId(groupId, quality, level)
  }

  static getHeroFightTypeId(groupId: number, quality: number, level: number): number {
    return heroes.fightTypeId(groupId, quality, level)
  }

  static getMonsterFightTypeId(groupId: number, level: number): number {
    return monsters.fightTypeId(groupId, monsters.qualities().get(groupId)?.quality ?? 0, level)
  }

  static getCardInfoFromFightTypeId(fightTypeId: number): FightTypeInfo {
    return fightTypeInfo(fightTypeId)
  }

  /** The stages of one type by id; undefined for a type without stages. */
  static getStageConfig(stageType: number): ReadonlyMap<number, WaveRow> | undefined {
    return stages().get(stageType)
  }

  /** What one level-up takes in a stage of this type, by stage, then by day. */
  static getLevelUpExpConfig(stageType: number): LevelUpExp {
    const known = levelUpExps.get(stageType)
    if (known) return known
    const waves = stages().get(stageType) ?? new Map<number, WaveRow>()
    const exps = levelUpExp(waves, DBData.getMonsterPointConfig(), DBData.getMonsterBrushGroupConfig())
    levelUpExps.set(stageType, exps)
    return exps
  }
}
