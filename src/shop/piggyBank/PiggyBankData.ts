import { ModuleId } from '../../../common/account/ModuleId'
import { PiggyBank } from '../../../common/shop/PiggyBank'
import { PiggyBankDBData } from '../../../common/shop/PiggyBankDBData'
import { piggyBankEnd } from '../../../common/shop/PiggyBankRules'
import type { cl2gs_piggy_bank } from '../../../protocol/generated/schema'
import { GameVars } from '../../framework/GameVars'
import { ModuleData } from '../../framework/ModuleData'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { PlayerData } from '../../framework/PlayerData'
import { PopOutManager } from '../../framework/PopOutManager'
import { HeartBeat } from '../../net/HeartBeat'

/** Fights fill it with diamonds; for a day they can be bought. */
export class PiggyBankData extends PlayerData {
  private grade = 1
  private progress = 0
  /** In server seconds; 0 while nothing is in it. */
  private startTime = 0
  private readonly poppedGrades = new Set<number>()

  reset(): void {
    this.grade = 1
    this.progress = 0
    this.startTime = 0
    this.poppedGrades.clear()
  }

  onPiggyBankData({ level, progress, activeTime }: cl2gs_piggy_bank.sc_piggy_bank_data): void {
    if (!level) return
    this.grade = level
    this.progress = progress
    this.startTime = activeTime
  }

  checkIsOpen(showTip = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.PiggyBank, showTip) && this.grade <= this.getMaxGrade()
  }

  getStartTime(): number {
    return this.startTime
  }

  /** When it can no longer be bought. */
  getEndTime(): number {
    return piggyBankEnd(this.startTime)
  }

  get isRunning(): boolean {
    return this.getEndTime() > HeartBeat.GetInstance().serverTime
  }

  getCurGrade(): number {
    return this.grade
  }

  getMaxGrade(): number {
    return PiggyBank.config.length
  }

  getCurProgress(): number {
    return this.progress
  }

  getMaxProgress(): number {
    return PiggyBankDBData.GetPiggyBankConfig().get(this.grade)?.max ?? 1
  }

  /** Whether it is full and can be bought. */
  getRedPoint(): boolean {
    return this.checkIsOpen() && this.progress >= this.getMaxProgress() && this.isRunning
  }

  /** Shows a full bank after a fight, once for each grade. */
  checkPopPiggyBank(): void {
    if (!GameVars.guideMgr.checkGuideFinished() || !this.getRedPoint() || this.poppedGrades.has(this.grade)) return
    this.poppedGrades.add(this.grade)
    PopOutManager.GetInstance().popOut(ModuleDefine.PiggyBankUI)
  }
}
