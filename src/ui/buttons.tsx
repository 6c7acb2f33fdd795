import { Button } from '../engine/Button'
import { part, type Place } from '../engine/jsxRuntime'
import { isAimed, isSeen, tellChange } from '../engine/lastChange'
import { Toggle } from '../engine/Toggle'
import type { Touch } from '../engine/touch'
import { type Label, Sprite } from '../engine/visuals'
import { GameVars } from '../framework/GameVars'
import { Row } from './layouts'
import { Text } from './Text'

/** A button that is heard, and whose picture gives way under the finger. */
export class SoundButton extends Button {
  /** Shown in place of the node's picture while it is pressed. */
  pressedFrame = ''
  /** A tap costs something: none counts that may still be meant for what lay there before. */
  mustBeSeen = false
  /** A tap leads away, or can't be taken back: none counts that may still be meant to close the last rewards. */
  isDecisive = false
  private restFrame = ''
  /** Only this is taken back: whoever has changed the picture in the meantime keeps it. */
  private heldFrame = ''

  override onEnable(): void {
    super.onEnable()
    // On another tab, or in place of another button.
    if (this.mustBeSeen) tellChange()
  }

  protected override press(): void {
    if (this.isPressed) return
    super.press()
    const face = this.node.get(Sprite)
    if (!face || !this.pressedFrame) return
    this.restFrame = face.frame
    this.heldFrame = this.pressedFrame
    face.frame = this.heldFrame
  }

  protected override release(): void {
    if (!this.isPressed) return
    super.release()
    const face = this.node.get(Sprite)
    if (face?.frame === this.heldFrame) face.frame = this.restFrame
  }

  override takes(touch: Touch): boolean {
    if (!this.mustBeSeen) return isAimed(touch, this.isDecisive)
    touch.isMeant = isSeen(touch) || (GameVars.guideMgr?.pointsAt(this.node) ?? false)
    return touch.isMeant
  }

  protected override click(...args: Parameters<Button['click']>): void {
    GameVars.audio?.playClickButtonEffect()
    super.click(...args)
  }
}

/** A toggle that is heard when a tap changes it. */
export class SoundToggle extends Toggle {
  protected override change(): void {
    GameVars.audio?.playClickButtonEffect()
    super.change()
  }
}

const faceOf = (kind: string) => `ui/button/${kind}`
const pressedFaceOf = (kind: string) => `${faceOf(kind)}_pressed`

/** Gives a button with a text the look of another kind. */
export function dressButton(button: SoundButton, kind: 'primary' | 'secondary' | 'price' | 'danger' | 'quiet' | 'gold' | 'disabled'): void {
  const pressedFrame = kind === 'disabled' ? faceOf(kind) : pressedFaceOf(kind)
  // A finger may rest on it: it stays as it is when nothing changes.
  if (button.pressedFrame === pressedFrame) return
  button.pressedFrame = pressedFrame
  button.node.get(Sprite)!.frame = faceOf(kind)
}

interface ButtonProps extends Omit<Place, 'parts'> {
  /** It costs something. */
  mustBeSeen?: boolean
  /** It leads away, or can't be taken back. */
  isDecisive?: boolean
  text?: string
  /** Path of a picture before the text. */
  icon?: string
  onClick?: () => void
  ref?: (button: SoundButton) => void
  labelRef?: (label: Label) => void
  iconRef?: (sprite: Sprite) => void
}

function TextButton({ kind, text = '', icon, labelRef, iconRef, children, w = 220, h = 84, ...props }: ButtonProps & { kind: string }) {
  return (
    <SoundButton {...props} w={w} h={h} pressScale={0.97} pressedFrame={pressedFaceOf(kind)} parts={[part(Sprite, { frame: faceOf(kind) })]}>
      <Row name="face" y={4}>
        {(icon !== undefined || iconRef) && <Sprite name="icon" frame={icon ?? ''} ref={iconRef} w={44} h={44} />}
        <Text name="label" look="button" ref={labelRef} text={text} />
      </Row>
      {children}
    </SoundButton>
  )
}

/** What the player most likely wants. */
export function PrimaryButton(props: ButtonProps) {
  return <TextButton kind="primary" {...props} />
}

/** The other choice. */
export function SecondaryButton(props: ButtonProps) {
  return <TextButton kind="secondary" {...props} />
}

/** Buys something; `icon` is the currency. */
export function PriceButton(props: ButtonProps) {
  return <TextButton kind="price" mustBeSeen {...props} />
}

/** Gives up or deletes. */
export function DangerButton(props: ButtonProps) {
  return <TextButton kind="danger" {...props} />
}

/** Rarely wanted, and harmless. */
export function QuietButton(props: ButtonProps) {
  return <TextButton kind="quiet" {...props} />
}

type Glyph =
  | 'pause' | 'play' | 'plus' | 'minus' | 'close' | 'left' | 'right' | 'up' | 'down'
  | 'back' | 'home' | 'tick' | 'refresh' | 'gear' | 'list'

interface RoundButtonProps extends Omit<ButtonProps, 'text' | 'labelRef' | 'icon' | 'iconRef'> {
  glyph: Glyph
  color?: 'blue' | 'orange' | 'green' | 'red' | 'gray'
}

/** A round button with a sign in place of a text. */
export function RoundButton({ glyph, color = 'blue', children, w = 72, h = w * 1.05, ...props }: RoundButtonProps) {
  return (
    <SoundButton {...props} w={w} h={h} parts={[part(Sprite, { frame: `ui/round/${color}` })]}>
      <Sprite name="glyph" frame={`ui/glyph/${glyph}`} w={w * 0.62} h={w * 0.62} y={2} />
      {children}
    </SoundButton>
  )
}

export function CloseButton(props: Omit<ButtonProps, 'text' | 'icon'>) {
  return <SoundButton name="btn_close" {...props} w={64} h={68} parts={[part(Sprite, { frame: 'ui/close' })]} />
}

/** Leads to the rules of what is shown. */
export function HelpButton(props: Omit<ButtonProps, 'text' | 'icon'>) {
  return (
    <SoundButton name="btn_help" {...props} w={88} h={92} parts={[part(Sprite, { frame: 'ui/round/blue' })]}>
      <Text look="title" text="?" y={2} />
    </SoundButton>
  )
}
