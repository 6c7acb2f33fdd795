import type { BuffTypeRow } from '../../../common/battle/combatRows'
import { AIObjectType } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import type { PropMap } from '../../../common/table'
import { isReached } from '../../engine/timers'
import { AIBase } from '../fighters/AIBase'
import { CalculatUtils } from '../fighters/CalculatUtils'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import { looks, type ShownEffect } from '../looks'
import { type BuffBonus, sumProps } from '../skills/growth'

/** A timed condition on a fighter. */
export class Buff extends AIBase {
  override readonly kind = AIObjectType.Buff
  override data!: BuffTypeRow
  /** Of one effect; settled when the buff lands. */
  private damage = 0
  /** Fight times; never, as long as there is none. */
  private nextEffectAt = Infinity
  private endsAt = Infinity
  /** What the fighter has more of, or less, while the buff lasts. */
  private props!: PropMap
  private mark: ShownEffect | null = null

  constructor(readonly attackerId: number, readonly targetId: number) {
    super()
  }

  override onInit(): void {
    this.data = DBData.getBuffTypeConfig().get(this.typeId)!
    this.props = this.data.props
  }

  /** Undefined once it has left the fight. */
  getAttacker(): FightRoleBase | undefined {
    return this._battleField.getAIManager().getFighter(this.attackerId)
  }

  private getTarget(): FightRoleBase | undefined {
    return this._battleField.getAIManager().getFighter(this.targetId)
  }

  /** The target has accepted the buff; the bonus is that of the skill that made it. */
  onAddToRole(bonus?: BuffBonus): void {
    const { id, data } = this
    const target = this.getTarget()!
    this.settle(target, bonus)
    if (data.interval <= 0) this.onEffect()
    if (data.state > 0) target.getStateController().addState(id, data.state)
    this.changeProps(1)
    if (data.add_effect_id) this.mark = looks.createEffect(data.add_effect_id, target.rootNode)
  }

  /** What grows later no longer matters to this buff. */
  private settle(target: FightRoleBase, bonus: BuffBonus | undefined): void {
    const { data, _battleField: field } = this
    const everyone = field.getBattleGlobal().getGlobalBuffProps(data.group_id)
    const now = field.getTime()
    if (data.interval > 0) this.nextEffectAt = now + data.interval
    if (data.limit_time > 0) {
      this.endsAt = now + data.limit_time + (bonus?.limit_time_plus ?? 0) + (everyone?.limit_time_plus ?? 0)
    }
    if (bonus && bonus.props.size > 0) this.props = sumProps(data.props, bonus.props)
    const attacker = data.buff_damage > 0 ? this.getAttacker() : undefined
    if (!attacker) return
    const damageMul = (bonus?.damage_mul ?? 0) + (everyone?.damage_mul ?? 0)
    this.damage = CalculatUtils.calcBuff(attacker, target, { damageRatio: data.buff_damage, damageMul })
  }

  /** Gives the fighter the buff's properties (1), or takes them back (-1). */
  changeProps(sign: 1 | -1): void {
    const target = this.getTarget()
    for (const [id, value] of this.props) if (value !== 0) target?.changePropValue(id, sign * value)
  }

  /** Takes off everything that the buff has given. */
  onRemoveFromRole(): void {
    this.mark?.recover()
    this.mark = null
    this.getTarget()?.getStateController().removeState(this.id, this.data.state)
    this.changeProps(-1)
  }

  checkIsEffect(now: number): boolean {
    return isReached(now, this.nextEffectAt)
  }

  checkIsEnd(now: number): boolean {
    return isReached(now, this.endsAt)
  }

  /** One effect of damage; nobody is credited for it when the attacker is gone. */
  onEffect(): void {
    const { damage, data } = this
    if (data.interval > 0) this.nextEffectAt = this._battleField.getTime() + data.interval
    const target = this.getTarget()
    if (damage <= 0 || !target) return
    CalculatUtils.calcHp(target, damage)
    target.onHurt({ attacker: this.getAttacker(), damage, buffTypeId: this.typeId })
  }
}
