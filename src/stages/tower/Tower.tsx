/*
 * Builds the tower's screen and the prefabs for its list. Tower makes the screen object and gives
 * it the scroll list, the roof and the item counter; Floor makes a row with its own TowerListItem,
 * and FloorAward one award inside a row. They only lay nodes out and wire them by refs. What a
 * floor looks like is decided later, when its item receives a TowerFloor.
 */
import { RankType } from '../../../common/lobby/RankConst'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { ScrollListView } from '../../framework/lists/ScrollListView'
import { RankButton } from '../../hall/RankButton'
import { ItemCounter } from '../../inventory/ItemCounter'
import { SmallReward } from '../../inventory/rewards/SmallReward'
import { PrimaryButton, RedDot, Row, SecondaryButton, Tag, Text } from '../../ui'
import { ModeScreen, StageList } from '../frame/ModeScreen'
import { TowerListItem } from './TowerListItem'
import { type TowerReward, TowerRewardItem } from './TowerRewardItem'
import type { TowerFloor } from './TowerStageData'
import { TowerUI } from './TowerUI'

/**
 * Height of one row as the list is told it: ten floors take 1960 of the content's height, before
 * the roof's share.
 */
const FLOOR = 196
/** Above the highest floor, so that it can be seen below the title. */
const ROOF = 330

export function Tower() {
  const screen = new TowerUI()
  // Stored on the screen before the tree is built, as StageList below takes it from there. The
  // rows run from the bottom up, so the first entry of the data stands lowest.
  screen.levelListView = part(ScrollListView<TowerFloor>, {
    type: ListViewAlignmentType.Vertical_Bottom_To_Top,
    itemPrefab: Floor,
    width: 720,
    height: FLOOR,
    paddingBottom: ROOF,
  })
  // The content is anchored at its lower edge, to suit a list that grows upwards. The roof gets no
  // height here; its node goes to the screen.
  const list = (
    <StageList list={screen.levelListView}>
      <node name="content" w={720} anchor={[0.5, 0]}>
        <Sprite name="roof" frame="mode/tower_roof" anchor={[0.5, 0]} ref={(roof) => (screen.roofNode = roof.node)} />
      </node>
    </StageList>
  )
  const scenery = (
    <node name="sky">
      <Sprite frame="mode/night" w={3000} h={1900} />
      <Sprite frame="login/cloud" x={-330} y={330} />
      <Sprite frame="login/cloud" x={330} y={120} />
    </node>
  )
  const dock = [
    <SecondaryButton name="btn_close" text="关 闭" x={-246} y={222} w={170} onClick={() => screen.onClickClose()} />,
    <ItemCounter y={222} scale={1.2} ref={(view) => (screen.itemInfoView = view)} />,
    <RankButton board={RankType.TowerStage} x={246} y={222} />,
  ]
  return <ModeScreen name="TowerUI" screen={screen} title="魔塔试练" scenery={scenery} list={list} mist={0x33468f} dock={dock} />
}

/**
 * Used by the list as its itemPrefab, so a row has an item and an award list of its own. The three
 * walls lie on one another, and the lock, the cleared tag and the fight button share the place
 * 232, -16: TowerListItem switches them by the floor's state, and without that they would cover
 * each other.
 */
function Floor() {
  const item = new TowerListItem()
  item.awardList = part(CustomLayout<TowerReward>, { itemPrefab: FloorAward })
  return (
    <node name="floor" parts={[item]}>
      <node name="walls">
        <Sprite frame="mode/tower_current" ref={(wall) => (item.bgUnlock = wall.node)} />
        <Sprite frame="mode/tower_cleared" ref={(wall) => (item.clearBgNode = wall.node)} />
        <Sprite frame="mode/tower_locked" ref={(wall) => (item.bgLock = wall.node)} />
      </node>
      <node name="monster" x={-197} y={-86} ref={(node) => (item.monsterRootNode = node)} />
      <node name="cover" ref={(node) => (item.coverNode = node)}>
        <Sprite frame="mode/tower_shade" x={-197} y={-5} />
        <Sprite frame="ui/lock" x={232} y={-16} w={64} h={64} />
      </node>
      <Text name="name" look="title" ref={(label) => (item.titleTxt = label)} anchor={[0, 0.5]} align="left" x={-94} y={58} scale={0.8} />
      <Row name="awards" x={30} y={-18} gap={6} parts={[item.awardList]} />
      <node name="cleared" x={232} y={-16} ref={(node) => (item.clearTxtNode = node)}>
        <Tag text="已通关" color="green" w={116} h={48} />
      </node>
      <PrimaryButton name="btn_fight" mustBeSeen text="挑 战" x={232} y={-16} w={138} h={104} onClick={() => item.onClickFight()} ref={(button) => (item.fightBtn = button.node)}>
        <RedDot x={62} y={46} ref={(dot) => (item.redPointNode = dot)} />
      </PrimaryButton>
    </node>
  )
}

/** Width of an award. */
const AWARD = 80

/**
 * Both refs lead into one TowerRewardItem, whose data is a reward with the mark isGet. The tick is
 * handed over apart from the reward, so it can be switched without touching the cell.
 */
function FloorAward() {
  const item = new TowerRewardItem()
  return (
    <node name="TowerRewardItem" w={AWARD} h={AWARD} parts={[item]}>
      <SmallReward w={AWARD} ref={(cell) => (item.rewardItem = cell)} />
      <Sprite name="cover" frame="ui/tick" w={56} h={56} ref={(tick) => (item.coverNode = tick.node)} />
    </node>
  )
}
