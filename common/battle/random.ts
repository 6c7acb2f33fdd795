/** Uniform numbers in [0, 1). */
export type Random = () => number

/** The same numbers for the same seed: whatever a fight, its board and its picks draw comes from one of these. */
export function randomFrom(seed: number): Random {
  let state = seed >>> 0
  return () => {
    state = (state + 0x6d2b79f5) >>> 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
}

/** A whole number from 0 up to, but not including, `count`. */
export function randomIndex(random: Random, count: number): number {
  return Math.floor(random() * count)
}

/** One element, all equally likely; undefined from an empty list. */
export function randomElement<Item>(random: Random, items: readonly Item[]): Item | undefined {
  return items[randomIndex(random, items.length)]
}

/** One item, each as likely as its weight says; undefined when there is nothing to draw. */
export function drawByWeight<Item extends { readonly weight: number }>(random: Random, items: readonly Item[]): Item | undefined {
  let left = randomIndex(random, items.reduce((sum, { weight }) => sum + weight, 0))
  return items.find(({ weight }) => (left -= weight) < 0)
}
