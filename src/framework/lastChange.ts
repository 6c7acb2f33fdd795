import { onEveryFrame } from '../engine/frame'
import type { Touch } from '../engine/touch'

/** Seconds in which no finger that is on its way can still stop. */
const REACTION = 0.3
/** The second of two quick taps follows the first one later, and to the same place. */
const SECOND_TAP = 0.65
/** A frame that takes longer shows no more than others. */
const LONGEST_FRAME = 0.2

/** Seconds in which the player has seen what can be pressed now. */
let seenFor = Infinity
onEveryFrame((dt) => { seenFor += Math.min(dt, LONGEST_FRAME) })

/** Something else lies under the fingers from now on: a screen has come or begun to go, or offers other things. */
export function tellChange(): void {
  seenFor = 0
}

/** Whether a touch is meant for what lies there now. The second of two quick taps pays for nothing that has come in between. */
export function isSeen({ isRepeated }: Pick<Touch, 'isRepeated'>): boolean {
  return seenFor >= (isRepeated ? SECOND_TAP : REACTION)
}
