import { onEveryFrame } from './frame'
import { hasMissed, meetsSame, type Touch, touchesBefore } from './touch'

/** Seconds in which no finger that is on its way can still stop. */
const REACTION = 0.3
/** The second of two quick taps follows the first one later, and to the same place. */
export const SECOND_TAP = 0.65
/** A frame that takes longer shows no more than others. */
const LONGEST_FRAME = 0.2

/** Seconds in which the player has seen what can be pressed now. */
let seenFor = Infinity
/** It is drawn at the end of this frame. */
let isUndrawn = false
onEveryFrame((dt) => {
  if (!isUndrawn) seenFor += Math.min(dt, LONGEST_FRAME)
  isUndrawn = false
})

/** Something else lies under the fingers from now on: a screen has come or begun to go, or offers other things. */
export function tellChange(): void {
  seenFor = 0
  isUndrawn = true
}

type MetTouch = Pick<Touch, 'startX' | 'startY' | 'target'>

/** The taps before a touch that were meant for something else, so shortly that it may be the second of two quick taps. */
function otherTaps(touch: MetTouch): Touch[] {
  return touchesBefore(touch).filter((other) => other.age < SECOND_TAP && other.target !== touch.target)
}

/**
 * Whether a touch means what it meets, and not a button that lay there until the tap just before it has pressed that.
 * One that nobody aims at counts only for what is decisive.
 */
export function isAimed(touch: MetTouch, isDecisive = false): boolean {
  return otherTaps(touch).every((other) => !other.hasPressed || (other.isCasual && !isDecisive) || meetsSame(other))
}

/** Whether the player has seen what a touch meets. The second of two quick taps does not mean what has come in between. */
export function isSeen(touch: MetTouch): boolean {
  // Who has meant it since it is there may tap it again and again.
  const before = touchesBefore(touch).filter(({ isMeant, target, age }) => !isMeant || target !== touch.target || age >= seenFor)
  // Who has tapped beside it may tap again at once, too.
  return otherTaps(touch).every(hasMissed) && seenFor >= (before.length > 0 ? SECOND_TAP : REACTION)
}
