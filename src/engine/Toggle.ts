import { Button } from './Button'
import type { Touch } from './touch'
import type { Node } from './Node'

/** Toggles of which one is on; an object of this class is shared by all of them. */
export class ToggleGroup {
  readonly toggles = new Set<Toggle>()
}

/** A button that is on or off. Setting `checked` from code calls no handler. */
export class Toggle extends Button {
  /** Called when a tap has changed the state. */
  onToggle: ((isChecked: boolean) => void) | null = null
  /** Nodes shown only while the toggle is on, or off. */
  onMark: Node | null = null
  offMark: Node | null = null
  private isChecked = false
  private ownGroup: ToggleGroup | null = null

  get group(): ToggleGroup | null {
    return this.ownGroup
  }

  set group(group: ToggleGroup | null) {
    this.ownGroup?.toggles.delete(this)
    this.ownGroup = group
    group?.toggles.add(this)
  }

  get checked(): boolean {
    return this.isChecked
  }

  set checked(value: boolean) {
    this.isChecked = value
    this.showState()
    if (value) for (const other of this.ownGroup?.toggles ?? []) if (other !== this) other.checked = false
  }

  override onLoad(): void {
    this.showState()
  }

  override onDestroy(): void {
    this.group = null
  }

  private showState(): void {
    if (this.onMark) this.onMark.active = this.isChecked
    if (this.offMark) this.offMark.active = !this.isChecked
  }

  protected override click(touch: Touch): void {
    // The one that is on in a group stays on.
    if (!this.ownGroup || !this.isChecked) this.change()
    super.click(touch)
  }

  protected change(): void {
    this.checked = !this.isChecked
    this.onToggle?.(this.isChecked)
  }
}
