/*
 * Gives PassData what sets this pass apart: its tables, its hero and its module, while the work on
 * them is inherited.
 */
import { ModuleId } from '../../../common/account/ModuleId'
import { StagePassPortDBData } from '../../../common/missions/PassPortDBData'
import { StagePassBaseConfig, StagePassConfig, StagePassTaskConfig } from '../../../common/missions/StagePassConfig'
import { TaskModule } from '../../../common/missions/TaskConst'
import { PassData } from './PassData'

/** The pass for main stages. */
export class StagePassPortData extends PassData {
  readonly moduleId = ModuleId.StagePassPort
  readonly base = StagePassBaseConfig.config[0]
  readonly hero = 'H002'
  readonly boxes = StagePassConfig.config
  protected readonly levels = StagePassTaskConfig.config

  /**
   * Field initialisers run after super() returns, so the constructor of PassData can't read the
   * fields above yet; the getter below already answers then.
   */
  constructor() {
    super(TaskModule.StagePassport)
  }

  protected get rows() {
    return StagePassPortDBData.GetStagePassPortTaskIDConfig()
  }
}
