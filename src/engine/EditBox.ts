import { Component } from './Component'
import { Signal } from './Signal'
import { isTouched, listenTouch, touchedAt } from './touch'
import type { Label } from './visuals'

/** What lets a person type; the browser lays an input field over the picture. */
export interface TextInput {
  /** The one that the player types into. */
  readonly box: EditBox | null
  /** Opens the input for a box, or closes it with null. */
  edit(box: EditBox | null): void
  /** Lets the browser fill in a box that it knows the text of. The result ends that. */
  offer(box: EditBox): () => void
}

let input: TextInput | null = null
export function useTextInput(next: TextInput | null): void {
  input = next
}

/** Marks that come with what is copied, as for the direction of writing, and the thin blank that Chinese keyboards leave between syllables. */
const unseen = /[\p{Default_Ignorable_Code_Point}\u2006]/gu

/** One line of text that the player can change. */
export class EditBox extends Component {
  /** Shows the text; its look is also that of the input. */
  label: Label | null = null
  placeholder = ''
  placeholderColor = 0x9a9a9a
  /** Shows dots in place of letters, unless `isReadable`. */
  password = false
  /** Offers the keyboard with digits. */
  digits = false
  /** Takes plain letters and digits only: wide ones, as Chinese keyboards write them, count as such. */
  plain = false
  maxLength = Infinity
  /** What the browser may fill in by itself, and keep if the player wants that. */
  autocomplete: 'off' | 'username' | 'current-password' = 'off'
  readonly changed = new Signal<[string]>()
  /** The player has ended the typing by the keyboard's own key. */
  readonly submitted = new Signal()
  private isPlayerReading = false
  private value = ''
  private textColor: number | null = null

  get text(): string {
    return this.value
  }

  set text(value: string) {
    this.value = value.slice(0, this.maxLength)
    this.show()
  }

  /** Whether the player types into it. */
  private get isEdited(): boolean {
    return input?.box === this
  }

  /** Whether the letters are seen. */
  get isReadable(): boolean {
    return !this.password || this.isPlayerReading
  }

  /** Of a password, as long as the box is there. */
  set isReadable(isReadable: boolean) {
    this.isPlayerReading = isReadable
    this.show()
    if (this.isEdited) input?.edit(this)
  }

  /** Typing by the player, as opposed to a text set from code. */
  type(value: string): void {
    this.text = value
    this.changed.emit(this.value)
  }

  /** What is copied, or picked from a phone's suggestions, comes with blanks and marks that nobody sees. In a password they may be meant. */
  endTyping(): void {
    if (this.password) return
    const text = this.value.replace(unseen, '').trim()
    const meant = this.plain ? text.normalize('NFKC') : text
    if (meant !== this.value) this.type(meant)
  }

  override onLoad(): void {
    this.show()
  }

  override onEnable(): void {
    this.untilDisabled(listenTouch(this.node, { end: () => input?.edit(this) }, { isTarget: () => true }))
    if (input && this.autocomplete !== 'off') this.untilDisabled(input.offer(this))
  }

  override onDisable(): void {
    if (this.isEdited) input?.edit(null)
    this.isReadable = false
  }

  override update(): void {
    // The browser's field would lie above what has opened over the box. A finger on the box itself keeps all others from it.
    if (this.isEdited && !isTouched(this.node) && !this.isReached()) input?.edit(null)
  }

  private isReached(): boolean {
    const { x, y } = this.node.toWorld()
    return [...touchedAt(x, y)].includes(this.node)
  }

  private show(): void {
    const { label } = this
    if (!label) return
    this.textColor ??= label.color
    label.color = this.value ? this.textColor : this.placeholderColor
    label.text = this.value ? (this.isReadable ? this.value : '•'.repeat(this.value.length)) : this.placeholder
  }
}
