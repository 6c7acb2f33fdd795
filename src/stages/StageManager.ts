import { BattleConfig } from '../../common/battle/BattleConst'
import { FightResult, INCOMPLETE_FORMATION, StageType } from '../../common/stages/StageConst'
import { StageModes } from '../../common/stages/StageModes'
import { MsgDef } from '../../protocol/messages'
import { BattleNotification } from '../battle/BattleNotification'
import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import type { FightResultRecord } from '../battle/records'
import { platform } from '../engine/platform'
import { AppFacade } from '../framework/AppFacade'
import { AudioDefine } from '../framework/AudioConst'
import { GameUtils } from '../framework/GameUtils'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine } from '../framework/ModuleDefine'
import { PlayerData } from '../framework/PlayerData'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { CardData } from '../inventory/CardData'
import { GameNetWork } from '../net/GameNetWork'
import { HeartBeat } from '../net/HeartBeat'
import { CONNECTING_TIP, LONGEST_WAIT } from '../net/NetConst'
import { forgetAskedFight, noteAskedFight } from './askedFight'
import { type FightReply, FightReport } from './FightReport'
import { findKeptEnd, forgetEnd, keepEnd } from './keptEnd'
import { findKeptSkill, keepSkill } from './keptSkill'
import { MazeStageManager } from './maze/MazeStageManager'
import { MazeStageNetMsg } from './maze/MazeStageNetMsg'
import { openBattle } from './openBattle'
import { StageData } from './StageData'
import { StageGlobal } from './StageGlobal'
import { StageNetMsg } from './StageNetMsg'
import { WorldBossNetMsg } from './worldBoss/WorldBossNetMsg'

const { cl2gs } = MsgDef

/** Who sends the start of a fight, by the message that its mode uses. */
const starts: Readonly<Record<number, ((stageType: StageType, stageId: number) => boolean) | undefined>> = {
  [cl2gs.cs_start_fight]: (stageType, stageId) => StageNetMsg.GetInstance().sendStartFight(stageType, stageId),
  [cl2gs.cs_start_maze]: (_, stageId) => MazeStageNetMsg.GetInstance().sendStartMaze(stageId),
  [cl2gs.cs_require_world_boss_start_fight]: (stageType, stageId) => WorldBossNetMsg.GetInstance().sendWordBossStartFight(stageType, stageId),
}

interface StartRequest {
  stageType: StageType
  stageId: number
  /** When the player asked for it, by the device's clock in milliseconds; 0 when it goes out for the second time. */
  tappedAt: number
}

/** Seconds between two taps that count. */
const TAP_PAUSE = 1
/** Seconds after a tap in which the player still looks forward to his fight. */
const EXPECTATION = 30

/** The one door into and out of every fight. The server opens and settles each of them. */
export class StageManager extends PlayerData {
  private lastStartTime = 0
  /** The fight that the server was asked to start. */
  private pendingStart: StartRequest | null = null
  /** Of the last fight. */
  private readonly report = new FightReport((record) => this.showSettlementUI(record))

  // Into a fight

  startFight(stageType: StageType, stageId: number): void {
    const { pendingStart } = this
    const now = GameVars.timer.getRunTime()
    const sinceLast = now - this.lastStartTime
    if (sinceLast < TAP_PAUSE) return
    // A moment after the login: he may have a lesson to learn first, or an old fight of which he has still to be asked.
    if (!GameVars.guideMgr.isReady) return GameUtils.PopCenterTips(CONNECTING_TIP)
    // A second request would be paid as well, and the result of the last fight, sent again, would end a new one of its stage.
    if (pendingStart || this.report.isOpen) {
      GameNetWork.GetInstance().tellSlowLine()
      if (!pendingStart) return
      pendingStart.tappedAt = platform.now()
      // After a long wait a new connection tells what became of the first one.
      if (sinceLast < LONGEST_WAIT) return
      this.lastStartTime = now
      HeartBeat.GetInstance().renewConnection()
      return
    }
    this.lastStartTime = now
    if (!StageGlobal.checkStartFight(stageType)) return
    if (!CardData.GetInstance().checkFightCardGroup()) {
      GameUtils.PopCenterTips(INCOMPLETE_FORMATION)
      return
    }
    // The new fight takes the place of a run that is still open. One that was given up is over before the server has said so.
    const tipsTxt = MazeStageManager.GetInstance().checkInRun() && StageModes[StageType.Maze]?.giveUpQuestion
    const sureCallback = () => this.requestStart({ stageType, stageId, tappedAt: platform.now() })
    if (tipsTxt) UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.popUIType, { tipsTxt, sureCallback })
    else sureCallback()
  }

  /** Whether the server has still to say what became of the last fight, be it from before the page was loaded. */
  get isEndDue(): boolean {
    return this.report.isOpen || findKeptEnd() !== null
  }

  /** Whether the player is on his way into a fight. */
  get isStarting(): boolean {
    return this.pendingStart !== null
  }

  private requestStart(request: StartRequest): void {
    const { stageType, stageId } = this.pendingStart = request
    const { startMessage = 0 } = StageModes[stageType] ?? {}
    if (starts[startMessage]?.(stageType, stageId)) noteAskedFight(stageType, stageId)
    else this.pendingStart = null
  }

  onStartFightResult(reply: FightReply | null | undefined): void {
    this.pendingStart = null
    if (!reply || reply.returnCode !== 0) this.tellNoFight()
    // The way back into the game may have settled the start already.
    else if (!BattleFieldManager.GetInstance().getCurShowBattleField()) this.enterFight(reply.stageType as StageType, reply.stageID)
  }

  private tellNoFight(): void {
    forgetAskedFight()
    GameUtils.PopCenterTips('无法进行挑战')
  }

  /** Into a fight that the server holds open, at its beginning. */
  enterFight(stageType: StageType, stageId: number): void {
    const mode = StageModes[stageType]
    if (mode?.isRun) {
      UIManager.open(ModuleDefine.MazeStageFloorUI, UIContainerType.popUIType)
      return
    }
    const cards = CardData.GetInstance()
    openBattle({
      stageType,
      stageId,
      days: 1,
      heroTypeId: cards.getHeroFightTypeIdList(),
      roleTypeIdList: [...cards.getRoleFightTypeIdList(), BattleConfig.GOLD_BEAN_TYPE_ID],
      isSkillEditor: false,
      studyPropList: mode?.canKeepSkill ? findKeptSkill(stageType, stageId) : undefined,
    })
  }

  /** Fights a passed stage without a battle. */
  quickPass(stageType: StageType, stageId: number): void {
    if (StageGlobal.checkStartFight(stageType)) StageNetMsg.GetInstance().sendQuickPass(stageType, stageId)
  }

  // Out of it

  /** A fight that the server does not hold shows its result at once: it brings nothing. */
  endFight(record: FightResultRecord): void {
    if (this.keepEnd(record)) {
      this.report.begin(record)
    } else {
      forgetEnd(record)
      this.showSettlementUI(record)
    }
  }

  /** From now on the player may close the game. False for a fight that the server does not hold. */
  keepEnd(record: FightResultRecord): boolean {
    keepSkill()
    const isOnServer = StageGlobal.checkFightOnServer(record.stageType, record.stageId, record.fightNumber)
    if (isOnServer) keepEnd(record)
    return isOnServer
  }

  onEndFightResult(reply: FightReply | null | undefined): void {
    this.report.onAnswer(reply)
  }

  showSettlementUI(record: FightResultRecord): void {
    const { BattleSettlementEndUI, BattleSettlementWinUI, BattleSettlementLoseUI } = ModuleDefine
    const isEndless = StageModes[record.stageType]?.isEndless
    const isWin = record.result === FightResult.WIN
    GameVars.audio.playMusic(isWin || isEndless ? AudioDefine.MUSIC_GAME_WIN : AudioDefine.MUSIC_GAME_LOSE)
    const wonOrLost = isWin ? BattleSettlementWinUI : BattleSettlementLoseUI
    UIManager.open(isEndless ? BattleSettlementEndUI : wonOrLost, UIContainerType.popUIType, record)
  }

  // When answers are missing

  /** The player is in the game again after his connection was lost: what was asked last may never have arrived. */
  onBackInGame(): void {
    this.report.repeat()
    if (this.pendingStart) this.resolveStart(this.pendingStart)
    this.resolveRevive()
  }

  /** Either the answer was lost, and the fight is paid and open, or the request: that goes out once more. */
  private resolveStart({ stageType, stageId, tappedAt }: StartRequest): void {
    this.pendingStart = null
    if (StageGlobal.checkFightOnServer(stageType, stageId)) this.enterFight(stageType, stageId)
    else if (platform.now() - tappedAt < EXPECTATION * 1000) this.requestStart({ stageType, stageId, tappedAt: 0 })
    else this.tellNoFight()
  }

  /** A fallen hero is offered a life only while there is one left: if none is, it was paid and the answer was lost. */
  private resolveRevive(): void {
    if (StageData.GetInstance().getLeftReviveTimes() > 0) AppFacade.ins.sendNotification(BattleNotification.HERO_REVIVE_UNANSWERED)
    else AppFacade.ins.sendNotification(BattleNotification.ON_HERO_REVIVE_RESULT, { isRevive: true })
  }

  /** The player leaves the game, or a fight that stays without its result. */
  reset(): void {
    this.pendingStart = null
    this.report.forget()
  }
}
