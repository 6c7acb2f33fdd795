import { SkillPropSelectType } from '../../../common/battle/BattleConst'
import { AIObjectType } from '../../../common/battle/FighterConst'
import { getPointList, isFirstDay } from '../../../common/battle/spawn/spawnPlan'
import type { SpawnRecord } from '../../../common/battle/spawn/SpawnRecord'
import { guarded } from '../../engine/guard'
import { platform } from '../../engine/platform'
import { AppFacade } from '../../framework/AppFacade'
import { GameVars } from '../../framework/GameVars'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { BattleNotification } from '../BattleNotification'
import { battleServices } from '../services'
import type { BattleField } from './BattleField'
import { FightClock } from './fightClock'
import { makeFightResult } from './makeFightResult'

/** Where a day stands. */
export const BattleFightState = {
  /** The player moves roles. */
  Operate: 0,
  Fighting: 1,
  Pause: 2,
  /** The fight is over and the board takes its place again. */
  Day_End: 3,
  Day_Settlement: 4,
  /** The result is known. */
  Game_Over: 5,
  Exited: 6,
  /** The revive popup is open. */
  Hero_Dead: 7,
} as const
export type BattleFightState = (typeof BattleFightState)[keyof typeof BattleFightState]

const { Operate, Fighting, Pause, Day_End, Day_Settlement, Game_Over, Exited, Hero_Dead } = BattleFightState

/** Leads a battle through its days: board, fight, settlement, and the end. */
export class DayCycle {
  readonly clock = new FightClock()
  /** How much faster than its frames the fight runs. */
  timeSpeed = 1
  private state: BattleFightState = Operate
  /** Who comes today. */
  private plan: readonly SpawnRecord[] = []
  /** Nobody is left on the last day: only the result is still to come. */
  isWon = false

  constructor(private readonly field: BattleField) {}

  get isExited(): boolean {
    return this.state === Exited
  }

  get isBeforeFight(): boolean {
    return this.state === Operate
  }

  get isFighting(): boolean {
    return this.state === Fighting
  }

  get isHeroDead(): boolean {
    return this.state === Hero_Dead
  }

  get isOver(): boolean {
    return this.state === Game_Over || this.state === Exited
  }

  // The fight of a day

  /** The board has spent its moves. */
  startFight(): void {
    if (this.state !== Operate) return
    const { field } = this
    this.clock.reset()
    this.state = Fighting
    const global = field.getBattleGlobal()
    // On the first day the monsters come where roles stand, which is known only now.
    if (this.plan.length === 0 || isFirstDay(global.getCurStageType(), global.getCurDay())) this.planDay()
    field.getTimerSystemMs().reset()
    field.getAIManager().onFightStart()
    field.getMonsterPoints().onFightStart(this.plan)
    field.log('day', global.getCurDay())
    AppFacade.ins.sendNotification(BattleNotification.ON_FIGHT_START)
    GameVars.timer.registUpdate(this.update)
  }

  /** One frame. */
  private readonly update = (dt: number): void => {
    if (this.state !== Fighting || platform.isHidden()) return
    this.clock.advance(dt * this.timeSpeed, this.field.updateFight)
  }

  /** The day is won; an open pick holds up its end. */
  onClear(): void {
    if (!this.field.getBattleGlobal().checkIsSelectingProp()) this.endFight()
    else if (!this.isHeroDead && !this.isOver) this.keepWin()
  }

  /** `isRestart`: the day begins again, and the server hears nothing of it. */
  endFight(isRestart = false): void {
    if (this.state === Game_Over || this.state === Hero_Dead) return
    const { field } = this
    this.clock.reset()
    this.state = Day_End
    this.stopUpdates()
    const global = field.getBattleGlobal()
    field.getAIManager().onFightEnd()
    field.getTimerSystemMs().reset()
    // The timer that would have ended it has gone.
    global.setDragToCenterSpeed(0)
    AppFacade.ins.sendNotification(BattleNotification.ON_FIGHT_END)
    field.getBattleUI().onFightEnd(isRestart)
    if (isRestart) return
    battleServices.stages.sendOneWaveEnd(global.getCurStageType(), global.getCurStageId(), global.getCurDay())
    this.keepWin()
  }

  /** Whoever closes the game after the last day, before he sees the result, has won all the same. */
  private keepWin(): void {
    if (this.field.checkHasNextDay()) return
    const global = this.field.getBattleGlobal()
    this.isWon = true
    battleServices.stages.keepEnd(makeFightResult(global, true))
    // Not after a lost fight: if that is never settled, the run goes on as it was before.
    if (global.isMazeStage) global.saveMazeStageBattleFieldData()
  }

  stopUpdates(): void {
    GameVars.timer.unregistUpdate(this.update)
  }

  pauseFight(): void {
    if (this.state === Fighting) this.state = Pause
  }

  resumeFight(): void {
    if (this.state === Pause) this.state = Fighting
  }

  // From day to day

  /** The board has left the fight. */
  onExitFightUI(isRestart: boolean): void {
    // The player may have given up meanwhile.
    if (this.state !== Day_End) return
    this.state = Day_Settlement
    if (isRestart) this.restartCurDay()
    else this.settleDayFight()
  }

  private settleDayFight(): void {
    const global = this.field.getBattleGlobal()
    if (!this.field.checkHasNextDay()) {
      this.gameOver(true)
    } else if (this.field.checkIsBossDay()) {
      global.clearCurLevelExp()
      global.levelUp()
      this.onBattleLevelUpHandler()
    } else {
      this.startNextDay()
    }
  }

  onBattleLevelUpHandler(): void {
    const global = this.field.getBattleGlobal()
    const propList = guarded(() => global.getPropController().getLevelUpSelection()) ?? []
    if (propList.length === 0) {
      // Without anything to pick, the battle would wait for ever.
      this.onPropSelectUIClose()
      return
    }
    this.pauseFight()
    const type = SkillPropSelectType.LEVEL_UP
    battleServices.screens.open(ModuleDefine.PropSelectUI, UIContainerType.hudUIType, { propList, type })
    global.setIsSelectingProp(true)
  }

  /** The board has been laid anew. */
  onSelectKeepRoleEnd(): void {
    if (this.state === Day_Settlement) this.startNextDay()
  }

  /** After the pick of a boss day. */
  onPropSelectUIClose(): void {
    if (this.state !== Day_Settlement) return
    if (this.field.checkIsResetBossDay()) this.field.getBattleUI().onWinBoss()
    else this.startNextDay()
  }

  private startNextDay(): void {
    this.state = Operate
    this.field.getBattleGlobal().startNextDay()
    this.openDay()
  }

  private restartCurDay(): void {
    this.state = Operate
    this.field.getBattleGlobal().restartCurDay()
    this.openDay()
  }

  private openDay(): void {
    this.checkShowBossMovePath()
    this.field.getBattleUI().startNextDay()
  }

  /** Plans the day; on a boss day the player sees where they will come. */
  checkShowBossMovePath(): void {
    this.planDay()
    if (!this.field.checkIsBossDay()) return
    for (const { point } of this.plan) this.field.getBattleUI().showBossMovePath(point.x)
  }

  private planDay(): void {
    const global = this.field.getBattleGlobal()
    const day = global.getCurDay()
    const columns = isFirstDay(global.getCurStageType(), day) ? this.getRoleColumns() : []
    this.plan = getPointList(global.getStageConfig(), day, columns, this.field.random)
  }

  /** The x positions at which roles fight. */
  private getRoleColumns(): number[] {
    const roles = this.field.getAIManager().getFightObjectListByGroup(AIObjectType.Role)
    return [...new Set(roles.map(({ rootNode }) => rootNode.x))]
  }

  // The end

  /** The board of a resumed battle stands: if the hero had fallen before, that is settled first. */
  onResume(): void {
    const global = this.field.getBattleGlobal()
    const reviveTimes = global.getReviveTimesAtFall()
    if (reviveTimes === undefined) return
    // The life was paid, and only the answer was lost.
    if (battleServices.progress.getReviveTimes() > reviveTimes) this.revive(false)
    else this.onHeroDead()
  }

  /** Once for each fall: the steps that are left of the frame tell of it again. */
  onHeroDead(): void {
    if (this.isHeroDead || this.isOver) return
    const global = this.field.getBattleGlobal()
    global.markFall()
    const canRevive = battleServices.progress.getLeftReviveTimes() > 0 && global.mode.canRevive
    if (!canRevive) {
      this.gameOver(false)
      return
    }
    this.state = Hero_Dead
    battleServices.screens.open(ModuleDefine.BattleReviveUI, UIContainerType.popUIType, global.getHeroId())
  }

  onHeroReviveResult({ isRevive, isAD = false }: { isRevive: boolean; isAD?: boolean }): void {
    if (this.state !== Hero_Dead) return
    if (!isRevive) {
      this.gameOver(false)
      return
    }
    this.revive(isAD)
  }

  /** The day begins again. */
  private revive(isAD: boolean): void {
    this.state = Day_End
    this.endFight(true)
    this.field.getHero()?.onRevive(isAD)
  }

  gameOver(isWin: boolean): void {
    if (this.state === Game_Over) return
    this.state = Game_Over
    battleServices.stages.endFight(makeFightResult(this.field.getBattleGlobal(), isWin))
  }

  exit(): void {
    this.state = Exited
    this.stopUpdates()
  }
}
