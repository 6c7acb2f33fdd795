import { StageType } from '../../../common/stages/StageConst'
import { Component } from '../../engine/Component'
import { tellChange } from '../../engine/lastChange'
import type { Node } from '../../engine/Node'
import { stopTweens, tween, tweenForever } from '../../engine/tween'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameVars } from '../../framework/GameVars'
import { GuideLocalKey, GuidePhase } from '../../framework/GuideConst'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import type { Outlook } from '../../hall/Outlook'
import { HeartBeat } from '../../net/HeartBeat'
import { FarmNotification } from '../FarmNotification'
import { showStageCost } from '../stageCost'
import { StageData } from '../StageData'
import { StageGlobal } from '../StageGlobal'
import { StageManager } from '../StageManager'
import { type FarmStageViewItem, SLOT_DISTANCE } from './FarmStageViewItem'

const SLIDE_TIME = 0.5

/** The main stages in a row, one at a time. */
export class FarmStageView extends Component {
  /** Three slots: the stage before, the one that is shown, and the one after. Stepping turns them round. */
  readonly stageViewItemList: FarmStageViewItem[] = []
  preButtonNdoe!: Node
  nextButtonNdoe!: Node
  preRedPoint!: Node
  nextRedPoint!: Node
  fightCostIcon!: Sprite
  fightCostCountText!: Label
  /** Behind the stages. */
  outlook!: Outlook
  private currentId = 1
  private highestId = 1

  /** Shows the highest stage that the player may play. */
  init(): void {
    this.highestId = StageData.GetInstance().getMaxShowStageId(StageType.Main)
    this.currentId = this.highestId
    this.showSlots()
    this.settleSlots()
    this.showLand(0)
    this.showNeighbours()
    showStageCost(StageType.Main, this.fightCostIcon, this.fightCostCountText)
  }

  /** An earlier stage that the player has chosen stays; who stands at the highest one moves on. */
  onAllStageDataUpdate(): void {
    const highestId = StageData.GetInstance().getMaxShowStageId(StageType.Main)
    if (this.currentId === this.highestId) {
      if (highestId !== this.highestId) tellChange()
      return this.init()
    }
    this.highestId = highestId
    this.showSlots()
    this.showNeighbours()
  }

  /** A stage that he has won may be settled when he is back already. */
  onStageDataUpdate(stageType: number): void {
    if (stageType !== StageType.Main) return
    if (StageData.GetInstance().getMaxShowStageId(StageType.Main) === this.highestId) this.showSlots()
    else this.onAllStageDataUpdate()
  }

  private showSlots(): void {
    this.stageViewItemList.forEach((slot, place) => slot.init(this.currentId + place - 1))
    this.tellCurrent()
  }

  private tellCurrent(): void {
    for (const slot of this.stageViewItemList) slot.updateCurrShowStageId(this.currentId)
  }

  private showLand(time: number): void {
    const land = StageGlobal.getMapImgConfig(StageType.Main, this.currentId)
    if (land) this.outlook.show(land.map, time)
  }

  private settleSlots(): void {
    this.stageViewItemList.forEach(({ node }, place) => {
      stopTweens(node)
      node.x = (place - 1) * SLOT_DISTANCE
    })
  }

  // Stepping

  onClickPrevious(): void {
    this.step(-1)
  }

  onClickNext(): void {
    this.step(1)
  }

  private step(by: 1 | -1): void {
    const id = this.currentId + by
    if (id < 1 || id > this.highestId) return
    // A slide that still runs jumps to its end.
    this.settleSlots()
    this.currentId = id
    const slots = this.stageViewItemList
    // The slot that would leave the row comes in at its other end.
    if (by > 0) slots.push(slots.shift()!)
    else slots.unshift(slots.pop()!)
    const [left, middle, right] = slots as [FarmStageViewItem, FarmStageViewItem, FarmStageViewItem]
    const [entering, leaving] = by > 0 ? [right, left] : [left, right]
    entering.init(id + by)
    entering.node.x = by * SLOT_DISTANCE
    this.tellCurrent()
    this.showLand(SLIDE_TIME)
    tween(middle.node, { to: { x: 0 }, time: SLIDE_TIME })
    tween(leaving.node, { to: { x: -by * SLOT_DISTANCE }, time: SLIDE_TIME })
    this.showNeighbours()
  }

  /** The ways to the other stages, and whether an award waits there. */
  private showNeighbours(): void {
    const { currentId, highestId } = this
    this.preButtonNdoe.active = currentId > 1
    this.nextButtonNdoe.active = currentId < highestId
    markAward(this.preButtonNdoe, this.preRedPoint, hasAward(1, currentId - 1))
    markAward(this.nextButtonNdoe, this.nextRedPoint, hasAward(currentId + 1, highestId))
  }

  // The fight

  onClickStart(): void {
    const { guideMgr } = GameVars
    guideMgr.onHandleGuideStep(GuidePhase.Battle, 1)
    StageManager.GetInstance().startFight(StageType.Main, this.currentId)
    if (!guideMgr.checkShowStartFightWeakGuide()) return
    LocalStorageHelper.SetItem(GuideLocalKey.WEAK_GUIDE_START_FIGHT, String(HeartBeat.GetInstance().serverTime))
    AppFacade.ins.sendNotification(FarmNotification.UPDATE_SHOW_WEAK_GUIDE)
  }

  onClickStageInfo(): void {
    UIManager.open(ModuleDefine.StageInfoUI, UIContainerType.popUIType, { stageType: StageType.Main, stageId: this.currentId })
  }
}

/** An arrow hops as long as a gift waits on its side. */
function markAward(arrow: Node, redPoint: Node, isWaiting: boolean): void {
  redPoint.active = isWaiting
  stopTweens(arrow)
  arrow.y = 0
  if (!isWaiting) return
  const hop = (height: number) => [{ to: { y: height }, time: 0.14, ease: 'quadOut' as const }, { to: { y: 0 }, time: 0.14 }]
  tweenForever(arrow, { wait: 1.8 }, ...hop(22), ...hop(9))
}

/** Whether a gift lies in one of these stages that the player has reached and not taken. */
function hasAward(from: number, to: number): boolean {
  for (let id = from; id <= to; id++) if (StageData.GetInstance().checkStageDayAwardUnReceived(StageType.Main, id)) return true
  return false
}
