/*
 * Builds the node tree of the stage choice screen and of the gates in its list. MazeStage makes
 * the MazeStageUI first and hands it the list view and the item counter, so that the class can
 * fill and drive what is laid out here. Gate is the list's item prefab: each call pairs one new
 * node tree with one new MazeStageLevelListViewItem, whose fields are set by the refs and whose
 * methods the buttons call.
 */
import type { MazeStageExtraRow } from '../../../common/stages/maze/MazeStageExtraConfig'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { ItemCounter } from '../../inventory/ItemCounter'
import { PrimaryButton, Row, SecondaryButton, Text, TopEdge } from '../../ui'
import { ModeScreen, StageList } from '../frame/ModeScreen'
import { MazeStageLevelListViewItem } from './MazeStageLevelListViewItem'
import { MazeStageUI } from './MazeStageUI'

/** From gate to gate. */
const STEP = 217
/** The title's room, below which the gates appear. */
const TITLE = 206

export function MazeStage() {
  const screen = new MazeStageUI()
  // The list calls for Gate by itself, so nothing here creates gates. An item takes 217 in height
  // while its wall is 204 high, which leaves 13 between neighbouring walls.
  screen.levelListView = part(ScrollListView<MazeStageExtraRow>, {
    type: ListViewAlignmentType.Vertical,
    itemPrefab: Gate,
    width: 720,
    height: STEP,
    paddingTop: 14,
    paddingBottom: 10,
  })
  const list = (
    <StageList list={screen.levelListView} above={TITLE}>
      <node name="content" w={720} anchor={[0.5, 1]} />
    </StageList>
  )
  const dock = [
    <SecondaryButton name="btn_close" text="关 闭" x={-246} y={222} w={170} onClick={() => screen.onClickClose()} />,
    <ItemCounter x={216} y={222} scale={1.2} ref={(view) => (screen.itemInfoView = view)} />,
  ]
  const scenery = <Sprite name="cellar" frame="mode/cellar" w={3000} h={1900} />
  // The mist hangs from y = 20 - 206 = -186, so it begins 20 above the line where the title's room
  // ends and covers the edge at which gates scroll out of sight.
  return (
    <ModeScreen name="MazeStageUI" screen={screen} title="地牢迷宫" scenery={scenery} list={list} dock={dock}>
      <TopEdge>
        <Sprite name="mist" frame="mode/mist" color={0x3b2c6c} anchor={[0.5, 1]} y={20 - TITLE} w={3000} h={44} />
      </TopEdge>
    </ModeScreen>
  )
}

/**
 * Both sets of buttons share one place: sweep and again reach from -81 to 105 and from 119 to 305,
 * the single fight button from -81 to 305. The item must therefore never show both sets at once.
 */
function Gate() {
  const item = new MazeStageLevelListViewItem()
  return (
    <node name="gate" parts={[item]}>
      <Sprite name="wall" ref={(wall) => (item.bgSprite = wall)} w={664} h={204} />
      <Sprite name="now" frame="mode/now" w={680} h={218} ref={(frame) => (item.nowNode = frame.node)} />
      <node name="monster" x={-228} y={-82}>
        <LoadHeroPrefab ref={(loader) => (item.monsterLoader = loader)} />
      </node>
      <Text name="name" look="title" anchor={[0, 0.5]} align="left" x={-82} y={56} scale={0.86} ref={(label) => (item.levelTxt = label)} />
      <Row name="cost" anchor={[1, 0.5]} x={308} y={56} gap={4}>
        <Text look="label" text="需要消耗：" />
        <Sprite w={46} h={46} ref={(icon) => (item.costIcon = icon)} />
        <Text look="label" ref={(label) => (item.costTxt = label)} />
      </Row>
      <SecondaryButton name="btn_sweep" mustBeSeen text="扫 荡" x={12} y={-34} w={186} h={92} onClick={() => item.onClickSweep()} ref={(button) => (item.sweepBtnNode = button.node)} />
      <SecondaryButton name="btn_again" mustBeSeen text="挑 战" x={212} y={-34} w={186} h={92} onClick={() => item.onClickFight()} ref={(button) => (item.fightBtnNode = button.node)} />
      <PrimaryButton name="btn_fight" mustBeSeen text="挑 战" x={112} y={-34} w={386} h={92} onClick={() => item.onClickFight()} ref={(button) => (item.firstFightBtnNode = button.node)} />
      <Sprite name="locked" frame="mode/maze_locked" w={664} h={204} ref={(shade) => (item.lockedNode = shade.node)}>
        <Sprite frame="ui/lock" x={112} y={-26} w={72} h={72} />
      </Sprite>
    </node>
  )
}
