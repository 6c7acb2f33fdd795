import { Animation, type Clip, type Key, type Track } from '../../engine/Animation'
import { Figure } from '../../engine/Figure'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'

// What the game is about, seen before the first tap: friends before a castle, and three of a kind that become one.

const fighters = 'ArtAssets/Avatar/Prefab/'
const cells = 'RawAssets/UI/Stage/Grid/map_01_0'
const cellSize = 112

/** Something falls into its place, one after the other. */
function fallIn(node: string, at: number, y: number): Track[] {
  return [
    { node, field: 'y', keys: [[0, y + 260], [at, y + 260, 'quadOut'], [at + 0.28, y - 14, 'smooth'], [at + 0.4, y]] },
    { node, field: 'opacity', keys: [[0, 0], [at, 0], [at + 0.1, 255]] },
  ]
}

const start: Clip = {
  name: 'Start',
  duration: 1,
  tracks: [
    { node: 'castle', field: 'scaleY', keys: [[0, 0.6, 'backOut'], [0.4, 1]] },
    { node: 'logo', field: 'scale', keys: [[0, 0.4, 'backOut'], [0.45, 1]] },
    { node: 'logo', field: 'opacity', keys: [[0, 0], [0.15, 255]] },
    ...['cat', 'left', 'middle', 'right', 'panda'].flatMap((name, index) => fallIn(`board/${name}`, 0.1 + index * 0.1, 0)),
    { node: 'board/merged', field: 'opacity', keys: [[0, 0]] },
  ],
}

const [meet, part1, again] = [1.4, 4.6, 5]

/** The outer two come to the middle and go with the third, which stands there stronger than before. */
function merging(name: string, x: number): Track[] {
  const landing: Key[] = [[again, 260, 'quadOut'], [again + 0.3, -12, 'smooth'], [again + 0.42, 0]]
  return [
    { node: `board/${name}`, field: 'x', keys: [[0, x], [meet - 0.3, x, 'smooth'], [meet, 0], [again, x]] },
    { node: `board/${name}`, field: 'opacity', keys: [[0, 255], [meet, 255], [meet + 0.05, 0], [again, 0], [again + 0.08, 255]] },
    { node: `board/${name}`, field: 'y', keys: [[0, 0], [meet, 0], ...landing] },
  ]
}

const loop: Clip = {
  name: 'Loop',
  duration: 6,
  wrap: 'loop',
  tracks: [
    ...merging('left', -cellSize),
    ...merging('middle', 0),
    ...merging('right', cellSize),
    { node: 'board/merged', field: 'opacity', keys: [[0, 0], [meet, 0], [meet + 0.05, 255], [part1, 255], [part1 + 0.2, 0]] },
    { node: 'board/merged', field: 'scale', keys: [[0, 0.6], [meet, 0.6, 'elasticOut'], [meet + 0.7, 1], [part1, 1], [part1 + 0.2, 1.5]] },
    { node: 'board/flash', field: 'opacity', keys: [[0, 0], [meet - 0.05, 0], [meet + 0.05, 255], [meet + 0.5, 0]] },
    { node: 'board/flash', field: 'scale', keys: [[0, 0.4], [meet - 0.05, 0.4, 'quadOut'], [meet + 0.5, 1.6]] },
    { node: 'rays', field: 'angle', keys: [[0, 0], [6, 30]] },
    { node: 'logo', field: 'angle', keys: [[0, 0, 'smooth'], [1.5, 1.2, 'smooth'], [4.5, -1.2, 'smooth'], [6, 0]] },
    { node: 'cloud1', field: 'x', keys: [[0, -250, 'smooth'], [3, -210, 'smooth'], [6, -250]] },
    { node: 'cloud2', field: 'x', keys: [[0, 260, 'smooth'], [3, 230, 'smooth'], [6, 260]] },
  ],
}

export function TitlePicture({ ref }: { ref: (animation: Animation) => void }) {
  const animation = part(Animation, { clips: [start, loop] })
  ref(animation)
  return (
    <node name="picture" parts={[animation]}>
      <Sprite frame="login/sky" w={3000} h={1400} anchor={[0.5, 0]} y={20} />
      <Sprite name="rays" frame="ui/rays" w={1100} h={1100} y={420} opacity={90} />
      <Sprite name="cloud1" frame="login/cloud" x={-250} y={330} />
      <Sprite name="cloud2" frame="login/cloud" x={260} y={260} scale={0.8} />
      <Sprite frame="login/hills" anchor={[0.5, 0]} y={-70} />
      <Sprite name="castle" frame="login/castle" anchor={[0.5, 0]} y={70} />
      <Figure picture={`${fighters}H001`} y={80} scale={1.1} />
      <Sprite name="logo" frame="login/logo" y={500} />
      <Sprite name="board" frame="ui/board" y={-60} w={cellSize * 5 + 36} h={cellSize + 42}>
        {[-2, -1, 0, 1, 2].map((column) => (
          <Sprite frame={`${cells}${column % 2 === 0 ? 1 : 2}`} x={column * cellSize} w={cellSize} h={cellSize} />
        ))}
        <Fighter name="cat" picture="R0091" x={-2 * cellSize} />
        <Fighter name="left" picture="R0130" x={-cellSize} />
        <Fighter name="middle" picture="R0130" x={0} />
        <Fighter name="right" picture="R0130" x={cellSize} />
        <Fighter name="panda" picture="R0112" x={2 * cellSize} />
        <Sprite name="flash" frame="ui/glow" w={240} h={240} color={0xfff0a0} opacity={0} />
        <Fighter name="merged" picture="R0131" x={0} />
      </Sprite>
    </node>
  )
}

function Fighter({ name, picture, x }: { name: string; picture: string; x: number }) {
  return (
    <node name={name} x={x}>
      <Figure picture={fighters + picture} scale={1.5} />
    </node>
  )
}
