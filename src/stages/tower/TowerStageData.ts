import { DBData } from '../../../common/DBData'
import { StageType } from '../../../common/stages/StageConst'
import { PlayerData } from '../../framework/PlayerData'
import { StageData } from '../StageData'

export interface TowerFloor {
  readonly id: number
  readonly isClear: boolean
  /** The floor that waits for the player. */
  readonly maxUnlockedStageId: number
  /** Whether that floor has been opened since the last look. */
  readonly needPlayAnimation: boolean
}

/** Remembers how high the player stood when he last looked at the tower. */
export class TowerStageData extends PlayerData {
  private oldMaxUnlockedStageId = 0

  reset(): void {
    this.oldMaxUnlockedStageId = 0
  }

  setOldValue(): void {
    this.oldMaxUnlockedStageId = StageData.GetInstance().getMaxUnlockedStageId(StageType.Tower)
  }

  getOldMaxUnlockedStageId(): number {
    if (this.oldMaxUnlockedStageId === 0) this.setOldValue()
    return this.oldMaxUnlockedStageId
  }

  /** Whether the next floor has opened since the player's last look. */
  checkNewFloor(): boolean {
    return StageData.GetInstance().getMaxUnlockedStageId(StageType.Tower) !== this.getOldMaxUnlockedStageId()
  }

  /** All floors, from the lowest to the highest. */
  getIDList(needPlayAnimation = false): TowerFloor[] {
    const maxUnlockedStageId = StageData.GetInstance().getMaxUnlockedStageId(StageType.Tower)
    const ids = [...(DBData.getStageConfig(StageType.Tower)?.keys() ?? [])]
    return ids.map((id) => ({ id, isClear: id < maxUnlockedStageId, maxUnlockedStageId, needPlayAnimation }))
  }
}
