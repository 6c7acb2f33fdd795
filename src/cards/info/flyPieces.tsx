import type { Node, Point } from '../../engine/Node'
import { platform } from '../../engine/platform'
import { tween } from '../../engine/tween'
import { Sprite } from '../../engine/visuals'

const PIECES = 4
/** Size of a piece at its start, and how far it jumps to the side before it takes its way. */
const SIZE = 46
const SPREAD = 60

/** Lets some pieces of a thing burst out of one world position and fly to another, in a layer of their own. */
export function flyPieces(layer: Node, frame: string, from: Point, to: Point): void {
  const start = layer.toLocal(from.x, from.y)
  const end = layer.toLocal(to.x, to.y)
  for (let piece = 0; piece < PIECES; piece++) {
    const flying = <Sprite frame={frame} {...start} w={SIZE} h={SIZE} />
    layer.addChild(flying)
    const aside = { x: start.x + spread(), y: start.y + Math.abs(spread()) }
    tween(
      flying,
      { to: aside, time: 0.12, ease: 'quadOut' },
      { wait: piece * 0.03 },
      { to: { ...end, scale: 0.5 }, time: 0.24, ease: 'smooth' },
      { call: () => flying.destroy() },
    )
  }
}

function spread(): number {
  return (platform.random() * 2 - 1) * SPREAD
}
