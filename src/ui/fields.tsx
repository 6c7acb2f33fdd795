/*
 * Builds a switch and a one-line input as node trees, and hands the engine control behind each to
 * the caller. Both keep the same order: the tree comes first, as its refs fill in the toggle or
 * the box's label, then the starting state is set, and the caller's ref runs last and gets a
 * control that is already wired. For a password the input also holds a button that shares its box
 * and flips whether the letters can be read.
 */
import { EditBox } from '../engine/EditBox'
import { part, type Place } from '../engine/jsxRuntime'
import type { Node } from '../engine/Node'
import type { Toggle } from '../engine/Toggle'
import type { Touch } from '../engine/touch'
import { Label, Mask, Sprite } from '../engine/visuals'
import { SoundButton, SoundToggle } from './buttons'
import { Text } from './Text'
import { colors } from './theme'

// What the player sets.

interface SwitchProps extends Omit<Place, 'parts' | 'children'> {
  checked?: boolean
  onToggle?: (isOn: boolean) => void
  ref?: (toggle: Toggle) => void
}

/** On or off. */
export function Switch({ checked = false, onToggle, ref, w = 105, h = 60, ...props }: SwitchProps) {
  let toggle!: Toggle
  const tree = (
    <SoundToggle name="switch" {...props} w={w} h={h} pressScale={1} ref={(self) => (toggle = self)} onToggle={onToggle ?? null}>
      <Sprite frame="ui/switch_on" w={w} h={h}>
        <Text look="label" text="ON" x={-w * 0.2} y={1} scale={h / 72} />
      </Sprite>
      <Sprite frame="ui/switch_off" w={w} h={h}>
        <Text look="label" text="OFF" x={w * 0.19} y={1} scale={h / 72} />
      </Sprite>
    </SoundToggle>
  )
  ;[toggle.onMark, toggle.offMark] = tree.children as [Node, Node]
  // Comes after the marks, which are the tree's two children in order: the sprite for on, then the
  // one for off.
  toggle.checked = checked
  ref?.(toggle)
  return tree
}

interface InputFieldProps extends Omit<Place, 'parts' | 'children'>, Partial<Pick<EditBox, 'placeholder' | 'password' | 'digits' | 'plain' | 'maxLength' | 'autocomplete'>> {
  text?: string
  /** For the keyboard's own key. */
  onSubmit?: () => void
  ref?: (box: EditBox) => void
}

/** Room between the frame and the text. */
const PADDING = 24
/** What the button in a password takes of it. */
const READ_WIDTH = 88

/** Shows the letters of a password, and hides them again. */
class ReadButton extends SoundButton {
  box!: EditBox

  override onEnable(): void {
    super.onEnable()
    this.showText()
  }

  protected override click(touch: Touch): void {
    super.click(touch)
    // Flipped before the word is written, as the word names what the next tap does: 隐藏 (hide)
    // while the letters can be read, 显示 (show) while they can't.
    this.box.isReadable = !this.box.isReadable
    this.showText()
  }

  private showText(): void {
    this.node.getBelow(Label)!.text = this.box.isReadable ? '隐藏' : '显示'
  }
}

/** One line that the player types; of a longer one its beginning is seen. */
export function InputField({ text = '', placeholder = '', password = false, digits = false, plain = digits, maxLength = Infinity, autocomplete = 'off', onSubmit, ref, w = 400, h = 72, ...props }: InputFieldProps) {
  const box = part(EditBox, { placeholder, placeholderColor: colors.hint, password, digits, plain, maxLength, autocomplete })
  // At the default width of 400 this leaves 400 - 2 * 24 = 352, and 352 - 88 = 264 beside the
  // button of a password.
  const room = w - 2 * PADDING - (password ? READ_WIDTH : 0)
  const tree = (
    <Sprite name="input" frame="ui/input" {...props} w={w} h={h} parts={[box]}>
      <Mask x={PADDING - w / 2} anchor={[0, 0.5]} w={room} h={h}>
        <Text name="text" ref={(label) => (box.label = label)} align="left" anchor={[0, 0.5]} />
      </Mask>
      {password && (
        <ReadButton name="btn_read" box={box} x={(w - READ_WIDTH) / 2 - 8} w={READ_WIDTH} h={h}>
          <Text look="link" />
        </ReadButton>
      )}
    </Sprite>
  )
  // The ref in the tree above gives the box its label, so the text is set after that.
  box.text = text
  if (onSubmit) box.submitted.listen(onSubmit)
  ref?.(box)
  return tree
}
