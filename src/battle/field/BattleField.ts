import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import type { SkillOffer } from '../../../common/battle/picks/offers'
import { type Random, randomElement, randomFrom } from '../../../common/battle/random'
import { reportOnce } from '../../../common/battle/reportOnce'
import type { SpawnRecord } from '../../../common/battle/spawn/SpawnRecord'
import { DBData } from '../../../common/DBData'
import { guarded } from '../../engine/guard'
import type { Point } from '../../engine/Node'
import { platform } from '../../engine/platform'
import { AppFacade } from '../../framework/AppFacade'
import { MediatorBase } from '../../framework/MediatorBase'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { BattleNotification } from '../BattleNotification'
import type { BattleBoard } from '../board'
import { fireBullet } from '../bullets/fireBullet'
import type { FireParams } from '../bullets/FireParams'
import { SeenNumbers } from '../effects/SeenNumbers'
import type { FightRoleBase, HitReport } from '../fighters/FightRoleBase'
import type { Hero } from '../fighters/Hero'
import { type CloneOptions, makeCloneHeroes, makeCloneRoles } from '../fighters/makeClones'
import type { Monster } from '../fighters/Monster'
import type { Role } from '../fighters/Role'
import type { FightStartRecord } from '../records'
import { battleServices } from '../services'
import type { BuffBonus } from '../skills/growth'
import { MonsterPointManager } from '../spawn/MonsterPointManager'
import { CheckIsBossDay } from '../stageMonsters'
import { AIObjectManager } from './AIObjectManager'
import { BattleGlobal } from './BattleGlobal'
import { DayCycle } from './DayCycle'
import { STEP } from './fightClock'
import type { FightEventKind, FightListener } from './FightLog'
import { onMonsterGone, onMonsterHitHero, onMonsterMove, refreshMonster } from './monsterEvents'
import { ObjectPoolManager } from './ObjectPoolManager'
import { TimerSystemMs } from './TimerSystemMs'

/** One battle: its state, its objects, its days, and everything that its parts tell each other. */
export class BattleField extends MediatorBase {
  /** Whatever the fight, its board and its picks draw comes from here. */
  readonly random: Random
  /** Hears every event of the fight, for replays. */
  listener: FightListener | null = null
  private readonly global = new BattleGlobal(this)
  private readonly objects = new AIObjectManager(this)
  /** The damage numbers that can be read now. */
  readonly numbers = new SeenNumbers(this.objects)
  private readonly points = new MonsterPointManager(this)
  private readonly timers = new TimerSystemMs(this, STEP)
  private readonly days = new DayCycle(this)
  private board!: BattleBoard
  /** Called after each step, with what they belong to. */
  private readonly stepListeners = new Map<(dt: number) => void, object | undefined>()

  /** The same seed and the same moves give the same fight. */
  constructor(seed = Math.floor(platform.random() * 2 ** 32)) {
    super()
    this.random = randomFrom(seed)
  }

  protected override get reactions() {
    return { [BattleNotification.PAUSE_FIGHT]: this.pauseFight, [BattleNotification.RESUME_FIGHT]: this.resumeFight }
  }

  // Parts

  getBattleGlobal(): BattleGlobal { return this.global }
  getAIManager(): AIObjectManager { return this.objects }
  getMonsterPoints(): MonsterPointManager { return this.points }
  getTimerSystemMs(): TimerSystemMs { return this.timers }
  getBattleUI(): BattleBoard { return this.board }
  /** The board calls it when it shows. */
  setBattleUI(board: BattleBoard): void { this.board = board }

  getHero(): Hero | null {
    return (this.objects.getObjectById(BattleConfig.HERO_INS_ID) as Hero | undefined) ?? null
  }

  // Coming and going

  onEnterBattleField(record: FightStartRecord): void {
    this.global.onEnterBattleField(record)
    if (record.isResume && record.tempData) this.global.resumeFromLocalData(record.tempData)
    this.global.initBattleDayData()
    const { screens } = battleServices
    screens.open(ModuleDefine.BattleUI, UIContainerType.sceenType, {
      ...record,
      battleField: this,
      typeIdList: this.global.getRoleTypeIdList(),
    })
    screens.open(ModuleDefine.BattleInfoUI, UIContainerType.hudUIType)
  }

  /** The board stands, with its roles and the hero. */
  onBattleUIShow({ studyPropList = [], isResume, tempData }: FightStartRecord): void {
    if (isResume && tempData) this.global.resumeMaps(tempData)
    for (const item of studyPropList) this.global.getPropController().onSelectPropItem(item, true)
    if (studyPropList.length > 0) this.global.resetFirstMatchAdd()
    // The one that was kept for this battle is part of its save from now on; until then a game that is closed would lose it.
    if (this.global.mode.canKeepSkill && studyPropList.length > 0) battleServices.progress.clearKeepSkillData()
    this.global.saveDataToLocal()
    this.days.checkShowBossMovePath()
    this.days.onResume()
  }

  onExitBattleField(): void {
    if (this.days.isExited) return
    this.release()
    battleServices.screens.close(ModuleDefine.BattleUI)
    battleServices.screens.close(ModuleDefine.BattleInfoUI)
  }

  /** Ends the battle without touching its screens. */
  override release(): void {
    this.days.exit()
    super.release()
    AppFacade.ins.sendNotification(BattleNotification.ON_EXIT_BATTLE)
    this.stepListeners.clear()
    this.global.release()
    this.timers.reset()
    this.objects.onRelease()
    ObjectPoolManager.getInstance().onExitBattleField()
  }

  // Days

  startFight(): void { this.days.startFight() }
  onClear(): void { this.days.onClear() }
  endFight(isRestart = false): void { this.days.endFight(isRestart) }
  pauseFight(): void { this.days.pauseFight() }
  resumeFight(): void { this.days.resumeFight() }
  onExitFightUI(isRestart = false): void { this.days.onExitFightUI(isRestart) }
  onPropSelectUIClose(): void { this.days.onPropSelectUIClose() }
  onSelectKeepRoleEnd(): void { this.days.onSelectKeepRoleEnd() }
  onBattleLevelUpHandler(): void { this.days.onBattleLevelUpHandler() }
  onHeroDead(): void { this.days.onHeroDead() }
  onHeroReviveResult(result: { isRevive: boolean; isAD?: boolean }): void { this.days.onHeroReviveResult(result) }
  gameOver(isWin: boolean): void { this.days.gameOver(isWin) }

  checkInFighting(): boolean { return this.days.isFighting }
  /** The player still moves roles. */
  checkIsBeforeFight(): boolean { return this.days.isBeforeFight }
  checkIsOver(): boolean { return this.days.isOver }
  checkIsWon(): boolean { return this.days.isWon }
  checkIsHeroDead(): boolean { return this.days.isHeroDead }
  checkIsBossDay(): boolean { return this.checkBossDay(this.global.getCurDay()) }

  checkBossDay(day: number): boolean {
    return CheckIsBossDay(this.global.getCurStageType(), this.global.getCurStageId(), day)
  }

  checkIsLastDay(): boolean { return this.global.getCurDay() >= this.global.getMaxDay() }
  /** A fight of the maze is one day of its stage. */
  checkHasNextDay(): boolean { return !this.checkIsLastDay() && !this.global.isMazeStage }

  /** Whether the board is laid anew after today's boss. */
  checkIsResetBossDay(): boolean {
    return this.global.getStageConfig()?.reset_days?.includes(this.global.getCurDay()) ?? false
  }

  // Time

  /** Seconds since the day's fight began; it stands still while nobody fights. */
  getTime(): number { return this.days.clock.time }
  setTimeSpeed(speed: number): void { this.days.timeSpeed = speed }

  /** One step of the fight. */
  readonly updateFight = (): void => {
    this.points.update()
    this.objects.update()
    this.timers.realUpdate(this.getTime())
    for (const [listener, target] of this.stepListeners) guarded(() => listener.call(target, STEP))
  }

  registerUIFightUpdate(listener: (dt: number) => void, target?: object): void {
    this.stepListeners.set(listener, target)
  }

  /** Nobody is left and nobody comes. */
  checkIsClear(): boolean {
    const { Monster, MonsterPoint } = AIObjectType
    return [Monster, MonsterPoint].every((kind) => this.objects.getObjectList(kind).length === 0)
  }

  log(kind: FightEventKind, subject: number, amount = 0): void {
    this.listener?.(this.days.clock.stepCount, kind, subject, amount)
  }

  // Monsters

  addRefreshMonsterPoint(typeId: number, record: SpawnRecord): void {
    this.objects.createAIObject(AIObjectType.MonsterPoint, typeId)?.initConfig(record)
  }

  refreshMonster(typeId: number, position: Point): Monster | null { return refreshMonster(this, typeId, position) }
  onMonsterMove(monster: Monster): void { onMonsterMove(this, monster) }
  onMonsterHitHero(monster: Monster): void { onMonsterHitHero(this, monster) }
  onMonsterGone(monster: Monster): void { onMonsterGone(this, monster) }

  /** Bosses are never knocked back. */
  onRepelMonster(monster: Monster, distance: number): void {
    if (!monster.isBoss) monster.getMoveController().onRepel(distance)
  }

  showDamageEffect(hit: HitReport, target: Monster): void {
    const effect = this.objects.createAIObject(AIObjectType.DamageEffect, BattleConfig.DAMAGE_EFFECT_TYPE_ID)
    if (!effect) return
    effect.setData({ ...hit, target, attackType: hit.attacker?.getPropValue(RoleProperties.special_attack) ?? 0 })
    if (effect.middle) this.board.addDamageEffectNode(effect.rootNode)
  }

  // Skills and bullets

  /** Gives a bullet skill to a fighter. */
  addSkill(skillTypeId: number, attackerId: number, ownerId: number): void {
    if (!DBData.getBulletSkillTypeConfig().has(skillTypeId)) {
      reportOnce(`There is no bullet skill ${skillTypeId}`)
      return
    }
    const owner = this.objects.getFighter(ownerId)
    const skill = owner && this.objects.createAIObject(AIObjectType.Skill, skillTypeId, { attackerId })
    if (skill) owner.getSkillController().addSkill(skill)
  }

  fireBullet(skillTypeId: number, attackerId: number, targetId: number, params?: FireParams): void {
    fireBullet(this, skillTypeId, attackerId, targetId, params)
  }

  removeBullet(id: number): void { this.objects.removeObject(id) }

  /** A strike that a skill has called: it hits a random monster, if there is one. */
  onCallAttack(fighter: FightRoleBase, skillTypeId: number): void {
    const monster = randomElement(this.random, this.objects.getObjectList(AIObjectType.Monster))
    if (monster) fighter.getPassiveSkillController().onCallAttack(skillTypeId, monster)
  }

  /** A skill was picked: the hero's for the hero, any other for every role on the board. */
  onStudyPassiveSkill({ typeId, isHero, isBulletSkill }: SkillOffer): void {
    const { HERO_INS_ID } = BattleConfig
    if (!isHero) for (const role of this.objects.getObjectList(AIObjectType.Role)) role.onStudyPassiveSkill(typeId)
    else if (isBulletSkill) this.addSkill(typeId, HERO_INS_ID, HERO_INS_ID)
    else this.getHero()?.onStudyPassiveSkill(typeId)
  }

  onClickHeroSkillIcon(skillTypeId: number): void {
    this.getHero()?.getActiveSkillController().onClickSkill(skillTypeId)
  }

  // Buffs

  /** The bonus is what the skill that makes the buff has grown by. */
  addBuff(buffTypeId: number, attackerId: number, targetId: number, bonus?: BuffBonus): void {
    if (!DBData.getBuffTypeConfig().has(buffTypeId)) {
      reportOnce(`There is no buff ${buffTypeId}`)
      return
    }
    const target = this.objects.getFighter(targetId)
    if (!target || target.getPropValue(RoleProperties.fight_level) < 1) return
    const buff = this.objects.createAIObject(AIObjectType.Buff, buffTypeId, { attackerId, targetId })
    if (!buff) return
    if (target.getBuffController().addBuff(buff)) buff.onAddToRole(bonus)
    else this.removeBuff(buff.id)
  }

  removeBuff(id: number): void { this.objects.removeObject(id) }

  // Clones

  createCloneRole(role: Role, damageRatio: number, options: CloneOptions): void {
    makeCloneRoles(this, role, damageRatio, options)
  }

  createCloneHero(hero: Hero, damageRatio: number, options: CloneOptions): void {
    makeCloneHeroes(this, hero, damageRatio, options)
  }

  removeCloneRole(id: number): void { this.objects.removeObject(id) }
}
