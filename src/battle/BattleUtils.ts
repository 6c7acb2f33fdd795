import { BattleConfig } from '../../common/battle/BattleConst'
import { roleSkillOffers } from '../../common/battle/picks/SkillOfferRules'
import { getMonsterMovePathType, getMovePath } from '../../common/battle/spawn/monsterPath'
import { getPointList } from '../../common/battle/spawn/spawnPlan'
import {
  getHeroPrefabPath,
  getHeroPrefabPathByFightTypeId,
  getMonsterPrefabPath,
  getMonsterPrefabPathByTypeId,
  getRolePrefabPath,
} from '../../common/prefabPaths'
import { getAttackDirection, getLockTargetId, getVectorAngleFromX, getVectorAngleFromY } from './bullets/aim'
import { getRandomHeroSkillList } from './picks/skillOffers'
import { getRandomSelectionIndex } from './picks/weightedPick'
import { growBuffProps, growSkillProps } from './skills/growth'
import { checkConditionIdMeetTarget, checkConditionListMeetTarget } from './skills/meetTarget'
import { CheckIsBossByTypeId, CheckIsBossDay, GetDayFirstMonsterGroupId } from './stageMonsters'

/** Second names of the small rules that the fight shares with others, as `Card` and `ItemGlobal` have them for cards: most of the client calls the rules by their own. */
export class BattleUtils {
  // Pictures
  static readonly getRolePrefabPath = getRolePrefabPath
  static readonly getHeroPrefabPath = getHeroPrefabPath
  static readonly getHeroPrefabPathByFightTypeId = getHeroPrefabPathByFightTypeId
  static readonly getMonsterPrefabPath = getMonsterPrefabPath
  static readonly getMonsterPrefabPathByTypeId = getMonsterPrefabPathByTypeId

  // Stages and their monsters
  static readonly CheckIsBossDay = CheckIsBossDay
  static readonly CheckIsBossByTypeId = CheckIsBossByTypeId
  static readonly GetDayFirstMonsterGroupId = GetDayFirstMonsterGroupId
  static readonly getPointList = getPointList
  static readonly getMonsterMovePathType = getMonsterMovePathType
  static readonly getMovePath = getMovePath

  // Aim
  static readonly getLockTargetId = getLockTargetId
  static readonly getAttackDirection = getAttackDirection
  static readonly getVectorAngleFromX = getVectorAngleFromX
  static readonly getVectorAngleFromY = getVectorAngleFromY

  // Skills and picks
  static readonly growSkillProps = growSkillProps
  static readonly growBuffProps = growBuffProps
  static readonly checkConditionListMeetTarget = checkConditionListMeetTarget
  static readonly checkConditionIdMeetTarget = checkConditionIdMeetTarget
  static readonly GetRandomRoleSkillList = roleSkillOffers
  static readonly GetRandomHeroSkillList = getRandomHeroSkillList
  static readonly getRandomSelectionIndex = getRandomSelectionIndex

  /** The key of a place in the board's map of cells. */
  static GetGridKey(row: number, column: number): number {
    return 10000 * column + row
  }

  /** The place of a cell in a board layout. */
  static GetGridIndex(row: number, column: number): number {
    return row * BattleConfig.BATTLE_COLUMN_NUMBER + column
  }
}
