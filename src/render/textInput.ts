import { useTextInput, type EditBox } from '../engine/EditBox'
import { viewScale, visibleSize, windowSize } from '../engine/view'
import { cssColor, cssFont } from './fonts'

/** Lays one input field over the edit box that the player has tapped. */
export function offerTextInput(host: HTMLElement): void {
  const field = document.createElement('input')
  field.autocomplete = 'off'
  field.hidden = true
  host.append(field)
  let current: EditBox | null = null

  /** Keeps the field over its box, and both above the keyboard together with the next field. */
  const follow = () => {
    const { offsetTop, height } = visualViewport ?? { offsetTop: 0, height: innerHeight }
    const isKeyboardOpen = Math.ceil(height) < host.clientHeight
    // After the typing the game comes down with the keyboard, not under the finger that ends it.
    if (!current && isKeyboardOpen) return
    host.style.transform = ''
    if (!current) return
    place(field, current, host.clientWidth / windowSize.width)
    const { bottom, height: line } = field.getBoundingClientRect()
    const covered = bottom + line * 1.5 - offsetTop - height
    if (isKeyboardOpen && covered > 0) host.style.transform = `translateY(${-covered}px)`
  }
  visualViewport?.addEventListener('resize', follow)
  visualViewport?.addEventListener('scroll', follow)

  const finish = () => {
    const box = current
    if (!box) return
    current = null
    field.hidden = true
    if (box.label?.isValid) box.label.node.opacity = 255
    if (box.isValid) box.submit()
  }
  field.addEventListener('input', () => {
    current?.type(field.value)
    if (current) color(field, current)
  })
  field.addEventListener('blur', finish)
  field.addEventListener('keydown', (event) => {
    if (event.key === 'Enter' && !event.isComposing) field.blur()
  })
  // A tap beside the field ends the typing; the browser's own rules for that come too early.
  host.addEventListener('pointerdown', ({ target }) => {
    if (target !== field) field.blur()
  })
  host.addEventListener('mousedown', (event) => {
    if (event.target !== field) event.preventDefault()
  })

  useTextInput({
    edit(box) {
      finish()
      if (!box) return
      current = box
      field.type = box.password ? 'password' : 'text'
      field.inputMode = box.digits ? 'numeric' : 'text'
      if (Number.isFinite(box.maxLength)) field.maxLength = box.maxLength
      else field.removeAttribute('maxlength')
      field.value = box.text
      color(field, box)
      field.hidden = false
      follow()
      if (box.label) box.label.node.opacity = 0
      field.focus()
    },
  })
}

/** Puts the field exactly over the box's text. */
function place(field: HTMLInputElement, { node, label }: EditBox, cssPerPixel: number): void {
  const scale = viewScale() * cssPerPixel
  const area = label?.node ?? node
  const { width, height } = node
  const { y } = node.toWorld(0, (1 - node.anchorY) * height)
  const { x } = area.toWorld(-area.anchorX * area.width)
  const right = node.toWorld((1 - node.anchorX) * width).x
  Object.assign(field.style, {
    left: `${x * scale}px`,
    top: `${(visibleSize.height - y) * scale}px`,
    width: `${(right - x) * scale}px`,
    height: `${height * scale}px`,
    font: cssFont(label?.font ?? 'text', (label?.size ?? 28) * scale),
  })
}

/** Letters look as they do in the box, which shows an empty one in another colour. */
function color(field: HTMLInputElement, { label }: EditBox): void {
  field.style.color = cssColor(label?.color ?? 0)
}
