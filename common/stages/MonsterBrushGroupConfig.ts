/*
 * Lists the allowed combinations of monster group, number and way of release, and finds the id of
 * a combination again. The rows are filled in while the module loads, before the lookup map is
 * made from them.
 */
import { makeTable } from '../table'
import { MonsterBrushType, MonsterQualityType } from './MonsterConfig'
import { type MonsterGroup, monsterGroups, monsters } from './monsters'

/** A number of monsters of one group and how they are released. */
export interface MonsterBrushGroupRow {
  readonly id: number
  readonly group_id: number
  readonly total: number
  readonly brush_type: MonsterBrushType
}

const { SameTime, UniformSpeed, RandomPos } = MonsterBrushType

const rows: MonsterBrushGroupRow[] = []

function release(group_id: number, brush_type: MonsterBrushType, totals: readonly number[]): void {
  // Ids count up from 1 in the order of the calls, so reordering groups or calls renumbers the
  // rows.
  for (const total of totals) rows.push({ id: rows.length + 1, group_id, total, brush_type })
}

for (const group of monsterGroups) {
  if (monsters[group].quality === MonsterQualityType.BOSS) {
    release(group, SameTime, [1, 2])
  } else {
    release(group, SameTime, [1, 2, 3, 4, 5, 6])
    // Starts at 2, so a single monster can be looked up with `SameTime` only.
    release(group, UniformSpeed, [2, 3, 4, 5, 6])
    release(group, RandomPos, [2, 3, 4, 5, 6])
  }
}

export const MonsterBrushGroupConfig = makeTable('MonsterBrushGroupConfig', rows)

const idsByContent = new Map(rows.map((row) => [contentKey(row.group_id, row.total, row.brush_type), row.id]))

/**
 * Totals reach 6 and ways 3, each a single digit, so no two combinations share a key: group 19,
 * total 2, way 1 gives 1921. A total of 10 or more would run into the group's digits.
 */
function contentKey(group: number, total: number, way: MonsterBrushType): number {
  return group * 100 + total * 10 + way
}

/** The id under which `total` monsters of a group are released in a way. */
export function brushGroupId(group: MonsterGroup, total: number, way: MonsterBrushType = SameTime): number {
  const id = idsByContent.get(contentKey(group, total, way))
  if (!id) throw new Error(`No spawn group releases ${total} monsters of group ${group} in way ${way}`)
  return id
}
