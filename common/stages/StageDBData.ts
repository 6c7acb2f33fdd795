/*
 * Gives keyed access to the stage, award and board tables. `indexBy` and `indexByPair` yield
 * functions that return a map, so a lookup first calls the index and then asks the map for a key.
 * Some indexes are public and leave both steps to the caller; the rest stay private to the module,
 * behind getters and methods that return a map or a single entry. Boards and keep lists fall back
 * to a default when the key is unknown.
 */
import { range } from '../range'
import { indexBy, indexByPair } from '../table'
import { BattleGridConfig, type BattleGridRow } from './BattleGridConfig'
import { BattleGridIdConfig, type BattleGridIdRow } from './BattleGridIdConfig'
import { BattleGridInfoConfig, type BattleGridInfoRow } from './BattleGridInfoConfig'
import { BattleGridKeepConfig } from './BattleGridKeepConfig'
import { BattleGridTipConfig, type BattleGridTipRow } from './BattleGridTipConfig'
import { BattleGridTypeConfig, type BattleGridTypeRow } from './BattleGridTypeConfig'
import { BossStageTaskConfig } from './BossStageTaskConfig'
import { BossStageTaskIDConfig } from './BossStageTaskIDConfig'
import { HeroReviveConfig, type HeroReviveRow } from './HeroReviveConfig'
import { Mapconfig } from './Mapconfig'
import { RecommendCardGroup, type RecommendCardGroupRow } from './RecommendCardGroup'
import { SpecialStageConfig, type SpecialStageRow } from './SpecialStageConfig'
import { StageAwardConfig } from './StageAwardConfig'
import { StageAwardIDConfig } from './StageAwardIDConfig'
import { StageBaseConfig, type StageBaseRow } from './StageBaseConfig'
import { StageType } from './StageConst'

const bases = indexBy('stage_type', StageBaseConfig)
const specialStages = indexBy('stage_type', SpecialStageConfig)
const cardGroups = indexBy('stageId', RecommendCardGroup)
/**
 * Nested by stage type, then stage id; the outer lookup can miss, which is why its reader chains
 * with `?.`.
 */
const grids = indexByPair('stage_type', 'stage_id', BattleGridConfig)
const layouts = indexBy('id', BattleGridIdConfig)
const cellInfos = indexBy('grid_info_id', BattleGridInfoConfig)
const cellTypes = indexBy('grid_type', BattleGridTypeConfig)
const cellTips = indexBy('tip_type', BattleGridTipConfig)
const keepLists = indexBy('keep_grid_id', BattleGridKeepConfig)

/** Where carried roles go on a board that names no keep list. */
const defaultKeepList: readonly number[] = Object.freeze(range(1, 10))

/** The indexes of the stage tables. The waves themselves are found through `DBData`. */
export class StageDBData {
  /**
   * Holds a function, not a map, like the other static fields here: callers write
   * `GetMapConfig().get(id)`.
   */
  static readonly GetMapConfig = indexBy('id', Mapconfig)
  /** By stage type, then stage id. */
  static readonly GetStageAwardConfig = indexByPair('stage_type', 'id', StageAwardConfig)
  static readonly GetStageAwardIdConfig = indexBy('award_id', StageAwardIDConfig)
  static readonly GetBossStageTaskConfig = indexBy('id', BossStageTaskConfig)
  static readonly GetBossStageTaskIdConfig = indexBy('index', BossStageTaskIDConfig)

  /** By stage type. */
  static get stageBaseConfig(): ReadonlyMap<number, StageBaseRow> {
    // The getter calls the index itself, so callers use `stageBaseConfig.get(type)` without
    // parentheses after the name.
    return bases()
  }

  /** By stage type. */
  static get specialStageConfig(): ReadonlyMap<number, SpecialStageRow> {
    return specialStages()
  }

  static GetReviveConfig(): HeroReviveRow {
    // Takes no key: the first row holds the settings, and further rows would have no effect here.
    return HeroReviveConfig.config[0]
  }

  static GetStageRecommendCardGroupConfig(stageId: number): RecommendCardGroupRow | undefined {
    return cardGroups().get(stageId)
  }

  /** The board layouts of a stage; those of the default board when it has none of its own. */
  static GetBattleGridConfig(stageType: number, stageId: number): BattleGridRow | undefined {
    // The default board is the row with type `None` and stage 0. It steps in both when the type
    // has no boards and when only this stage id is absent; undefined comes back only if that row
    // is missing too.
    return grids().get(stageType)?.get(stageId) ?? grids().get(StageType.None)?.get(0)
  }

  static GetBattleGridIdConfig(layoutId: number): BattleGridIdRow | undefined {
    return layouts().get(layoutId)
  }

  static GetBattleGridInfoConfig(infoId: number): BattleGridInfoRow | undefined {
    return cellInfos().get(infoId)
  }

  static GetBattleGridTypeConfig(gridType: number): BattleGridTypeRow | undefined {
    return cellTypes().get(gridType)
  }

  static GetBattleGridTipConfig(tipType: number): BattleGridTipRow | undefined {
    return cellTips().get(tipType)
  }

  static GetBattleGridKeepConfig(keepId: number): readonly number[] {
    // An unknown `keepId` gives the indexes 1 to 10, while an empty list in an existing row stays
    // empty, because `??` replaces only null and undefined. The default is one frozen array shared
    // by all calls, so copy it before changing it.
    return keepLists().get(keepId)?.keep_grid ?? defaultKeepList
  }
}
