/*
 * Builds the cells for rewards and wires their nodes to the components that fill them. RewardCell
 * makes a RewardItem and hands it sprites, labels and nodes through refs; RewardGiftCell wraps
 * such a cell, gives its item to a RewardGiftItem and adds a badge. Item and card have separate
 * roots at the same place, of which RewardItem shows at most one. Pictures, amount and cover are
 * decided there, not here.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { SoundButton, Text } from '../../ui'
import { RewardGiftItem } from './RewardGiftItem'
import { RewardItem } from './RewardItem'

/** A reward drops into its place, with a flash behind it. */
const arrive: Clip = {
  name: 'arrive',
  duration: 0.45,
  tracks: [
    { field: 'zoom', keys: [[0, 0.2, 'backOut'], [0.3, 1]] },
    { node: 'flash', field: 'scale', keys: [[0, 0.4, 'quadOut'], [0.45, 1.9]] },
    { node: 'flash', field: 'opacity', keys: [[0, 255], [0.15, 255], [0.45, 0]] },
  ],
}

export interface RewardCellProps extends Omit<Place, 'parts' | 'children'> {
  /** Shows the name below. */
  named?: boolean
  /** A reward that was taken turns pale instead of dark. */
  pale?: boolean
  ref?: (item: RewardItem) => void
}

/** The common cell of items, chips and cards. */
export function RewardCell({ named = false, pale = false, ref, ...props }: RewardCellProps) {
  const item = new RewardItem()
  // Given out before the tree is built: a caller may store the item, but its nodes are not there
  // yet.
  ref?.(item)
  // Has to match the 16 that RewardItem.showAmount adds when there is a name label. In the named
  // cell, 150 high, the frame of 112 raised by 16 spans -40 to 72 and leaves the name its strip
  // around -61.
  const y = named ? 16 : 0
  return (
    <SoundButton
      name="reward"
      {...props}
      w={118}
      h={named ? 150 : 118}
      ref={(button) => (item.button = button)}
      onClick={() => item.onClickItem()}
      parts={[item, part(Animation, { defaultClip: arrive })]}
    >
      <Sprite name="flash" frame="ui/glow" y={y} w={150} h={150} opacity={0} />
      <node name="item" y={y} ref={(node) => (item.itemRootNode = node)}>
        <Sprite name="frame" frame="" ref={(frame) => (item.frameSprite = frame)} w={112} h={112} />
        <Sprite name="icon" frame="" ref={(icon) => (item.iconSprite = icon)} y={4} w={80} h={80} />
      </node>
      <node name="card" y={y} ref={(node) => (item.cardRootNode = node)} />
      <Sprite name="chip" frame="" ref={(icon) => (item.chipIcon = icon)} x={36} y={y + 36} w={46} h={46} />
      <Text name="count" look="label" ref={(label) => (item.numTxt = label)} anchor={[1, 0.5]} align="right" />
      {named && <Text name="name" look="label" ref={(label) => (item.nameText = label)} shrink w={114} h={30} y={-61} />}
      <node name="cover" y={y} active={false} ref={(node) => (item.coverNode = node)}>
        <Sprite frame={pale ? 'ui/row' : 'ui/tip'} w={112} h={112} opacity={170} />
        <Sprite frame="ui/tick" w={60} h={60} />
      </node>
    </SoundButton>
  )
}

/** The cell of gift offers. */
export function RewardGiftCell({ named = false, ...props }: Omit<RewardCellProps, 'ref'>) {
  // The badge rises with the content of the inner cell: 40 + 16 = 56 when named.
  const item = new RewardGiftItem()
  return (
    <node name="gift" {...props} w={118} h={named ? 150 : 118} parts={[item]}>
      <RewardCell named={named} ref={(cell) => (item.rewardItem = cell)} />
      <Sprite name="auto" frame="ui/finger" ref={(badge) => (item.autoAtackNode = badge.node)} x={40} y={named ? 56 : 40} w={50} h={50} />
    </node>
  )
}
