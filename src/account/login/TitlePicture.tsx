/*
 * Builds the node tree of the title picture and hands its Animation to the caller, who plays the
 * clips. The Start and Loop tracks find their targets by node name, with those on the board
 * addressed as "board/" plus the name, so a renamed or moved node also needs its tracks changed.
 * Positions and opacities written here hold until a clip drives the same field.
 */
import { figureFolder } from '../../../common/figureFolder'
import { Animation } from '../../engine/Animation'
import { Figure } from '../../engine/Figure'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { cellSize, loop, start } from './titleClips'

/**
 * The cell number 1 or 2 is appended to it: columns -2, 0 and 2 take 1, columns -1 and 1 take 2.
 */
const cells = 'RawAssets/UI/Stage/Grid/map_01_0'

/** Friends on their board before the castle that they defend. */
export function TitlePicture({ ref }: { ref: (animation: Animation) => void }) {
  const animation = part(Animation, { clips: [start, loop] })
  // The caller gets the animation before the nodes below are built, so it should only keep it here
  // and play it later.
  ref(animation)
  return (
    <node name="picture" parts={[animation]}>
      <Sprite frame="login/sky" w={3000} h={1400} anchor={[0.5, 0]} y={20} />
      <Sprite name="rays" frame="ui/rays" w={1100} h={1100} y={420} opacity={90} />
      <Sprite name="leftCloud" frame="login/cloud" x={-250} y={310} />
      <Sprite name="rightCloud" frame="login/cloud" x={260} y={250} scale={0.8} />
      <Sprite frame="login/hills" anchor={[0.5, 0]} y={-70} />
      <Sprite name="castle" frame="login/castle" anchor={[0.5, 0]} y={78} />
      <Enemy name="leftEnemy" picture="M002" />
      <Enemy name="rightEnemy" picture="M001" />
      <Figure picture={`${figureFolder}R0220`} first="Ide" x={-108} y={66} scale={1.45} />
      <Figure picture={`${figureFolder}R0160`} x={108} y={62} scale={1.35} />
      <Figure picture={`${figureFolder}H001`} y={80} scale={1.1} />
      <Sprite name="logo" frame="login/logo" y={478} />
      <Board />
      <Sprite name="leftShot" frame="ui/star" opacity={0} />
      <Sprite name="rightShot" frame="ui/star" opacity={0} />
    </node>
  )
}

function Board() {
  // With cells of 112 the board is 596 wide and 154 high, and its columns lie at x from -224 to
  // 224.
  return (
    <Sprite name="board" frame="ui/board" y={-52} w={cellSize * 5 + 36} h={cellSize + 42}>
      {[-2, -1, 0, 1, 2].map((column) => (
        <Sprite frame={`${cells}${column % 2 === 0 ? 1 : 2}`} x={column * cellSize} y={3} w={cellSize} h={cellSize} />
      ))}
      <Fighter name="cat" picture="R0091" column={-2} />
      <Fighter name="left" picture="R0130" column={-1} />
      <Fighter name="middle" picture="R0130" column={0} />
      <Fighter name="right" picture="R0130" column={1} />
      <Fighter name="panda" picture="R0112" column={2} />
      <Sprite name="flash" frame="ui/glow" w={240} h={240} color={0xfff0a0} opacity={0} />
      <Fighter name="merged" picture="R0131" column={0} opacity={0} />
    </Sprite>
  )
}

/**
 * The clips move, fade and scale this outer node, so the figure inside keeps its own offset and
 * scale.
 */
function Fighter({ picture, column, ...props }: { name: string; picture: string; column: number; opacity?: number }) {
  return (
    <node {...props} x={column * cellSize}>
      <Figure picture={figureFolder + picture} y={3} scale={1.5} />
    </node>
  )
}

/**
 * Hidden and without a place of its own: Loop brings it in from 470 units on its side and fades it
 * in.
 */
function Enemy({ name, picture }: { name: string; picture: string }) {
  return (
    <node name={name} opacity={0}>
      <Figure picture={figureFolder + picture} first="Run" scale={1.3} />
    </node>
  )
}
