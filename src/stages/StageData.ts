import { UserPropIds } from '../../common/account/UserConst'
import { BattleConfig } from '../../common/battle/BattleConst'
import type { OfferItem } from '../../common/battle/picks/offers'
import { DBData } from '../../common/DBData'
import { BagItemIdx, type ItemRecord } from '../../common/inventory/BagConst'
import { TaskModule, TaskProperty } from '../../common/missions/TaskConst'
import type { BossStageTaskIDRow } from '../../common/stages/BossStageTaskIDConfig'
import type { DayGift, StageAwardRow } from '../../common/stages/StageAwardConfig'
import { StageType } from '../../common/stages/StageConst'
import { StageDBData } from '../../common/stages/StageDBData'
import { awardItems, dailyLimit, dayGifts, fightsLeft, settlementAward, stageCost } from '../../common/stages/StageRules'
import type { cl2gs_fight_formation } from '../../protocol/generated/schema'
import { UserData } from '../account/UserData'
import { isKnownPick } from '../battle/picks/isKnownPick'
import { LocalStorageDefine } from '../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../framework/LocalStorageHelper'
import { PlayerData } from '../framework/PlayerData'
import { SeenToday } from '../framework/SeenToday'
import { TaskData } from '../missions/TaskData'

type StageTypeData = cl2gs_fight_formation.sc_fight_data
export type StageRecord = cl2gs_fight_formation.sc_stage_fight_data

/** What the server has told about one stage type. */
interface StageProgress {
  /** Fights of today. */
  fightTimes: number
  /** By stage id; there is one for each unlocked stage. */
  readonly stages: Map<number, StageRecord>
}

/** The client's copy of the player's progress through the stages. */
export class StageData extends PlayerData {
  /** The speed chosen last: the next battle starts with it. */
  fightSpeed = 1
  private readonly bossVisit = new SeenToday()
  private readonly specialStageVisit = new SeenToday()
  private readonly progress = new Map<number, StageProgress>()
  private keptSkill: OfferItem | null = null

  /** Forgets the player, before another one comes. */
  reset(): void {
    this.progress.clear()
    this.keptSkill = null
    this.fightSpeed = 1
    this.isShowBossRedPoint = true
    this.isShowSpecialStageRedPoint = true
  }

  /** Until the player has opened the tab that day. */
  get isShowBossRedPoint(): boolean {
    return !this.bossVisit.isSet
  }

  set isShowBossRedPoint(isShown: boolean) {
    this.bossVisit.set(!isShown)
  }

  get isShowSpecialStageRedPoint(): boolean {
    return !this.specialStageVisit.isSet
  }

  set isShowSpecialStageRedPoint(isShown: boolean) {
    this.specialStageVisit.set(!isShown)
  }

  // Progress

  /** Replaces everything. */
  setAllStageData({ stageData }: cl2gs_fight_formation.sc_all_fight_data): void {
    this.progress.clear()
    for (const data of stageData) {
      this.progress.set(data.stageType, { fightTimes: data.fightTimes, stages: new Map() })
      this.updateStageData(data)
    }
  }

  /** Changes the stages that are named; a type that the last whole set did not have is ignored. */
  updateStageData({ stageType, fightTimes, stageData }: StageTypeData): void {
    const progress = this.progress.get(stageType)
    if (!progress) return
    progress.fightTimes = fightTimes
    for (const record of stageData) progress.stages.set(record.stageID, record)
  }

  getStageIdDataByType(type: number): ReadonlyMap<number, StageRecord> | undefined {
    return this.progress.get(type)?.stages
  }

  getMaxUnlockedStageId(type: number): number {
    return this.getStageIdDataByType(type)?.size || 1
  }

  /** How many are won: the last one that is unlocked is still to come. */
  getPassedStages(type: number): number {
    return this.getMaxUnlockedStageId(type) - 1
  }

  getMaxStageIdByConfig(type: number): number {
    return DBData.getStageConfig(type)?.size ?? 0
  }

  /** The last stage that a list of stages shows. */
  getMaxShowStageId(type: number): number {
    return Math.min(this.getMaxStageIdByConfig(type), this.getMaxUnlockedStageId(type))
  }

  checkStageUnlocked(type: number, id: number): boolean {
    return id <= this.getMaxUnlockedStageId(type)
  }

  checkStagePassed(type: number, id: number): boolean {
    return id <= this.getPassedStages(type)
  }

  /** The best day ever reached; 0 for none. */
  getStageHistoryMaxDay(type: number, id: number): number {
    return this.getStageIdDataByType(type)?.get(id)?.stageDay ?? 0
  }

  getStageTotalDays(type: number, id: number): number {
    return DBData.getStageConfig(type)?.get(id)?.days ?? 0
  }

  /** Moves on the board at the start of each day. */
  getStageStartStepNumber(type: number, id: number): number {
    return DBData.getStageConfig(type)?.get(id)?.step || BattleConfig.BATTLE_START_STEP_NUMER
  }

  getBossStageId(): number {
    return this.getStageIdDataByType(StageType.Boss)?.keys().next().value ?? 1
  }

  /** The missions of the boss stage, in their order. */
  getBossStageTaskList(): readonly number[] {
    const tasks = [...(TaskData.GetInstance().getTaskDataByModuleType(TaskModule.BossStageTask)?.values() ?? [])]
    return tasks.sort((a, b) => a[TaskProperty.Index] - b[TaskProperty.Index]).map((task) => task[TaskProperty.TaskID])
  }

  getBossStageTaskIndexConfig(index: number): BossStageTaskIDRow | undefined {
    return StageDBData.GetBossStageTaskIdConfig().get(index)
  }

  // Attempts and cost

  getStageCost(type: number): readonly Readonly<ItemRecord>[] {
    return stageCost(type)
  }

  /** Fights a day; -1 is no limit. */
  getStageLimitTimes(type: number): number {
    return dailyLimit(type)
  }

  getStageFightTimes(type: number): number {
    return this.progress.get(type)?.fightTimes ?? 0
  }

  /** Fights left today; -1 is no limit. */
  getStageLeftFightTimes(type: number): number {
    return fightsLeft(type, this.getStageFightTimes(type))
  }

  // The current fight

  getFightNumber(): number {
    return UserData.GetInstance().getUserPropValue(UserPropIds.fight_number)
  }

  getReviveTimes(): number {
    return UserData.GetInstance().getUserPropValue(UserPropIds.revive_times)
  }

  getLeftReviveTimes(): number {
    return StageDBData.GetReviveConfig().revive_times - this.getReviveTimes()
  }

  resetReviveTimes(): void {
    UserData.GetInstance().updateUserInfoById(UserPropIds.revive_times, 0)
  }

  getReviveCost(): readonly Readonly<ItemRecord>[] {
    return StageDBData.GetReviveConfig().cost
  }

  // The pick that the player keeps for the next main stage

  setKeepSkillData(item: OfferItem): void {
    this.keptSkill = item
    LocalStorageHelper.SetObject(LocalStorageDefine.KEEP_SKILL_DATA, item)
  }

  getKeepSkillData(): OfferItem | null {
    return this.keptSkill
  }

  /** Reads what an earlier run has stored, if a battle can begin with it. Where nothing is left, another window has used it. */
  resumeKeepSkill(): void {
    const { KEEP_SKILL_DATA } = LocalStorageDefine
    const stored = LocalStorageHelper.GetObject<OfferItem>(KEEP_SKILL_DATA)
    if (stored && isKnownPick(stored)) this.keptSkill = stored
    else if (LocalStorageHelper.GetItem(KEEP_SKILL_DATA) === null) this.keptSkill = null
  }

  clearKeepSkillData(): void {
    this.keptSkill = null
    LocalStorageHelper.RemoveItme(LocalStorageDefine.KEEP_SKILL_DATA)
  }

  // Awards

  getStageAwardConfigById(type: number, id: number): StageAwardRow | undefined {
    return StageDBData.GetStageAwardConfig().get(type)?.get(id)
  }

  getAwardConfigById(awardId: number): readonly Readonly<ItemRecord>[] {
    return awardItems(awardId)
  }

  getStageSettlementAward(type: number, id: number, isWin: boolean): readonly Readonly<ItemRecord>[] {
    return settlementAward(type, id, isWin)
  }

  getStageDaysAwardConfig(type: number, id: number): readonly DayGift[] | undefined {
    return dayGifts(type, id)
  }

  checkStageDayAwardReceivedByDay(type: number, id: number, day: number): boolean {
    return this.getStageIdDataByType(type)?.get(id)?.dayGift.includes(day) ?? false
  }

  /** Whether a gift has been reached and not been taken. */
  checkStageDayAwardUnReceived(type: number, id: number): boolean {
    return this.getWaitingGifts(type, id).length > 0
  }

  private getWaitingGifts(type: number, id: number): DayGift[] {
    const reached = this.getStageHistoryMaxDay(type, id)
    const gifts = this.getStageDaysAwardConfig(type, id) ?? []
    return gifts.filter(({ day }) => day <= reached && !this.checkStageDayAwardReceivedByDay(type, id, day))
  }

  /** The main stage and its day whose gift holds an item and waits to be taken. */
  findWaitingGift(typeId: number): { readonly stageId: number; readonly day: number } | undefined {
    const stages = [...(this.getStageIdDataByType(StageType.Main)?.keys() ?? [])]
    const gifts = stages.flatMap((stageId) => this.getWaitingGifts(StageType.Main, stageId).map((gift) => ({ stageId, ...gift })))
    return gifts.find(({ award_id }) => awardItems(award_id).some((item) => item[BagItemIdx.type_id] === typeId))
  }
}
