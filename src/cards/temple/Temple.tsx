import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import type { Node } from '../../engine/Node'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { Scenery } from '../../hall/Scenery'
import { BottomEdge, colors, FillHeight, FullScreen, RedDot, SoundButton, Text, TopEdge } from '../../ui'
import { type StepHalf, TempleListItem } from './TempleListItem'
import { TempleListView } from './TempleListView'
import { TempleUI } from './TempleUI'

const STEP = 184
/** What stays free for the roof and for the hall's bar. */
const ladder = { above: 242, below: 122 } as const
/** Above the last step, so that it too can come down below its popup. */
const AIR = 240
/** The tubes of light, left and right of the player levels. */
const TUBE = 96
const HALF = 190

const glow: Clip = { name: 'glow', duration: 1.6, wrap: 'loop', tracks: [{ field: 'opacity', keys: [[0, 130, 'smooth'], [0.8, 255, 'smooth'], [1.6, 130]] }] }
const wait: Clip = { name: 'wait', duration: 1, wrap: 'loop', tracks: [{ field: 'angle', keys: [[0, 0], [1, -360]] }] }
export function Temple() {
  const screen = new TempleUI()
  const list = part(TempleListView, {
    type: ListViewAlignmentType.Vertical_Bottom_To_Top,
    itemPrefab: Step,
    width: 720,
    height: STEP,
    paddingTop: 40,
    paddingBottom: AIR,
  })
  screen.scrollview = list
  return (
    <FullScreen name="TempleUI" screen={screen}>
      <Scenery />
      <Tube x={-TUBE} color={colors.gold} ref={(bar) => (list.progressBarUITransformList[0] = bar)} />
      <Tube x={TUBE} color={colors.experience} ref={(bar) => (list.progressBarUITransformList[1] = bar)} />
      <node name="ladder" w={720} parts={[part(FillHeight, ladder), new ScrollView(), list]}>
        <node name="content" w={720} anchor={[0.5, 0]} />
      </node>
      {[-326, 326].map((x) => <Sprite name="column" frame="temple/column" x={x} w={84} parts={[part(FillHeight, ladder)]} />)}
      <TopEdge>
        <Sprite name="roof" frame="temple/roof" anchor={[0.5, 0]} y={-ladder.above - 6} />
      </TopEdge>
    </FullScreen>
  )
}

function Tube({ x, color, ref }: { x: number; color: number; ref: (bar: Node) => void }) {
  return (
    <Sprite name="tube" frame="temple/tube" x={x} w={36} parts={[part(FillHeight, ladder)]}>
      <BottomEdge>
        <Sprite name="light" frame="temple/light" color={color} w={24} anchor={[0.5, 0]} ref={(light) => ref(light.node)} />
      </BottomEdge>
    </Sprite>
  )
}

function Step() {
  const item = new TempleListItem()
  item.levelSpriteFrameList = ['ui/temple/level_off', 'ui/temple/level_on']
  item.propBgSpriteFrameList = ['ui/temple/bonus_off', 'ui/temple/bonus_on']
  item.pointSpriteFrameList = ['ui/temple/point_off', 'ui/temple/point_on']
  return (
    <node name="step" parts={[item]}>
      <Sprite name="rung" frame="temple/rung" w={2 * HALF} h={26} />
      <node name="points">
        {[58, 80, -58, -80].map((y) => <Sprite frame="" y={y} w={18} h={18} ref={(point) => item.pointSpriteList.push(point)} />)}
      </node>
      <Sprite name="badge" frame="" w={88} h={88} ref={(badge) => (item.levelIcon = badge)}>
        <Text name="level" look="label" scale={1.2} ref={(label) => (item.levelTxt = label)} />
      </Sprite>
      {[item.prop, item.skill].map((half, side) => (
        <Sprite name="shine" frame="ui/glow" x={side ? HALF : -HALF} w={290} h={290} parts={[part(Animation, { defaultClip: glow, playOnLoad: true })]} ref={(sprite) => (half.shine = sprite.node)} />
      ))}
      <Half name="bonus" x={-HALF} half={item.prop} onClick={() => item.onClickProp()} />
      <Half name="skill" x={HALF} half={item.skill} onClick={() => item.onClickSkill()} />
    </node>
  )
}

function Half({ name, x, half, onClick }: { name: string; x: number; half: StepHalf; onClick: () => void }) {
  half.ground = part(Sprite, { frame: '' })
  return (
    <SoundButton name={name} x={x} w={124} h={124} onClick={onClick} ref={(button) => (half.node = button.node)} parts={[half.ground]}>
      <Sprite name="icon" frame="" y={2} w={78} h={78} ref={(icon) => (half.icon = icon)} />
      <RedDot x={52} y={52} ref={(dot) => (half.redPoint = dot)} />
      <Sprite name="wait" frame="ui/glyph/refresh" w={60} h={60} ref={(glyph) => (half.waitNode = glyph.node)} parts={[part(Animation, { defaultClip: wait, playOnLoad: true })]} />
    </SoundButton>
  )
}
