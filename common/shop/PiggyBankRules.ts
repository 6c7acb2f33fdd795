const DAY = 86400

/** Until when a bank can be bought into which the first diamonds came at that time, in server seconds. */
export const piggyBankEnd = (start: number): number => start + DAY
