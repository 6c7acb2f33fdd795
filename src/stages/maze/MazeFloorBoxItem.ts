/*
 * Ties a box on the kill bar to the maze's data: the base class draws and handles it, while the
 * members here answer whether it is reached or taken, what it holds, and how it is claimed.
 */
import type { Item } from '../../../common/inventory/Bag'
import type { KillBox } from '../../../common/stages/maze/MazeBoxAwardConfig'
import { mazeAward } from '../../../common/stages/maze/MazeRules'
import { AwardBox } from '../awards/AwardBox'
import { MazeStageData } from './MazeStageData'
import { MazeStageNetMsg } from './MazeStageNetMsg'

export interface PlacedBox extends KillBox {
  /** From the middle of the bar. */
  readonly x: number
}

/** A box on the bar of beaten monsters. */
export class MazeFloorBoxItem extends AwardBox<PlacedBox> {
  override initView({ condition, x }: PlacedBox): void {
    this.node.x = x
    this.dayTxt.text = String(condition)
    this.progressSign.active = false
    this.showState()
  }

  protected get isReached(): boolean {
    return MazeStageData.GetInstance().getKillCount() >= this._data.condition
  }

  /**
   * Boxes are numbered from one here and in `claim`, but the list counts from zero: index 0 is box
   * 1.
   */
  protected get isTaken(): boolean {
    return MazeStageData.GetInstance().checkBoxRewardReceived(this.index + 1)
  }

  protected get awards(): readonly Item[] {
    return mazeAward(this._data.award_id)
  }

  protected claim(): void {
    MazeStageNetMsg.GetInstance().sendGetMazeBoxAward(this.index + 1)
  }
}
