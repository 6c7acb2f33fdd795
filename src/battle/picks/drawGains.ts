import type { OfferItem } from '../../../common/battle/picks/offers'
import { getRandomSelectionIndex } from './weightedPick'

/** So many of a battle's gains pass on the wheel before the one that the player keeps. */
export const PASSING_GAINS = 27

/** The gains in the order in which they pass. Every round draws each of them once, the likely ones sooner. */
export function drawGains(gains: readonly OfferItem[], count = PASSING_GAINS + 1): OfferItem[] {
  let left: OfferItem[] = []
  return Array.from({ length: count }, () => {
    if (left.length === 0) left = [...gains]
    const drawn = Math.max(0, getRandomSelectionIndex(left.map((gain) => ({ weight: weightOf(gain) }))))
    return left.splice(drawn, 1)[0]
  })
}

function weightOf(gain: OfferItem): number {
  return gain.isSkill ? gain.weight : (gain.keep_weight ?? 1)
}
