import { instantiate, type Prefab } from '../../engine/assets'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import { StageType } from '../StageConst'
import { StageData } from '../StageData'
import { StageDayAwardItem } from './StageDayAwardItem'

/** How far the player has come in a main stage, with the boxes of the days that he gets something for. */
export class StageDayAwardView extends Component {
  stageProgressBar!: ProgressBar
  /** Its origin is the middle of the bar. */
  rewardItemRootNode!: Node
  rewardItemPrefab!: Prefab
  private readonly boxes: StageDayAwardItem[] = []

  init(stageId: number): void {
    const stages = StageData.GetInstance()
    const days = stages.getStageTotalDays(StageType.Main, stageId)
    this.stageProgressBar.progress = stages.getStageHistoryMaxDay(StageType.Main, stageId) / days
    const gifts = stages.getStageDaysAwardConfig(StageType.Main, stageId) ?? []
    for (const box of this.boxes) box.node.active = false
    gifts.forEach((gift, index) => {
      const box = (this.boxes[index] ??= this.makeBox())
      box.node.active = true
      box.node.x = this.stageProgressBar.length * (gift.day / days - 0.5)
      box.init(stageId, gift, index === gifts.length - 1)
    })
  }

  private makeBox(): StageDayAwardItem {
    const node = instantiate(this.rewardItemPrefab)
    this.rewardItemRootNode.addChild(node)
    return node.get(StageDayAwardItem)!
  }
}
