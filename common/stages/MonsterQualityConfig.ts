import { makeTable } from '../table'
import { MonsterQualityType } from './MonsterConfig'

export interface MonsterQualityRow {
  readonly group_id: number
  readonly quality: MonsterQualityType
}

const { Normal, Rare, BOSS } = MonsterQualityType

const groups: readonly (readonly [MonsterQualityType, readonly number[]])[] = [
  [Normal, [1, 2, 3, 5, 6, 7, 9, 10, 12, 13, 15, 16, 17]],
  [Rare, [4, 8, 14, 18]],
  [BOSS, [19, 20, 21, 22, 23, 24, 25, 26, 27, 28]],
]

const rows = groups
  .flatMap(([quality, ids]) => ids.map((group_id): MonsterQualityRow => ({ group_id, quality })))
  .sort((a, b) => a.group_id - b.group_id)

export const MonsterQualityConfig = makeTable('MonsterQualityConfig', rows, 'MonsterTypeConfig')

/** The monsters that are no bosses, by group. */
export const ordinaryGroups = rows.filter((row) => row.quality !== BOSS).map((row) => row.group_id)
export const bossGroups = groups[2][1]
