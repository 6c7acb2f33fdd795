/*
 * Finds ids in the config tables that name no row in the tables they should point to. Sets of
 * valid keys are built once at import, and a map from column name to those sets says where a
 * number in that column may lead. The general search walks rows recursively and carries the column
 * name down to the numbers it finds. Parameters of skill effects and conditions need a second
 * search, because the same parameter column means different things depending on the type of the
 * row. Both searches return readable strings, so an empty list means that nothing they looked at
 * dangles.
 */
import { PassiveSkillConditionType, PassiveSkillEffectType } from '../../../common/battle/PassiveSkillConst'
import { DBData } from '../../../common/DBData'
import { allTables, rowsOf, type Row } from './allTables'

/** The keys of some tables together. */
function keysOf(column: string, ...names: string[]): ReadonlySet<unknown> {
  // A row without the column adds undefined to the set. That cannot hide a gap, since both
  // searches leave undefined values out before they look anything up.
  return new Set(names.flatMap((name) => rowsOf(name).map((row) => row[column])))
}

const buffs = keysOf('type_id', 'BuffTypeConfig', 'HeroBuffTypeConfig', 'MonsterBuffTypeConfig')
/**
 * Ids of one kind are spread over a general, a hero and a monster table, and a reference may lead
 * into any of them, so their keys are joined in one set.
 */
const skills = keysOf('type_id', 'PassiveSkillTypeConfig', 'HeroSkillTypeConfig', 'MonsterSkillTypeConfig')
const bulletSkills = keysOf('type_id', 'SkillTypeConfig', 'HeroBulletSkillConfig')
const studies = keysOf('id', 'RoleSkillStudyConfig', 'HeroSkillStudyConfig')
const conditions = keysOf('id', 'PassiveSkillConditionConfig', 'HeroSkillConditionConfig', 'MonsterSkillConditionConfig')
const effects = keysOf('id', 'PassiveSkillEffectTypeConfig', 'HeroSkillEffectTypeConfig', 'MonsterSkillEffectTypeConfig')
const visuals = keysOf('type_id', 'EffectInfo')
const stageAwards = keysOf('award_id', 'StageAwardIDConfig')
const mazeAwards = keysOf('award_id', 'MazeStageAwardIDConfig')
const items = keysOf('type_id', 'ItemMaterial', 'Chip', 'RoleTypeConfig', 'HeroTypeConfig')
const missions = keysOf(
  'index',
  'AchieveTaskIDConfig', 'BossStageTaskIDConfig', 'DailyTaskIDConfig', 'MonthTaskIDConfig', 'SevenDayTaskIDConfig', 'WeeklyTaskIDConfig',
)
const products = keysOf('index', 'DiamondStore')

/** What a column may name, wherever it stands; `1001` is the type id of an item record. */
const targets: Readonly<Record<string, readonly ReadonlySet<unknown>[]>> = {
  1001: [items],
  buff_id_list: [buffs],
  buff_id: [buffs],
  skill_effect_id_list: [effects],
  condition_list1: [conditions],
  condition_list2: [conditions],
  target_condition_list: [conditions],
  pre_skilltype_id: [skills, bulletSkills],
  skill_id: [skills],
  default_skill: [bulletSkills],
  skill_list: [studies, skills],
  passive_skill_list: [studies, skills],
  show_skill_list: [studies],
  replace_skill: [studies],
  skill_base_id: [studies, bulletSkills, keysOf('id', 'HeroDefaultSkillReplaceConfig')],
  prop_add_id: [keysOf('prop_add_id', 'HeroGrowPropAddConfig')],
  bullet_type_id: [keysOf('type_id', 'BulletTypeConfig')],
  upgrade_params: [keysOf('id', 'SkillUpgradeConfig')],
  show_prefab: [visuals],
  hit_effect_id: [visuals],
  add_effect_id: [visuals],
  skill_effect_id: [visuals],
  skill_release_effect_id: [visuals],
  skill_hit_effect: [visuals],
  effect_id: [visuals],
  prop_cfg_id: [keysOf('id', 'PropTypeConfig')],
  chip_pool: [keysOf('index', 'Drop')],
  point_id_list: [keysOf('type_id', 'MonsterPointConfig')],
  brush_group_id: [keysOf('id', 'MonsterBrushGroupConfig')],
  map_id: [keysOf('id', 'Mapconfig')],
  win_award_id: [stageAwards, keysOf('award_id', 'FruitMachineFightAwardID')],
  lose_award_id: [stageAwards],
  days_award: [stageAwards],
  award_id: [stageAwards, mazeAwards, keysOf('award_id', 'FirstRechargeAward', 'DailyRechargeAwardId', 'FruitMachineFightAwardID')],
  day_awards: [mazeAwards],
  box_cfg_id: [keysOf('id', 'MazeBoxAwardConfig')],
  floor_id: [keysOf('floor_id', 'MazeFloorConfig')],
  grids: [keysOf('id', 'MazeGridConfig')],
  box_level: [keysOf('box_level', 'BoxWeightConfig', 'LotteryWeightConfig', 'LotteryLimitBoxWeightConfig')],
  monster_type_id: [keysOf('type_id', 'MonsterTypeConfig')],
  task_list: [missions],
  pre_task_id: [missions],
  grid_id_list: [keysOf('id', 'BattleGridIdConfig')],
  grid_info_list: [keysOf('grid_info_id', 'BattleGridInfoConfig')],
  keep_grid_id: [keysOf('keep_grid_id', 'BattleGridKeepConfig')],
  grid_type: [keysOf('grid_type', 'BattleGridTypeConfig')],
  tip_type: [keysOf('tip_type', 'BattleGridTipConfig')],
  jump_id: [keysOf('jump_id', 'JumpConfig')],
  gift_list: [products],
  recharge_item_index: [products],
  diamond_index: [products],
}

/** A hit effect that was never drawn: its bullet hits without one. And adverts are watched everywhere: no link leads there. */
const knownGaps = new Set(['hit_effect_id 1126005', 'jump_id 99'])

/** Every id in a row that names nothing, as "column id". */
function missingIn(value: unknown, column: string): string[] {
  // Maps are passed over whole, keys and values alike, so numbers held in one are not compared
  // with any table.
  if (value instanceof Map) return []
  // The parts of a list keep the column of the list: each number in buff_id_list is looked up as a
  // buff.
  if (Array.isArray(value)) return value.flatMap((part) => missingIn(part, column))
  if (typeof value === 'object' && value !== null) {
    // In upgrade_params, the key 1 is below 1000, so its value is still checked as upgrade_params.
    // The key 1001 becomes the column itself and leads to the items. A worded key gives NaN, which
    // is not below 1000 either, so it also becomes the column.
    return Object.entries(value).flatMap(([key, part]) => {
      // Maps by level or hero group hold what their column names.
      return missingIn(part, Number(key) < 1000 ? column : key)
    })
  }
  const named = targets[column]
  // Columns without an entry in targets are not references, and 0 stands for no reference. Text is
  // skipped too, so an id written as a string is not looked up.
  if (!named || typeof value !== 'number' || value === 0) return []
  // One matching set is enough where a column may lead to several tables. A known gap excuses one
  // id in one column only; the same number elsewhere is still reported.
  const isMissing = !named.some((ids) => ids.has(value)) && !knownGaps.has(`${column} ${value}`)
  return isMissing ? [`${column} ${value}`] : []
}

const Effect = PassiveSkillEffectType
const Condition = PassiveSkillConditionType
const growths = keysOf('id', 'PassiveSkillGrowConfig', 'HeroSkillGrowConfig')
/**
 * Call_Monster is matched against the group of a monster, not its type id, so it needs a set of
 * its own beside the monster_type_id column.
 */
const monsterGroups = keysOf('group_id', 'MonsterTypeConfig')

/** What the parameters of some effects and conditions name, by type; 0 names nothing. */
const effectTargets: Readonly<Record<number, Readonly<Record<string, ReadonlySet<unknown>>>>> = {
  [Effect.Skill_Grow]: { param_value1: growths },
  [Effect.Bullet_Level_Up]: { param_key: bulletSkills },
  [Effect.Bullet_Attack_Range_Level_Up]: { param_key: bulletSkills },
  [Effect.Bullet_Shape_Level_Up]: { param_key: bulletSkills },
  [Effect.Bullet_Damage_Mul]: { param_key: bulletSkills },
  [Effect.Fire_Special_Bullet]: { param_value1: bulletSkills },
  [Effect.Call_Monster]: { param_key: monsterGroups },
}
/**
 * Kept apart from the effects because the type numbers of conditions and effects are separate
 * enumerations, where an equal number means something else.
 */
const conditionTargets: typeof effectTargets = {
  [Condition.Hit]: { param_value2: bulletSkills },
  [Condition.Near]: { param_value1: keysOf('group_id', 'RoleTypeConfig') },
  [Condition.Special_Bullet_Hit]: { param_value1: bulletSkills },
}

/** Effects and conditions whose parameters name nothing, as "id column value". */
export function missingParameters(): string[] {
  // A type without an entry falls back to the empty object and reports nothing, so a new effect or
  // condition type is checked only once it is entered above.
  const missing = (row: object & { id: number }, named: (typeof effectTargets)[number] = {}) =>
    Object.entries(named).flatMap(([column, ids]) => {
      const value: unknown = row[column as keyof typeof row]
      // An absent parameter and 0 both count as naming nothing.
      return !value || ids.has(value) ? [] : [`${row.id} ${column} ${value}`]
    })
  // The row's own type picks which parameter columns are looked at, and an id is reported with the
  // row that holds it.
  return [
    ...[...DBData.getAllSkillEffectTypeConfig().values()].flatMap((row) => missing(row, effectTargets[row.effect_type])),
    ...[...DBData.getAllSkillConditionConfig().values()].flatMap((row) => missing(row, conditionTargets[row.type])),
  ]
}

/** All dangling references, as "table: column id". */
export function missingReferences(): string[] {
  // Rows start with an empty column, which has no targets; the keys of the row then supply the
  // real ones. The set drops repeats within a table, so an id missing from fifty rows is listed
  // once, but again for each other table that names it.
  return [...allTables].flatMap(([name, table]) => {
    const missing = table.config.flatMap((row: Row) => missingIn(row, ''))
    return [...new Set(missing)].map((reference) => `${name}: ${reference}`)
  })
}
