/*
 * Lays out the tab of the boss and ties its nodes to the components that fill them. BossStage
 * makes one BossStageUI, and the refs in the tree put the icons, labels, boss and fight cards into
 * its fields. TaskCard and TaskTips do the same for components of their own, which they also
 * register with the screen. Clicks go back to methods of the screen, which writes the stage's
 * name, cost and awards later. The tree must therefore be complete before the screen is shown.
 */
import { Button } from '../../engine/Button'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { Scenery } from '../../hall/Scenery'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { SmallReward } from '../../inventory/rewards/SmallReward'
import { BottomEdge, FullScreen, Rays, RedDot, Row, SoundButton, Text } from '../../ui'
import { FightButton } from '../FightButton'
import { FightCards } from '../formation/FightCards'
import { StageIsland } from '../island/StageIsland'
import { BossStageTaskItem } from './BossStageTaskItem'
import { BossStageTaskTips } from './BossStageTaskTips'
import { BossStageUI } from './BossStageUI'

export function BossStage() {
  // Made ahead of the tree, because the refs, the click handlers and the two helper functions
  // below all work on this one object.
  const screen = new BossStageUI()
  // The same list object goes into the screen and into the parts of the "awards" row. With two
  // different ones, setDataList would fill a list that is not in the tree.
  screen.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <SmallReward w={78} /> })
  return (
    <FullScreen screen={screen} name="BossStageUI">
      <Scenery land="sunset" />
      <StageIsland y={174} bossSize={1.5} iconRef={(icon) => (screen.stageIcon = icon)} bossRef={(boss) => (screen.boss = boss)} />
      <Sprite name="title" frame="ui/ribbon" y={523} w={374} h={90}>
        <Text name="stageName" look="title" ref={(label) => (screen.stageNameLabel = label)} y={6} w={250} h={56} shrink />
      </Sprite>
      <Text name="record" look="label" ref={(label) => (screen.recordLabel = label)} y={458} />
      <Text name="times" look="label" ref={(label) => (screen.timesLabel = label)} y={422} />
      {[0, 1, 2].map((slot) => <TaskCard screen={screen} slot={slot} />)}
      <BottomEdge>
        <Text look="label" text="通关奖励" x={-262} y={420} />
        <Row name="awards" x={-262} y={360} gap={6} parts={[screen.awardList]} />
        <FightButton name="btn_fight" y={372} iconRef={(icon) => (screen.costIcon = icon)} costRef={(label) => (screen.costLabel = label)} onClick={() => screen.onClickFight()} />
        <FightCards y={220} ref={(cards) => (screen.farmFightCardView = cards)} />
      </BottomEdge>
      <TaskTips screen={screen} />
    </FullScreen>
  )
}

/** What is asked for, and what it brings. */
function TaskCard({ screen, slot }: { screen: BossStageUI; slot: number }) {
  const item = new BossStageTaskItem()
  // The place in taskItemList has to equal the slot number: showTasks gives the card at index 1
  // the task at index 1, and a click on slot 1 looks up that same index. Cards built in another
  // order would show one task and claim another.
  screen.taskItemList.push(item)
  // Slots 0, 1 and 2 get x -218, 0 and 218, which leaves gaps of 12 between cards 206 wide. The
  // tip takes its place from the x and y of this node.
  return (
    <SoundButton name={`task${slot}`} x={(slot - 1) * 218} y={-77} w={206} h={122} onClick={() => screen.onClickTaskItem(slot)} parts={[item]}>
      <Rays name="shine" color={0xffe27a} w={330} round={8} ref={(shine) => (item.shineNode = shine)} />
      <Sprite name="card" frame="mode/task" w={206} h={122} ref={(card) => (item.cardSprite = card)} />
      <Sprite name="sign" frame="mode/task_with" x={-53} y={3} w={84} h={84} ref={(sign) => (item.signSprite = sign)} />
      <Sprite name="element" frame="" x={-53} y={3} w={56} h={56} ref={(icon) => (item.elementIcon = icon)} />
      <Sprite name="ban" frame="mode/task_without" x={-53} y={3} w={80} h={80} ref={(ban) => (item.banNode = ban.node)} />
      <Sprite name="arrow" frame="ui/glyph/right" x={4} y={3} w={36} h={36} />
      <Sprite name="frame" frame="" x={54} y={3} w={80} h={80} ref={(frame) => (item.awardFrame = frame)} />
      <Sprite name="award" frame="" x={54} y={5} w={58} h={58} ref={(icon) => (item.awardIcon = icon)} />
      <Sprite name="gated" frame="ui/tick" x={54} y={3} w={66} h={66} ref={(tick) => (item.gatedFlag = tick.node)} />
      <RedDot x={90} y={50} ref={(dot) => (item.redPoint = dot)} />
    </SoundButton>
  )
}

/** Between the columns of the hall's buttons, with its tail on the task. */
function TaskTips({ screen }: { screen: BossStageUI }) {
  const tips = new BossStageTaskTips()
  // The screen moves the tip and its tail and opens the mask; this component only fills in the
  // words and awards.
  screen.taskTips = tips
  tips.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell /> })
  // The tip is a child of the mask, so switching the mask off hides both. A press scale of 1 keeps
  // the mask, and the tip with it, at full size while pressed.
  return (
    <node name="tipsMask" w={3000} h={4000} parts={[part(Button, { pressScale: 1, onClick: () => screen.onClickTipsMask() })]} ref={(node) => (screen.taskTipsMaskNode = node)}>
      <node name="tips" parts={[tips]} ref={(node) => (screen.taskTipsNode = node)}>
        <Sprite name="box" frame="ui/bubble" y={156} w={464} h={252}>
          <Text name="taskDesc" ref={(label) => (tips.taskDescLabel = label)} y={66} w={376} wrap />
          <Row name="taskAwards" y={-52} gap={14} parts={[tips.awardList]} />
        </Sprite>
        <Sprite frame="ui/bubble_tail" y={22} ref={(tail) => (screen.taskTipsTail = tail.node)} />
      </node>
    </node>
  )
}
