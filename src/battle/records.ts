import type { OfferItem, PropOffer, SkillOffer } from '../../common/battle/picks/offers'
import type { ItemRecord } from '../../common/inventory/BagConst'
import type { StageType, FightResult } from '../../common/stages/StageConst'
import type { SavedCell } from './board'

/** Everything that a fight begins with. */
export interface FightStartRecord {
  stageType: StageType
  stageId: number
  /** The day on which it starts. */
  days: number
  heroTypeId: number
  /** The fight type ids that fill the board; the gold bean is one of them in stage fights. */
  roleTypeIdList: number[]
  isSkillEditor?: boolean
  isResume?: boolean
  /** The save of the battle that is resumed. */
  tempData?: BattleSave
  /** Picks that the fight begins with. */
  studyPropList?: OfferItem[]
  mazeStageData?: MazeCarryOver | null
  mazeGridId?: number
  /** The run to which the cell belongs. */
  mazeRunId?: number
}

/** What a fight leaves behind when it is over. */
export interface FightResultRecord {
  stageType: StageType
  stageId: number
  /** Days held out. */
  days: number
  result: FightResult
  killCount: number
  /** Damage by the cards of its roles. */
  damageCount: { itemID: number; damage: number }[]
  heroId: number
  roleIdList: number[]
  /** Damage by card type. */
  damageCountMap: ReadonlyMap<number, number>
  mazeGridId?: number
  /** Which of the player's fights it was, as the server counts them. */
  fightNumber?: number
  /** What the server has given on top of the stage's award; absent when it has given nothing at all. */
  items?: readonly Readonly<ItemRecord>[]
}

/** The board and the hero's hit points from one maze fight to the next. */
export interface MazeCarryOver {
  mazeRunId?: number
  fightRoleList: SavedCell[]
  heroHp: number
  heroMaxHp: number
}

/** How the picks have strengthened a skill or a kind of buff for all who use it. */
export interface SkillGrowth {
  ratio_plus: number
  damage_mul: number
  bounding_box?: { width?: number; height?: number; radius?: number; center_point_type?: number }
}

export interface BuffGrowthSum {
  limit_time_plus: number
  damage_mul: number
}

/** A bonus for every role that meets one of the conditions, also for those who come later. */
export interface TargetPropPlus {
  conditionList: readonly number[]
  key: number
  value: number
}

/** One learned skill and how often it was learned. */
export interface StudyRecord {
  studyTimes: number
  propItem: SkillOffer
}

export interface PicksSave {
  selectPropMapData: Record<string, PropOffer[]>
  skillIdTimesMapData: Record<string, StudyRecord>
  heroBulletSkillData: Record<string, SkillOffer>
  /** The skill types in the order in which they were learned: the records above lose it. */
  studyOrder?: number[]
}

/** A role's card, by which the server counts its damage. */
export interface RoleCard {
  readonly itemID: number
  readonly typeId: number
}

/** An unfinished battle at the start of a day, as it is stored. */
export interface BattleSave {
  stageType: StageType
  stageId: number
  curDay: number
  curLevel: number
  curLevelExp: number
  heroId: number
  roleTypeIdList: number[]
  roleCards?: readonly RoleCard[]
  curFightSpeed: number
  roleLevelUpTypeIdList: number[]
  isFirstMatchAdd: boolean
  globalTargetPropList: TargetPropPlus[]
  killCount: number
  isHeroResurrected: boolean
  mazeGridId?: number
  mazeRunId?: number
  fightNumber?: number
  propData: Record<string, number>
  skillGrowProps: Record<string, SkillGrowth>
  buffGrowProps: Record<string, BuffGrowthSum>
  damageCountMapData: Record<string, number>
  bulletDamageMulMapData: Record<string, number>
  bulletLevelMapData: Record<string, number>
  propControllerData: PicksSave
  fightRoleList: SavedCell[]
  heroHp?: number
  /** The hero has fallen on this day, and it has not begun again: how many revives of the fight were used until then. */
  reviveTimesAtFall?: number
  /** The battle is over, and the server has still to confirm it. */
  end?: Pick<FightResultRecord, 'days' | 'result' | 'killCount' | 'damageCount'>
  /** On how many connections it has said nothing to that. */
  silences?: number
}
