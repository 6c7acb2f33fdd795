import { RoleProperties } from '../../../common/battle/FighterConst'
import { CardType } from '../../../common/inventory/CardConst'
import { unlockedSkills } from '../../../common/inventory/SkillRules'
import type { PropMap } from '../../../common/table'
import { BuffController } from '../buffs/BuffController'
import { ActiveSkillController } from '../skills/ActiveSkillController'
import { PassiveSkillController } from '../skills/PassiveSkillController'
import { SkillController } from '../skills/SkillController'
import { AIBase } from './AIBase'
import { StateController } from './StateController'

/** What the configurations of roles, heroes and monsters have in common. */
export interface FighterConfig {
  /** The fight type id. */
  readonly typeId: number
  /** The card's or monster's type. */
  readonly type_id: number
  /** A `CardType`. */
  readonly type: number
  readonly group_id: number
  readonly level: number
  readonly props: PropMap
  /** The bullet skill that the fighter always has. */
  readonly default_skill?: number
  /** Skills that the battle can teach. */
  readonly skill_list?: readonly number[]
  /** Skills that the fighter always has. */
  readonly passive_skill_list?: readonly number[]
  /** Buffs with these states are refused; -1 refuses every buff. */
  readonly immunity_state_list?: readonly number[]
}

/** A fighter with its states, buffs and skills. */
export abstract class RoleBase extends AIBase {
  abstract override data: FighterConfig
  private readonly states = new StateController()
  private readonly buffs = new BuffController(this)
  private readonly skills = new SkillController(this)
  private readonly passiveSkills = this.makePassiveSkillController()
  private readonly activeSkills = new ActiveSkillController(this)
  /** Which attack box the fighter's bullet skills use. */
  private attackRangeLevel = 1
  /** Further hits for each of its bullets; -1 is no limit. */
  private bulletHitTimesPlus = 0
  /** Size of its bullets' pictures. */
  private bulletScale = 1

  protected makePassiveSkillController(): PassiveSkillController {
    return new PassiveSkillController(this)
  }

  getStateController(): StateController { return this.states }
  getBuffController(): BuffController { return this.buffs }
  getSkillController(): SkillController { return this.skills }
  getPassiveSkillController(): PassiveSkillController { return this.passiveSkills }
  getActiveSkillController(): ActiveSkillController { return this.activeSkills }

  getAttackRangeLevel(): number { return this.attackRangeLevel }
  setAttackRangeLevel(level: number): void { this.attackRangeLevel = level }
  getBulletHitTimesPlus(): number { return this.bulletHitTimesPlus }
  addBulletHitTimesPlus(count: number): void { this.bulletHitTimesPlus += count }
  getBulletScale(): number { return this.bulletScale }
  setBulletScale(scale: number): void { this.bulletScale = scale }

  /** The damage bonus in percent that the fighter's own copy of a bullet skill carries. */
  getBulletSkillDamageMul(skillTypeId: number): number {
    return this.skills.getSkillDamageMul(skillTypeId)
  }

  /** A new life: subclasses then set `data` and call `initProps` and `initSkill`. */
  override onInit(): void {
    this.removeAllSkill()
    this.buffs.onInit()
    this.states.onInit()
  }

  override onFightEnd(): void {
    this.skills.onFightEnd()
    this.buffs.onFightEnd()
    this.activeSkills.onFightEnd()
  }

  /** The properties that the configuration gives, and what lasting buffs add; nothing else remains. */
  protected initProps(): void {
    this._rolePropMap = new Map(this.data.props)
    this.buffs.restoreProps()
  }

  /** Gives the fighter its skills anew: they follow from its configuration, its level and the battle's picks alone. */
  initSkill(): void {
    this.removeAllSkill()
    if (this.getPropValue(RoleProperties.fight_level) <= 0) return
    this.initBulletSkill()
    const ownSkills = this.toSkillIds(this.data.passive_skill_list)
    for (const id of [...this.getSkillList(), ...ownSkills]) this.passiveSkills.addSkill(id)
    this.studyPicks()
    for (const id of ownSkills) this.passiveSkills.onStudySkill(id)
  }

  protected removeAllSkill(): void {
    this.attackRangeLevel = 1
    this.bulletHitTimesPlus = 0
    this.bulletScale = 1
    this.skills.removeAllSkill()
    this.passiveSkills.removeAllSkill()
    this.activeSkills.removeAllSkill()
  }

  protected initBulletSkill(): void {
    if (this.data.default_skill) this._battleField.addSkill(this.data.default_skill, this.id, this.id)
  }

  /** The skills that the battle can teach the fighter. */
  protected getSkillList(): readonly number[] {
    return this.toSkillIds(this.data.skill_list)
  }

  /** Learns what the battle has taught so far, each skill as often as it was picked. */
  protected studyPicks(): void {
    for (const [typeId, { studyTimes }] of this._battleField.getBattleGlobal().getPropController().getStudyRecords()) {
      for (let time = 0; time < studyTimes; time++) this.passiveSkills.onStudySkill(typeId)
    }
  }

  /** Cards name lines of skills, of which their level unlocks some; monsters name the skills themselves. */
  private toSkillIds(list: readonly number[] = []): readonly number[] {
    const isCard = this.data.type === CardType.Role || this.data.type === CardType.Hero
    return isCard ? unlockedSkills(list, this.data.level) : list
  }
}
