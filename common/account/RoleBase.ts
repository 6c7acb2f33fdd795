import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

/** How often a player can change his name for free, and what each further change costs. */
export const Base = makeTable('Base', [{ index: 1, rename: { free_count: 1, cost: [item(ItemTypeId.DIAMOND, 100)] } }], 'Role')
