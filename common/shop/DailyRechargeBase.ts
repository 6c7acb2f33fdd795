import { makeTable } from '../table'

/** `duration`: days after the account's creation. `price`: what must be spent on one day, by type. */
export const DailyRechargeBase = makeTable('DailyRechargeBase', [{ duration: 8, price: { 1: 6, 2: 30 } as Readonly<Record<number, number>> }])
