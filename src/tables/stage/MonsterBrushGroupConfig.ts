import { makeTable } from '../table'
import { MonsterBrushType } from './MonsterConfig'
import { bossGroups, ordinaryGroups } from './MonsterQualityConfig'

/** A number of monsters of one group and how they are released. */
export interface MonsterBrushGroupRow {
  readonly id: number
  readonly group_id: number
  readonly total: number
  readonly brush_type: MonsterBrushType
}

const { SameTime, UniformSpeed, RandomPos } = MonsterBrushType

/** What each monster group can be released as, in id order. */
const ordinaryKinds = [
  ...[1, 2, 3, 4, 5, 6].map((total) => [SameTime, total] as const),
  ...[2, 3, 4, 5, 6].map((total) => [UniformSpeed, total] as const),
  ...[2, 3, 4, 5, 6].map((total) => [RandomPos, total] as const),
]
const bossKinds = [1, 2].map((total) => [SameTime, total] as const)

const rows = [
  ...ordinaryGroups.flatMap((group_id) => ordinaryKinds.map((kind) => [group_id, ...kind] as const)),
  ...bossGroups.flatMap((group_id) => bossKinds.map((kind) => [group_id, ...kind] as const)),
].map(([group_id, brush_type, total], index): MonsterBrushGroupRow => ({ id: index + 1, group_id, total, brush_type }))

export const MonsterBrushGroupConfig = makeTable('MonsterBrushGroupConfig', rows)

const idsByContent = new Map(rows.map((row) => [contentKey(row.group_id, row.total, row.brush_type), row.id]))

function contentKey(group: number, total: number, way: MonsterBrushType): number {
  return group * 100 + total * 10 + way
}

/** The id under which `total` monsters of a group are released in a way. */
export function brushGroupId(group: number, total: number, way: MonsterBrushType = SameTime): number {
  const id = idsByContent.get(contentKey(group, total, way))
  if (!id) throw new Error(`No spawn group releases ${total} monsters of group ${group} in way ${way}`)
  return id
}
