import { DBData } from '../../common/DBData'
import { MonsterQualityType } from '../../common/stages/MonsterConfig'

export function CheckIsBossDay(stageType: number, stageId: number, day: number): boolean {
  return DBData.getStageConfig(stageType)?.get(stageId)?.day_is_boss.includes(day) ?? false
}

export function CheckIsBossByTypeId(monsterTypeId: number): boolean {
  const group = DBData.getMonsterTypeConfig().get(monsterTypeId)?.group_id ?? 0
  return DBData.getMonsterQualityConfig().get(group)?.quality === MonsterQualityType.BOSS
}

/** The same by the id with which it fights. */
export function isBossFighter(fightTypeId: number): boolean {
  return DBData.getMonsterConfigById(fightTypeId)?.quality === MonsterQualityType.BOSS
}

/** The monster that stands for a day, by default the last one; -1 for none. */
export function GetDayFirstMonsterGroupId(stageType: number, stageId: number, day?: number): number {
  const stage = DBData.getStageConfig(stageType)?.get(stageId)
  const pointId = stage?.days_list[(day ?? stage.days) - 1]?.point_id_list[0] ?? 0
  const brushGroupId = DBData.getMonsterPointConfig().get(pointId)?.list[0]?.brush_group_id ?? 0
  return DBData.getMonsterBrushGroupConfig().get(brushGroupId)?.group_id ?? -1
}
