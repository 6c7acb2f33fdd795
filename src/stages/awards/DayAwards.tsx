import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Bar, RedDot, SoundButton, Text } from '../../ui'
import { StageDayAwardItem } from './StageDayAwardItem'
import { StageDayAwardView } from './StageDayAwardView'

/** The bar of a stage's days with the boxes on it. */
export function DayAwards({ ref, w = 470, ...props }: Omit<Place, 'parts' | 'children'> & { ref: (view: StageDayAwardView) => void }) {
  const view = new StageDayAwardView()
  view.rewardItemPrefab = DayBox
  ref(view)
  return (
    <node name="dayAwards" {...props} parts={[view]}>
      <Bar color="gold" back="slate" w={w} h={30} ref={(bar) => (view.stageProgressBar = bar)} />
      <node name="boxes" ref={(node) => (view.rewardItemRootNode = node)} />
    </node>
  )
}

const turn: Clip = {
  name: 'turn',
  duration: 8,
  wrap: 'loop',
  tracks: [{ field: 'angle', keys: [[0, 0], [8, -360]] }],
}

function DayBox() {
  const item = new StageDayAwardItem()
  return (
    <SoundButton name="box" w={80} h={88} onClick={() => item.onClickBox()} ref={(button) => (item.boxBtnNode = button.node)} parts={[item]}>
      <Sprite name="sign" frame="ui/dot" w={14} h={14} ref={(sign) => (item.progressSign = sign.node)} />
      <Sprite name="shine" frame="ui/rays" color={0xffe27a} y={14} w={150} h={150} ref={(shine) => (item.shineNode = shine.node)} parts={[part(Animation, { clips: [turn], defaultClip: turn, playOnLoad: true })]} />
      <Sprite name="closed" frame="ui/box_closed" y={14} w={72} h={64} ref={(box) => (item.boxCloseNode = box.node)} />
      <Sprite name="open" frame="ui/box_open" y={14} w={72} h={64} ref={(box) => (item.boxOpenNode = box.node)} />
      <Text name="day" look="label" y={-34} scale={0.85} ref={(label) => (item.dayTxt = label)} />
      <RedDot x={32} y={40} ref={(dot) => (item.redPointNode = dot)} />
    </SoundButton>
  )
}
