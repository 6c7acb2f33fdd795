import { Animation, type Clip } from '../engine/Animation'
import { part, type Place } from '../engine/jsxRuntime'
import type { Node } from '../engine/Node'
import { type Label, Sprite } from '../engine/visuals'
import { Text } from './Text'

// Small things that stand on or beside others.

/** Something waits here. */
export function RedDot({ ref, ...props }: Omit<Place, 'parts'> & { ref?: (node: Node) => void }) {
  return <Sprite name="redDot" frame="ui/red_dot" {...props} ref={(sprite) => ref?.(sprite.node)} />
}

interface TagProps extends Omit<Place, 'parts'> {
  text?: string
  labelRef?: (label: Label) => void
  color?: 'red' | 'green' | 'blue' | 'orange' | 'purple' | 'gray'
}

/** A short word on a corner: "新", "限时", "-50%". */
export function Tag({ text = '', labelRef, color = 'red', w = 84, h = 38, ...props }: TagProps) {
  return (
    <Sprite name="tag" frame={`ui/tag/${color}`} {...props} w={w} h={h}>
      <Text look="label" ref={labelRef} text={text} shrink w={w - 16} h={h} />
    </Sprite>
  )
}

interface SpeechProps extends Omit<Place, 'parts'> {
  text: string
  /** How far the bubble's middle stands to the right of its tip. */
  lean?: number
}

/** What somebody says: the tip of the bubble is at the node's place. */
export function SpeechBubble({ text, lean = 0, w = 280, h = 100, ...props }: SpeechProps) {
  return (
    <node name="bubble" {...props}>
      <Sprite frame="ui/bubble" w={w} h={h} x={lean} y={h / 2 + 18}>
        <Text text={text} wrap w={w - 40} />
      </Sprite>
      <Sprite frame="ui/bubble_tail" y={10} />
    </node>
  )
}

/** Stands where a list has nothing to show. */
export function EmptyState({ text = '这里空空如也', icon, ...props }: Omit<Place, 'parts'> & { text?: string; icon: string }) {
  return (
    <node name="empty" {...props}>
      <Sprite frame={icon} w={150} h={150} y={40} opacity={180} gray />
      <Text look="note" text={text} y={-70} />
    </node>
  )
}

interface RaysProps extends Omit<Place, 'h' | 'parts' | 'children'> {
  w: number
  color?: number
  /** Seconds in which it turns once. */
  round?: number
  ref?: (node: Node) => void
}

/** Light that turns behind what is great, or waits to be taken. */
export function Rays({ w, round = 12, ref, ...props }: RaysProps) {
  const turn: Clip = { name: 'turn', duration: round, wrap: 'loop', tracks: [{ field: 'angle', keys: [[0, 0], [round, -360]] }] }
  const animation = part(Animation, { defaultClip: turn, playOnLoad: true })
  return <Sprite name="rays" frame="ui/rays" {...props} w={w} h={w} parts={[animation]} ref={({ node }) => ref?.(node)} />
}
