import { touchCancel, touchEnd, touchMove, touchStart } from '../engine/touch'
import { pixelToWorld, windowSize } from '../engine/view'

/** Hands fingers and the mouse on the canvas to the game. */
export function listenToFingers(canvas: HTMLCanvasElement): void {
  const at = (event: PointerEvent) => {
    const box = canvas.getBoundingClientRect()
    const density = windowSize.width / box.width
    return pixelToWorld((event.clientX - box.left) * density, (event.clientY - box.top) * density)
  }
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return
    // Moves and the release are wanted also when they happen outside.
    canvas.setPointerCapture(event.pointerId)
    const { x, y } = at(event)
    touchStart(x, y, event.pointerId, event.isPrimary)
  })
  canvas.addEventListener('pointermove', (event) => {
    const { x, y } = at(event)
    touchMove(x, y, event.pointerId)
  })
  canvas.addEventListener('pointerup', (event) => {
    const { x, y } = at(event)
    touchEnd(x, y, event.pointerId)
  })
  canvas.addEventListener('pointercancel', (event) => touchCancel(event.pointerId))
  canvas.addEventListener('contextmenu', (event) => event.preventDefault())
}
