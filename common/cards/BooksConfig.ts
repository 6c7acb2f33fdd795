import { BagItemIdx, type ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

/** One card of the codex: how it is shown there, and what its first appearance in the bag is worth. */
export interface BooksRow {
  /** The card's type. */
  readonly type_id: number
  readonly level: number
  readonly quality: number
  readonly award: readonly Readonly<ItemRecord>[]
}

const entry = (typeId: number, level: number, quality: number, diamonds: number): BooksRow => ({
  type_id: typeId,
  level,
  quality,
  award: [item(ItemTypeId.DIAMOND, diamonds)],
})

const from = (first: number, count: number) => Array.from({ length: count }, (_, index) => first + index)

/** By the roles that belong together: level, quality and diamonds. */
const bands: readonly (readonly [roles: readonly number[], level: number, quality: number, diamonds: number])[] = [
  [from(1, 8), 40, 1, 20],
  [from(9, 12), 60, 4, 50],
  [[21, 22, 24, 25, 26, 27, 30, 31, 33, 34, 35, 36], 120, 8, 100],
]

export const RoleBooksConfig = makeTable(
  'RoleBooksConfig',
  bands.flatMap(([roles, ...look]) => roles.map((role) => entry(10_000_000 + role, ...look))),
  'Books',
)

export const HeroBooksConfig = makeTable('HeroBooksConfig', [entry(30_000_001, 40, 1, 20), entry(30_000_002, 60, 2, 50)], 'Books')

/** The record that the card's configuration is composed from. */
export function recordOfEntry({ type_id, level, quality }: BooksRow): ItemRecord {
  return { [BagItemIdx.type_id]: type_id, [BagItemIdx.level]: level, [BagItemIdx.quality]: quality }
}
