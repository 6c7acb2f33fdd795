/*
 * Holds the bonuses that count for a whole battle, and the damage dealt, summed by card type.
 * Growth lies in maps keyed by skill type, buff group or property id; the adding methods merge
 * into them, and the getters read them at the moment of use, with a default where nothing was
 * added. Bonuses with conditions wait in a list and reach a role only when
 * updateGlobalTargetObjectPropPlus is called with it. Card and temple bonuses read as 0 until the
 * two protected init methods have run.
 */
import type { BuffGrowth } from '../../../common/battle/combatRows'
import { DBData } from '../../../common/DBData'
import type { PropMap } from '../../../common/table'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { MediatorBase } from '../../framework/MediatorBase'
import { BattleNotification } from '../BattleNotification'
import type { FightRoleBase } from '../fighters/FightRoleBase'
import type { BuffGrowthSum, SkillGrowth, TargetPropPlus } from '../records'
import { battleServices } from '../services'
import { growBuffProps, growSkillProps } from '../skills/growth'
import { checkConditionListMeetTarget } from '../skills/meetTarget'

/** What a growth effect adds for all who use a skill or a kind of buff. */
export interface GlobalGrowth {
  readonly skillAddProps?: readonly (Partial<SkillGrowth> & { readonly skillId: number })[]
  readonly buffAddProps?: readonly (BuffGrowth & { readonly groupId: number })[]
}

/** What makes all fighters of a battle stronger, and what they have achieved. */
export abstract class BattleGrowth extends MediatorBase {
  /** By skill type. */
  protected readonly skillGrowth = new Map<number, SkillGrowth>()
  /** By buff group. */
  protected readonly buffGrowth = new Map<number, BuffGrowthSum>()
  /** By card type. */
  protected readonly damageCounts = new Map<number, number>()
  /** By bullet skill, in percent. */
  protected readonly bulletDamage = new Map<number, number>()
  protected readonly bulletLevels = new Map<number, number>()
  /** Bonuses for every role that meets a condition. */
  protected globalTargetPropList: TargetPropPlus[] = []
  private dragToCenterSpeed = 0
  private cardGroupProps: PropMap = new Map()
  private readonly templeProps = new Map<number, number>()

  growGlobalSkillProps({ skillAddProps = [], buffAddProps = [] }: GlobalGrowth = {}): void {
    for (const added of skillAddProps) {
      // The first bonus for a skill passes undefined as the sum so far. Each result is stored
      // before the next entry is read, so two entries for one skill in the same list build on each
      // other.
      this.skillGrowth.set(added.skillId, growSkillProps(this.skillGrowth.get(added.skillId), added))
    }
    for (const added of buffAddProps) {
      this.buffGrowth.set(added.groupId, growBuffProps(this.buffGrowth.get(added.groupId), added))
    }
  }

  getGlobalSkillPropsValue(skillTypeId: number, key: 'ratio_plus' | 'damage_mul', byDefault = 0): number {
    // A stored 0 counts as missing here: with damage_mul at 0 and byDefault at 1, the caller gets
    // 1.
    return this.skillGrowth.get(skillTypeId)?.[key] || byDefault
  }

  getGlobalBuffProps(groupId: number): BuffGrowthSum | undefined { return this.buffGrowth.get(groupId) }

  getBulletDamageMul(skillTypeId: number): number { return this.bulletDamage.get(skillTypeId) ?? 0 }
  /** Adds up. */
  setBulletDamageMul(skillTypeId: number, percent: number): void { GameUtils.MapAddValue(this.bulletDamage, skillTypeId, percent) }
  getBulletLevel(skillTypeId: number): number { return this.bulletLevels.get(skillTypeId) ?? 1 }

  setBulletLevel(skillTypeId: number, level: number): void {
    // Replaces the level instead of adding to it, unlike setBulletDamageMul. It is stored before
    // the notification goes out, so a listener that asks getBulletLevel gets the new one.
    this.bulletLevels.set(skillTypeId, level)
    AppFacade.ins.sendNotification(BattleNotification.BULLET_LEVEL_CHANGE, { skillTypeId, level })
  }

  getDragToCenterSpeed(): number { return this.dragToCenterSpeed }
  /** 0 ends the pull. */
  setDragToCenterSpeed(speed: number): void { this.dragToCenterSpeed = speed }

  /** A bonus for all roles to come that meet one of the conditions. */
  addGlobalTargetPropPlus(conditionList: readonly number[], key: number, value: number): void {
    this.globalTargetPropList.push({ conditionList, key, value })
  }

  updateGlobalTargetObjectPropPlus(role: FightRoleBase): void {
    for (const { conditionList, key, value } of this.globalTargetPropList) {
      // Nothing records which roles were served, so a second call for the same role changes its
      // properties again.
      if (checkConditionListMeetTarget(conditionList, role)) role.changePropValue(key, value)
    }
  }

  addDamageCount(typeId: number, damage: number): void { GameUtils.MapAddValue(this.damageCounts, typeId, damage) }
  /**
   * This is the live map, not a copy: damage added later shows up in it.
   */
  getDamageCountMap(): ReadonlyMap<number, number> { return this.damageCounts }

  // What the player's cards and temple add

  getCardGroupPropInc(propertyId: number): number { return this.cardGroupProps.get(propertyId) ?? 0 }
  getHeroGrowPropInc(propertyId: number): number { return this.templeProps.get(propertyId) ?? 0 }

  protected initCardGroupPropInc(roles: readonly number[]): void {
    // A role without a config yields an empty list, which flatMap drops, so no undefined id
    // reaches the collection.
    const typeIds = roles.flatMap((fightTypeId) => DBData.getRoleConfigById(fightTypeId)?.type_id ?? [])
    this.cardGroupProps = battleServices.collection.getFightCardGroupPropInc(typeIds) ?? new Map()
  }

  /**
   * Adds to what is already there, whereas initCardGroupPropInc replaces its map. It must
   * therefore run once per object, or each temple bonus counts twice.
   */
  protected initHeroGrowPropAdd(): void {
    for (const { add_prop = [] } of battleServices.temple.getActivePropAddList()) {
      for (const [id, value] of add_prop) GameUtils.MapAddValue(this.templeProps, id, value)
    }
  }
}
