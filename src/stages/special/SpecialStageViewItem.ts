import { SpecialStageShowMonsterConfig, StageType, StageTypeOfMoudleId } from '../../../common/stages/StageConst'
import { StageDBData } from '../../../common/stages/StageDBData'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { WeekDayText } from '../../framework/CommonConst'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { ModuleData } from '../../framework/ModuleData'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIEffectHelper } from '../../framework/UIEffectHelper'
import { UIManager } from '../../framework/UIManager'
import { MazeStageManager } from '../maze/MazeStageManager'
import { canPayStage } from '../stageCost'
import { StageData } from '../StageData'
import { StageGlobal } from '../StageGlobal'
import { WorldBossData } from '../worldBoss/WorldBossData'

/** One mode of the hub: whether it can be played today, and the way to it. This one leads to the levels of a resource stage. */
export class SpecialStageViewItem extends Component {
  stageType: StageType = StageType.Main
  descLabel!: Label
  timesLabel!: Label
  fightBtnNode!: Node
  redPointNode!: Node
  monsterLoader!: LoadHeroPrefab
  /** Marks a resource stage that waits for the player today. */
  nowNode!: Node
  private isOpen = false

  init(): void {
    const stages = StageData.GetInstance()
    const lock = this.findLock()
    this.isOpen = !lock && StageGlobal.checkStageOpenTime(this.stageType)
    this.descLabel.text = lock || openDaysText(this.stageType)
    const limit = stages.getStageLimitTimes(this.stageType)
    const left = this.isOpen ? stages.getStageLeftFightTimes(this.stageType) : 0
    this.timesLabel.text = limit > 0 ? `挑战次数：${left}/${limit}` : ''
    this.fightBtnNode.active = this.isOpen
    this.nowNode.active = left > 0
    this.switchUnlockedView(this.isOpen)
    this.showRedPoint(this.isOpen && left !== 0)
    this.showBoss(this.isOpen)
  }

  checkOpen(): boolean {
    return this.isOpen
  }

  /** What the player has still to reach; empty when he may play. */
  private findLock(): string {
    const { isOpen, reason } = ModuleData.GetInstance().openState(StageTypeOfMoudleId[this.stageType] ?? 0)
    return isOpen ? '' : reason || '暂未开放'
  }

  showRedPoint(isShown: boolean): void {
    this.redPointNode.active = isShown
  }

  switchUnlockedView(isOpen: boolean): void {
    UIEffectHelper.SetSpriteGray(this.node, !isOpen)
  }

  showBoss(isOpen: boolean): void {
    const monster = SpecialStageShowMonsterConfig[this.stageType]
    if (!monster) return
    const { prefabName, position, scale } = monster
    this.monsterLoader.node.setPosition(position.x, position.y)
    this.monsterLoader.init({ prefabName, scale, isPlay: isOpen, isGray: !isOpen })
  }

  /** A stage that is closed or spent says so, and its levels stay away. */
  onClickFight(): void {
    if (!StageGlobal.checkStartFight(this.stageType)) return
    UIManager.open(ModuleDefine.SpecialStageSelectLevelUI, UIContainerType.popUIType, this.stageType)
  }
}

export class SpecialMazeStageViewItem extends SpecialStageViewItem {
  override onClickFight(): void {
    MazeStageManager.GetInstance().openMaze()
  }
}

export class SpecialTowerStageViewItem extends SpecialStageViewItem {
  /** Tickets are of no use to who has won all floors. */
  override showRedPoint(): void {
    const stages = StageData.GetInstance()
    const isWon = stages.checkStagePassed(this.stageType, stages.getMaxStageIdByConfig(this.stageType))
    super.showRedPoint(!isWon && canPayStage(this.stageType))
  }

  override onClickFight(): void {
    UIManager.open(ModuleDefine.TowerUI, UIContainerType.popUIType, { saveOld: true })
  }
}

export class SpecialWorldBossStageViewItem extends SpecialStageViewItem {
  override showRedPoint(): void {
    super.showRedPoint(!WorldBossData.GetInstance().isWaiting() && canPayStage(this.stageType))
  }

  override onClickFight(): void {
    UIManager.open(ModuleDefine.WorldBossUI, UIContainerType.popUIType)
  }
}

/** The weekdays of a stage that is not open every day. */
function openDaysText(stageType: StageType): string {
  const days = Object.entries(StageDBData.specialStageConfig.get(stageType)?.open_days ?? {})
  const open = days.filter(([, isOpen]) => isOpen === 1).map(([day]) => WeekDayText[Number(day) as keyof typeof WeekDayText])
  return days.length < 7 ? `每周${open.join('、')}开放` : ''
}
