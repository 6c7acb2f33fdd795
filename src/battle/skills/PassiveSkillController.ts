import { BattleConfig } from '../../../common/battle/BattleConst'
import type { SkillGrowRow, SkillTypeRow } from '../../../common/battle/combatRows'
import { PassiveSkillTriggerId } from '../../../common/battle/PassiveSkillConst'
import { reportOnce } from '../../../common/battle/reportOnce'
import { isSameSkill } from '../../../common/battle/skillIds'
import { DBData } from '../../../common/DBData'
import { guarded, tellFault } from '../../engine/guard'
import type { Bullet } from '../bullets/Bullet'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { RoleBase } from '../fighters/RoleBase'
import { PassiveSkill } from './PassiveSkill'
import { SkillConditionController } from './SkillConditionController'
import type { TriggerEvent } from './TriggerEvent'

const Trigger = PassiveSkillTriggerId

/** So many releases can follow from each other: a skill that wakes itself would never end. */
const LONGEST_CHAIN = 8

/** Happens at every hit on every fighter. */
const hurtEvent: TriggerEvent = Object.freeze({ triggerId: Trigger.On_Hurt_Total })

/** One fighter's passive skills: the fight tells it what happens, the skills react. */
export class PassiveSkillController {
  readonly owner: FightRoleBase
  protected skills: PassiveSkill[] = []
  private counters: SkillConditionController | null = null
  /** Releases under way, each caused by the one before. */
  private chainLength = 0

  /** All who have skills are fighters in a fight. */
  constructor(owner: RoleBase) {
    this.owner = owner as FightRoleBase
  }

  /** Made at the first use: most monsters need none. */
  getConditionController(): SkillConditionController {
    return (this.counters ??= new SkillConditionController())
  }

  onFightStart(): void {
    this.counters?.onFightStart()
    for (const skill of this.skills) skill.onFightStart()
    this.onCheckSkillRelease({ triggerId: Trigger.Fight_Start })
  }

  onFightEnd(): void {
    for (const skill of this.skills) skill.onFightEnd()
  }

  // Which skills it has

  /** Adds a skill that still has to be learned; one line in the console for an id that no table holds. */
  addSkill(typeId: number): void {
    const data = DBData.getAllSkillTypeConfig().get(typeId)
    if (data) this.skills.push(this.makeSkill(data))
    else reportOnce(`There is no skill ${typeId}`)
  }

  protected makeSkill(data: SkillTypeRow): PassiveSkill {
    return new PassiveSkill(this, data)
  }

  removeAllSkill(): void {
    for (const skill of this.skills) skill.onRemove()
    this.skills = []
  }

  /** Learns the skill if the fighter has it, at whatever level, once more if it has learned it before. */
  onStudySkill(typeId: number): void {
    const event = { triggerId: Trigger.Study_Kill }
    for (const skill of this.skills) {
      if (!isSameSkill(skill.data.type_id, typeId)) continue
      skill.onStudy()
      this.letAnswer(skill, event)
    }
  }

  /** Makes the fighter's skills of one type stronger. */
  onSkillPropsGrow(growth: SkillGrowRow): void {
    for (const skill of this.skills) if (isSameSkill(skill.data.type_id, growth.skill_id)) skill.onSkillGrow(growth)
  }

  // What the fight tells

  /** Before the damage of the hit. */
  onHitTarget(bullet: Bullet, target: FightRoleBase): void {
    bullet.hitTakeTimes += 1
    this.getConditionController().onHitTarget(target)
    this.getConditionController().onBulletHit(bullet.getSkillTypeId())
    this.onCheckSkillRelease({ triggerId: Trigger.Hit, bullet, target })
  }

  onKillTarget(target: FightRoleBase): void {
    this.getConditionController().onKillTarget(target)
    this.onCheckSkillRelease({ triggerId: Trigger.Kill_Target, target })
  }

  onHurt(): void {
    this.onCheckSkillRelease(hurtEvent)
  }

  onDead(): void {
    this.onCheckSkillRelease({ triggerId: Trigger.On_Monster_Dead })
  }

  onHeroHurt(attacker: FightRoleBase): void {
    this.onCheckSkillRelease({ triggerId: Trigger.On_Hero_Hurt, attacker })
  }

  onCallAttack(skillTypeId: number, target: FightRoleBase): void {
    this.onCheckSkillRelease({ triggerId: Trigger.On_Skill_Hit, skillTypeId, target })
  }

  onEnterBattle(): void {
    this.onCheckSkillRelease({ triggerId: Trigger.On_Monster_Enter })
  }

  onHitRole(targetList: readonly FightRoleBase[]): void {
    this.onCheckSkillRelease({ triggerId: Trigger.On_Hit_Role, targetList })
  }

  /** Only the fighter's default skill counts. */
  onFireBullet(skillTypeId: number): void {
    if (skillTypeId !== this.owner.data.default_skill) return
    this.getConditionController().onAttack(skillTypeId)
    this.onCheckSkillRelease({ triggerId: Trigger.Fire_Bullet })
  }

  // How the skills answer

  /** What a release causes has run its course before the next skill of the list hears of the event. */
  onCheckSkillRelease(event: TriggerEvent): void {
    for (const skill of this.skills) this.letAnswer(skill, event)
  }

  /** One that fails takes nothing from the others, nor from the hit that has woken it. */
  private letAnswer(skill: PassiveSkill, event: TriggerEvent): void {
    try {
      if (skill.checkCanRelease(event)) this.releaseSkill(skill, event)
    } catch (error) {
      tellFault(error)
    }
  }

  private releaseSkill(skill: PassiveSkill, event: TriggerEvent): void {
    const skillTypeId = skill.data.type_id
    this.chainLength += 1
    guarded(() => skill.onReleaseSkill(event))
    this.getConditionController().onReleaseSkill(skillTypeId)
    if (this.chainLength < LONGEST_CHAIN) this.onCheckSkillRelease({ triggerId: Trigger.Release_Skill, skillTypeId })
    this.chainLength -= 1
  }

  // Whom the skills concern

  /** The skills that concern a new monster, by type id. */
  getMeetSkillList(object: FightRoleBase): number[] {
    return this.skills.filter((skill) => skill.checkMeetTarget(object)).map(({ data }) => data.type_id)
  }

  /** Each skill that concerns some of the fighters, with those. */
  getMeetSkillTargetList(objects: readonly FightRoleBase[]): { typeId: number; targetList: FightRoleBase[] }[] {
    const fighters = objects.filter(({ typeId }) => typeId !== BattleConfig.GOLD_BEAN_TYPE_ID)
    return this.skills
      .map((skill) => ({
        typeId: skill.data.type_id,
        targetList: fighters.filter((fighter) => skill.checkMeetTarget(fighter)),
      }))
      .filter(({ targetList }) => targetList.length > 0)
  }
}
