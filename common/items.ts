import type { ItemRecord } from './inventory/BagConst'

/**
 * An amount of an item, as costs and awards name it; cards also have a quality.
 * The keys of `BagItemIdx` stand here as numbers: thousands of records are made at the start, and this is ten times faster.
 */
export function item(typeId: number, count: number, quality?: number): Readonly<ItemRecord> {
  return quality === undefined ? { 1001: typeId, 3002: count } : { 1001: typeId, 3002: count, 3004: quality }
}

/** A role card at a level and a quality, without saying how many. */
export function card(typeId: number, level: number, quality: number): Readonly<ItemRecord> {
  return { 1001: typeId, 3003: level, 3004: quality }
}
