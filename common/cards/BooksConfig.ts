import { BagItemIdx, type ItemRecord } from '../inventory/BagConst'
import { CardType, cardTypeId } from '../inventory/CardConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { range } from '../range'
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

/** By the roles that belong together: level, quality and diamonds. */
const bands: readonly (readonly [roles: readonly number[], level: number, quality: number, diamonds: number])[] = [
  [range(1, 8), 40, 1, 20],
  [range(9, 20), 60, 4, 50],
  [[21, 22, 24, 25, 26, 27, 30, 31, 33, 34, 35, 36], 120, 8, 100],
]

export const RoleBooksConfig = makeTable(
  'RoleBooksConfig',
  bands.flatMap(([roles, ...look]) => roles.map((role) => entry(cardTypeId(CardType.Role, role), ...look))),
  'Books',
)

export const HeroBooksConfig = makeTable('HeroBooksConfig', [entry(30_000_001, 40, 1, 20), entry(30_000_002, 60, 2, 50)], 'Books')

/** The record that the card's configuration is composed from. */
export function recordOfEntry({ type_id, level, quality }: BooksRow): ItemRecord {
  return { [BagItemIdx.type_id]: type_id, [BagItemIdx.level]: level, [BagItemIdx.quality]: quality }
}
