import { part, type Place } from '../engine/jsxRuntime'
import { ProgressBar } from '../engine/ProgressBar'
import { type Label, Sprite } from '../engine/visuals'
import { RoundButton } from './buttons'
import { Text } from './Text'

// What shows an amount.

const barBacks = { dark: 'ui/bar/back', slate: 'ui/bar/back_slate', light: 'ui/bar/back_light', none: '' } as const

interface BarProps extends Omit<Place, 'parts'> {
  color?: 'green' | 'red' | 'blue' | 'orange' | 'gold' | 'purple' | 'white'
  /** What lies behind the bar: "light" on paper, "slate" and "dark" over the field, "none" over another bar. */
  back?: keyof typeof barBacks
  progress?: number
  /** Stands over the bar. */
  text?: string
  ref?: (bar: ProgressBar) => void
  labelRef?: (label: Label) => void
}

/** A share from 0 to 1. */
export function Bar({ color = 'green', back = 'light', progress = 0, text = '', ref, labelRef, children, w = 320, h = 34, ...props }: BarProps) {
  const bar = part(ProgressBar, { length: w - 8 })
  const tree = (
    <Sprite name="bar" frame={barBacks[back]} {...props} w={w} h={h} parts={[bar]}>
      <Sprite name="fill" frame={`ui/bar/${color}`} ref={(fill) => (bar.bar = fill)} anchor={[0, 0.5]} x={4 - w / 2} h={h - 8} />
      <Text name="text" look="label" ref={labelRef} text={text} />
      {children}
    </Sprite>
  )
  bar.progress = progress
  ref?.(bar)
  return tree
}

interface CounterProps extends Omit<Place, 'parts'> {
  icon?: string
  text?: string
  iconRef?: (sprite: Sprite) => void
  labelRef?: (label: Label) => void
  /** Shows a plus button. */
  onAdd?: () => void
}

/** How much of something the player has, or the time that is left. */
export function Counter({ icon = '', text = '', iconRef, labelRef, onAdd, children, w = 180, h = 50, ...props }: CounterProps) {
  // The text has the room between the icon and the button, or the round end.
  const left = h - w / 2
  const right = w / 2 - (onAdd ? h - 3 : h * 0.3)
  return (
    <Sprite name="counter" frame="ui/pill" {...props} w={w} h={h}>
      <Sprite name="icon" frame={icon} ref={iconRef} x={h / 2 - w / 2 - 4} w={h + 2} h={h + 2} />
      <Text name="count" look="label" ref={labelRef} text={text} x={(left + right) / 2} w={right - left} h={h} shrink />
      {onAdd && <RoundButton name="btn_add" glyph="plus" color="green" onClick={onAdd} x={w / 2 - h / 2 + 7} w={h - 2} />}
      {children}
    </Sprite>
  )
}
