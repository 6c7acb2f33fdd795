import { DBData } from '../../../common/DBData'
import { StageIconImagePath, StageType } from '../../../common/stages/StageConst'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import type { StageDayAwardView } from '../awards/StageDayAwardView'
import type { StageBoss } from '../island/StageBoss'
import { StageData } from '../StageData'
import { StageGlobal } from '../StageGlobal'

/** Between the stage in the middle and its neighbours. */
export const SLOT_DISTANCE = 540

/** One stage of the row: its island with the boss who waits there, how far the player came, and his awards. */
export class FarmStageViewItem extends Component {
  stageNameTxt!: Label
  recordTxt!: Label
  stageIcon!: Sprite
  dayAwardView!: StageDayAwardView
  boss!: StageBoss
  /** All that is seen of the slot. */
  contentNode!: Node
  private stageId = -1

  /** A slot without a stage is not seen. */
  init(stageId: number): void {
    this.stageId = stageId
    const stage = DBData.getStageConfig(StageType.Main)?.get(stageId)
    this.node.active = stage !== undefined
    if (!stage) return
    this.stageNameTxt.text = stage.name
    this.recordTxt.text = `最高记录${StageData.GetInstance().getStageHistoryMaxDay(StageType.Main, stageId)}`
    const icon = StageGlobal.getMapImgConfig(StageType.Main, stageId)?.icon
    if (icon) CCHelper.LoadSpriteFrame(this.stageIcon, StageIconImagePath + icon)
    this.dayAwardView.init(stageId)
    this.boss.show(StageType.Main, stageId)
  }

  /** The stage in the middle: only its boss walks. */
  updateCurrShowStageId(stageId: number): void {
    this.boss.isWalking = stageId === this.stageId
  }

  /** Beside the middle a stage is small and pale, and in its place at the side it is gone. */
  override update(): void {
    const away = Math.min(1, Math.abs(this.node.x) / SLOT_DISTANCE)
    this.contentNode.active = away < 1
    this.contentNode.opacity = 255 * (1 - away)
    this.contentNode.scale = 1 - 0.4 * away
  }
}
