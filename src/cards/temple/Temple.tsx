/*
 * Builds the temple screen: scenery, a scrolling ladder of steps, two tubes of light and the frame
 * around them. Temple creates the list first and passes it to the tubes, whose refs add their
 * lights and sparks to it; TempleListView later sizes these as tracks advance. Step is the list's
 * row prefab and hands the two halves of its TempleListItem to Half, which fills them with nodes.
 * Columns, tubes and ladder share the same free margins, so they cover the same height.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { ScrollView } from '../../engine/ScrollView'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { Scenery } from '../../hall/Scenery'
import { BottomEdge, colors, FillHeight, FullScreen, RedDot, SoundButton, Text, TopEdge } from '../../ui'
import { Burst } from '../results/Burst'
import { type StepHalf, TempleListItem } from './TempleListItem'
import { TempleListView } from './TempleListView'
import { TempleUI } from './TempleUI'

/**
 * Height of one row. With steps 184 apart, the dots at 58 and 80 above a badge meet the next
 * step's lower dots at 104 and 126, which makes one nearly even chain.
 */
const STEP = 184
/** What stays free for the roof and for the hall's bar. */
const ladder = { above: 242, below: 122 } as const
/** Above the last step, so that it too can come down below its popup. */
const AIR = 240
/** The tubes of light, left and right of the player levels. */
const TUBE = 96
/**
 * Distance of each half from the middle. The bursts use it too, so they go off in the column of
 * what was learnt, and the rung is twice as wide to reach from one half to the other.
 */
const HALF = 190

/**
 * First and last key are equal, so the loop closes without a jump; sparkle does the same.
 */
const glow: Clip = { name: 'glow', duration: 1.6, wrap: 'loop', tracks: [{ field: 'opacity', keys: [[0, 130, 'smooth'], [0.8, 255, 'smooth'], [1.6, 130]] }] }
const sparkle: Clip = {
  name: 'sparkle',
  duration: 1.4,
  wrap: 'loop',
  tracks: [
    { node: 'star', field: 'scale', keys: [[0, 0.75, 'smooth'], [0.7, 1.15, 'smooth'], [1.4, 0.75]] },
    { node: 'star', field: 'angle', keys: [[0, -8, 'smooth'], [0.7, 8, 'smooth'], [1.4, -8]] },
  ],
}
/**
 * A whole turn ends where it began, so the glyph spins on without a visible seam.
 */
const wait: Clip = { name: 'wait', duration: 1, wrap: 'loop', tracks: [{ field: 'angle', keys: [[0, 0], [1, -360]] }] }
export function Temple() {
  const screen = new TempleUI()
  // Must exist before the tree, because the refs of bursts and tubes push their nodes into it.
  // Order counts there: the left one comes first and gets index 0 for bonuses, the right one index
  // 1 for skills, as in the tracks of TempleUI.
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
      <node name="ladder" w={720} parts={[part(FillHeight, ladder), new ScrollView(), list]}>
        <node name="content" w={720} anchor={[0.5, 0]}>
          {[-HALF, HALF].map((x) => <Burst x={x} scale={0.6} ref={(burst) => list.burstList.push(burst)} />)}
        </node>
      </node>
      <Tube list={list} x={-TUBE} color={colors.amber} />
      <Tube list={list} x={TUBE} color={colors.experience} />
      {[-326, 326].map((x) => <Sprite name="column" frame="temple/column" x={x} w={84} parts={[part(FillHeight, ladder)]} />)}
      <TopEdge>
        <Sprite name="roof" frame="temple/roof" anchor={[0.5, 0]} y={-ladder.above - 6} />
      </TopEdge>
    </FullScreen>
  )
}

/**
 * Light and spark of a tube must land at the same index of their lists, since showBars pairs them
 * by track. The light is anchored at its foot, so a greater height grows upwards and the spark's y
 * can simply be that height.
 */
function Tube({ list, x, color }: { list: TempleListView; x: number; color: number }) {
  return (
    <Sprite name="tube" frame="temple/tube" x={x} w={36} parts={[part(FillHeight, ladder)]}>
      <BottomEdge>
        <Sprite name="light" frame="temple/light" color={color} w={24} anchor={[0.5, 0]} ref={(light) => list.progressBarUITransformList.push(light.node)}>
          <node name="spark" ref={(node) => list.sparkList.push(node)} parts={[part(Animation, { defaultClip: sparkle, playOnLoad: true })]}>
            <Sprite frame="ui/glow" color={color} w={110} h={110} />
            <Sprite name="star" frame="ui/spark" w={52} h={52} />
          </node>
        </Sprite>
      </BottomEdge>
    </Sprite>
  )
}

/**
 * The frame pairs are ordered off, then on, and the dots upper pair first, because initView picks
 * both by index. The shines are placed before the halves so that they lie behind them.
 */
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

/**
 * Writes into the StepHalf that the item already owns, so the item sees these nodes without being
 * told. The ground is a sprite on the button's own node and takes the button's size.
 */
function Half({ name, x, half, onClick }: { name: string; x: number; half: StepHalf; onClick: () => void }) {
  half.ground = part(Sprite, { frame: '' })
  return (
    <SoundButton name={name} x={x} w={124} h={124} onClick={onClick} ref={(button) => (half.node = button.node)} parts={[half.ground]}>
      <Sprite name="icon" frame="" y={2} w={78} h={78} ref={(icon) => (half.icon = icon)} />
      <RedDot x={44} y={44} ref={(dot) => (half.redPoint = dot)} />
      <Sprite name="wait" frame="ui/glyph/refresh" w={60} h={60} ref={(glyph) => (half.waitNode = glyph.node)} parts={[part(Animation, { defaultClip: wait, playOnLoad: true })]} />
    </SoundButton>
  )
}
