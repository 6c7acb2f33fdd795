import type { GiftRow } from './GiftConfig'
import { GiftDBData } from './GiftDBData'
import { MallDBData } from './MallDBData'

// What client and server must agree on about gifts.

const HOUR = 3600

/** What is known of a player's gift. */
export interface GiftRecord {
  readonly itemIndex: number
  readonly buyRecord: number
  /** Since when it is offered, in server seconds; 0 while a gift that waits for something is not. */
  readonly triggerTime: number
}

/** When a gift is no longer offered, in server seconds; 0 for never. */
export function giftEndTime({ itemIndex, triggerTime }: Pick<GiftRecord, 'itemIndex' | 'triggerTime'>): number {
  const hours = GiftDBData.GetGiftConfig().get(itemIndex)?.limit_time
  return hours ? triggerTime + hours * HOUR : 0
}

export function giftBuysLeft({ itemIndex, buyRecord }: Pick<GiftRecord, 'itemIndex' | 'buyRecord'>): number {
  return Math.max(0, (MallDBData.GetDiamondStoreConfig().get(itemIndex)?.buy_count ?? 0) - buyRecord)
}

/** Whether a gift waits until the server offers it. */
export function isTriggered({ unlock_level, unlock_stage_id, pre_welfare_gift }: GiftRow): boolean {
  return Boolean(unlock_level || unlock_stage_id || pre_welfare_gift)
}

export function isGiftOffered(record: GiftRecord, now: number, isLimitCounted = true): boolean {
  const gift = GiftDBData.GetGiftConfig().get(record.itemIndex)
  const product = MallDBData.GetDiamondStoreConfig().get(record.itemIndex)
  if (!gift || !product) return false
  if (isTriggered(gift)) {
    const end = giftEndTime(record)
    if (!record.triggerTime || (end > 0 && now >= end)) return false
  }
  return !(isLimitCounted && product.buy_count && giftBuysLeft(record) === 0)
}
