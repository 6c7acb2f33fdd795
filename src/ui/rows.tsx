import { part, type Place } from '../engine/jsxRuntime'
import { type Label, Sprite } from '../engine/visuals'
import { SoundButton } from './buttons'
import { Text } from './Text'

// What lists are made of.

/** One row of a list: a card with whatever stands on it. */
export function ListRow({ w = 560, h = 120, ...props }: Place) {
  return <Sprite name="row" frame="ui/row" {...props} w={w} h={h} />
}

/** A sunk part of a panel, for a list or a longer text. */
export function Inset(props: Place) {
  return <Sprite name="inset" frame="ui/inset" {...props} />
}

interface ItemCellProps extends Omit<Place, 'parts'> {
  icon?: string
  /** The frame of an item's quality. */
  frame?: string
  count?: string
  frameRef?: (sprite: Sprite) => void
  iconRef?: (sprite: Sprite) => void
  countRef?: (label: Label) => void
  onClick?: () => void
}

/** One item: its frame and picture, and how many. */
export function ItemCell({ icon = '', frame = 'ui/card', count = '', frameRef, iconRef, countRef, onClick, children, w = 112, h = 112, ...props }: ItemCellProps) {
  const face = part(Sprite, { frame })
  frameRef?.(face)
  return (
    <SoundButton name="item" {...props} onClick={onClick ?? null} interactable={onClick !== undefined} w={w} h={h} parts={[face]}>
      <Sprite name="icon" frame={icon} ref={iconRef} w={w * 0.72} h={h * 0.72} y={4} />
      <Text name="count" look="label" ref={countRef} text={count} anchor={[1, 0.5]} align="right" x={w / 2 - 6} y={18 - h / 2} />
      {children}
    </SoundButton>
  )
}
