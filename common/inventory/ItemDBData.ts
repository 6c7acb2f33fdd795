import { groupBy, indexBy } from '../table'
import { Chip, type ChipRow } from './Chip'
import { Drop, type DropRow } from './Drop'
import { ItemMaterial, type ItemMaterialRow } from './ItemMaterial'

export type ItemRow = ItemMaterialRow | ChipRow

const items = indexBy<ItemRow>('type_id', ItemMaterial, Chip)
const pools = groupBy('index', Drop)

/** The indexes of the item tables. */
export class ItemDBData {
  /** Ordinary items and chips by type id; cards are not among them. */
  static GetItemMap(): ReadonlyMap<number, ItemRow> {
    return items()
  }

  static GetChipDropListByPoolID(poolId: number): readonly DropRow[] | undefined {
    return pools().get(poolId)
  }
}
