import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { stopTweens } from '../../engine/tween'
import type { Label } from '../../engine/visuals'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import type { DayGift } from '../../tables/stage/StageAwardConfig'
import { StageType } from '../StageConst'
import { StageData } from '../StageData'
import { StageNetMsg } from '../StageNetMsg'

/** The box of one day's award: closed, ready to be claimed, or open. */
export class StageDayAwardItem extends Component {
  boxCloseNode!: Node
  boxOpenNode!: Node
  /** Marks the day on the bar. */
  progressSign!: Node
  redPointNode!: Node
  /** Shines behind a box that can be claimed. */
  shineNode!: Node
  boxBtnNode!: Node
  dayTxt!: Label
  private stageId = -1
  private gift: DayGift = { day: 0, award_id: 0 }

  init(stageId: number, gift: DayGift, isLast: boolean): void {
    this.stageId = stageId
    this.gift = gift
    this.dayTxt.text = `第${gift.day}波`
    this.boxOpenNode.active = this.isTaken
    this.boxCloseNode.active = !this.isTaken
    this.progressSign.active = !isLast
    const isClaimable = this.isReached && !this.isTaken
    this.redPointNode.active = isClaimable
    this.shineNode.active = isClaimable
    stopTweens(this.boxCloseNode)
    this.boxCloseNode.angle = 0
    if (isClaimable) UIEffectHelper.PlayShakeEffect(this.boxCloseNode, 0.08, 8, 1)
  }

  private get isReached(): boolean {
    return StageData.GetInstance().getStageHistoryMaxDay(StageType.Main, this.stageId) >= this.gift.day
  }

  private get isTaken(): boolean {
    return StageData.GetInstance().checkStageDayAwardReceivedByDay(StageType.Main, this.stageId, this.gift.day)
  }

  /** Claims the award; one that is still far off can be looked at. */
  onClickBox(): void {
    if (!this.isReached) {
      const { boxBtnNode } = this
      UIManager.open(ModuleDefine.RewardPopUI, UIContainerType.popUIType, {
        awardList: StageData.GetInstance().getAwardConfigById(this.gift.award_id),
        worldPosition: boxBtnNode.toWorld(0, boxBtnNode.height / 2),
      })
    } else if (!this.isTaken) {
      StageNetMsg.GetInstance().sendTakeDayGift(this.stageId, this.gift.day)
    }
  }
}
