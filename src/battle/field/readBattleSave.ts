/*
 * Reads the stored battle, fills in fields that it may lack, and hands it on only if its stage,
 * fighters, numbers and picks pass their checks against the game's tables and ranges. The checks
 * run one after the other and stop at the first that fails. A battle that fails is removed from
 * storage, so that the next read finds none.
 */
import { BattleConfig, BattleProperties } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import { StageModes } from '../../../common/stages/StageModes'
import { GameUtils } from '../../framework/GameUtils'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import type { SavedCell } from '../board'
import { isKnownPick } from '../picks/isKnownPick'
import type { BattleSave, PicksSave } from '../records'

/** What a save may lack. */
const defaults = {
  roleLevelUpTypeIdList: [],
  globalTargetPropList: [],
  killCount: 0,
  isHeroResurrected: false,
  curLevel: 0,
  curLevelExp: 0,
  propData: {},
  skillGrowProps: {},
  buffGrowProps: {},
  damageCountMapData: {},
  bulletDamageMulMapData: {},
  bulletLevelMapData: {},
} satisfies Partial<BattleSave>
const { Step, DayAddStep } = BattleProperties
/** More often nobody can learn one skill in a battle. */
const MOST_STUDIES = 1000

/** The unfinished battle on this device. One that is damaged is dropped, and the player is told: it could not be fought. */
export function readBattleSave(): BattleSave | null {
  const stored = LocalStorageHelper.GetObject<BattleSave>(LocalStorageDefine.BATTLE_DATA)
  if (!stored) return null
  // Stored fields win over the defaults, and whole: a stored propData replaces the empty one. A
  // speed of 0 becomes 1, or isDay would refuse it.
  const save = { ...defaults, ...stored, curFightSpeed: stored.curFightSpeed || 1 }
  if (isSound(save)) return save
  console.error('The saved battle is damaged')
  GameUtils.PopCenterTips('未完成的战斗记录已损坏，无法继续')
  LocalStorageHelper.RemoveItme(LocalStorageDefine.BATTLE_DATA)
  return null
}

/**
 * The checks use fields without asking whether they exist. A save without fightRoleList therefore
 * throws in areFighters, and the catch turns that into false.
 */
function isSound(save: BattleSave): boolean {
  try {
    const { end, propControllerData } = save
    return isDay(save) && areFighters(save) && areCounts(save) && areBonuses(save) && arePicks(propControllerData) && (end === undefined || isEnd(end))
  } catch {
    // Something is missing or of another kind.
    return false
  }
}

function isDay({ stageType, stageId, curDay, curFightSpeed }: BattleSave): boolean {
  const stage = DBData.getStageConfig(stageType)?.get(stageId)
  if (!stage) return false
  const lastDay = StageModes[stageType]?.isOneDay ? stage.days_list.length : stage.days
  // A missing day or speed fails as well, since comparing undefined with a number is false. In a
  // one-day stage with 3 entries in days_list, curDay 3 passes and 4 does not.
  return curDay >= 1 && curDay <= lastDay && curFightSpeed >= 1 && curFightSpeed <= BattleConfig.MAX_FIGHT_SPEED
}

function areFighters({ heroId, roleTypeIdList, roleCards = [], roleLevelUpTypeIdList, fightRoleList }: BattleSave): boolean {
  // At least one role is needed, but the level-up list may be empty: every is true for an empty
  // list.
  const areRoles = roleTypeIdList.length > 0 && [...roleTypeIdList, ...roleLevelUpTypeIdList].every(isRole)
  const areCards = roleCards.every(({ itemID, typeId }) => Number.isInteger(itemID) && Number.isInteger(typeId))
  return DBData.getHeroConfigById(heroId) !== null && areRoles && areCards && fightRoleList.every(isCell)
}

function areCounts({ curLevel, curLevelExp, killCount, reviveTimesAtFall, propData, damageCountMapData, bulletLevelMapData }: BattleSave): boolean {
  // Of propData, these two alone must not be negative; areBonuses takes the others with either
  // sign.
  const counts = [curLevel, curLevelExp, killCount, reviveTimesAtFall ?? 0, propData[Step] ?? 0, propData[DayAddStep] ?? 0]
  for (const values of [damageCountMapData, bulletLevelMapData]) counts.push(...Object.values(values))
  return counts.every((count) => Number.isFinite(count) && count >= 0)
}

/** Unlike counts they may be negative. */
function areBonuses({ heroHp, propData, bulletDamageMulMapData, skillGrowProps, buffGrowProps, globalTargetPropList }: BattleSave): boolean {
  // Keys are checked along with values: a key such as "abc" becomes NaN and fails, and so does an
  // entry without damage_mul.
  const growths = [...Object.entries(skillGrowProps), ...Object.entries(buffGrowProps)].flatMap(([id, { damage_mul }]) => [Number(id), damage_mul])
  const numbers = [heroHp ?? 0, ...Object.values(propData), ...Object.values(bulletDamageMulMapData), ...growths]
  return numbers.every(Number.isFinite) && globalTargetPropList.every(({ conditionList }) => Array.isArray(conditionList))
}

function isRole(fightTypeId: number): boolean {
  return DBData.getRoleConfigById(fightTypeId) !== null
}

function isCell({ gridX, gridY, fightTypeId, fightLevel }: SavedCell): boolean {
  const isPlace = Number.isInteger(gridX) && Number.isInteger(gridY)
  // A cell without a fighter needs only whole coordinates. One with a fighter needs a known role
  // and a whole level from 0 up.
  return isPlace && (fightTypeId === undefined || (isRole(fightTypeId) && Number.isInteger(fightLevel) && fightLevel! >= 0))
}

function isEnd({ days, result, killCount, damageCount }: NonNullable<BattleSave['end']>): boolean {
  return [days, result, killCount, ...damageCount.flatMap(({ itemID, damage }) => [itemID, damage])].every(Number.isFinite)
}

function arePicks({ selectPropMapData, skillIdTimesMapData, heroBulletSkillData, studyOrder = [] }: PicksSave): boolean {
  const props = Object.values(selectPropMapData).flat()
  const studies = Object.values(skillIdTimesMapData)
  // Learned skills and bullet skills go through the same check as props, so a single unknown pick
  // rejects the whole save.
  const skills = [...studies.map(({ propItem }) => propItem), ...Object.values(heroBulletSkillData)]
  return (
    Array.isArray(studyOrder) &&
    [...props, ...skills].every(isKnownPick) &&
    studies.every(({ studyTimes }) => Number.isInteger(studyTimes) && studyTimes <= MOST_STUDIES)
  )
}
