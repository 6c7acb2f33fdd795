/*
 * Lets the player page through the levels of one resource stage and fight or sweep the one shown.
 * onShow fixes the stage type and begins at the highest level that may be shown; after that
 * selectStageId alone changes the level and redraws what hangs on it. News about stage data runs
 * refresh, which rewrites the tries and selects the same level again, so the player keeps his
 * place. The taps hand type and level to StageManager.
 */
import { getMonsterPrefabName } from '../../../common/prefabPaths'
import { StageType } from '../../../common/stages/StageConst'
import { StageDBData } from '../../../common/stages/StageDBData'
import { GetDayFirstMonsterGroupId } from '../../battle/stageMonsters'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import type { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { UIBase } from '../../framework/UIBase'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { FarmNotification } from '../FarmNotification'
import { showStageCost } from '../stageCost'
import { StageData } from '../StageData'
import { StageManager } from '../StageManager'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { SpecialStageSelectLevelUI: StageType }
}

/** The levels of a resource stage, one at a time: what waits there, and what it brings. */
export class SpecialStageSelectLevelUI extends UIBase<StageType> {
  stageNameLabel!: Label
  stageIdLabel!: Label
  fightCostNumLabel!: Label
  sweepCostNumLabel!: Label
  fightCostIcon!: Sprite
  sweepCostIcon!: Sprite
  preBtnNode!: Node
  nextBtnNode!: Node
  sweepBtnNode!: Node
  bossLoader!: LoadHeroPrefab
  timesLabel!: Label
  awardList!: CustomLayout<Reward>
  private stageType: StageType = StageType.Coin
  private stageId = 1

  protected override readonly reactions = {
    [FarmNotification.ON_ALL_STAGE_DATA_UPDATE]: this.refresh,
    [FarmNotification.ON_STAGE_DATA_UPDATE]: this.refresh,
  }

  override onShow(stageType: StageType = StageType.Coin): void {
    this.stageType = stageType
    this.stageNameLabel.text = StageDBData.specialStageConfig.get(stageType)?.name ?? ''
    // Must be set before refresh, which selects whatever level this field holds.
    this.stageId = StageData.GetInstance().getMaxShowStageId(stageType)
    // The cost is looked up by type alone, so it is written once here and not with each level.
    this.showStageCost()
    this.refresh()
  }

  private refresh(): void {
    const stages = StageData.GetInstance()
    this.timesLabel.text = `挑战次数：${stages.getStageLeftFightTimes(this.stageType)}/${stages.getStageLimitTimes(this.stageType)}`
    this.selectStageId(this.stageId)
  }

  selectStageId(id: number): void {
    const stages = StageData.GetInstance()
    // Stored first, because showSweepButton reads the field and not the argument.
    this.stageId = id
    this.stageIdLabel.text = String(id)
    // These two lines keep the level in range, as the click handlers add or take 1 without
    // looking. With 5 as the highest level to show, level 1 offers only the next button, level 5
    // only the previous one, and level 3 both.
    this.preBtnNode.active = id > 1
    this.nextBtnNode.active = id < stages.getMaxShowStageId(this.stageType)
    this.showSweepButton()
    this.awardList.setDataList(stages.getStageSettlementAward(this.stageType, id, true))
    this.bossLoader.init({ prefabName: getMonsterPrefabName(GetDayFirstMonsterGroupId(this.stageType, id)), scale: { x: 1.1, y: 1.1 }, isPlay: true })
  }

  /** A fight and a sweep cost the same. */
  showStageCost(): void {
    showStageCost(this.stageType, this.fightCostIcon, this.fightCostNumLabel)
    showStageCost(this.stageType, this.sweepCostIcon, this.sweepCostNumLabel)
  }

  showSweepButton(): void {
    this.sweepBtnNode.active = StageData.GetInstance().checkStagePassed(this.stageType, this.stageId)
  }

  onClickPreStageId(): void {
    this.selectStageId(this.stageId - 1)
  }

  onClickNextStageId(): void {
    this.selectStageId(this.stageId + 1)
  }

  onClickFight(): void {
    StageManager.GetInstance().startFight(this.stageType, this.stageId)
    this.closeSelf()
  }

  /**
   * Unlike a fight, a sweep leaves the popup open, so the tries and the level are redrawn here
   * when the stage news comes.
   */
  onClickSweep(): void {
    StageManager.GetInstance().quickPass(this.stageType, this.stageId)
  }
}
