import { isOverButton, turnWheel } from '../engine/mouse'
import { touchCancel, touchEnd, touchMove, touchStart } from '../engine/touch'
import { pixelToWorld, viewScale, windowSize } from '../engine/view'

/** Some wheels count in lines or pages: so many pixels of the page are one of each `deltaMode`. */
const wheelUnits = [1, 33, 300]

/** Hands fingers and the mouse on the canvas to the game. */
export function listenToFingers(canvas: HTMLCanvasElement): void {
  const at = (event: MouseEvent) => {
    const box = canvas.getBoundingClientRect()
    return pixelToWorld((event.clientX - box.left) / box.width * windowSize.width, (event.clientY - box.top) / box.height * windowSize.height)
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
    if (event.pointerType !== 'mouse' || event.buttons !== 0) {
      touchMove(x, y, event.pointerId)
      return
    }
    // Its button may have been let go where the page did not see it.
    touchCancel(event.pointerId)
    canvas.style.cursor = isOverButton(x, y) ? 'pointer' : ''
  })
  canvas.addEventListener('pointerup', (event) => {
    const { x, y } = at(event)
    touchEnd(x, y, event.pointerId)
  })
  canvas.addEventListener('pointercancel', (event) => touchCancel(event.pointerId))
  canvas.addEventListener('contextmenu', (event) => event.preventDefault())
  canvas.addEventListener('wheel', (event) => {
    // With Ctrl it makes the page larger, and so does a pinch on a trackpad.
    if (event.ctrlKey) return
    const { x, y } = at(event)
    const unit = (wheelUnits[event.deltaMode] * windowSize.width) / canvas.clientWidth / viewScale()
    // A page around the game stays where it is, also at the end of a list.
    if (turnWheel(x, y, event.deltaX * unit, event.deltaY * unit)) event.preventDefault()
  }, { passive: false })
}
