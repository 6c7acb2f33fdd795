/*
 * Offers lookups into the fixed tables of the game as static members of one class. Many of these
 * members are functions that return a whole index, so a reader calls them and then asks the map
 * for an id; others return a single row, a list or a configuration directly. Fighters are answered
 * by roles, heroes and monsters, stages by the stage indexes, and the remaining tables are indexed
 * here. Several indexes join tables of different owners under one key, so ids must not repeat
 * across the joined tables if every row is to be found.
 */
import { BoxWeightConfig } from './battle/BoxWeightConfig'
import { BuffTypeConfig } from './battle/BuffTypeConfig'
import { BulletTypeConfig } from './battle/BulletTypeConfig'
import type { SkillConditionRow, SkillEffectRow, SkillGrowRow, SkillStudyRow, SkillTypeRow } from './battle/combatRows'
import { EffectInfo, type EffectRow } from './battle/EffectInfo'
import { HeroBuffTypeConfig } from './battle/HeroBuffTypeConfig'
import { HeroBulletSkillConfig } from './battle/HeroBulletSkillConfig'
import { HeroDefaultSkillReplaceConfig, type HeroSkillReplaceRow } from './battle/HeroDefaultSkillReplaceConfig'
import { HeroSkillConditionConfig } from './battle/HeroSkillConditionConfig'
import { HeroSkillEffectTypeConfig } from './battle/HeroSkillEffectTypeConfig'
import { HeroSkillGrowConfig } from './battle/HeroSkillGrowConfig'
import { HeroSkillStudyConfig } from './battle/HeroSkillStudyConfig'
import { HeroSkillTypeConfig } from './battle/HeroSkillTypeConfig'
import { MonsterBuffTypeConfig } from './battle/MonsterBuffTypeConfig'
import { MonsterSkillConditionConfig } from './battle/MonsterSkillConditionConfig'
import { MonsterSkillEffectTypeConfig } from './battle/MonsterSkillEffectTypeConfig'
import { MonsterSkillTypeConfig } from './battle/MonsterSkillTypeConfig'
import { PassiveSkillConditionConfig } from './battle/PassiveSkillConditionConfig'
import { PassiveSkillEffectTypeConfig } from './battle/PassiveSkillEffectTypeConfig'
import { PassiveSkillGrowConfig } from './battle/PassiveSkillGrowConfig'
import { PassiveSkillTypeConfig } from './battle/PassiveSkillTypeConfig'
import { PropPoolConfig } from './battle/PropPoolConfig'
import { PropTypeConfig } from './battle/PropTypeConfig'
import { RoleDefaultConfig, type RoleDefaultRow } from './battle/RoleDefaultConfig'
import { RoleSkillStudyConfig } from './battle/RoleSkillStudyConfig'
import { RoleTalkConfig, type RoleTalkRow } from './battle/RoleTalkConfig'
import { SkillTypeConfig, type BulletSkillRow } from './battle/SkillTypeConfig'
import { SkillUpgradeConfig } from './battle/SkillUpgradeConfig'
import { HeroGrowConfig, type HeroGrowRow } from './cards/HeroGrowConfig'
import { HeroGrowPropAddConfig, type HeroGrowPropAddRow } from './cards/HeroGrowPropAddConfig'
import {
  GoldBeanConfig,
  heroes,
  monsters,
  roles,
  type BoardRoleConfig,
  type HeroConfig,
  type MonsterConfig,
  type RoleConfig,
} from './fighterConfigs'
import { fightTypeInfo, type FightTypeInfo } from './fightTypeId'
import type { ItemRecord } from './inventory/BagConst'
import { HeroTypeConfig, type HeroTypeRow } from './inventory/HeroTypeConfig'
import { RoleTypeConfig, type RoleTypeRow } from './inventory/RoleTypeConfig'
import type { LevelUpExp } from './levelUpExp'
import { levelUpExpOf, monsterBrushGroups, monsterPoints, stagesOf } from './stageIndexes'
import { MonsterTypeConfig, type MonsterTypeRow } from './stages/MonsterTypeConfig'
import type { WaveRow } from './stages/waveRow'
import { groupBy, indexBy } from './table'

/**
 * For readers that have a type id but do not know whether it belongs to a role, a monster or a
 * hero.
 */
export type CardTypeRow = RoleTypeRow | MonsterTypeRow | HeroTypeRow

/**
 * These are functions, not maps: effects() gives the index. They stay outside the class, which
 * passes on their map or a single row of it.
 */
const effects = indexBy('type_id', EffectInfo)
const roleTalks = indexBy('group_id', RoleTalkConfig)
const heroBulletSkills = indexBy('type_id', HeroBulletSkillConfig)
const heroSkillReplacements = indexBy('id', HeroDefaultSkillReplaceConfig)
/**
 * Serves just to tell whether an id is in the heroes' table; its rows are read through
 * getSkillStudyConfig.
 */
const heroSkillStudies = indexBy('id', HeroSkillStudyConfig)
const heroBonuses = indexBy('prop_add_id', HeroGrowPropAddConfig)

/**
 * The one way to the tables that fights, cards and stages are made of. Every index is built at its first use and kept;
 * rows and configurations are shared by all readers and cannot be changed.
 */
export class DBData {
  /** The type rows of roles, monsters and heroes together. */
  static readonly getCardTypeBaseConfig = indexBy<CardTypeRow>('type_id', RoleTypeConfig, MonsterTypeConfig, HeroTypeConfig)

  /**
   * The functions of roles are handed on as they are. Called through this class they get another
   * `this`, so they must not depend on it; the same goes for heroes and monsters below.
   */
  static readonly getRoleTypeConfig = roles.types
  static readonly getRoleQualityConfig = roles.qualities
  /** By group, then level, as for heroes and monsters. */
  static readonly getRoleLevelConfig = roles.levels

  static readonly getHeroTypeConfig = heroes.types
  static readonly getHeroQualityConfig = heroes.qualities
  static readonly getHeroLevelConfig = heroes.levels

  static readonly getMonsterTypeConfig = monsters.types
  /** By group: all monsters of a group have one quality. */
  static readonly getMonsterQualityConfig = monsters.qualities
  static readonly getMonsterLevelConfig = monsters.levels

  /**
   * Handed on unchanged from the stage indexes, where their keys are decided.
   */
  static readonly getMonsterPointConfig = monsterPoints
  static readonly getMonsterBrushGroupConfig = monsterBrushGroups

  /** The heroes in the order in which they are listed. */
  static getHeroTypeConfigList(): readonly HeroTypeRow[] {
    // This is the table's own array, not a copy. Copy it before sorting, or the order would change
    // for all readers.
    return HeroTypeConfig.config
  }

  /**
   * Starts from the record of an item, where getRoleConfigById starts from a number. Callers have
   * to deal with null in both.
   */
  static getRoleConfig(record: Readonly<ItemRecord>): RoleConfig | null {
    return roles.ofRecord(record)
  }

  static getHeroConfig(record: Readonly<ItemRecord>): HeroConfig | null {
    return heroes.ofRecord(record)
  }

  static getMonsterConfig(record: Readonly<ItemRecord>): MonsterConfig | null {
    return monsters.ofRecord(record)
  }

  static getRoleConfigById(fightTypeId: number): BoardRoleConfig | null {
    // The gold bean has a configuration of its own and is tested before the roles are asked. This
    // is why the method returns the wider BoardRoleConfig, and why getRoleConfig, which lacks this
    // test, has the narrower type.
    return fightTypeId === GoldBeanConfig.typeId ? GoldBeanConfig : roles.ofFightTypeId(fightTypeId)
  }

  static getHeroConfigById(fightTypeId: number): HeroConfig | null {
    return heroes.ofFightTypeId(fightTypeId)
  }

  /**
   * Unlike the roles' counterpart, this has no special case; the number goes straight to the
   * monsters.
   */
  static getMonsterConfigById(fightTypeId: number): MonsterConfig | null {
    return monsters.ofFightTypeId(fightTypeId)
  }

  /**
   * The three parts go in the order group, quality, level. All are plain numbers, so the compiler
   * does not notice when two are swapped.
   */
  static getRoleFightTypeId(groupId: number, quality: number, level: number): number {
    return roles.fightTypeId(groupId, quality, level)
  }

  static getHeroFightTypeId(groupId: number, quality: number, level: number): number {
    return heroes.fightTypeId(groupId, quality, level)
  }

  /**
   * Takes no quality, because the group settles it: if the group's row says 3, level 5 is asked
   * for with quality 3. A group without a row counts as quality 0, so a wrong group raises no
   * error at this point.
   */
  static getMonsterFightTypeId(groupId: number, level: number): number {
    return monsters.fightTypeId(groupId, monsters.qualities().get(groupId)?.quality ?? 0, level)
  }

  static getCardInfoFromFightTypeId(fightTypeId: number): FightTypeInfo {
    return fightTypeInfo(fightTypeId)
  }

  /** The stages of one type by id; undefined for a type without stages. */
  static getStageConfig(stageType: number): ReadonlyMap<number, WaveRow> | undefined {
    return stagesOf(stageType)
  }

  /** What one level-up takes in a stage of this type, by stage, then by day. */
  static getLevelUpExpConfig(stageType: number): LevelUpExp {
    return levelUpExpOf(stageType)
  }

  /**
   * Joins the bullet skills of roles and heroes. GetHeroBulletSkillConfig looks in the heroes'
   * table alone and so gives undefined for a skill that is found only in the other.
   */
  static readonly getBulletSkillTypeConfig = indexBy<BulletSkillRow>('type_id', SkillTypeConfig, HeroBulletSkillConfig)
  static readonly getBulletSkillUpgradeConfig = indexBy('id', SkillUpgradeConfig)
  static readonly getBulletTypeConfig = indexBy('type_id', BulletTypeConfig)
  /**
   * A buff is found by its id whoever causes it, as the three tables share one index.
   */
  static readonly getBuffTypeConfig = indexBy('type_id', BuffTypeConfig, HeroBuffTypeConfig, MonsterBuffTypeConfig)

  /**
   * Holds the skills of roles, heroes and monsters but not the bullet skills, which have their own
   * index above. The row type is given explicitly so that readers see one shape for all three
   * tables.
   */
  static readonly getAllSkillTypeConfig = indexBy<SkillTypeRow>(
    'type_id',
    PassiveSkillTypeConfig,
    HeroSkillTypeConfig,
    MonsterSkillTypeConfig,
  )
  /**
   * Joined from the same three owners as the skills, so a condition can be looked up without
   * knowing whose skill names it. A new owner's tables would have to be added to the skills,
   * conditions and effects alike.
   */
  static readonly getAllSkillConditionConfig = indexBy<SkillConditionRow>(
    'id',
    PassiveSkillConditionConfig,
    HeroSkillConditionConfig,
    MonsterSkillConditionConfig,
  )
  static readonly getAllSkillEffectTypeConfig = indexBy<SkillEffectRow>(
    'id',
    PassiveSkillEffectTypeConfig,
    HeroSkillEffectTypeConfig,
    MonsterSkillEffectTypeConfig,
  )
  /**
   * Joins two tables, with none for monsters.
   */
  static readonly getAllSkillGrowConfig = indexBy<SkillGrowRow>('id', PassiveSkillGrowConfig, HeroSkillGrowConfig)
  /**
   * The heroes' rows again, for readers that must not find a role's growth under the id.
   */
  static readonly getHeroSkillGrowConfig = indexBy('id', HeroSkillGrowConfig)
  /**
   * Since roles and heroes are mixed here, CheckIsHeroSkillBaseId is the way to tell them apart by
   * id.
   */
  static readonly getSkillStudyConfig = indexBy<SkillStudyRow>('id', RoleSkillStudyConfig, HeroSkillStudyConfig)

  static readonly getPropTypeConfig = indexBy('id', PropTypeConfig)
  /**
   * Grouped instead of indexed, because many rows can share a pool: a lookup gives all rows of the
   * pool, not one.
   */
  static readonly getGlobalPropPoolConfig = groupBy('pool_id', PropPoolConfig)
  /**
   * The key is the level of the box, not an id.
   */
  static readonly getBoxWeightConfig = indexBy('box_level', BoxWeightConfig)

  /** The visual effects. */
  static get effectConfig(): ReadonlyMap<number, EffectRow> {
    // A getter, so it is read without parentheses, unlike the index functions above; the call
    // happens here.
    return effects()
  }

  /** What the roles of each group say. */
  static get roleTalkConfig(): ReadonlyMap<number, RoleTalkRow> {
    return roleTalks()
  }

  /** The values that fighters have where they hold none of their own. */
  static getRoleDefaultConfig(): RoleDefaultRow {
    // The table is used as a single row, so it must not be empty and further rows would have no
    // effect here.
    return RoleDefaultConfig.config[0]
  }

  /** The steps of the skill temple, the lowest first. */
  static GetHeroGrowConfig(): readonly HeroGrowRow[] {
    // The order of the table is what callers rely on, so new steps have to be put in their place,
    // not merely appended.
    return HeroGrowConfig.config
  }

  static GetHeroGrowPropAddConfig(id: number): HeroGrowPropAddRow | undefined {
    // The id is a prop_add_id; an unknown one gives undefined, so callers have to check the
    // result.
    return heroBonuses().get(id)
  }

  static GetHeroBulletSkillConfig(typeId: number): BulletSkillRow | undefined {
    return heroBulletSkills().get(typeId)
  }

  static GetHeroDefaultSkillReplaceConfig(id: number): HeroSkillReplaceRow | undefined {
    // Gives undefined when the table has no replacement under this id, which the caller has to
    // tell from a found row.
    return heroSkillReplacements().get(id)
  }

  /** Whether a studied skill is the hero's, not the roles'. */
  static CheckIsHeroSkillBaseId(id: number): boolean {
    // Asks for the presence of the id alone, so an id in neither table gives false just as a
    // role's does.
    return heroSkillStudies().has(id)
  }
}
