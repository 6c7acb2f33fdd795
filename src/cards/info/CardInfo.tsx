/*
 * Builds the popup of one card, with a tab for levels, a tab for advancing, the undo buttons and
 * the skill bubble. A CardInfoUI is made first and collects the views through refs; clicks go back
 * to it, or to the level-up view for its own button. Tutorial marks are placed on the controls
 * they point at, each with its phase and step.
 */
import type { Item } from '../../../common/inventory/Bag'
import { part } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { GuidePhase } from '../../framework/GuideConst'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { Bar, GuideMark, Popup, PrimaryButton, RedDot, Row, SecondaryButton, type TabRow, Tabs, Text } from '../../ui'
import { Advanced } from '../advance/Advanced'
import { CardDetails, facePlace } from '../details/CardDetails'
import { SkillTips } from '../details/SkillTips'
import { CardInfoUI } from './CardInfoUI'
import { CardLevelUpView } from './CardLevelUpView'
import { cardPlace } from './cardPlace'
import { CostCell } from './CostCell'

export function CardInfo() {
  const screen = new CardInfoUI()
  // Runs as the tab row hands itself over, and hangs a tutorial mark on the second tab, the one
  // for advancing.
  const setTabs = (tabs: TabRow) => {
    screen.tabs = tabs
    // Asked for later as a function, because advancedView is not yet set when the tabs are built.
    // The mark is due while the advance is affordable and its tab is not open yet.
    tabs.tabs[1].node.addChild(<GuideMark phase={GuidePhase.Card_Up} step={4} isDue={() => screen.advancedView.isAffordable && !screen.advancedView.node.active} />)
  }
  return (
    <Popup name="CardInfoUI" screen={screen} title="" titleRef={(label) => (screen.nameTxt = label)} w={680} h={1220} closeMark={<GuideMark phase={GuidePhase.Card_Up} step={10} />}>
      <Tabs names={['升级', '进阶']} y={512} w={616} h={66} onSelect={(index) => screen.onClickTab(index)} ref={setTabs} />
      <LevelUp screen={screen} />
      <Advanced ref={(view) => (screen.advancedView = view)} />
      <Row name="undo" y={-540} gap={24}>
        <SecondaryButton name="btn_reset" text="重置" w={180} scale={0.85} onClick={() => screen.onClickResetCard()} ref={(button) => (screen.resetButtonNode = button.node)} />
        <SecondaryButton name="btn_resolve" text="分解" w={180} scale={0.85} onClick={() => screen.onClickResolveCard()} />
      </Row>
      <SkillTips ref={(tips) => (screen.skillTips = tips)} />
    </Popup>
  )
}

function LevelUp({ screen }: { screen: CardInfoUI }) {
  const view = new CardLevelUpView()
  screen.levelUpView = view
  // Made ahead of the tree so that the view can keep it and the costs node can carry the same
  // part. It stands beside a Layout with a gap of 34.
  view.costLayoutList = part(CustomLayout<Item>, { itemPrefab: CostCell })
  // The details are shifted so that the point facePlace inside them lands on cardPlace. With a
  // face at x -200 and a wanted x of 0, the details would stand at x 200.
  return (
    <node name="levelUp" parts={[view]}>
      <CardDetails x={cardPlace.x - facePlace.x} y={cardPlace.y - facePlace.y} ref={(details) => (view.cardDetailsView = details)} />
      <Bar name="level" color="gold" y={-250} w={616} h={38} ref={(bar) => (view.levelBar = bar)} labelRef={(label) => (view.levelTxt = label)} />
      <node name="costs" y={-306} parts={[part(Layout, { gapX: 34 }), view.costLayoutList]} />
      <PrimaryButton name="btn_level_up" mustBeSeen y={-396} w={360} h={110} labelRef={(label) => (view.levelUpBtnText = label)} onClick={() => view.onClickLevelUp()} ref={(button) => (view.levelUpButtonNode = button.node)}>
        <RedDot x={168} y={46} ref={(dot) => (view.redPoint = dot)} />
        <GuideMark phase={GuidePhase.Card_Up} step={3} isDue={() => view.isLesson} />
      </PrimaryButton>
      <Text look="note" text="长按升级按钮可进行连续升级" y={-474} ref={(label) => (view.hintNode = label.node)} />
      <node name="flight" ref={(node) => (view.flightNode = node)} />
    </node>
  )
}
