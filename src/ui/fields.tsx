import { EditBox } from '../engine/EditBox'
import { part, type Place } from '../engine/jsxRuntime'
import type { Node } from '../engine/Node'
import { Toggle } from '../engine/Toggle'
import { Mask, Sprite } from '../engine/visuals'
import { GameVars } from '../framework/GameVars'
import { frames } from './frames'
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
    <Toggle
      name="switch"
      {...props}
      w={w}
      h={h}
      pressScale={1}
      ref={(self) => (toggle = self)}
      onToggle={(isOn) => {
        GameVars.audio?.playClickButtonEffect()
        onToggle?.(isOn)
      }}
    >
      <Sprite frame={frames.switchOn} w={w} h={h}>
        <Text look="label" text="ON" x={-w * 0.2} y={1} scale={h / 72} />
      </Sprite>
      <Sprite frame={frames.switchOff} w={w} h={h}>
        <Text look="label" text="OFF" x={w * 0.19} y={1} scale={h / 72} />
      </Sprite>
    </Toggle>
  )
  ;[toggle.onMark, toggle.offMark] = tree.children as [Node, Node]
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

/** One line that the player types; of a longer one its beginning is seen. */
export function InputField({ text = '', placeholder = '', password = false, digits = false, plain = digits, maxLength = Infinity, autocomplete = 'off', onSubmit, ref, w = 400, h = 72, ...props }: InputFieldProps) {
  const box = part(EditBox, { placeholder, placeholderColor: colors.hint, password, digits, plain, maxLength, autocomplete })
  const tree = (
    <Sprite name="input" frame={frames.input} {...props} w={w} h={h} parts={[box]}>
      <Mask w={w - 2 * PADDING} h={h}>
        <Text name="text" ref={(label) => (box.label = label)} align="left" anchor={[0, 0.5]} x={PADDING - w / 2} />
      </Mask>
    </Sprite>
  )
  box.text = text
  if (onSubmit) box.submitted.listen(onSubmit)
  ref?.(box)
  return tree
}
