import { BattleConfig, BattleProperties } from '../../../common/battle/BattleConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import type { OfferItem, SkillOffer } from '../../../common/battle/picks/offers'
import { DBData } from '../../../common/DBData'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { StageType } from '../../../common/stages/StageConst'
import { StageDBData } from '../../../common/stages/StageDBData'
import { type StageMode, StageModes } from '../../../common/stages/StageModes'
import type { WaveRow } from '../../../common/stages/waveRow'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { BattleNotification } from '../BattleNotification'
import { PropController } from '../picks/PropController'
import type { BattleSave, FightStartRecord, RoleCard } from '../records'
import { battleServices } from '../services'
import type { BattleField } from './BattleField'
import { BattleGrowth } from './BattleGrowth'
import { changeSave } from './fightSave'

/** The state of one battle that outlives its days. */
export class BattleGlobal extends BattleGrowth {
  killCount = 0
  /** The effect that brings the hero back to life works once in a battle. */
  isHeroResurrected = false
  private stageType: StageType = StageType.Main
  private stageId = 1
  private day = 0
  private rowNumber = 0
  private level = 0
  private levelExp = 0
  private heroId = -1
  private roleTypeIdList: number[] = []
  private roleCards: readonly RoleCard[] = []
  private fightSpeed = 1
  private maxFightSpeed: number = BattleConfig.MAX_FIGHT_SPEED
  private mazeGridId: number | undefined
  private mazeRunId: number | undefined
  private fightNumber = 0
  /** Fight types that enter the board at fight level 1. */
  private roleLevelUpTypeIdList: number[] = []
  /** The day's first match still earns its extra upgrade. */
  private isFirstMatchAdd = false
  /** Of the save: the hero fell on this day before the game was closed. */
  private reviveTimesAtFall: number | undefined
  /** A pick is open: the day's fight cannot end. */
  private isSelectingProp = false
  private readonly picks = new PropController(this)

  private readonly props = new Map<number, number>([
    [BattleProperties.Row, BattleConfig.BATTLE_ROW_NUMBER],
    [BattleProperties.Carry_Num, BattleConfig.BATTLE_PASS_BOSS_CARRY_NUMBER],
  ])

  constructor(private readonly field: BattleField) {
    super()
  }

  protected override get reactions() {
    return { [BattleNotification.ON_SELECT_PROP_ITEM]: this.onSelectPropItem }
  }

  getBattleField(): BattleField { return this.field }
  getPropController(): PropController { return this.picks }

  // The battle and its days

  onEnterBattleField(record: FightStartRecord): void {
    this.initCardGroupPropInc(record.roleTypeIdList)
    this.initHeroGrowPropAdd()
    this.stageType = record.stageType
    this.stageId = record.stageId
    this.setCurDay(record.days)
    this.setCurFightSpeed(battleServices.progress.fightSpeed)
    this.heroId = record.heroTypeId
    this.roleTypeIdList = [...record.roleTypeIdList]
    this.roleCards = findRoleCards()
    this.mazeGridId = record.mazeGridId
    this.mazeRunId = record.mazeRunId
    this.fightNumber = battleServices.progress.getFightNumber()
  }

  initBattleDayData(): void {
    const steps = battleServices.progress.getStageStartStepNumber(this.stageType, this.stageId)
    this.setPropValue(BattleProperties.Step, steps + this.getPropValue(BattleProperties.DayAddStep))
    this.resetFirstMatchAdd()
  }

  startNextDay(): void {
    this.setCurDay(this.day + 1)
    this.restartCurDay()
  }

  restartCurDay(): void {
    this.reviveTimesAtFall = undefined
    this.initBattleDayData()
    changeSave(this.fightNumber, this.toSave())
  }

  getCurStageType(): StageType { return this.stageType }
  getCurStageId(): number { return this.stageId }
  setCurStageId(stageId: number): void { this.stageId = stageId }
  getStageConfig(): WaveRow | undefined { return DBData.getStageConfig(this.stageType)?.get(this.stageId) }
  /** What is special about this kind of battle. */
  get mode(): Partial<StageMode> { return StageModes[this.stageType] ?? {} }
  get isMazeStage(): boolean { return this.mode.isRun ?? false }
  getMaxDay(): number { return this.getStageConfig()?.days ?? 0 }
  getCurDay(): number { return this.day }
  /** The list itself: picks add to it. */
  getRoleLevelUpTypeIdList(): number[] { return this.roleLevelUpTypeIdList }
  getMazeGridId(): number | undefined { return this.mazeGridId }
  getFightNumber(): number { return this.fightNumber }

  setCurDay(day: number): void {
    this.day = day
    AppFacade.ins.sendNotification(BattleNotification.UPDATE_CURRENT_DAY)
  }

  // Who fights, from its beginning to its end: the formation may have changed since

  getHeroId(): number { return this.heroId }
  getHeroGroup(): number { return DBData.getCardInfoFromFightTypeId(this.heroId).groupId }
  getRoleTypeIdList(): readonly number[] { return this.roleTypeIdList }
  getRoleCards(): readonly RoleCard[] { return this.roleCards }

  /** The fight level at which roles of a type enter the board. */
  getRoleEnterFightLevel(fightTypeId: number): number {
    return this.roleLevelUpTypeIdList.includes(fightTypeId) ? 1 : 0
  }

  getCurFightSpeed(): number { return this.fightSpeed }
  getMaxFightSpeed(): number { return this.maxFightSpeed }
  setMaxFightSpeed(speed: number): void { this.maxFightSpeed = speed }

  /** The next battle starts at the same speed. */
  setCurFightSpeed(speed: number): void {
    this.fightSpeed = speed
    battleServices.progress.fightSpeed = speed
    AppFacade.ins.sendNotification(BattleNotification.UPDATE_FIGHT_SPEED_MUL)
    this.field.setTimeSpeed(speed)
  }

  // Properties of the battle

  getPropValue(id: number): number { return this.props.get(id) ?? 0 }

  setPropValue(id: number, value: number): void {
    this.props.set(id, value)
    AppFacade.ins.sendNotification(BattleNotification.GLOBAL_PROP_UPDATE, { id, value })
  }

  /** The notification carries the amount. */
  changePropValue(id: number, amount: number): void {
    this.props.set(id, this.getPropValue(id) + amount)
    AppFacade.ins.sendNotification(BattleNotification.GLOBAL_PROP_UPDATE, { id, value: amount })
  }

  checkFiveMatchGoldBean(): boolean { return this.getPropValue(BattleProperties.Five_Match_Gold_Bean) === 1 }
  checkSlashExchange(): boolean { return this.getPropValue(BattleProperties.Slash_Exchange) === 1 }
  checkFirstMatchAdd(): boolean { return this.isFirstMatchAdd }
  updateFirstMatchAdd(isOn: boolean): void { this.isFirstMatchAdd = isOn }
  resetFirstMatchAdd(): void { this.isFirstMatchAdd = this.getPropValue(BattleProperties.First_Match_Add) === 1 }

  /** Rows of the board as it is now. */
  getCurRowNumber(): number {
    if (this.rowNumber === 0) this.updateRowNumber()
    return this.rowNumber
  }

  updateRowNumber(): void {
    const layouts = StageDBData.GetBattleGridConfig(this.stageType, this.stageId)?.grid_id_list ?? []
    const layout = StageDBData.GetBattleGridIdConfig(layouts[this.getGridIdIndex()] ?? layouts.at(-1) ?? 0)
    this.rowNumber = layout?.row ?? BattleConfig.BATTLE_ROW_NUMBER
  }

  /** Which of the stage's board layouts is in use. */
  getGridIdIndex(): number {
    return this.getPropValue(BattleProperties.Row) - BattleConfig.BATTLE_ROW_NUMBER
  }

  // Experience

  addExp(exp: number): void {
    this.setCurLevelExp(this.levelExp + exp * (1 + this.getPropValue(BattleProperties.Exp_Mul) / 100))
  }

  /** One level at most, however much there is, and none while a pick is open; the rest counts for the next kill. */
  checkLevelUp(): boolean {
    const needed = this.getNextLevelUpExp()
    if (this.isSelectingProp || needed === undefined || this.levelExp < needed) return false
    this.levelUp()
    this.setCurLevelExp(this.levelExp - needed)
    return true
  }

  levelUp(): void { this.level += 1 }
  clearCurLevelExp(): void { this.setCurLevelExp(0) }
  getCurLevelExp(): number { return this.levelExp }

  setCurLevelExp(exp: number): void {
    this.levelExp = exp
    AppFacade.ins.sendNotification(BattleNotification.UPDATE_CURRENT_EXP)
  }

  /** Undefined on a day without level-ups. */
  getNextLevelUpExp(): number | undefined {
    return DBData.getLevelUpExpConfig(this.stageType).get(this.stageId)?.get(this.day)
  }

  // Picks

  private onSelectPropItem({ propItem }: { propItem: OfferItem }): void {
    // First: the day cannot end before.
    this.isSelectingProp = false
    this.picks.onSelectPropItem(propItem)
  }

  checkIsSelectingProp(): boolean { return this.isSelectingProp }
  setIsSelectingProp(isSelecting: boolean): void { this.isSelectingProp = isSelecting }
  getHeroStudiedBulletSkill(): ReadonlyMap<number, SkillOffer> { return this.picks.getHeroStudiedBulletSkill() }

  // Saving

  /** The board stands: from now on the fight is known by its save, whatever lay there before. */
  saveDataToLocal(): void {
    LocalStorageHelper.SetObject(LocalStorageDefine.BATTLE_DATA, this.toSave())
    LocalStorageHelper.RemoveItme(LocalStorageDefine.ASKED_FIGHT)
  }

  /** The save keeps the beginning of the day; only what the fight has counted since then is added to it. */
  markFall(): void {
    this.reviveTimesAtFall ??= battleServices.progress.getReviveTimes()
    const { reviveTimesAtFall, killCount, isHeroResurrected } = this
    const damageCountMapData = Object.fromEntries(this.damageCounts)
    changeSave(this.fightNumber, { reviveTimesAtFall, killCount, isHeroResurrected, damageCountMapData })
  }

  getReviveTimesAtFall(): number | undefined { return this.reviveTimesAtFall }

  /** Always the start of a day's board phase. */
  private toSave(): BattleSave {
    return {
      stageType: this.stageType,
      stageId: this.stageId,
      curDay: this.day,
      curLevel: this.level,
      curLevelExp: this.levelExp,
      heroId: this.heroId,
      roleTypeIdList: this.roleTypeIdList,
      roleCards: this.roleCards,
      curFightSpeed: this.fightSpeed,
      roleLevelUpTypeIdList: this.roleLevelUpTypeIdList,
      isFirstMatchAdd: this.isFirstMatchAdd,
      globalTargetPropList: this.globalTargetPropList,
      killCount: this.killCount,
      isHeroResurrected: this.isHeroResurrected,
      mazeGridId: this.mazeGridId,
      mazeRunId: this.mazeRunId,
      fightNumber: this.fightNumber,
      propData: Object.fromEntries(this.props),
      skillGrowProps: Object.fromEntries(this.skillGrowth),
      buffGrowProps: Object.fromEntries(this.buffGrowth),
      damageCountMapData: Object.fromEntries(this.damageCounts),
      bulletDamageMulMapData: Object.fromEntries(this.bulletDamage),
      bulletLevelMapData: Object.fromEntries(this.bulletLevels),
      propControllerData: this.picks.getLocalTempData(),
      fightRoleList: this.field.getBattleUI().getCurFightRoleList(),
      heroHp: this.field.getHero()?.getPropValue(RoleProperties.hp),
      reviveTimesAtFall: this.reviveTimesAtFall,
    }
  }

  resumeFromLocalData(save: BattleSave): void {
    this.stageType = save.stageType
    this.stageId = save.stageId
    this.setCurDay(save.curDay)
    this.level = save.curLevel
    this.setCurLevelExp(save.curLevelExp)
    this.heroId = save.heroId
    this.roleTypeIdList = [...save.roleTypeIdList]
    this.roleCards = save.roleCards ?? this.roleCards
    this.setCurFightSpeed(save.curFightSpeed)
    this.roleLevelUpTypeIdList = [...save.roleLevelUpTypeIdList]
    this.isFirstMatchAdd = save.isFirstMatchAdd
    this.globalTargetPropList = [...save.globalTargetPropList]
    this.killCount = save.killCount
    this.isHeroResurrected = save.isHeroResurrected
    this.mazeGridId = save.mazeGridId
    this.mazeRunId = save.mazeRunId
    this.reviveTimesAtFall = save.reviveTimesAtFall
    this.resumeMaps(save)
    this.picks.resumeFromTempData(save.propControllerData)
  }

  /** Once more after the fighters have learned their skills again: that must not count twice. */
  resumeMaps(save: BattleSave): void {
    GameUtils.objectToNumberMap(save.propData, this.props)
    GameUtils.objectToNumberMap(save.skillGrowProps, this.skillGrowth)
    GameUtils.objectToNumberMap(save.buffGrowProps, this.buffGrowth)
    GameUtils.objectToNumberMap(save.damageCountMapData, this.damageCounts)
    GameUtils.objectToNumberMap(save.bulletDamageMulMapData, this.bulletDamage)
    GameUtils.objectToNumberMap(save.bulletLevelMapData, this.bulletLevels)
  }

  /** The next fight of the maze starts with this board and these hit points. */
  saveMazeStageBattleFieldData(): void {
    const hero = this.field.getHero()
    battleServices.maze.setBattleFieldData({
      mazeRunId: this.mazeRunId,
      fightRoleList: this.field.getBattleUI().getCurFightRoleList(),
      heroHp: hero?.getPropValue(RoleProperties.hp) ?? 0,
      heroMaxHp: hero?.getMaxHp() ?? 0,
    })
  }
}

function findRoleCards(): RoleCard[] {
  const { cards, bag } = battleServices
  return cards.getFightRoleCardList().flatMap((itemID) => {
    const typeId = bag.getItem(itemID)?.[BagItemIdx.type_id]
    return typeId === undefined ? [] : { itemID, typeId }
  })
}
