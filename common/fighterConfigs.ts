/*
 * Builds a fighter's configuration by joining its type row, quality row and level row, once per
 * combination. A lookup starts either from an item record or from a fight type id; both end in the
 * same private step, which finds the three rows, works out the properties and keeps the frozen
 * result under its fight type id. Later lookups share that object. Roles, heroes and monsters each
 * have their own instance and cache, while the gold bean is a fixed configuration outside them.
 */
import { BattleConfig } from './battle/BattleConst'
import { fightTypeIdOf, fightTypeInfo } from './fightTypeId'
import { BagItemIdx, type ItemRecord } from './inventory/BagConst'
import { CardType } from './inventory/CardConst'
import { HeroLevelConfig, type CardLevelRow } from './inventory/HeroLevelConfig'
import { HeroQualityConfig } from './inventory/HeroQualityConfig'
import { HeroTypeConfig, type HeroTypeRow } from './inventory/HeroTypeConfig'
import { RoleLevelConfig } from './inventory/RoleLevelConfig'
import { RoleQualityConfig, type CardQualityRow } from './inventory/RoleQualityConfig'
import { RoleTypeConfig, type RoleTypeRow } from './inventory/RoleTypeConfig'
import { MonsterLevelConfig, type MonsterLevelRow } from './stages/MonsterLevelConfig'
import { MonsterQualityConfig, type MonsterQualityRow } from './stages/MonsterQualityConfig'
import { MonsterTypeConfig, type MonsterTypeRow } from './stages/MonsterTypeConfig'
import { indexBy, lazy, type Levels, type PropMap } from './table'

/** A fighter as its type, quality and level make it. It is shared and frozen: copy it before changing it. */
type Composed<Type, Quality, Level> = Readonly<Type & Quality & Level & { props: PropMap; typeId: number }>

export type RoleConfig = Composed<RoleTypeRow, CardQualityRow, CardLevelRow>
export type HeroConfig = Composed<HeroTypeRow, CardQualityRow, CardLevelRow>
export type MonsterConfig = Composed<MonsterTypeRow, MonsterQualityRow, MonsterLevelRow>

/** What roles and the gold bean have in common on the board. */
export interface BoardRoleConfig
  extends Pick<RoleConfig, 'typeId' | 'type_id' | 'group_id' | 'name' | 'base_name' | 'quality' | 'level'>,
    Pick<RoleConfig, 'skill_list' | 'default_skill' | 'passive_skill_list' | 'props'> {
  /**
   * A plain number, because the gold bean's 9 is not a `CardType`.
   */
  readonly type: number
  /** The gold bean has none. */
  readonly max_fight_level?: number
}

/**
 * The freeze covers the object's own fields, not the contents of its lists and map.
 */
export const GoldBeanConfig: BoardRoleConfig = Object.freeze({
  typeId: BattleConfig.GOLD_BEAN_TYPE_ID,
  type_id: BattleConfig.GOLD_BEAN_TYPE_ID,
  type: 9,
  group_id: BattleConfig.GOLD_BEAN_GROUP_ID,
  name: '金豆',
  base_name: '金豆',
  quality: 1,
  level: 0,
  skill_list: [],
  default_skill: 0,
  passive_skill_list: [],
  props: new Map(),
})

interface TypeRow {
  readonly type_id: number
  readonly group_id: number
  readonly props: PropMap
}

interface QualityRow {
  readonly quality: number
  readonly props_ratio?: PropMap
}

interface LevelRow {
  readonly props: PropMap
}

/** The fighters of one kind: their tables' indexes and the configurations composed so far. */
class Fighters<Type extends TypeRow, Quality extends QualityRow, Level extends LevelRow> {
  private readonly composed = new Map<number, Composed<Type, Quality, Level>>()
  /**
   * Built at the first lookup by id. If two rows shared a group, the later one would win.
   */
  private readonly typeIds = lazy(() => new Map([...this.types().values()].map((row) => [row.group_id, row.type_id])))

  constructor(
    private readonly kind: CardType,
    readonly types: () => ReadonlyMap<number, Type>,
    readonly qualities: () => ReadonlyMap<number, Quality>,
    readonly levels: () => ReadonlyMap<number, Levels<Level>>,
    /** Where a fighter's quality row stands: under its card's quality or under its group. */
    private readonly qualityKey: (quality: number, group: number) => number,
  ) {}

  fightTypeId(group: number, quality: number, level: number): number {
    return fightTypeIdOf(this.kind, group, quality, level)
  }

  /** Null for a type, quality or level that the tables do not have. */
  ofRecord(record: Readonly<ItemRecord>): Composed<Type, Quality, Level> | null {
    return this.get(record[BagItemIdx.type_id], record[BagItemIdx.quality], record[BagItemIdx.level])
  }

  /**
   * For example, role id 1050010020 splits into group 1, quality 5 and level 20. The kind digit is
   * not checked, so ask the instance of the right kind.
   */
  ofFightTypeId(id: number): Composed<Type, Quality, Level> | null {
    const known = this.composed.get(id)
    if (known) return known
    const { groupId, quality, level } = fightTypeInfo(id)
    return this.get(this.typeIds().get(groupId) ?? 0, quality, level)
  }

  private get(typeId: number, cardQuality: number, cardLevel: number | undefined) {
    const type = this.types().get(typeId)
    if (!type) return null
    const quality = this.qualities().get(this.qualityKey(cardQuality, type.group_id))
    // A missing level and level 0 both count as level 1.
    const level = cardLevel || 1
    const levelRow = this.levels().get(type.group_id)?.get(level)
    if (!quality || !levelRow) return null
    // Takes the quality from the row found, not the one asked for. A monster's row is found by
    // group, so its `typeId` can differ from the id that was looked up.
    const id = this.fightTypeId(type.group_id, quality.quality, level)
    let config = this.composed.get(id)
    if (!config) {
      // `props` comes after the spreads, or the level row's own map would replace the composed
      // one.
      config = Object.freeze({ ...type, ...quality, ...levelRow, props: composeProps(type, quality, levelRow), typeId: id })
      this.composed.set(id, config)
    }
    return config
  }
}

/**
 * A level's value replaces the type's for the same property; they are not added. The ratio then
 * applies and rounds up: type 5, level 7 and ratio 1.5 give 11. The result is a new map, so the
 * table rows stay unchanged.
 */
function composeProps(type: TypeRow, quality: QualityRow, level: LevelRow): PropMap {
  const values = new Map([...type.props, ...level.props])
  for (const [id, ratio] of quality.props_ratio ?? []) {
    const value = values.get(id)
    // A ratio for a property that is absent or 0 is skipped, so it adds no entry.
    if (value) values.set(id, Math.ceil(value * ratio))
  }
  return values
}

export const roles = new Fighters(
  CardType.Role,
  indexBy('type_id', RoleTypeConfig),
  indexBy('quality', RoleQualityConfig),
  () => RoleLevelConfig.groups,
  (quality) => quality,
)

export const heroes = new Fighters(
  CardType.Hero,
  indexBy('type_id', HeroTypeConfig),
  indexBy('quality', HeroQualityConfig),
  () => HeroLevelConfig.groups,
  (quality) => quality,
)

/**
 * Quality rows are indexed by group here, so the quality passed in has no effect on the result.
 */
export const monsters = new Fighters(
  CardType.Monster,
  indexBy('type_id', MonsterTypeConfig),
  indexBy('group_id', MonsterQualityConfig),
  () => MonsterLevelConfig.groups,
  (_quality, group) => group,
)
