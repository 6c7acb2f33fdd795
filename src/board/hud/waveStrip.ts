// How the wave strip follows the days. The first three waves stand side by side at its start; then the strip moves under
// the bar's end, until it shows the last two.

/** Waves that the bar reaches while the strip stands still. */
const STILL = 3
const FIRST_MARK = 78 / 526

/** Where the bar ends on a day, from 0 to 1. */
export function shareOfDays(day: number, days: number): number {
  if (day > STILL && day > days - 2) return 1 - (days - day) / 4
  return FIRST_MARK + (Math.min(day, STILL) - 1) / 4
}

/** The index of the wave in the strip's middle; 0 leaves it at its start. */
export function scrollsTo(day: number, days: number): number {
  if (day <= STILL || days - 2 <= STILL) return 0
  return Math.min(day, days - 2) - 1
}
