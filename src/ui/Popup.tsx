import { Animation, type Clip } from '../engine/Animation'
import { TouchBlock } from '../engine/Button'
import { Component } from '../engine/Component'
import { part, type Place } from '../engine/jsxRuntime'
import { isSeen } from '../engine/lastChange'
import type { Node } from '../engine/Node'
import type { Touch } from '../engine/touch'
import { type Label, HoleMask, Sprite } from '../engine/visuals'
import type { UIBase } from '../framework/UIBase'
import { CloseButton, SoundButton } from './buttons'
import { Text } from './Text'

const enter: Clip = {
  name: 'enter',
  duration: 0.25,
  tracks: [
    { node: 'panel', field: 'scale', keys: [[0, 0.7, 'backOut'], [0.25, 1]] },
    { node: 'panel', field: 'opacity', keys: [[0, 0], [0.1, 255]] },
    { node: 'shade', field: 'opacity', keys: [[0, 0], [0.15, 255]] },
  ],
}

/** Longer than an exit is seen: the second of two quick taps was not meant for what lies below. */
const EXIT_TIME = 0.3

const exit: Clip = {
  name: 'exit',
  duration: EXIT_TIME,
  tracks: [
    { node: 'panel', field: 'scale', keys: [[0, 1, 'smooth'], [0.14, 0.85]] },
    { node: 'panel', field: 'opacity', keys: [[0, 255], [0.14, 0]] },
    { node: 'shade', field: 'opacity', keys: [[0, 255], [0.14, 0]] },
  ],
}

/** For full screens that open over another. */
export const fadeIn: Clip = { name: 'enter', duration: 0.15, tracks: [{ field: 'opacity', keys: [[0, 0], [0.15, 255]] }] }
/** How screens go that are no `Popup`. */
export const fadeOut: Clip = { name: 'exit', duration: EXIT_TIME, tracks: [{ field: 'opacity', keys: [[0, 255], [0.15, 0]] }] }

interface PopupProps extends Omit<Place, 'parts'> {
  screen: Component & Pick<UIBase, 'onClickClose'>
  title?: string
  titleRef?: (label: Label) => void
  /** Leaves out the close button. */
  fixed?: boolean
  /** On the close button. */
  closeMark?: Node
  /** Appears and vanishes at once. */
  still?: boolean
  /** Called for a tap beside the panel. */
  onOutside?: () => void
}

/** A screen that opens over the others: a panel with title and close button. Its children stand relative to the panel's middle. */
export function Popup({ screen, title, titleRef, fixed = false, still = false, closeMark, onOutside, w = 640, h = 800, children, ...props }: PopupProps) {
  return (
    <node {...props} parts={still ? [screen] : [screen, part(Animation, { clips: [enter, exit] })]}>
      <Shade onTap={onOutside} />
      <node name="panel" w={w} h={h} parts={[part(Sprite, { frame: 'ui/panel' }), new TouchBlock()]}>
        {title !== undefined && (
          <Sprite name="ribbon" frame="ui/ribbon" y={h / 2 - 4} w={380} h={90}>
            <Text name="title" look="title" text={title} ref={titleRef} y={5} />
          </Sprite>
        )}
        {children}
        {!fixed && <CloseButton x={w / 2 - 14} y={h / 2 - 14} onClick={() => screen.onClickClose()}>{closeMark}</CloseButton>}
      </node>
    </node>
  )
}

/** Gives a popup another height than it was made with: its lower edge moves, what stands on it stays together. */
export function setPopupHeight(popup: Node, made: number, height: number): void {
  const panel = popup.child('panel')!
  panel.height = height
  panel.setAnchor(0.5, 1 - made / 2 / height)
  panel.y = (height - made) / 2
}

/** In the order in which they came. */
const veils: Veil[] = []

/** Of several shades over each other only the last one is dark: the others clear up as it comes, and return as it goes. */
class Veil extends Component {
  alpha = 0

  override onEnable(): void {
    veils.push(this)
  }

  override onDisable(): void {
    veils.splice(veils.indexOf(this), 1)
  }

  override lateUpdate(): void {
    // What the later ones let through; together they are never lighter than this one alone.
    const through = veils.slice(veils.indexOf(this) + 1).reduce((light, veil) => light * (1 - veil.alpha * veil.seen), 1)
    this.node.get(HoleMask)!.alpha = Math.max(0, 1 - (1 - this.alpha) / through)
  }

  /** How much of it is to be seen. */
  get seen(): number {
    return this.node.withParents.reduce((seen, { opacity }) => seen * (opacity / 255), 1)
  }
}

/** Closes the popup that it surrounds, but not by the second of the two quick taps that have opened it. */
class Outside extends SoundButton {
  override takes(touch: Touch): boolean {
    return isSeen(touch)
  }
}

/** Dims what lies below a popup, in windows of every shape, and keeps touches from it. */
export function Shade({ onTap, alpha = 0.6, ref }: { onTap?: () => void; alpha?: number; ref?: (mask: HoleMask) => void }) {
  const touches = onTap ? part(Outside, { onClick: onTap, pressScale: 1 }) : new TouchBlock()
  return <HoleMask name="shade" w={3000} h={4000} alpha={alpha} parts={[touches, part(Veil, { alpha })]} ref={ref} />
}
