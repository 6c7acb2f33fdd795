/**
 * The value of an offered prop: a whole number between its two bounds, all equally likely, both included.
 * The bounds may stand in either order. `random` gives numbers from 0 up to, but not including, 1.
 */
export function pickValue(bound1: number, bound2: number, random: () => number): number {
  const low = Math.min(bound1, bound2)
  const high = Math.max(bound1, bound2)
  return low + Math.floor(random() * (high - low + 1))
}
