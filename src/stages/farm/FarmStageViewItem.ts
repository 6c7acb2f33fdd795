import { GetDayFirstMonsterGroupId } from '../../battle/stageMonsters'
import { instantiate } from '../../engine/assets'
import { Component } from '../../engine/Component'
import { Figure } from '../../engine/Figure'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { MonsterAnimaNameDefine } from '../../battle/BattleConst'
import { CCHelper } from '../../framework/CCHelper'
import { DBData } from '../../tables/DBData'
import { getMonsterPrefabPath } from '../../tables/prefabPaths'
import type { StageDayAwardView } from '../awards/StageDayAwardView'
import { StageIconImagePath, StageType } from '../StageConst'
import { StageData } from '../StageData'
import { StageGlobal } from '../StageGlobal'
import { Wander } from './wander'

/** Between the stage in the middle and its neighbours. */
export const SLOT_DISTANCE = 540

/** One stage of the row: its island with the boss who waits there, how far the player came, and his awards. */
export class FarmStageViewItem extends Component {
  stageNameTxt!: Label
  recordTxt!: Label
  stageIcon!: Sprite
  dayAwardView!: StageDayAwardView
  bossRootNode!: Node
  /** Follows the boss's feet. */
  shadowNode!: Node
  /** All that is seen of the slot. */
  contentNode!: Node
  private stageId = -1
  private currShowStageId = -1
  private boss: Node | null = null
  private bossHeight = 0
  private wander = new Wander()

  /** A slot without a stage is not seen. */
  init(stageId: number): void {
    const isNew = stageId !== this.stageId
    this.stageId = stageId
    const stage = DBData.getStageConfig(StageType.Main)?.get(stageId)
    this.node.active = stage !== undefined
    if (!stage) return
    this.stageNameTxt.text = stage.name
    this.recordTxt.text = `最高记录${StageData.GetInstance().getStageHistoryMaxDay(StageType.Main, stageId)}`
    const icon = StageGlobal.getMapImgConfig(StageType.Main, stageId)?.icon
    if (icon) CCHelper.LoadSpriteFrame(this.stageIcon, StageIconImagePath + icon)
    this.dayAwardView.init(stageId)
    // News of the stage do not disturb him.
    if (isNew) this.showBoss()
  }

  /** The stage in the middle: only its boss walks. */
  updateCurrShowStageId(stageId: number): void {
    this.currShowStageId = stageId
  }

  private showBoss(): void {
    const { stageId } = this
    this.removeBoss()
    const path = getMonsterPrefabPath(GetDayFirstMonsterGroupId(StageType.Main, stageId))
    if (!path) return
    CCHelper.LoadPrefab(path, (prefab) => {
      if (stageId !== this.stageId || !this.isValid) return
      this.removeBoss()
      this.boss = instantiate(prefab)
      this.boss.setPosition(0, 120)
      this.bossRootNode.addChild(this.boss)
      const figure = this.boss.getBelow(Figure)
      figure?.play(MonsterAnimaNameDefine.Stand, true)
      this.bossHeight = figure?.node.height ?? 0
      this.wander = new Wander()
    })
  }

  private removeBoss(): void {
    this.boss?.destroy()
    this.boss = null
    this.shadowNode.active = false
  }

  private showShadow({ x, y }: Node): void {
    this.shadowNode.active = true
    this.shadowNode.setPosition(x, y - this.bossHeight / 2)
  }

  override update(dt: number): void {
    const { boss } = this
    if (boss && this.stageId === this.currShowStageId) this.wander.move(boss, dt)
    if (boss) this.showShadow(boss)
    this.fade()
  }

  /** Beside the middle a stage is small and pale, and in its place at the side it is gone. */
  private fade(): void {
    const away = Math.min(1, Math.abs(this.node.x) / SLOT_DISTANCE)
    this.contentNode.active = away < 1
    this.contentNode.opacity = 255 * (1 - away)
    this.contentNode.scale = 1 - 0.4 * away
  }
}
