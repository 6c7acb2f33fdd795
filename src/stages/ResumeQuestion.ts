import { StageModes } from '../../common/stages/StageModes'
import { removeSave } from '../battle/field/fightSave'
import type { BattleSave } from '../battle/records'
import { AppFacade } from '../framework/AppFacade'
import { CommonNotice } from '../framework/CommonNotice'
import { type CommonTipsData, CommonTipsUI } from '../framework/CommonTipsUI'
import { GameUtils } from '../framework/GameUtils'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { GameNetWork } from '../net/GameNetWork'
import { type AskedFight, findAskedFight, forgetAskedFight } from './askedFight'
import { MazeStageManager } from './maze/MazeStageManager'
import { reopenBattle } from './openBattle'
import { StageGlobal } from './StageGlobal'
import { StageManager } from './StageManager'
import { SETTLED_TIP } from './tellLateResult'

/** Whether the player goes on with an unfinished fight: he is asked in the hall, before anything else. */
export class ResumeQuestion {
  /** There is a fight of which he has still to be asked. */
  private isDue = false
  /** As long as he is asked. */
  private question: CommonTipsData | null = null

  get isOpen(): boolean {
    return this.isDue || this.question !== null
  }

  /** Answers whether there is such a fight. */
  begin(): boolean {
    this.withdraw()
    this.isDue = findOpenFight() !== null
    this.ask()
    return this.isOpen
  }

  /** Without a connection that waits for the next login: the server may have settled the fight meanwhile. */
  ask(): void {
    if (!this.isDue || !GameVars.guideMgr.isReady || !GameNetWork.GetInstance().checkInGame(false)) return
    this.isDue = false
    const fight = findOpenFight()
    if (!fight) {
      GameUtils.PopCenterTips(SETTLED_TIP)
      return
    }
    this.question = {
      tipsTxt: '有未完成的战斗，是否继续？',
      sureBtnText: '继 续',
      cancelBtnText: '放 弃',
      sureCallback: () => this.onAnswer(fight, true),
      cancelCallback: () => this.onAnswer(fight, false),
    }
    UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.topPopUIType, this.question)
  }

  /** The connection may have been away meanwhile: the server can have settled the fight. */
  private onAnswer(asked: BattleSave | AskedFight, isWanted: boolean): void {
    this.question = null
    const fight = findOpenFight()
    AppFacade.ins.sendNotification(CommonNotice.ON_FIGHT_RESUME_UI_CLOSE, isWanted && fight !== null)
    if (fight && isWanted) {
      resume(fight)
      return
    }
    if (!fight) GameUtils.PopCenterTips(SETTLED_TIP)
    else if ('curDay' in fight) removeSave(fight.fightNumber)
    forgetAskedFight()
    // The run to which the fight belongs goes on.
    if (StageModes[asked.stageType]?.isRun) MazeStageManager.GetInstance().onEnterHall()
  }

  /** A battle has begun: an answer would lead out of it, or take its save. */
  withdraw(): void {
    this.isDue = false
    if (this.question) CommonTipsUI.withdraw(this.question)
    this.question = null
  }
}

/** As the player has left it, or not yet begun. None is offered while the server has still to say what became of the last one. */
function findOpenFight(): BattleSave | AskedFight | null {
  return StageManager.GetInstance().isEndDue ? null : (StageGlobal.GetBattleTempData() ?? findAskedFight())
}

function resume(fight: BattleSave | AskedFight): void {
  if (!('curDay' in fight)) StageManager.GetInstance().enterFight(fight.stageType, fight.stageId)
  else if (fight.mazeGridId === undefined) reopenBattle(fight)
  else MazeStageManager.GetInstance().returnToFight(fight.mazeGridId)
}
