import { range } from '../range'

/** What an offered prop can be worth: the whole numbers between its two bounds, both included. They may stand in either order. */
export function possibleValues(bound1: number, bound2: number): number[] {
  return range(Math.min(bound1, bound2), Math.max(bound1, bound2))
}

/** One of them, all equally likely. `random` gives numbers from 0 up to, but not including, 1. */
export function pickValue(bound1: number, bound2: number, random: () => number): number {
  const values = possibleValues(bound1, bound2)
  return values[Math.floor(random() * values.length)]
}
