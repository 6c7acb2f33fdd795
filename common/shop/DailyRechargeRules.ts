import { DailyRechargeAward } from './DailyRechargeAward'
import { DailyRechargeBase } from './DailyRechargeBase'

// What client and server must agree on about the awards for days with enough spent.

export const DailyRechargeType = { Type1: 1, Type2: 2 } as const
export type DailyRechargeType = (typeof DailyRechargeType)[keyof typeof DailyRechargeType]

export const dailyRechargeTypes = Object.values(DailyRechargeType)
const { duration, price } = DailyRechargeBase.config[0]

/** What must be spent on one day. */
export const dailyRechargeTarget = (type: number): number => price[type] ?? 0

/** The award of each day. */
export function dailyRechargeAwards(type: number): readonly number[] {
  return DailyRechargeAward.config.find(({ price }) => price === type)?.days ?? []
}

/** In server seconds, as is the account's creation. */
export const dailyRechargeEnd = (created: number): number => created + duration * 86400
