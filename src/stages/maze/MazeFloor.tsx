/*
 * Lays out a floor of the maze: the bar of beaten monsters with its boxes, the board of cells, and
 * the dock with the floor numbers. It makes the screen and its three lists first, then hangs them
 * into the frame that `ModeScreen` gives. Nothing is filled here; each list calls its prefab for
 * an entry, and the entry's item draws itself from its data.
 */
import type { MazeCell } from '../../../common/stages/maze/MazeRules'
import { MazeGridLineNumber } from '../../../common/stages/maze/MazeStageConst'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { Bar, DangerButton, Grid, Row, SoundButton, Text, TopEdge } from '../../ui'
import { BarBox } from '../awards/BarBox'
import { ModeScreen } from '../frame/ModeScreen'
import { MazeFloorBoxItem, type PlacedBox } from './MazeFloorBoxItem'
import { MazeFloorNumItem } from './MazeFloorNumItem'
import { MazeGridView } from './MazeGridView'
import { MazeStageFloorUI } from './MazeStageFloorUI'

/** Width of a cell, and the room between two. */
const CELL = 120
/**
 * No gap follows the last cell, so a row of n cells takes n * 127 - 7 units: five would take 628.
 */
const GAP = 7

export function MazeFloor() {
  const screen = new MazeStageFloorUI()
  screen.gridLayout = part(CustomLayout<MazeCell>, { itemPrefab: Cell })
  screen.floorNumList = part(CustomLayout<number>, { itemPrefab: FloorNumber })
  // Every box needs an item of its own, so the item is made inside the function and not shared.
  screen.boxList = part(CustomLayout<PlacedBox>, { itemPrefab: () => <BarBox item={new MazeFloorBoxItem()} /> })
  const dock = [
    <DangerButton name="btn_close" text="放 弃" x={-246} y={222} w={170} onClick={() => screen.onClickClose()} />,
    <Row name="floors" x={176} y={222} gap={44} parts={[screen.floorNumList]} />,
  ]
  const scenery = <Sprite name="cellar" frame="mode/cellar" w={3000} h={1900} />
  // `MazeGridView.openBox` lifts a bursting box to the parent of its cell's parent. That is the
  // board as long as the cells hang directly in the grid and the grid directly in the board;
  // another node between them would change where the box is drawn.
  return (
    <ModeScreen name="MazeStageFloorUI" screen={screen} title="" titleRef={(title) => (screen.stageTxt = title)} scenery={scenery} dock={dock}>
      <TopEdge>
        <Sprite name="kills" frame="ui/maze/swords" x={-314} y={-262} w={60} h={60} />
        <Bar name="killBar" color="gold" back="slate" x={14} y={-262} w={580} h={34} ref={(bar) => (screen.boxProgressBar = bar)}>
          <node name="boxes" parts={[screen.boxList]} />
        </Bar>
      </TopEdge>
      <Sprite name="board" frame="ui/maze/board" y={-17} w={666} h={800}>
        <Grid name="cells" y={4} w={MazeGridLineNumber * (CELL + GAP) - GAP} gap={GAP} parts={[screen.gridLayout]} />
      </Sprite>
    </ModeScreen>
  )
}

function Cell() {
  const item = new MazeGridView()
  // The order is that of the layers: ground, content, then the cover or the chained cover on top.
  // Item, exit and figure share one content node, so that they pop up together while the ground
  // keeps still. The glint hangs under the cover and vanishes with it.
  return (
    <node name="cell" w={CELL} h={CELL} parts={[item]}>
      <SoundButton name="touch" w={CELL} h={CELL} pressScale={0.95} onClick={() => item.onClickItem()} ref={(button) => (item.button = button)}>
        <Sprite name="ground" ref={(ground) => (item.groundSprite = ground)} w={CELL} h={CELL} />
        <node name="content" ref={(node) => (item.contentNode = node)}>
          <Sprite name="item" ref={(icon) => (item.itemIcon = icon)} y={6} w={80} h={80}>
            <Text name="count" look="label" y={-42} ref={(label) => (item.itemTxt = label)} />
          </Sprite>
          <Sprite name="exit" ref={(exit) => (item.exitSprite = exit)} w={CELL} h={CELL} />
          <LoadHeroPrefab name="figure" ref={(loader) => (item.figureLoader = loader)} />
        </node>
        <Sprite name="cover" frame="ui/maze/cover" ref={(cover) => (item.coverNode = cover.node)}>
          <Sprite name="glint" frame="ui/maze/glint" active={false} ref={(glint) => (item.glintNode = glint.node)} />
        </Sprite>
        <Sprite name="blocked" frame="ui/maze/cover_blocked" ref={(cover) => (item.blockedNode = cover.node)} />
      </SoundButton>
    </node>
  )
}

function FloorNumber() {
  const item = new MazeFloorNumItem()
  // Floors are 64 wide with 44 between them, so the way at x = -54 lies in the middle of the gap
  // to the floor before. It is a sibling of the face, which alone grows when the floor is the
  // current one.
  return (
    <node name="floor" w={64} h={64} parts={[item]}>
      <Sprite name="way" frame="ui/white" color={0x33265e} x={-54} w={46} h={10} ref={(way) => (item.wayNode = way.node)} />
      <Sprite name="face" frame="ui/maze/floor" ref={(face) => (item.bgSprite = face)}>
        <Text look="label" scale={1.2} ref={(label) => (item.floorTxt = label)} />
      </Sprite>
    </node>
  )
}
