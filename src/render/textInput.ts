import { type EditBox, type TextInput, useTextInput } from '../engine/EditBox'
import { viewScale, visibleSize, windowSize } from '../engine/view'
import { cssColor, cssFont } from './fonts'

/** Lays one input field over the edit box that the player has tapped. */
export function offerTextInput(host: HTMLElement): void {
  useTextInput(new TypingField(host))
}

class TypingField implements TextInput {
  private readonly field = document.createElement('input')
  /** The one that the player types into. */
  private box: EditBox | null = null

  constructor(private readonly host: HTMLElement) {
    const { field } = this
    field.autocomplete = 'off'
    field.hidden = true
    host.append(field)
    field.addEventListener('input', () => this.onInput())
    field.addEventListener('blur', () => this.finish())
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
    visualViewport?.addEventListener('resize', () => this.follow())
    visualViewport?.addEventListener('scroll', () => this.follow())
  }

  edit(box: EditBox | null): void {
    this.finish()
    if (!box) return
    const { field } = this
    this.box = box
    field.type = box.password ? 'password' : 'text'
    field.inputMode = box.digits ? 'numeric' : 'text'
    if (Number.isFinite(box.maxLength)) field.maxLength = box.maxLength
    else field.removeAttribute('maxlength')
    field.value = box.text
    color(field, box)
    field.hidden = false
    this.follow()
    if (box.label) box.label.node.opacity = 0
    field.focus()
  }

  private onInput(): void {
    const { box, field } = this
    if (!box) return
    box.type(field.value)
    color(field, box)
  }

  private finish(): void {
    const { box } = this
    if (!box) return
    this.box = null
    this.field.hidden = true
    if (box.label?.isValid) box.label.node.opacity = 255
    if (box.isValid) box.submit()
  }

  /** Keeps the field over its box, and both above the keyboard together with the next field. */
  private follow(): void {
    const { box, field, host } = this
    const { offsetTop, height } = visualViewport ?? { offsetTop: 0, height: innerHeight }
    const isKeyboardOpen = Math.ceil(height) < host.clientHeight
    // After the typing the game comes down with the keyboard, not under the finger that ends it.
    if (!box && isKeyboardOpen) return
    host.style.transform = ''
    if (!box) return
    place(field, box, host.clientWidth / windowSize.width)
    const { bottom, height: line } = field.getBoundingClientRect()
    const covered = bottom + line * 1.5 - offsetTop - height
    if (isKeyboardOpen && covered > 0) host.style.transform = `translateY(${-covered}px)`
  }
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
