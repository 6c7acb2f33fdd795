/*
 * Builds the button, pictures and label of an award box and hands them through ref callbacks to
 * the given AwardBox, whose showState switches them and whose onClickBox answers the tap.
 */
import { Sprite } from '../../engine/visuals'
import { Rays, RedDot, SoundButton, Text } from '../../ui'
import type { AwardBox } from './AwardBox'

/** A box of awards on a bar, with what has to be reached below it. */
export function BarBox({ item }: { item: AwardBox }) {
  // The refs fill fields that AwardBox declares without a value, so showState must not run before
  // them. Both box pictures share position and size, so swapping them doesn't shift the box.
  return (
    <SoundButton name="box" w={80} h={88} onClick={() => item.onClickBox()} ref={(button) => (item.boxBtnNode = button.node)} parts={[item]}>
      <Sprite name="sign" frame="ui/dot" w={14} h={14} ref={(sign) => (item.progressSign = sign.node)} />
      <Rays name="shine" color={0xffe27a} y={14} w={150} round={8} ref={(shine) => (item.shineNode = shine)} />
      <Sprite name="closed" frame="ui/box_closed" y={14} w={72} h={64} ref={(box) => (item.boxCloseNode = box.node)} />
      <Sprite name="open" frame="ui/box_open" y={14} w={72} h={64} ref={(box) => (item.boxOpenNode = box.node)} />
      <Text name="day" look="label" y={-34} scale={0.92} ref={(label) => (item.dayTxt = label)} />
      <RedDot x={32} y={40} ref={(dot) => (item.redPointNode = dot)} />
    </SoundButton>
  )
}
