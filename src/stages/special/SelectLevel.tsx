/*
 * Builds the popup in which one level of a resource stage is looked at, fought or swept. The
 * screen object is made first; the refs hand it the labels, icons, button nodes and the monster's
 * loader, and the taps call back into it. Level, tries, costs, awards and monster are left blank
 * here, because the screen writes them when it is shown and again when the level changes.
 */
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { Inset, Popup, RoundButton, Row, Text } from '../../ui'
import { FightButton } from '../FightButton'
import { SpecialStageSelectLevelUI } from './SpecialStageSelectLevelUI'

export function SelectLevel() {
  const screen = new SpecialStageSelectLevelUI()
  // Made outside the tree because two sides need the same list: the screen feeds it rewards, and
  // the row named awards carries it as a part.
  screen.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <RewardCell /> })
  // The title is empty until onShow writes the stage's name into its label. The sweep button also
  // hands over its node, since it is hidden on a level not yet passed; the fight button stays and
  // needs no such handle.
  return (
    <Popup name="SpecialStageSelectLevelUI" screen={screen} title="" titleRef={(label) => (screen.stageNameLabel = label)} w={640} h={858} onOutside={() => screen.onClickClose()}>
      <Inset y={146} w={580} h={420}>
        <Sprite frame="ui/rays" color={0xfff6dc} w={480} h={400} y={-10} />
        <Sprite frame="ui/shadow" y={-110} w={230} h={46} />
        <LoadHeroPrefab name="boss" ref={(loader) => (screen.bossLoader = loader)} y={-8} />
        <Text name="level" look="banner" ref={(label) => (screen.stageIdLabel = label)} y={158} scale={0.7} />
        <Text name="times" ref={(label) => (screen.timesLabel = label)} y={-170} />
        <RoundButton name="btn_previous" glyph="left" color="orange" x={-224} w={88} onClick={() => screen.onClickPreStageId()} ref={(button) => (screen.preBtnNode = button.node)} />
        <RoundButton name="btn_next" glyph="right" color="orange" x={224} w={88} onClick={() => screen.onClickNextStageId()} ref={(button) => (screen.nextBtnNode = button.node)} />
      </Inset>
      <Row y={-140} gap={20}>
        <Text look="heading" text="通关奖励" />
        <Row name="awards" gap={12} parts={[screen.awardList]} />
      </Row>
      <Row y={-304} gap={26}>
        <FightButton name="btn_sweep" text="扫 荡" kind="secondary" w={272} iconRef={(icon) => (screen.sweepCostIcon = icon)} costRef={(label) => (screen.sweepCostNumLabel = label)} onClick={() => screen.onClickSweep()} ref={(button) => (screen.sweepBtnNode = button.node)} />
        <FightButton name="btn_fight" w={272} iconRef={(icon) => (screen.fightCostIcon = icon)} costRef={(label) => (screen.fightCostNumLabel = label)} onClick={() => screen.onClickFight()} />
      </Row>
    </Popup>
  )
}
