import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { DBData } from '../../tables/DBData'
import type { SavedCell } from '../board'
import type { BattleSave, PicksSave } from '../records'

/** The unfinished battle on this device. One that is damaged is dropped: it could not be fought. */
export function readBattleSave(): BattleSave | null {
  const save = LocalStorageHelper.GetObject<BattleSave>(LocalStorageDefine.BATTLE_DATA)
  if (!save || isSound(save)) return save
  console.error('The saved battle is damaged')
  LocalStorageHelper.RemoveItme(LocalStorageDefine.BATTLE_DATA)
  return null
}

function isSound(save: BattleSave): boolean {
  try {
    const stage = DBData.getStageConfig(save.stageType)?.get(save.stageId)
    const numbers = [save.curLevel, save.curLevelExp, save.killCount, save.curFightSpeed, save.heroHp ?? 0]
    const { propData, damageCountMapData, bulletDamageMulMapData, bulletLevelMapData } = save
    for (const values of [propData, damageCountMapData, bulletDamageMulMapData, bulletLevelMapData]) numbers.push(...Object.values(values))
    return (
      stage !== undefined &&
      save.curDay >= 1 &&
      save.curDay <= stage.days &&
      numbers.every(Number.isFinite) &&
      DBData.getHeroConfigById(save.heroId) !== null &&
      [...save.roleTypeIdList, ...save.roleLevelUpTypeIdList].every(isRole) &&
      save.fightRoleList.every(isCell) &&
      save.globalTargetPropList.every(({ conditionList }) => Array.isArray(conditionList)) &&
      Object.keys({ ...save.skillGrowProps, ...save.buffGrowProps }).every(Number) &&
      arePicks(save.propControllerData)
    )
  } catch {
    // Something is missing or of another kind.
    return false
  }
}

function isRole(fightTypeId: number): boolean {
  return DBData.getRoleConfigById(fightTypeId) !== null
}

function isCell({ gridX, gridY, fightTypeId, fightLevel }: SavedCell): boolean {
  const isPlace = Number.isInteger(gridX) && Number.isInteger(gridY)
  return isPlace && (fightTypeId === undefined || (isRole(fightTypeId) && Number.isInteger(fightLevel)))
}

function arePicks({ selectPropMapData, skillIdTimesMapData, heroBulletSkillData }: PicksSave): boolean {
  const props = Object.values(selectPropMapData).flat()
  const studies = Object.values(skillIdTimesMapData)
  const skills = [...studies.map(({ propItem }) => propItem), ...Object.values(heroBulletSkillData)]
  return (
    props.every(({ id, propValue }) => DBData.getPropTypeConfig().has(id) && Number.isFinite(propValue)) &&
    studies.every(({ studyTimes }) => Number.isInteger(studyTimes)) &&
    skills.every(({ typeId }) => DBData.getAllSkillTypeConfig().has(typeId) || DBData.getBulletSkillTypeConfig().has(typeId))
  )
}
