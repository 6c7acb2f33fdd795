import { PlayerData } from '../framework/PlayerData'
import { HallModuleIndex } from './HallConst'

/** Which tab the hall shows. */
export class HallData extends PlayerData {
  /** The tab that is shown or slides in; `NONE` while the hall is closed. */
  currShowUIIndex: HallModuleIndex = HallModuleIndex.NONE
  /** The tab before the last change: after the hall has closed for a battle, the one to come back to. */
  lastShowUIIndex: HallModuleIndex = HallModuleIndex.NONE

  /** Another player begins at the main stages. */
  reset(): void {
    this.lastShowUIIndex = HallModuleIndex.NONE
  }
}
