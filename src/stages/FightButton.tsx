import { part, type Place } from '../engine/jsxRuntime'
import { type Label, Sprite } from '../engine/visuals'
import { Counter, SoundButton, Text } from '../ui'
import type { Button } from '../engine/Button'

interface FightButtonProps extends Omit<Place, 'parts'> {
  text?: string
  /** Orange for what is to be done now, blue for the other choice. */
  kind?: 'primary' | 'secondary'
  parts?: Place['parts']
  ref?: (button: Button) => void
  iconRef: (icon: Sprite) => void
  costRef: (label: Label) => void
  onClick: () => void
}

/** Begins something that costs energy or tickets, and says how much. */
export function FightButton({ text = '挑 战', kind = 'primary', parts = [], iconRef, costRef, children, ...props }: FightButtonProps) {
  const frame = `ui/button/${kind}`
  return (
    <SoundButton w={330} h={126} {...props} mustBeSeen pressScale={0.97} pressedFrame={`${frame}_pressed`} parts={[part(Sprite, { frame }), ...parts]}>
      <Text look="title" text={text} y={24} />
      <Counter name="cost" y={-28} w={108} h={40} iconRef={iconRef} labelRef={costRef} />
      {children}
    </SoundButton>
  )
}
