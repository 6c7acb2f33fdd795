import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import { CommonNotice } from '../../framework/CommonNotice'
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
import { MazeStageManager } from '../../stages/maze/MazeStageManager'
import { ResumeQuestion } from '../../stages/ResumeQuestion'
import { StageData } from '../../stages/StageData'
import { StageManager } from '../../stages/StageManager'

const { hudUIType, popUIType } = UIContainerType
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
  private readonly resumeQuestion = new ResumeQuestion()

  protected override readonly reactions = {
    [HallNotification.GOTO_BATTLEFIELD]: this.closeHall,
    [CommonNotice.RECEIVED_GUIDE_DATA]: () => this.resumeQuestion.ask(),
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
    const isAsked = this.resumeQuestion.begin()
    // What the last fight has brought is told first.
    if (isFromLogin && !isAsked && !StageManager.GetInstance().isEndDue) MazeStageManager.GetInstance().onEnterHall()
  }

  /** Nothing covers the question about an open fight, and a fight that begins would close what has just opened. */
  override update(): void {
    if (!this.resumeQuestion.isOpen && !StageManager.GetInstance().isStarting) PopOutManager.GetInstance().showNext()
  }

  /** All tabs are closed, also those that are still loading: none may open over the battle. */
  closeHall(): void {
    this.resumeQuestion.withdraw()
    AppFacade.ins.sendNotification(HallNotification.CLOSE_HALL_VIEW)
    for (const entry of [HallUI, HallTopUI, HallBottomUI, HallMidUI]) UIManager.close(entry)
    for (const { screen } of hallTabs) UIManager.close(screen)
    UIManager.closeContainerUI(popUIType)
  }
}

/** The main stages stand for a tab that is none. */
function findTab(index: HallModuleIndex): HallModuleIndex {
  return hallTabs[index] ? index : HallModuleIndex.Farm
}
