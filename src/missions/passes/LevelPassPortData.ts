/*
 * Supplies PassData with what is particular to the level pass: its task module, tables, box and
 * hero. The list of steps, the last one reached and the end time are worked out there.
 */
import { ModuleId } from '../../../common/account/ModuleId'
import { LevelPassBaseConfig, LevelPassConfig, LevelPassTaskConfig } from '../../../common/missions/LevelPassConfig'
import { LevelPassPortDBData } from '../../../common/missions/PassPortDBData'
import { TaskModule } from '../../../common/missions/TaskConst'
import { PassData } from './PassData'

/** The pass for the player's level. */
export class LevelPassPortData extends PassData {
  readonly moduleId = ModuleId.LevelPassPort
  /**
   * The first row alone describes this pass.
   */
  readonly base = LevelPassBaseConfig.config[0]
  readonly hero = 'H001'
  readonly boxes = LevelPassConfig.config
  protected readonly levels = LevelPassTaskConfig.config

  constructor() {
    super(TaskModule.LevelPassport)
  }

  protected get rows() {
    return LevelPassPortDBData.GetLevelPassPortTaskIDConfig()
  }
}
