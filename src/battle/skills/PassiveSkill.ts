import type { SkillConditionRow, SkillGrowRow, SkillTypeRow } from '../../../common/battle/combatRows'
import { AIObjectType } from '../../../common/battle/FighterConst'
import { PassiveSkillConditionType, PassiveSkillEffectType, PassiveSkillTriggerId } from '../../../common/battle/PassiveSkillConst'
import { randomIndex } from '../../../common/battle/random'
import { grownBuffs } from '../../../common/battle/skillIds'
import { DBData } from '../../../common/DBData'
import { isReached } from '../../engine/timers'
import { AppFacade } from '../../framework/AppFacade'
import { BattleNotification } from '../BattleNotification'
import type { BattleField } from '../field/BattleField'
import type { BattleGlobal } from '../field/BattleGlobal'
import { CalculatUtils } from '../fighters/CalculatUtils'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { SkillGrowth } from '../records'
import { type Conditions, fighterCount, skillConditions } from './conditions'
import { type Effects, skillEffects } from './effects'
import { type BuffBonus, growBuffBonus, growSkillProps } from './growth'
import type { PassiveSkillController } from './PassiveSkillController'
import { SkillTargets } from './SkillTargets'
import type { TriggerEvent } from './TriggerEvent'

/** One skill of one fighter. An event that wakes it, conditions, a cool-down and a chance decide whether it acts. */
export class PassiveSkill {
  protected readonly conditions: Conditions = skillConditions
  protected readonly effects: Effects = skillEffects
  /** Only a learned skill ever acts. */
  private isLearned = false
  /** The fighter no longer has it. */
  private isLost = false
  /** Fight time; 0 or less for not yet. */
  private releasedAt = -1
  /** What each counting condition had counted when it was met last, or when its count began. */
  private readonly steps = new Map<number, number>()
  private growth: SkillGrowth = growSkillProps(undefined)
  private readonly buffGrowth = new Map<number, BuffBonus>()
  private targets: SkillTargets
  /** Of a skill that waits for a time. */
  private timerId = -1

  constructor(readonly holder: PassiveSkillController, readonly data: SkillTypeRow) {
    this.targets = new SkillTargets(data)
  }

  get owner(): FightRoleBase {
    return this.holder.owner
  }

  get field(): BattleField {
    return this.owner.getBattleField()
  }

  get global(): BattleGlobal {
    return this.field.getBattleGlobal()
  }

  // Its days

  onFightStart(): void {
    this.onFightEnd()
    if (this.isLearned) this.addSchedule()
  }

  onFightEnd(): void {
    this.releasedAt = -1
    this.steps.clear()
  }

  onStudy(): void {
    if (!this.isLearned) this.startCounting()
    this.isLearned = true
    this.addSchedule()
  }

  /** What the fighter has done before is not counted for it. */
  private startCounting(): void {
    for (const condition of this.getConditions()) {
      const count = fighterCount(this, condition)
      if (count) this.steps.set(condition.id, count)
    }
  }

  private getConditions(): SkillConditionRow[] {
    const { condition_list1, condition_list2 } = this.data
    return [...condition_list1, ...condition_list2].flatMap((id) => DBData.getAllSkillConditionConfig().get(id) ?? [])
  }

  /** The fighter has lost it; what it still has under way comes to nothing. */
  onRemove(): void {
    this.isLearned = false
    this.isLost = true
    this.timerId = -1
  }

  /** A skill that waits for a time wakes itself, until the day ends, it is learned anew or it is lost. */
  private addSchedule(): void {
    const waits = this.getConditions().filter(({ type }) => type === PassiveSkillConditionType.Time)
    for (const { id } of waits) this.steps.set(id, this.field.getTime())
    const period = waits[0]?.param_value1
    if (!period) return
    const timers = this.field.getTimerSystemMs()
    const timerId = timers.newTimer(false, period, 0, (_params, passTime) => {
      if (timerId !== this.timerId) timers.delTimer(timerId)
      else this.holder.onCheckSkillRelease({ triggerId: PassiveSkillTriggerId.Time, passTime })
    })
    this.timerId = timerId
  }

  // Whether it acts

  checkCanRelease(event: TriggerEvent): boolean {
    const { condition_list1, condition_list2, trigger_id } = this.data
    if (!this.isLearned || trigger_id !== event.triggerId) return false
    // What is learned must count, wherever the fighter is just now.
    if (trigger_id !== PassiveSkillTriggerId.Study_Kill && !this.isOwnerThere()) return false
    if (this.checkCD()) return false
    if (!this.checkConditionList(condition_list1, event) && !this.checkConditionList(condition_list2, event)) return false
    return this.drawChance()
  }

  private isOwnerThere(): boolean {
    const { owner } = this
    return !owner.isDead && (owner.kind === AIObjectType.Hero || owner.rootNode.active)
  }

  /** Whether it is still too early for another release. */
  checkCD(): boolean {
    const { cd = 0 } = this.data
    return cd > 0 && this.releasedAt > 0 && !isReached(this.field.getTime() - this.releasedAt, cd)
  }

  /** All conditions are tested, also after one has failed: those that count must go on counting. */
  private checkConditionList(ids: readonly number[], event: TriggerEvent): boolean {
    let isMet = ids.length > 0
    for (const id of ids) if (!this.checkCondition(id, event)) isMet = false
    return isMet
  }

  checkCondition(id: number, event: TriggerEvent): boolean {
    const condition = DBData.getAllSkillConditionConfig().get(id)
    return condition !== undefined && (this.conditions[condition.type]?.(this, event, condition) ?? false)
  }

  /** Whether a count has grown by a step since this was last so; the next step begins where this one ends. */
  checkStep(conditionId: number, count: number | undefined, step: number): boolean {
    const from = this.steps.get(conditionId) ?? 0
    if (count === undefined || !isReached(count - from, step)) return false
    this.steps.set(conditionId, from + step)
    return true
  }

  private drawChance(): boolean {
    const { ratio, type_id } = this.data
    const chance = ratio + this.growth.ratio_plus + this.global.getGlobalSkillPropsValue(type_id, 'ratio_plus')
    return chance >= 100 || randomIndex(this.field.random, 100) + 1 <= chance
  }

  // What it does

  onReleaseSkill(event: TriggerEvent): void {
    const { delay_effect_time: delay } = this.data
    this.releasedAt = this.field.getTime()
    if (delay) this.field.getTimerSystemMs().newTimer(delay, 0, 1, () => !this.isLost && this.onEffect(event))
    else this.onEffect(event)
    if (this.isShown()) this.showReleaseEffect(event)
  }

  /** First the buffs, then the effects, then the damage, each for all targets. */
  protected onEffect(event: TriggerEvent): void {
    const { buff_id_list, skill_effect_id_list, skill_damage = 0 } = this.data
    const targets = event.targetList ?? this.getTargetList(event.target)
    for (const buffId of buff_id_list) {
      const bonus = this.buffGrowth.get(buffId)
      for (const target of targets) this.field.addBuff(buffId, this.owner.id, target.id, bonus)
    }
    for (const effectId of skill_effect_id_list) this.applyEffect(effectId, targets, event.attacker)
    if (skill_damage > 0 && this.targets.areOthers) for (const target of targets) this.hurt(target, skill_damage)
  }

  private applyEffect(id: number, targets: readonly FightRoleBase[], attacker: FightRoleBase | undefined): void {
    const row = DBData.getAllSkillEffectTypeConfig().get(id)
    const effect = row && this.effects[row.effect_type]
    if (!effect) return
    for (const target of targets) effect(this, target, row, attacker)
    if (row.effect_type !== PassiveSkillEffectType.Global_Target_Props_Plus) return
    this.global.addGlobalTargetPropPlus(this.data.target_condition_list ?? [], row.param_key ?? 0, row.param_value1)
  }

  /** Damage in percent of the owner's plain damage, and what the skill has grown by. */
  hurt(target: FightRoleBase, damageRatio: number): void {
    const { owner, growth, data } = this
    const damageMul = growth.damage_mul + this.global.getGlobalSkillPropsValue(data.type_id, 'damage_mul')
    target.onHurt({ attacker: owner, damage: CalculatUtils.calcSkillDamage(owner, target, { damageRatio, damageMul }) })
  }

  protected getTargetList(target: FightRoleBase | undefined): readonly FightRoleBase[] {
    return this.targets.find(this.owner, target)
  }

  checkMeetTarget(object: FightRoleBase): boolean {
    return this.targets.meet(object)
  }

  /** The hero has shows of its own. */
  protected isShown(): boolean {
    return this.owner.kind !== AIObjectType.Hero
  }

  private showReleaseEffect({ target }: TriggerEvent): void {
    const { skill_release_effect_id: effectId } = this.data
    if (!effectId) return
    const worldPosition = this.targets.findCenter(this.owner, target)?.rootNode.toWorld()
    AppFacade.ins.sendNotification(BattleNotification.ADD_SKILL_EFFECT_TO_BATTLE_UI, { effectId, worldPosition })
  }

  // Growth

  /** Everything adds up; a new area takes the place of the old one. */
  onSkillGrow({ skill_id, skill_add_props, bounding_box, buff_add_props }: SkillGrowRow): void {
    this.growth = growSkillProps(this.growth, skill_add_props)
    if (Object.keys(bounding_box).length > 0) this.targets = new SkillTargets(this.data, bounding_box)
    const named = DBData.getAllSkillTypeConfig().get(skill_id) ?? this.data
    for (const added of buff_add_props) {
      for (const buffId of grownBuffs(added, named, this.data)) {
        this.buffGrowth.set(buffId, growBuffBonus(this.buffGrowth.get(buffId), added))
      }
    }
  }
}
