import { ModuleId } from '../../framework/ModuleId'
import { StagePassPortDBData } from '../../tables/missions/PassPortDBData'
import { StagePassBaseConfig, StagePassConfig, StagePassTaskConfig } from '../../tables/missions/StagePassConfig'
import { TaskModule } from '../TaskConst'
import { PassData } from './PassData'

/** The pass for main stages. */
export class StagePassPortData extends PassData {
  readonly moduleId = ModuleId.StagePassPort
  readonly base = StagePassBaseConfig.config[0]!
  protected readonly boxes = StagePassConfig.config
  protected readonly levels = StagePassTaskConfig.config

  constructor() {
    super(TaskModule.StagePassport)
  }

  protected get rows() {
    return StagePassPortDBData.GetStagePassPortTaskIDConfig()
  }
}
