/*
 * Builds the table that pairs each group in `monsterGroups` with the quality of its entry in
 * `monsters`, in the same order.
 */
import { makeTable } from '../table'
import type { MonsterQualityType } from './MonsterConfig'
import { monsterGroups, monsters } from './monsters'

export interface MonsterQualityRow {
  readonly group_id: number
  readonly quality: MonsterQualityType
}

const rows = monsterGroups.map((group_id): MonsterQualityRow => ({ group_id, quality: monsters[group_id].quality }))

export const MonsterQualityConfig = makeTable('MonsterQualityConfig', rows, 'MonsterTypeConfig')
