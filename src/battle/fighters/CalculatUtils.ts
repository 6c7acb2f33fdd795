import { BattleProperties } from '../../../common/battle/BattleConst'
import { BulletMoveType } from '../../../common/battle/BulletConst'
import { AIObjectType, RoleProperties, RoleSpecialPropRelation } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import type { AIBase } from './AIBase'
import type { FightRoleBase } from './FightRoleBase'

const { Monster, Role } = AIObjectType

/** Degrees that a turning bullet runs through. */
const turns: Readonly<Record<number, number | undefined>> = {
  [BulletMoveType.Rotation]: 360,
  [BulletMoveType.RotationDouble]: 720,
  [BulletMoveType.RotationHalf]: 180,
}

/** Slowed fighters keep at least this share of their speed, or they would never shoot again. */
const SLOWEST = 0.1

/** The last digits of a product may lie this part of it above the whole damage that it means. */
const TOLERANCE = 1e-12

/** What a skill or a buff makes of its owner's plain damage, in percent. */
export interface DamageShare {
  readonly damageRatio?: number
  readonly damageMul?: number
}

/** The formulas of the fight. Bonuses are percentages: all that apply to one value are added up first. */
export class CalculatUtils {
  /** The plain damage of one blow, neither rounded nor taken off. */
  static calcDamage(attacker: FightRoleBase, target: FightRoleBase): number {
    const defence = target.getPropValue(RoleProperties.defense)
    const damage = calcAttack(attacker) * (1 - elementDefence(attacker, target)) - defence
    return damage * attacker.damageRatio
  }

  /** Damages are whole. */
  static roundUp(damage: number): number {
    return Math.ceil(damage - Math.abs(damage) * TOLERANCE)
  }

  /** The damage of a bullet's hit, taken off. */
  static calcBullet(attacker: FightRoleBase, target: FightRoleBase, skillTypeId: number): number {
    const bonus =
      attacker.getBulletSkillDamageMul(skillTypeId) +
      attacker.getPropValue(RoleProperties.bullet_damage_mul) +
      attacker.getBattleField().getBattleGlobal().getBulletDamageMul(skillTypeId)
    return takeOff(target, this.roundUp(this.calcDamage(attacker, target) * (1 + bonus / 100)))
  }

  /** The damage of one effect of a buff. It is taken off at each effect, not here. */
  static calcBuff(attacker: FightRoleBase, target: FightRoleBase, share: DamageShare): number {
    const { damageRatio = 0, damageMul = 0 } = share
    return this.roundUp((this.calcDamage(attacker, target) * damageRatio) / 100 * (1 + damageMul / 100))
  }

  /** The damage of a passive skill, taken off. */
  static calcSkillDamage(attacker: FightRoleBase, target: FightRoleBase, share: DamageShare): number {
    return takeOff(target, this.calcBuff(attacker, target, share))
  }

  /** Takes damage off the shield first. */
  static calcHp(target: AIBase, damage: number): void {
    const rest = target.getPropValue(RoleProperties.shield) - Math.max(0, damage)
    target.setPropValue(RoleProperties.shield, Math.max(0, rest))
    if (rest < 0) target.changePropValue(RoleProperties.hp, rest)
  }

  /** Seconds between two releases of a bullet skill. */
  static calcCd(fighter: FightRoleBase, cd: number, bulletTypeId: number): number {
    const everyone = fighter.getBattleField().getBattleGlobal().getPropValue(BattleProperties.Attack_Speed_Mul)
    const bullet = DBData.getBulletTypeConfig().get(bulletTypeId)
    const turn = bullet && turns[bullet.move_type]
    const turnTime = turn ? turn / Math.abs(bullet.props.get(RoleProperties.move_speed) || Infinity) : 0
    return (cd || 1) / attackSpeed(fighter, everyone) + turnTime
  }

  /** Units or degrees per second. */
  static calcMoveSpeed(mover: AIBase, isBattleBonus = false): number {
    const everyone = isBattleBonus ? mover.getBattleField().getBattleGlobal().getPropValue(BattleProperties.Move_Speed_Mul) : 0
    const percent = mover.getPropValue(RoleProperties.move_speed_mul) + everyone
    return mover.getPropValue(RoleProperties.move_speed) * Math.max(0, 1 + percent / 100)
  }

  /** Degrees per second of a turning bullet: it keeps pace with its fighter's attacks. */
  static calcRotateSpeed(bullet: AIBase, attacker: FightRoleBase | undefined): number {
    return this.calcMoveSpeed(bullet) * (attacker ? attackSpeed(attacker, 0) : 1)
  }
}

function takeOff(target: FightRoleBase, damage: number): number {
  CalculatUtils.calcHp(target, damage)
  return damage
}

function calcAttack(attacker: FightRoleBase): number {
  const { attack, attack_mul } = RoleProperties
  const percent = attacker.getPropValue(attack_mul) + battleAttackMul(attacker) + lastingBonus(attacker, attack_mul)
  return attacker.getPropValue(attack) * (1 + percent / 100)
}

/** What the battle's picks add to the attack of all but monsters. */
function battleAttackMul(attacker: FightRoleBase): number {
  if (attacker.kind === Monster) return 0
  const global = attacker.getBattleField().getBattleGlobal()
  const { Attack_Mul, Hero_Half_HP_Attack_Mul, Hero_Max_HP_Attack_Mul, Hero_Max_HP_Plus } = BattleProperties
  const halfHp = global.getPropValue(Hero_Half_HP_Attack_Mul)
  const moreHp = Math.max(0, global.getPropValue(Hero_Max_HP_Plus))
  return (
    global.getPropValue(Attack_Mul) +
    (halfHp !== 0 && isHeroWeak(attacker) ? halfHp : 0) +
    (moreHp / 100) * global.getPropValue(Hero_Max_HP_Attack_Mul)
  )
}

function isHeroWeak(attacker: FightRoleBase): boolean {
  const hero = attacker.getBattleField().getHero()
  return hero !== null && hero.getPropValue(RoleProperties.hp) < hero.getMaxHp() / 2
}

/** What the board cell, the card collection and the skill temple add to a property. */
function lastingBonus(fighter: FightRoleBase, property: number): number {
  const global = fighter.getBattleField().getBattleGlobal()
  return (
    fighter.getGridPropValue(property) +
    (fighter.kind === Role ? global.getCardGroupPropInc(property) : 0) +
    (fighter.kind === Monster ? 0 : global.getHeroGrowPropInc(property))
  )
}

function attackSpeed(fighter: FightRoleBase, everyone: number): number {
  const { attack_speed, attack_speed_mul } = RoleProperties
  const percent = fighter.getPropValue(attack_speed_mul) + everyone + lastingBonus(fighter, attack_speed_mul)
  return (fighter.getPropValue(attack_speed) / 100) * Math.max(SLOWEST, 1 + percent / 100)
}

/** The share of the damage that the target's defence against the attacker's element takes away. */
function elementDefence(attacker: FightRoleBase, target: FightRoleBase): number {
  const defence = RoleSpecialPropRelation[attacker.getPropValue(RoleProperties.special_attack)]
  return defence ? target.getPropValue(defence) / 100 : 0
}
