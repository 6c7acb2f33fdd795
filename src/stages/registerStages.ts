import { registerFeature } from '../framework/features'
import { ModuleId } from '../framework/ModuleId'
import { StageData } from './StageData'
import { StageManager } from './StageManager'

/** Makes stages known to the other features. */
export function registerStages(): void {
  registerFeature(ModuleId.Farm, {
    reset() {
      StageData.GetInstance().reset()
      StageManager.GetInstance().forget()
    },
  })
}
