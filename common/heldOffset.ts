const [WESTMOST, EASTMOST] = [-11 * 60, 13 * 60]

/**
 * By how many minutes a player's days are ahead of UTC when his phone's clock is so. All clocks lie within 24 hours: who sets
 * his to and fro is never more than one day back, and that one goes on.
 */
export function heldOffset(utcOffset: number): number {
  return Math.max(WESTMOST, Math.min(utcOffset, EASTMOST))
}
