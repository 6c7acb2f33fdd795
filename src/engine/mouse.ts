import { Button } from './Button'
import { ScrollView } from './ScrollView'
import { isTarget, touchedAt } from './touch'

// What a mouse does without a press. Where nothing takes a touch, nothing takes this either.

/**
 * The wheel moves the innermost list under the pointer that still has a way to go; both ways count as offsets do.
 * False where there is no list.
 */
export function turnWheel(x: number, y: number, dx: number, dy: number): boolean {
  const lists = [...touchedAt(x, y)].flatMap((node) => node.get(ScrollView) ?? [])
  lists.some((list) => list.turn(dx, dy))
  return lists.length > 0
}

/** Whether a press would meet a button. */
export function isOverButton(x: number, y: number): boolean {
  for (const node of touchedAt(x, y)) if (node.get(Button) && isTarget(node)) return true
  return false
}
