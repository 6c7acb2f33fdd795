/*
 * Builds the nodes shown over the board in battle and hands them to one BattleInfoUI, which fills,
 * moves and hides them. The refs store nodes, labels and bars in fields of the screen or of an
 * item, and the buttons call back into the screen. BattleInfoUI.onShow uses its fields without a
 * check, so the refs must have run by then. The wave strip and the skill row get lists of their
 * own, which make their items from WaveItem and SkillSlot.
 */
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { Mask, Sprite } from '../../engine/visuals'
import { ListViewAlignmentType } from '../../framework/lists/ListView'
import { UISafeArea } from '../../framework/UISafeArea'
import { Bar, BottomEdge, PrimaryButton, Row, SecondaryButton, Text, TopEdge } from '../../ui'
import { BattleDaysProgressListItem } from './BattleDaysProgressListItem'
import { BattleDaysProgressListView } from './BattleDaysProgressListView'
import { BattleInfoUI, STEPS_Y, waveRow } from './BattleInfoUI'
import { HeroBulletSkillIconItem } from './HeroBulletSkillIconItem'
import { HeroBulletSkillIconList } from './HeroBulletSkillIconList'

/** Of the wave strip: five waves stand in sight, the bar runs behind them. */
const WAVE = 115
const WAVES = WAVE * 5
/**
 * The bar is 55 shorter than the window of 575. shareOfDays is a share of this width: from day 1
 * to day 2 it grows by a quarter, which is 130.
 */
const WAVE_BAR = 520

/**
 * The wave pill starts as waveRow.moves and covers -144 to 104, almost the place of the experience
 * bar, -144 to 108. BattleInfoUI.showRow keeps them apart: while the bar is seen, the pill stands
 * at -250, where the steps were. Whoever changes a width here must check waveRow too.
 */
export function BattleInfo() {
  const screen = new BattleInfoUI()
  return (
    <node name="BattleInfoUI" parts={[screen]}>
      <node name="safe" parts={[new UISafeArea()]}>
        <TopEdge ref={(row) => (screen.upperRowNode = row)}>
          <Sprite name="steps" frame="ui/pill" x={-250} y={STEPS_Y} w={188} h={64} ref={({ node }) => (screen.stepsNode = node)}>
            <Sprite frame="icon/steps" x={-58} w={50} h={50} />
            <Row x={22} gap={6}>
              <Text look="label" text="步数" />
              <Text name="step" look="gold" ref={(label) => (screen.stepLabel = label)} />
            </Row>
          </Sprite>
          <Sprite name="wave" frame="ui/pill" x={waveRow.moves.x} y={-52} w={waveRow.moves.w} h={64} ref={({ node }) => (screen.waveNode = node)}>
            <Row gap={6}>
              <Sprite name="boss" frame="effect/skull" w={46} h={46} active={false} ref={({ node }) => screen.bossNodes.push(node)} />
              <Text look="label" text="第" />
              <Text name="day" look="gold" ref={(label) => (screen.dayLabel = label)} />
              <Text look="label" text="波" />
              <Text name="days" look="label" ref={(label) => (screen.daysLabel = label)} />
              <Text name="bossFight" look="gold" text="领主战" active={false} ref={({ node }) => screen.bossNodes.push(node)} />
            </Row>
          </Sprite>
          <PrimaryButton name="SpeedMul" x={176} y={-54} w={116} h={76} labelRef={(label) => (screen.speedLabel = label)} onClick={() => screen.onClickSpeed()} ref={(button) => (screen.speedButtonNode = button.node)} />
          <SecondaryButton name="Pause" icon="ui/glyph/pause" x={294} y={-54} w={104} h={76} onClick={() => screen.onClickPause()} />
          <Bar
            name="exp"
            color="blue"
            back="slate"
            text="经验"
            x={-18}
            y={-52}
            w={252}
            h={40}
            ref={(bar) => {
              // Both are kept because updateExp tweens the progress of the bar, while showRow
              // switches its node on and off.
              screen.expProgress = bar
              screen.expProgressNode = bar.node
            }}
          />
        </TopEdge>
        <WaveStrip screen={screen} />
        <BottomEdge>
          <HeroSkills screen={screen} />
        </BottomEdge>
      </node>
    </node>
  )
}

/** The way through the waves, seen at the start of each day below the board: above it a long one leaves no room. */
function WaveStrip({ screen }: { screen: BattleInfoUI }) {
  // The list's onLoad reckons with this width and with viewNode, which the ref below sets: 575 and
  // 115 give a margin of 57.5 and ceil(690 / 115) + 1 = 7 items.
  const list = part(BattleDaysProgressListView, { type: ListViewAlignmentType.Horizontal, width: WAVE, height: 50, itemPrefab: WaveItem })
  screen.dayScrollView = list
  return (
    <Sprite name="waves" frame="ui/pill" y={-380} w={WAVES + 44} h={76} ref={(panel) => (screen.dayProgressRootNode = panel.node)}>
      <Bar name="waveBar" color="green" back="slate" w={WAVE_BAR} h={24} ref={(bar) => (screen.dayProgress = bar)} />
      <node name="view" w={WAVES} h={70} ref={(view) => (list.viewNode = view)} parts={[new Mask()]}>
        <node name="strip" x={-WAVES / 2} anchor={[0, 0.5]} parts={[list]} />
      </node>
    </Sprite>
  )
}

/**
 * The list moves its items on to other waves, so nothing that belongs to one wave may be fixed
 * here; initView sets text and frame for each.
 */
function WaveItem() {
  const item = new BattleDaysProgressListItem()
  return (
    <node name="wave" parts={[item]}>
      <Sprite frame="" w={WAVE - 16} h={44} ref={(ground) => (item.ground = ground)}>
        <Text look="label" w={WAVE - 26} h={44} shrink ref={(label) => (item.dayText = label)} />
      </Sprite>
    </node>
  )
}

function HeroSkills({ screen }: { screen: BattleInfoUI }) {
  const list = part(HeroBulletSkillIconList, { itemPrefab: SkillSlot })
  screen.heroSkillIconList = list
  // List and Layout share a node, so hiding the list's node hides the slots as well. Four slots of
  // 98 with gaps of 14 take 434.
  return <node name="skills" y={96} parts={[list, part(Layout, { gapX: 14 })]} />
}

/**
 * The outer frame stays when a slot is empty: initView switches off just the card, and with it
 * icon, shade and level. The shade is filled by left / cd, so 3 of 12 gives 0.25.
 */
function SkillSlot() {
  // It sits on the outermost node, because HeroBulletSkillIconList looks for it there with
  // node.get.
  const item = new HeroBulletSkillIconItem()
  return (
    <Sprite name="slot" frame="ui/slot" w={98} h={98} parts={[item]}>
      <Sprite name="skill" frame="ui/card" w={98} h={98} ref={(card) => (item.iconRootNode = card.node)}>
        <Sprite name="icon" frame="" w={76} h={76} ref={(icon) => (item.iconSprite = icon)} />
        <Sprite name="cd" frame="effect/cell_shade" fillMode="radial" fill={0} w={90} h={90} ref={(mask) => (item.cdMask = mask)} />
        <Row x={20} y={-40} gap={0}>
          <Text look="label" text="Lv" />
          <Text name="level" look="label" ref={(label) => (item.levelLabel = label)} />
        </Row>
      </Sprite>
    </Sprite>
  )
}
