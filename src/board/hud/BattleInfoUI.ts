import { BattleProperties } from '../../../common/battle/BattleConst'
import { range } from '../../../common/range'
import { BattleNotification } from '../../battle/BattleNotification'
import type { BattleField } from '../../battle/field/BattleField'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import type { Monster } from '../../battle/fighters/Monster'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import { stopTweens, tween } from '../../engine/tween'
import { visibleSize } from '../../engine/view'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { GuidePhase } from '../../framework/GuideConst'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { unsafeEdges } from '../../framework/UISafeArea'
import { StageData } from '../../stages/StageData'
import { colors, textStyles } from '../../ui'
import type { BattleDaysProgressListView } from './BattleDaysProgressListView'
import type { HeroBulletSkillIconList } from './HeroBulletSkillIconList'
import { scrollsTo, shareOfDays } from './waveStrip'

const SPEED_STEP = 0.5
/** Seconds from the start of the fight until the player is told of the speed button, and for how long. */
const SPEED_HINT = { wait: 0.5, time: 2 }

export const STEPS_Y = -52

/** What the upper row takes from the window's edge on. */
const HUD_HEIGHT = 92

/** Where the upper row ends, in the world. */
export function lowerEdgeOfHud(): number {
  return visibleSize.height - unsafeEdges().top - HUD_HEIGHT
}

/** How much is seen of the upper row while it steps back; its buttons can still be found. */
const STEPPED_BACK = { opacity: 60, time: 0.2 } as const

/** Seconds for which the wave strip is seen at the start of a day. */
const STRIP_TIME = 2

/** The place of the wave in the upper row: beside the steps, beside the experience, or alone. */
export const waveRow = {
  moves: { x: -20, w: 248 },
  fight: { x: -250, w: 188 },
  alone: { x: -120, w: 448 },
} as const

/** Steps, wave, speed, experience and the hero's skills, over the board during the whole battle. */
export class BattleInfoUI extends UIBase {
  upperRowNode!: Node
  stepsNode!: Node
  stepLabel!: Label
  waveNode!: Node
  /** What stands beside the wave when bosses come. */
  readonly bossNodes: Node[] = []
  dayLabel!: Label
  /** How many there are; the maze has just one. */
  daysLabel!: Label
  speedLabel!: Label
  speedButtonNode!: Node
  expProgressNode!: Node
  expProgress!: ProgressBar
  dayProgressRootNode!: Node
  dayProgress!: ProgressBar
  dayScrollView!: BattleDaysProgressListView
  heroSkillIconList!: HeroBulletSkillIconList
  /** The battle that teaches the moves also tells once of the speed. */
  private isSpeedHintDue = false
  /** Those who have come out behind the upper row, as long as their heads are up there. */
  private hiddenBosses: Monster[] = []
  private field!: BattleField

  private get global() {
    return this.field.getBattleGlobal()
  }

  protected override readonly reactions = {
    [BattleNotification.ON_FIGHT_START]: this.onFightStart,
    [BattleNotification.ON_FIGHT_END]: this.onFightEnd,
    [BattleNotification.UPDATE_CURRENT_DAY]: this.updateDay,
    [BattleNotification.GLOBAL_PROP_UPDATE]: ({ id }: { id: number }) => { if (id === BattleProperties.Step) this.updateStep() },
    [BattleNotification.BOSS_COMES]: this.onBossComes,
    [BattleNotification.STEP_WASTED]: this.onStepWasted,
    [BattleNotification.UPDATE_FIGHT_SPEED_MUL]: this.updateSpeed,
    [BattleNotification.UPDATE_CURRENT_EXP]: this.updateExp,
    [BattleNotification.HERO_STUDY_BULLET_SKILL]: this.updateHeroSkills,
    [BattleNotification.BULLET_LEVEL_CHANGE]: (change: { skillTypeId: number; level: number }) => this.heroSkillIconList.onBulletLevelChange(change),
  }

  override onShow(): void {
    this.field = BattleFieldManager.GetInstance().getCurShowBattleField()!
    this.isSpeedHintDue = GameVars.guideMgr.checkShowGuide(GuidePhase.Battle)
    this.showDay()
    this.updateStep()
    this.updateSpeed()
    this.showRow(false)
    this.updateHeroSkills()
    this.heroSkillIconList.node.active = false
    this.showWaves()
    this.field.registerUIFightUpdate(() => this.heroSkillIconList.updateSkillCDMask(), this)
  }

  // The fight

  private onFightStart(): void {
    // Each day asks for another amount. The last kill's tween has only rested while the bar was hidden.
    stopTweens(this.expProgress)
    this.expProgress.progress = this.levelShare
    this.showRow(true)
    this.heroSkillIconList.node.active = true
    this.heroSkillIconList.reset()
    if (this.isSpeedHintDue) this.scheduleOnce(this.showSpeedHint, SPEED_HINT.wait)
    this.isSpeedHintDue = false
  }

  private readonly showSpeedHint = (): void => {
    GameVars.guideMgr.showHint(GuidePhase.Battle, 8, SPEED_HINT.time, this.speedButtonNode)
  }

  private onFightEnd(): void {
    this.showRow(false)
    this.heroSkillIconList.node.active = false
    this.heroSkillIconList.reset()
  }

  /** The steps make room for the experience, which bosses and the maze do not give. */
  private showRow(isFight: boolean): void {
    const isBossDay = this.field.checkIsBossDay()
    const hasExp = isFight && !isBossDay && !this.global.isMazeStage
    this.stepsNode.active = !isFight
    this.expProgressNode.active = hasExp
    for (const node of this.bossNodes) node.active = isFight && isBossDay
    const { x, w } = waveRow[hasExp ? 'fight' : isFight ? 'alone' : 'moves']
    this.waveNode.x = x
    this.waveNode.width = w
  }

  private updateHeroSkills(): void {
    this.heroSkillIconList.setDataList(this.field.getHero()?.getSkillController().getSkillTypeIdList() ?? [])
  }

  /** Experience of this level, as a share of what the next one needs. */
  private get levelShare(): number {
    return this.global.getCurLevelExp() / (this.global.getNextLevelUpExp() ?? Infinity)
  }

  private updateExp(): void {
    stopTweens(this.expProgress)
    tween(this.expProgress, { to: { progress: this.levelShare }, time: 0.25, ease: 'backOut' })
  }

  // Bosses behind the upper row

  /** On a long board a boss comes out so high that the row steps back to let him be seen. */
  private onBossComes(boss: Monster): void {
    if (!isBehindHud(boss)) return
    if (this.hiddenBosses.length === 0) this.fadeUpperRow(STEPPED_BACK.opacity)
    this.hiddenBosses.push(boss)
  }

  override update(): void {
    if (this.hiddenBosses.length === 0) return
    this.hiddenBosses = this.hiddenBosses.filter(isBehindHud)
    if (this.hiddenBosses.length === 0) this.fadeUpperRow(255)
  }

  private fadeUpperRow(opacity: number): void {
    stopTweens(this.upperRowNode)
    tween(this.upperRowNode, { to: { opacity }, time: STEPPED_BACK.time })
  }

  // Steps and speed

  private updateStep(): void {
    const steps = String(Math.max(0, Math.floor(this.global.getPropValue(BattleProperties.Step))))
    if (steps === this.stepLabel.text) return
    this.stepLabel.text = steps
    bounce(this.stepLabel.node)
  }

  /** The counter jumps, so that the price of a vain move is seen. */
  private onStepWasted(): void {
    GameVars.audio.playEffect(AudioDefine.EFFECT_STEP_WASTED)
    const { stepsNode, stepLabel } = this
    stopTweens(stepsNode)
    stepLabel.color = colors.danger
    tween(
      stepsNode,
      { to: { y: STEPS_Y + 10, angle: 4 }, time: 0.08, ease: 'quadOut' },
      { to: { y: STEPS_Y - 5, angle: -3 }, time: 0.1, ease: 'smooth' },
      { to: { y: STEPS_Y, angle: 0 }, time: 0.1 },
      { wait: 0.15 },
      { call: () => { stepLabel.color = textStyles.gold.color } },
    )
  }

  private updateSpeed(): void {
    this.speedLabel.text = `X${Math.ceil(StageData.GetInstance().fightSpeed)}`
  }

  onClickSpeed(): void {
    const next = StageData.GetInstance().fightSpeed + SPEED_STEP
    this.global.setCurFightSpeed(next > this.global.getMaxFightSpeed() ? 1 : next)
  }

  onClickPause(): void {
    // A pick is on its way and holds the fight itself; the end of a pause would let it go on behind the pick.
    if (this.global.checkIsSelectingProp()) return
    // On a slow line the result is still to come: the pause would outlive it, and stand over the hall. So would the offer of a life.
    if (this.field.checkIsOver() || this.field.checkIsHeroDead()) return
    AppFacade.ins.sendNotification(BattleNotification.PAUSE_FIGHT)
    UIManager.open(ModuleDefine.FightPauseUI, UIContainerType.popUIType, this.global.getPropController().getStudiedProp())
  }

  // Waves

  private showDay(): void {
    const { isMazeStage } = this.global
    this.dayLabel.text = isMazeStage ? '1' : String(this.global.getCurDay())
    this.daysLabel.text = isMazeStage ? '' : `/ ${this.global.getMaxDay()}`
  }

  /** Puts the strip where the current day has it, so that the next day moves on from there. */
  private showWaves(): void {
    const day = this.global.getCurDay()
    const days = this.global.getMaxDay()
    this.dayScrollView.setDataList(range(1, days))
    this.dayScrollView.scrollToIndex(scrollsTo(day, days))
    this.dayProgress.progress = shareOfDays(day, days)
    this.dayProgressRootNode.active = false
  }

  private updateDay(): void {
    this.showDay()
    bounce(this.dayLabel.node)
    if (!this.global.isMazeStage) this.updateDaysProgress()
  }

  private updateDaysProgress(): void {
    const day = this.global.getCurDay()
    const days = this.global.getMaxDay()
    this.dayProgressRootNode.active = true
    this.scheduleOnce(this.hideDaysProgress, STRIP_TIME)
    this.dayScrollView.refresh()
    this.dayScrollView.scrollToIndex(scrollsTo(day, days), 1)
    stopTweens(this.dayProgress)
    tween(this.dayProgress, { to: { progress: shareOfDays(day, days) }, time: 1 })
  }

  private readonly hideDaysProgress = (): void => {
    this.dayProgressRootNode.active = false
  }
}

/** Not when he has fallen or the fight is over. */
function isBehindHud({ rootNode, bodyHeight }: Monster): boolean {
  return rootNode.live && rootNode.toWorld(0, bodyHeight / 2).y > lowerEdgeOfHud()
}

function bounce(node: Node): void {
  stopTweens(node)
  node.zoom = 1.5
  tween(node, { to: { zoom: 1 }, time: 0.3, ease: 'backOut' })
}
