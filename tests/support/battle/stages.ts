import { DBData } from '../../../common/DBData'
import { StageType } from '../../../common/stages/StageConst'
import type { FightStartRecord } from '../../../src/battle/records'
import type { Placed } from './TestBoard'

/** The starter hero and the roles of the first formation. */
export const heroTypeId = DBData.getHeroFightTypeId(1, 1, 1)

export function roleType(group: number, level = 1, quality = 2): number {
  return DBData.getRoleFightTypeId(group, quality, level)
}

export function startRecord(changes: Partial<FightStartRecord> = {}): FightStartRecord {
  return {
    stageType: StageType.Main,
    stageId: 1,
    days: 1,
    heroTypeId,
    roleTypeIdList: [9, 11, 13, 16].map((group) => roleType(group)),
    ...changes,
  }
}

/** Roles in the lower rows of the board, in turn of each type. */
export function placeRoles(count: number, level: number, types: readonly number[]): Placed[] {
  return Array.from({ length: count }, (_, index) => ({
    row: 5 - Math.floor(index / 6),
    column: index % 6,
    typeId: types[index % types.length],
    level,
  }))
}
