import { guarded } from './guard'
import type { Node, Point } from './Node'

// The visible part of the world. Its origin, and that of touches, is the bottom left corner.
// A taller window shows more height, a wider one more width; the design size is always in sight.

export const designSize = { width: 720, height: 1440 } as const

/** The window in device pixels. */
export const windowSize = { width: 720, height: 1440 }
/** What the window shows, in design units. */
export const visibleSize = { width: 720, height: 1440 }

/** What the device lays over the edges of the window, in design units: a camera above, the bar to swipe home below. */
export interface CoveredEdges {
  top: number
  bottom: number
}

/** Null where the device does not tell. */
export let coveredEdges: CoveredEdges | null = null

const listeners = new Set<() => void>()
/** What the world was fitted to last. */
let fitted = ''

/** Calls back whenever the window has changed its size; the result ends it. */
export function onResize(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** All in device pixels. To hear the same again changes nothing. */
export function resizeWindow(width: number, height: number, covered: CoveredEdges | null = null): void {
  const window = JSON.stringify([width, height, covered])
  if (window === fitted) return
  fitted = window
  Object.assign(windowSize, { width, height })
  const scale = viewScale()
  coveredEdges = covered && { top: covered.top / scale, bottom: covered.bottom / scale }
  Object.assign(visibleSize, { width: width / scale, height: height / scale })
  for (const listener of [...listeners]) guarded(listener)
}

/** Device pixels per design unit. */
export function viewScale(): number {
  return Math.min(windowSize.width / designSize.width, windowSize.height / designSize.height)
}

/** The world point under a pixel of the window, counted from its top left corner. */
export function pixelToWorld(x: number, y: number): Point {
  const scale = viewScale()
  return { x: x / scale, y: visibleSize.height - y / scale }
}

/** Keeps a node at the centre of the visible area and as large as it. */
export function fillView(node: Node): void {
  const fit = () => {
    node.setPosition(visibleSize.width / 2, visibleSize.height / 2)
    node.setSize(visibleSize.width, visibleSize.height)
  }
  fit()
  onResize(fit)
}
