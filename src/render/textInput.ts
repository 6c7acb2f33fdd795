import { type EditBox, type TextInput, useTextInput } from '../engine/EditBox'
import { isTouched } from '../engine/touch'
import { viewScale, visibleSize, windowSize } from '../engine/view'
import { cssColor, cssFont } from './fonts'

/** Milliseconds after the typing in which a keyboard goes away. Some browsers tell that too early, or never. */
const KEYBOARD_TIME = 500

/** Lays input fields over the edit boxes that the player types into. `tellTyping` hears when a keyboard may come, and when it has had time to go. */
export function offerTextInput(host: HTMLElement, tellTyping: (isTyping: boolean) => void): void {
  useTextInput(new TypingField(host, tellTyping))
}

class TypingField implements TextInput {
  /** Serves all boxes that have no field of their own. */
  private readonly shared: HTMLInputElement
  /** What the browser can fill in must be there for it as long as the box is. */
  private readonly own = new Map<EditBox, HTMLInputElement>()
  box: EditBox | null = null
  /** Of that box. */
  private field: HTMLInputElement
  /** Those that rest on the game. */
  private readonly fingers = new Set<number>()
  /** What the last one of them has come down on. */
  private touched: EventTarget | null = null
  /** The timer that brings the game down. */
  private descent: ReturnType<typeof setTimeout> | undefined

  constructor(private readonly host: HTMLElement, private readonly tellTyping: (isTyping: boolean) => void) {
    this.shared = this.field = this.addField(() => this.box)
    this.shared.hidden = true
    // A tap beside the box ends the typing; the browser's own rules for that come too early.
    host.addEventListener('pointerdown', ({ target, pointerId, isPrimary }) => {
      // No other is down: one that still seems to rest has lost its release.
      if (isPrimary) this.fingers.clear()
      this.fingers.add(pointerId)
      this.touched = target
      if (target !== this.field && !(this.box && isTouched(this.box.node))) this.finish()
    })
    for (const release of ['pointerup', 'pointercancel'] as const) {
      addEventListener(release, ({ pointerId }) => {
        this.fingers.delete(pointerId)
        this.comeDownSoon()
      })
    }
    host.addEventListener('mousedown', (event) => {
      if (event.target !== this.field) event.preventDefault()
    })
    // A finger's tap ends as a click on the field that has just opened under it, and puts the caret there.
    host.addEventListener('click', ({ target }) => {
      if (target === this.field && target !== this.touched) this.selectUnread()
    })
    visualViewport?.addEventListener('resize', () => this.follow())
    visualViewport?.addEventListener('scroll', () => this.follow())
  }

  private addField(boxOf: () => EditBox | null): HTMLInputElement {
    const field = document.createElement('input')
    // What checks the spelling may send a password away that can be read.
    field.spellcheck = false
    field.autocapitalize = 'off'
    field.setAttribute('autocorrect', 'off')
    field.addEventListener('input', () => {
      const box = boxOf()
      if (!box) return
      box.type(field.value)
      // The browser has filled it in.
      if (box !== this.box) box.endTyping()
      color(field, box)
    })
    field.addEventListener('blur', () => {
      // Who looks into another window, as to copy a code, goes on typing when he is back.
      if (document.activeElement !== field) this.finish()
    })
    field.addEventListener('keydown', (event) => {
      // In Safari the composition is over already when its last key arrives, with this code.
      if (event.key !== 'Enter' || event.isComposing || event.keyCode === 229) return
      const box = boxOf()
      this.finish()
      box?.submitted.emit()
    })
    this.host.append(field)
    return field
  }

  offer(box: EditBox): () => void {
    const field = this.addField(() => box)
    // The keyboard leads from one to the next without a tap.
    field.addEventListener('focus', () => this.begin(box, field))
    this.own.set(box, field)
    dress(field, box)
    this.follow()
    return () => {
      if (this.box === box) this.finish()
      this.own.delete(box)
      field.remove()
    }
  }

  edit(box: EditBox | null): void {
    if (box && box === this.box) return this.refresh(box)
    this.finish()
    if (box) this.begin(box, this.own.get(box) ?? this.shared)
  }

  /** He types on where he was, though a field of another type begins at its start when it is laid out. */
  private refresh(box: EditBox): void {
    const { field } = this
    const { selectionStart, selectionEnd } = field
    dress(field, box)
    this.follow()
    field.setSelectionRange(selectionStart, selectionEnd)
  }

  private begin(box: EditBox, field: HTMLInputElement): void {
    if (this.box === box) return
    this.box = box
    this.tellTyping(true)
    this.field = field
    dress(field, box)
    field.hidden = false
    field.classList.add('open')
    this.follow()
    if (box.label) box.label.node.opacity = 0
    field.focus()
    this.selectUnread()
  }

  /** Nobody can mend what he cannot read: he types it anew. */
  private selectUnread(): void {
    if (this.box?.isReadable === false) this.field.setSelectionRange(0, this.field.value.length)
  }

  private finish(): void {
    const { box, field } = this
    if (!box) return
    this.box = null
    field.blur()
    field.classList.remove('open')
    this.shared.hidden = true
    box.endTyping()
    if (field.value !== box.text) field.value = box.text
    if (box.label?.isValid) box.label.node.opacity = 255
    this.comeDownSoon()
  }

  private comeDownSoon(): void {
    clearTimeout(this.descent)
    this.descent = setTimeout(() => this.comeDown(), KEYBOARD_TIME)
  }

  /** After the typing, but not under the finger that has ended it. */
  private comeDown(): void {
    if (this.box || this.fingers.size > 0) return
    this.host.style.transform = ''
    this.tellTyping(false)
  }

  /** Keeps the field over its box, and both above the keyboard together with the next field. */
  private follow(): void {
    const { box, field, host } = this
    const cssPerPixel = host.clientWidth / windowSize.width
    for (const [waiting, ownField] of this.own) place(ownField, waiting, cssPerPixel)
    const { offsetTop, height } = visualViewport ?? { offsetTop: 0, height: innerHeight }
    const isKeyboardOpen = Math.ceil(height) < host.clientHeight
    if (!box) {
      if (!isKeyboardOpen) this.comeDown()
      return
    }
    host.style.transform = ''
    place(field, box, cssPerPixel)
    const { bottom, height: line } = field.getBoundingClientRect()
    const covered = bottom + line * 1.5 - offsetTop - height
    if (isKeyboardOpen && covered > 0) host.style.transform = `translateY(${-covered}px)`
  }
}

/** Makes a field ask for the same as its box. */
function dress(field: HTMLInputElement, box: EditBox): void {
  field.type = box.isReadable ? 'text' : 'password'
  field.autocomplete = box.autocomplete
  // With 'text', Android's keyboards have no "next" and no "go", and take a password that can be read for ordinary words.
  field.inputMode = box.digits ? 'numeric' : ''
  if (Number.isFinite(box.maxLength)) field.maxLength = box.maxLength
  else field.removeAttribute('maxlength')
  // A value that is set anew counts as typed, and what the browser has filled in would be gone.
  if (field.value !== box.text) field.value = box.text
  color(field, box)
}

/** Puts the field exactly over the box's text. */
function place(field: HTMLInputElement, { node, label }: EditBox, cssPerPixel: number): void {
  const scale = viewScale() * cssPerPixel
  const area = label?.node.parent ?? node
  const { height } = node
  const { y } = node.toWorld(0, (1 - node.anchorY) * height)
  const { x } = area.toWorld(-area.anchorX * area.width)
  const right = area.toWorld((1 - area.anchorX) * area.width).x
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
