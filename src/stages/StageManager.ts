import { UserPropIds } from '../../common/account/UserConst'
import { BattleConfig } from '../../common/battle/BattleConst'
import { FightResult, INCOMPLETE_FORMATION, type StageType } from '../../common/stages/StageConst'
import { StageModes } from '../../common/stages/StageModes'
import type { cl2gs_fight_formation } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import { UserData } from '../account/UserData'
import { BattleNotification } from '../battle/BattleNotification'
import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import { removeSave } from '../battle/field/fightSave'
import type { FightResultRecord } from '../battle/records'
import { platform } from '../engine/platform'
import { AppFacade } from '../framework/AppFacade'
import { AudioDefine } from '../framework/AudioConst'
import { type CommonTipsData, CommonTipsUI } from '../framework/CommonTipsUI'
import { GameUtils } from '../framework/GameUtils'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine } from '../framework/ModuleDefine'
import { PlayerData } from '../framework/PlayerData'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { CardData } from '../inventory/CardData'
import { ItemGlobal } from '../inventory/ItemGlobal'
import { GameNetWork } from '../net/GameNetWork'
import { HeartBeat } from '../net/HeartBeat'
import { CONNECTING_TIP, LONGEST_WAIT, MOST_SILENCES } from '../net/NetConst'
import { forgetAskedFight, noteAskedFight } from './askedFight'
import { countSilence, findKeptEnd, keepEnd } from './keptEnd'
import { findKeptSkill, keepSkill } from './keptSkill'
import { MazeStageNetMsg } from './maze/MazeStageNetMsg'
import { openBattle } from './openBattle'
import { StageData } from './StageData'
import { StageGlobal } from './StageGlobal'
import { StageNetMsg } from './StageNetMsg'
import { tellLateResult } from './tellLateResult'
import { WorldBossNetMsg } from './worldBoss/WorldBossNetMsg'

type FightReply = cl2gs_fight_formation.sc_fight_result

const { cl2gs } = MsgDef

/** Who sends the start and the end of a fight, by the message that its mode uses. */
const starts: Readonly<Record<number, ((stageType: StageType, stageId: number) => boolean) | undefined>> = {
  [cl2gs.cs_start_fight]: (stageType, stageId) => StageNetMsg.GetInstance().sendStartFight(stageType, stageId),
  [cl2gs.cs_start_maze]: (_, stageId) => MazeStageNetMsg.GetInstance().sendStartMaze(stageId),
  [cl2gs.cs_require_world_boss_start_fight]: (stageType, stageId) => WorldBossNetMsg.GetInstance().sendWordBossStartFight(stageType, stageId),
}
const ends: Readonly<Record<number, ((record: FightResultRecord) => void) | undefined>> = {
  [cl2gs.cs_end_fight]: (record) => StageNetMsg.GetInstance().sendEndFight(record),
  [cl2gs.cs_end_maze_fight]: (record) => MazeStageNetMsg.GetInstance().sendEndMazeFight(record),
  [cl2gs.cs_require_world_boss_end_fight]: (record) => WorldBossNetMsg.GetInstance().sendWordBossEndFight(record),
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
  /** The fight whose end the server has not confirmed yet. */
  private pendingEnd: FightResultRecord | null = null
  /** Seconds waited for that, and how often the player has chosen to wait on. */
  private waited = 0
  private choices = 0
  /** He has gone back to the hall instead, and is told there. */
  private hasLeft = false
  private question: CommonTipsData | null = null

  // Into a fight

  startFight(stageType: StageType, stageId: number): void {
    const sinceLast = GameVars.timer.getRunTime() - this.lastStartTime
    if (sinceLast < TAP_PAUSE) return
    // A moment after the login: he may have a lesson to learn first, or an old fight of which he has still to be asked.
    if (!GameVars.guideMgr.isReady) return GameUtils.PopCenterTips(CONNECTING_TIP)
    if (this.pendingStart || this.pendingEnd) {
      GameNetWork.GetInstance().tellSlowLine()
      if (this.pendingStart) this.pendingStart.tappedAt = platform.now()
      // A second request would be paid as well, and the result of the last fight, sent again, would end a new one of its stage.
      // After a long wait a new connection tells what became of either.
      if (this.pendingStart && sinceLast >= LONGEST_WAIT) this.renewConnection()
      return
    }
    this.lastStartTime = GameVars.timer.getRunTime()
    if (!StageGlobal.checkStartFight(stageType)) return
    if (!CardData.GetInstance().checkFightCardGroup()) {
      GameUtils.PopCenterTips(INCOMPLETE_FORMATION)
      return
    }
    // The new fight takes the place of a run that is still open.
    const tipsTxt = StageModes[UserData.GetInstance().getUserPropValue(UserPropIds.stage_type)]?.giveUpQuestion
    const sureCallback = () => this.requestStart({ stageType, stageId, tappedAt: platform.now() })
    if (tipsTxt) UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.popUIType, { tipsTxt, sureCallback })
    else sureCallback()
  }

  /** Whether the server has still to say what became of the last fight, be it from before the page was loaded. */
  get isEndDue(): boolean {
    return this.pendingEnd !== null || findKeptEnd() !== null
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

  private renewConnection(): void {
    this.lastStartTime = GameVars.timer.getRunTime()
    HeartBeat.GetInstance().renewConnection()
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
    keepSkill()
    if (!StageGlobal.checkFightOnServer(record.stageType, record.stageId, record.fightNumber)) {
      this.showSettlementUI(record)
      return
    }
    this.forgetEnd()
    this.pendingEnd = record
    keepEnd(record)
    this.sendEnd(record)
  }

  private sendEnd(record: FightResultRecord): void {
    this.waited = 0
    GameVars.timer.schedule(this.wait, 1)
    ends[StageModes[record.stageType]?.endMessage ?? 0]?.(record)
  }

  onEndFightResult(reply: FightReply | null | undefined): void {
    const record = this.pendingEnd
    if (!reply || reply.stageType !== record?.stageType) return
    // Of a run that is over the server no longer knows the stage.
    if (reply.stageID !== record.stageId && !StageModes[record.stageType]?.isRun) return
    if (reply.returnCode !== 0) {
      this.tellRefusal(record)
      return
    }
    this.closeEnd({ ...record, items: ItemGlobal.FormatItemsCommonValue(reply.items) })
  }

  /** Nothing more will come of the last fight: the player is told, wherever he is. */
  private closeEnd(record: FightResultRecord): void {
    const { hasLeft } = this
    this.forgetEnd()
    removeSave(record.fightNumber)
    if (hasLeft) tellLateResult(record)
    else this.showSettlementUI(record)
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
    this.resolveEnd()
    if (this.pendingStart) this.resolveStart(this.pendingStart)
    this.resolveRevive()
  }

  /** The result goes out again, also after the page was loaded anew, unless another device has begun a fight in its place. */
  private resolveEnd(): void {
    // In a battle only its own end counts: another window of this browser may have kept one in its save.
    if (!this.pendingEnd && !BattleFieldManager.GetInstance().getCurShowBattleField()) {
      this.pendingEnd = findKeptEnd()
      this.hasLeft = this.pendingEnd !== null
    }
    const record = this.pendingEnd
    if (!record) return
    this.closeQuestion()
    if (record.fightNumber === StageData.GetInstance().getFightNumber()) this.sendEnd(record)
    else this.closeEnd(record)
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
    if (StageData.GetInstance().getLeftReviveTimes() > 0) return
    AppFacade.ins.sendNotification(BattleNotification.ON_HERO_REVIVE_RESULT, { isRevive: true })
  }

  /** The player leaves the game, or a fight that stays without its result. */
  reset(): void {
    this.pendingStart = null
    this.forgetEnd()
  }

  private forgetEnd(): void {
    this.pendingEnd = null
    this.hasLeft = false
    this.choices = 0
    GameVars.timer.unschedule(this.wait)
    this.closeQuestion()
  }

  private readonly wait = (): void => {
    this.waited = GameNetWork.GetInstance().checkNetWorkOpen(false) ? this.waited + 1 : 0
    if (this.waited < LONGEST_WAIT) return
    if (this.hasLeft) return this.waitInHall()
    this.ask({
      tipsTxt: '服务器还没有确认战斗结果，是否继续等待？',
      sureBtnText: '继续等待',
      cancelBtnText: '返回大厅',
      sureCallback: () => this.waitOn(),
      cancelCallback: () => this.leave(),
    })
  }

  /** He can't begin another fight until the server has spoken. One that fails at this result never will. */
  private waitInHall(): void {
    GameVars.timer.unschedule(this.wait)
    if (!this.pendingEnd) return
    if (countSilence(this.pendingEnd) < MOST_SILENCES) this.renewConnection()
    else this.tellRefusal(this.pendingEnd)
  }

  /** Who has waited in vain twice gets a new connection, and his result goes out there. */
  private waitOn(): void {
    if (!this.pendingEnd) return
    this.choices += 1
    if (this.choices === 1) this.sendEnd(this.pendingEnd)
    else this.renewConnection()
  }

  /** Back to the hall. The result goes out once more with the next connection, and nothing lies there over what it brings. */
  private leave(): void {
    const record = this.pendingEnd
    if (!record) return
    this.hasLeft = true
    // Before the hall opens: it would offer what the old connection knows.
    this.renewConnection()
    this.closeBattle(record, {})
  }

  /** Its save goes as well, or the hall would offer the same fight again. */
  private tellRefusal(record: FightResultRecord): void {
    const tipsTxt = '战斗结果未被服务器接受，本次没有奖励。'
    const forget = () => {
      removeSave(record.fightNumber)
      this.forgetEnd()
    }
    if (this.hasLeft) {
      forget()
      tellLateResult(record, tipsTxt)
      return
    }
    this.ask({
      tipsTxt,
      sureBtnText: '返回大厅',
      isHideCancelBtn: true,
      sureCallback: () => {
        forget()
        this.closeBattle(record)
      },
    })
  }

  private ask({ sureCallback, cancelCallback, ...texts }: CommonTipsData): void {
    GameVars.timer.unschedule(this.wait)
    this.closeQuestion()
    const answer = (act?: () => void) => () => {
      this.question = null
      act?.()
    }
    this.question = { ...texts, sureCallback: answer(sureCallback), cancelCallback: answer(cancelCallback) }
    UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.topPopUIType, this.question)
  }

  private closeQuestion(): void {
    if (this.question) CommonTipsUI.withdraw(this.question)
    this.question = null
  }

  /** A run goes on until the server says that it is lost. */
  private closeBattle({ stageType }: FightResultRecord, options?: object): void {
    BattleFieldManager.GetInstance().closeBattleField(Boolean(StageModes[stageType]?.isRun), options)
  }
}
