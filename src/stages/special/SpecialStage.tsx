/*
 * Builds the hub of the special modes, one card for each entry of a table. For each entry an item
 * is made, given its stage type and put into the screen's stageViewList; the card's refs then give
 * the item the nodes it writes to. The screen runs init on the items of that list and sorts them,
 * so an item left out of it would never be filled.
 */
import { StageType } from '../../../common/stages/StageConst'
import { StageDBData } from '../../../common/stages/StageDBData'
import type { Node } from '../../engine/Node'
import { Sprite } from '../../engine/visuals'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { Scenery } from '../../hall/Scenery'
import { BottomEdge, FullScreen, Grid, RedDot, SoundButton, Text } from '../../ui'
import { SpecialStageUI } from './SpecialStageUI'
import { SpecialMazeStageViewItem, SpecialStageViewItem, SpecialTowerStageViewItem, SpecialWorldBossStageViewItem } from './SpecialStageViewItem'

const { Coin, Sunny, GoldenPowder, Maze, Tower, WorldBoss } = StageType

/**
 * Pairs a stage type with the class that decides what a tap opens and when the red point shows.
 * The three resource stages share the base class. The order here does not last: the screen puts
 * open modes first and sorts the rest of the way by stage type.
 */
const modes = [
  [Coin, SpecialStageViewItem],
  [Sunny, SpecialStageViewItem],
  [GoldenPowder, SpecialStageViewItem],
  [Maze, SpecialMazeStageViewItem],
  [Tower, SpecialTowerStageViewItem],
  [WorldBoss, SpecialWorldBossStageViewItem],
] as const

export function SpecialStage() {
  const screen = new SpecialStageUI()
  return (
    <FullScreen screen={screen} name="SpecialStageUI">
      <Scenery />
      <BottomEdge>
        <Sprite frame="mode/meadow" x={80} y={188} />
      </BottomEdge>
      <Grid name="modes" y={68} w={680} gap={16}>
        {modes.map(([stageType, Item]) => {
          const item = new Item()
          // Has to be set before the card is built: the item starts as StageType.Main, and
          // ModeCard takes name, picture and title from this field.
          item.stageType = stageType
          screen.stageViewList.push(item)
          return <ModeCard item={item} />
        })}
      </Grid>
    </FullScreen>
  )
}

/** The whole card takes the tap. */
function ModeCard({ item }: { item: SpecialStageViewItem }): Node {
  const { stageType } = item
  // The item is a part of the button, so moving item.node in the screen's sorting moves the whole
  // card. The orange arrow is a plain sprite; a tap still reaches the item when it is hidden.
  return (
    <SoundButton name={`mode_${stageType}`} w={332} h={338} pressScale={0.97} onClick={() => item.onClickFight()} parts={[item]}>
      <Sprite frame={`mode/card_${stageType}`} />
      <Sprite name="now" frame="mode/now" y={3} w={344} h={346} ref={(frame) => (item.nowNode = frame.node)} />
      <LoadHeroPrefab name="monster" ref={(loader) => (item.monsterLoader = loader)} />
      <Text name="title" look="title" text={StageDBData.specialStageConfig.get(stageType)?.name ?? ''} anchor={[0, 0.5]} align="left" x={-146} y={132} scale={0.86} />
      <Text name="desc" look="label" ref={(label) => (item.descLabel = label)} anchor={[0, 0.5]} align="left" x={-146} y={92} />
      <Text name="times" look="label" ref={(label) => (item.timesLabel = label)} anchor={[0, 0.5]} align="left" x={-146} y={-132} />
      <Sprite name="go" frame="ui/round/orange" x={110} y={-116} w={92} h={96} ref={(button) => (item.fightBtnNode = button.node)}>
        <Sprite frame="ui/glyph/right" w={56} h={56} y={2} />
        <RedDot x={36} y={38} ref={(dot) => (item.redPointNode = dot)} />
      </Sprite>
    </SoundButton>
  )
}
