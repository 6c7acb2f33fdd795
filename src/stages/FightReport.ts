import { StageModes } from '../../common/stages/StageModes'
import type { cl2gs_fight_formation } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import { removeSave } from '../battle/field/fightSave'
import type { FightResultRecord } from '../battle/records'
import { type CommonTipsData, CommonTipsUI } from '../framework/CommonTipsUI'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'
import { ItemGlobal } from '../inventory/ItemGlobal'
import { GameNetWork } from '../net/GameNetWork'
import { HeartBeat } from '../net/HeartBeat'
import { LONGEST_WAIT, MOST_SILENCES } from '../net/NetConst'
import { countSilence, findKeptEnd } from './keptEnd'
import { MazeStageNetMsg } from './maze/MazeStageNetMsg'
import { StageData } from './StageData'
import { StageNetMsg } from './StageNetMsg'
import { tellLateResult } from './tellLateResult'
import { WorldBossNetMsg } from './worldBoss/WorldBossNetMsg'

export type FightReply = cl2gs_fight_formation.sc_fight_result

const { cl2gs } = MsgDef

/** Who sends the end of a fight, by the message that its mode uses. */
const ends: Readonly<Record<number, ((record: FightResultRecord) => void) | undefined>> = {
  [cl2gs.cs_end_fight]: (record) => StageNetMsg.GetInstance().sendEndFight(record),
  [cl2gs.cs_end_maze_fight]: (record) => MazeStageNetMsg.GetInstance().sendEndMazeFight(record),
  [cl2gs.cs_require_world_boss_end_fight]: (record) => WorldBossNetMsg.GetInstance().sendWordBossEndFight(record),
}

/**
 * Tells the server how the last fight has ended, until it has confirmed that: it may be silent for long, and the player may go
 * back to the hall or load the page anew meanwhile.
 */
export class FightReport {
  /** Null when nothing is left to be confirmed. */
  private record: FightResultRecord | null = null
  /** Seconds waited for the answer, and how often the player has chosen to wait on. */
  private waited = 0
  private choices = 0
  /** He has gone back to the hall instead, and is told there. */
  private hasLeft = false
  /** What he was asked last. */
  private question: CommonTipsData = {}

  /** `showResult` is for who is still in his battle. */
  constructor(private readonly showResult: (record: FightResultRecord) => void) {}

  get isOpen(): boolean {
    return this.record !== null
  }

  begin(record: FightResultRecord): void {
    this.forget()
    this.record = record
    this.send(record)
  }

  /** On a new connection the report goes out anew, also after the page was loaded again, unless another device has begun a fight since. */
  repeat(): void {
    // In a battle only its own end counts: another window of this browser may have kept one in its save.
    if (!this.record && !BattleFieldManager.GetInstance().getCurShowBattleField()) {
      this.record = findKeptEnd()
      this.hasLeft = this.record !== null
    }
    const { record } = this
    if (!record) return
    this.withdrawQuestion()
    if (record.fightNumber === StageData.GetInstance().getFightNumber()) this.send(record)
    else this.tellResult(record)
  }

  private send(record: FightResultRecord): void {
    this.waited = 0
    GameVars.timer.schedule(this.wait, 1)
    ends[StageModes[record.stageType]?.endMessage ?? 0]?.(record)
  }

  forget(): void {
    this.record = null
    this.hasLeft = false
    this.choices = 0
    GameVars.timer.unschedule(this.wait)
    this.withdrawQuestion()
  }

  // What the server says

  onAnswer(reply: FightReply | null | undefined): void {
    const { record } = this
    if (!reply || reply.stageType !== record?.stageType) return
    // Of a run that is over the server no longer knows the stage.
    if (reply.stageID !== record.stageId && !StageModes[record.stageType]?.isRun) return
    if (reply.returnCode === 0) this.tellResult({ ...record, items: ItemGlobal.FormatItemsCommonValue(reply.items) })
    else this.tellRefusal(record)
  }

  /** The player is told wherever he is. */
  private tellResult(record: FightResultRecord): void {
    const { hasLeft } = this
    this.settle(record)
    if (hasLeft) tellLateResult(record)
    else this.showResult(record)
  }

  private tellRefusal(record: FightResultRecord): void {
    const tipsTxt = '战斗结果未被服务器接受，本次没有奖励。'
    if (this.hasLeft) {
      this.settle(record)
      tellLateResult(record, tipsTxt)
      return
    }
    this.ask({
      tipsTxt,
      sureBtnText: '返回大厅',
      isHideCancelBtn: true,
      sureCallback: () => {
        this.settle(record)
        closeBattle(record)
      },
    })
  }

  /** Nothing more will come of the fight. Its save goes as well, or the hall would offer it again. */
  private settle(record: FightResultRecord): void {
    this.forget()
    removeSave(record.fightNumber)
  }

  // While it is silent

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
    if (!this.record) return
    if (countSilence(this.record) < MOST_SILENCES) HeartBeat.GetInstance().renewConnection()
    else this.tellRefusal(this.record)
  }

  /** Who has waited in vain twice gets a new connection, and his result goes out there. */
  private waitOn(): void {
    if (!this.record) return
    this.choices += 1
    if (this.choices === 1) this.send(this.record)
    else HeartBeat.GetInstance().renewConnection()
  }

  /** Back to the hall. The result goes out once more with the next connection, and nothing lies there over what it brings. */
  private leave(): void {
    if (!this.record) return
    this.hasLeft = true
    // Before the hall opens: it would offer what the old connection knows.
    HeartBeat.GetInstance().renewConnection()
    closeBattle(this.record, {})
  }

  private ask(question: CommonTipsData): void {
    GameVars.timer.unschedule(this.wait)
    this.withdrawQuestion()
    this.question = question
    UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.topPopUIType, question)
  }

  /** Unless he has answered it. */
  private withdrawQuestion(): void {
    CommonTipsUI.withdraw(this.question)
  }
}

/** A run goes on until the server says that it is lost. */
function closeBattle({ stageType }: FightResultRecord, options?: object): void {
  BattleFieldManager.GetInstance().closeBattleField(Boolean(StageModes[stageType]?.isRun), options)
}
