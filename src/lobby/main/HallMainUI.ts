import { StageModes } from '../../../common/stages/StageModes'
import { removeSave } from '../../battle/field/fightSave'
import type { BattleSave } from '../../battle/records'
import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { CommonNotice } from '../../framework/CommonNotice'
import { CommonTipsUI, type CommonTipsData } from '../../framework/CommonTipsUI'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { PopOutManager } from '../../framework/PopOutManager'
import { UIBase, UICacheType } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { HallModuleIndex } from '../../hall/HallConst'
import { HallData } from '../../hall/HallData'
import { HallNotification } from '../../hall/HallNotification'
import { hallTabs } from '../../hall/hallTabs'
import { GameNetWork } from '../../net/GameNetWork'
import { type AskedFight, findAskedFight, forgetAskedFight } from '../../stages/askedFight'
import { MazeStageManager } from '../../stages/maze/MazeStageManager'
import { reopenBattle } from '../../stages/openBattle'
import { StageData } from '../../stages/StageData'
import { StageGlobal } from '../../stages/StageGlobal'
import { StageManager } from '../../stages/StageManager'
import { SETTLED_TIP } from '../../stages/tellLateResult'

const { hudUIType, popUIType, topPopUIType } = UIContainerType
const { HallUI, HallTopUI, HallMidUI, HallBottomUI } = ModuleDefine

export interface HallOpenData {
  readonly isLogin?: boolean
  readonly isFromLogin?: boolean
  /** The tab to show; by default the last one. */
  readonly moduleIndex?: HallModuleIndex
}

declare module '../../framework/ModuleDefine' {
  interface ScreenData { HallUI: HallOpenData | undefined }
}

/** The place between two fights: opens its bars and a tab, and closes all of it when a battle begins. */
export class HallMainUI extends UIBase<HallOpenData> {
  /** For developers who have come without a login. */
  testNode!: Node
  protected override _cacheType: UICacheType = UICacheType.CACHE
  private isLoggedIn = false
  /** An unfinished fight of which the player has still to be asked: as he has left it, or not yet begun. */
  private fight: BattleSave | AskedFight | null = null
  /** As long as he is asked. */
  private question: CommonTipsData | null = null

  protected override readonly reactions = {
    [HallNotification.GOTO_BATTLEFIELD]: this.closeHall,
    [CommonNotice.RECEIVED_GUIDE_DATA]: this.offerResume,
  }

  override onShow({ isLogin = false, isFromLogin = false, moduleIndex }: HallOpenData = {}): void {
    GameVars.audio.playMusicInHall(false)
    this.isLoggedIn ||= isLogin
    if (this.isLoggedIn) {
      const selectIndex = findTab(moduleIndex ?? HallData.GetInstance().lastShowUIIndex)
      UIManager.open(HallBottomUI, hudUIType, { selectIndex })
    }
    UIManager.open(HallTopUI, hudUIType)
    UIManager.open(HallMidUI, hudUIType)
    this.testNode.active = !this.isLoggedIn
    StageData.GetInstance().resumeKeepSkill()
    PopOutManager.GetInstance().resetReciveMap()
    if (isFromLogin) PopOutManager.GetInstance().checkPopOut()
    this.fight = findOpenFight()
    this.question = null
    if (this.fight) this.offerResume()
    // What the last fight has brought is told first.
    else if (isFromLogin && !StageManager.GetInstance().isEndDue) MazeStageManager.GetInstance().onEnterHall()
  }

  /** Nothing covers the question about an open fight, and a fight that begins would close what has just opened. */
  override update(): void {
    if (!this.fight && !this.question && !StageManager.GetInstance().isStarting) PopOutManager.GetInstance().showNext()
  }

  /** Without a connection that waits for the next login: the server may have settled the fight meanwhile. */
  private offerResume(): void {
    if (!this.fight || !GameVars.guideMgr.isReady || !GameNetWork.GetInstance().checkInGame(false)) return
    const fight = findOpenFight()
    this.fight = null
    if (!fight) {
      GameUtils.PopCenterTips(SETTLED_TIP)
      return
    }
    this.question = {
      tipsTxt: '有未完成的战斗，是否继续？',
      sureBtnText: '继 续',
      cancelBtnText: '放 弃',
      sureCallback: () => this.answerResume(fight, true),
      cancelCallback: () => this.answerResume(fight, false),
    }
    UIManager.open(ModuleDefine.CommonTipsUI, topPopUIType, this.question)
  }

  /** The connection may have been away meanwhile: the server can have settled the fight. */
  private answerResume(fight: BattleSave | AskedFight, isWanted: boolean): void {
    this.question = null
    const isOpen = findOpenFight() !== null
    const isResumed = isOpen && isWanted
    AppFacade.ins.sendNotification(CommonNotice.ON_FIGHT_RESUME_UI_CLOSE, isResumed)
    if (!isOpen) GameUtils.PopCenterTips(SETTLED_TIP)
    if (isResumed) {
      if (!('curDay' in fight)) StageManager.GetInstance().enterFight(fight.stageType, fight.stageId)
      else if (fight.mazeGridId === undefined) reopenBattle(fight)
      else MazeStageManager.GetInstance().returnToFight(fight.mazeGridId)
      return
    }
    if ('curDay' in fight) removeSave(fight.fightNumber)
    forgetAskedFight()
    // The run to which the fight belongs goes on.
    if (StageModes[fight.stageType]?.isRun) MazeStageManager.GetInstance().onEnterHall()
  }

  /** All tabs are closed, also those that are still loading: none may open over the battle. */
  closeHall(): void {
    this.fight = null
    // It came while the player's tap was on its way: an answer would lead out of the battle, or take its save.
    if (this.question) CommonTipsUI.withdraw(this.question)
    this.question = null
    AppFacade.ins.sendNotification(HallNotification.CLOSE_HALL_VIEW)
    for (const entry of [HallUI, HallTopUI, HallBottomUI, HallMidUI]) UIManager.close(entry)
    for (const { screen } of hallTabs) UIManager.close(screen)
    UIManager.closeContainerUI(popUIType)
  }
}

/** The fight that the player can go on with. None is offered while the server has still to say what became of the last one. */
function findOpenFight(): BattleSave | AskedFight | null {
  return StageManager.GetInstance().isEndDue ? null : (StageGlobal.GetBattleTempData() ?? findAskedFight())
}

/** The main stages stand for a tab that is none. */
function findTab(index: HallModuleIndex): HallModuleIndex {
  return hallTabs[index] ? index : HallModuleIndex.Farm
}
