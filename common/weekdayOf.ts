/** The weekday of a day counted from 1 January 1970, which was a Thursday: Monday is 1, Sunday 7. */
export function weekdayOf(day: number): number {
  return ((day + 3) % 7) + 1
}
