import { BagItemIdx, type ItemRecord } from '../inventory/BagConst'

/** An amount of an item, as costs and awards name it; cards also have a quality. */
export function item(typeId: number, count: number, quality?: number): Readonly<ItemRecord> {
  const record: ItemRecord = { [BagItemIdx.type_id]: typeId, [BagItemIdx.count]: count }
  if (quality !== undefined) record[BagItemIdx.quality] = quality
  return record
}
