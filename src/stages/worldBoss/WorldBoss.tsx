/*
 * Builds the world boss screen and wires it to its controller. WorldBoss makes one WorldBossUI and
 * passes it down to Health and Village; refs in all three hand the finished labels, bars, loaders
 * and nodes back to it. The tree itself holds no boss data: the controller fills these parts
 * later, and clicks go straight to its methods.
 */
import { RankType } from '../../../common/lobby/RankConst'
import { HPView } from '../../battle/fighters/HPView'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { LoadHeroPrefab } from '../../framework/LoadHeroPrefab'
import { RankButton } from '../../hall/RankButton'
import { ItemCounter } from '../../inventory/ItemCounter'
import type { Reward } from '../../inventory/rewards/RewardItem'
import { SmallReward } from '../../inventory/rewards/SmallReward'
import { Bar, BottomEdge, HelpButton, PrimaryButton, RedDot, Row, SecondaryButton, Text, TopEdge } from '../../ui'
import { ModeScreen } from '../frame/ModeScreen'
import { WorldBossUI } from './WorldBossUI'

/** Where the meadow begins, from the middle of the screen. */
const HORIZON = -60

/**
 * A ref dropped here leaves its field in WorldBossUI undefined, and the screen fails when it first
 * uses that field.
 */
export function WorldBoss() {
  const screen = new WorldBossUI()
  // Made before the tree, because the awards row below takes this very object as its part.
  screen.awardList = part(CustomLayout<Reward>, { itemPrefab: () => <SmallReward w={92} /> })
  const dock = [
    <SecondaryButton name="btn_close" text="关 闭" x={-246} y={222} w={170} onClick={() => screen.onClickClose()} />,
    <ItemCounter y={222} scale={1.2} ref={(view) => (screen.itemInfoView = view)} />,
    <RankButton board={RankType.WorldBoss} x={246} y={222} />,
  ]
  return (
    <ModeScreen name="WorldBossUI" screen={screen} title="领主入侵" scenery={<Village screen={screen} />} dock={dock}>
      <TopEdge>
        <HelpButton x={264} y={-160} onClick={() => screen.onClickOpenHelp()} />
        <Text name="bossName" look="gold" ref={(label) => (screen.levelTxt = label)} y={-232} />
        <Health screen={screen} />
      </TopEdge>
      <BottomEdge>
        <Row name="damage" y={552} gap={10} padLeft={34} padRight={34} h={60} parts={[part(Sprite, { frame: 'ui/pill' })]}>
          <Text look="label" text="累计伤害:" />
          <Text name="totalDamage" look="gold" ref={(label) => (screen.damageNumTxt = label)} />
        </Row>
        <Row name="awards" y={468} gap={10} parts={[screen.awardList]} />
        <PrimaryButton name="btn_fight" mustBeSeen y={356} w={360} h={120} ref={(button) => (screen.btnFigthNode = button.node)} onClick={() => screen.onClickFight()}>
          <Text look="title" text="挑 战" y={4} />
          <RedDot x={168} y={50} ref={(dot) => (screen.redPointFightNode = dot)} />
        </PrimaryButton>
      </BottomEdge>
    </ModeScreen>
  )
}

/** A pale bar shows for a moment what has just been lost. */
function Health({ screen }: { screen: WorldBossUI }) {
  // The same HPView is a part of the node and a field of the screen: updataInfo calls showHp on
  // it, and its hpProgress is the red bar below.
  const view = new HPView()
  screen.hPView = view
  // The red bar comes after the trail and has no back of its own, so the gold one stays visible
  // where it is longer. After a fall from 80% to 60%, gold shows between the two until it has
  // caught up.
  return (
    <node name="hp" y={-294} parts={[view]}>
      <Sprite name="frame" frame="mode/gold_frame" w={650} h={72} />
      <Bar name="trail" color="gold" back="dark" w={320} h={31} scale={2} ref={(bar) => (screen.trail = bar)} />
      <Bar name="health" color="red" back="none" w={320} h={31} scale={2} ref={(bar) => (view.hpProgress = bar)} />
      <Text name="hpShare" look="label" ref={(label) => (screen.hpTxt = label)} />
    </node>
  )
}

/** He stands behind the hill of a village, and the player's roles before it. */
function Village({ screen }: { screen: WorldBossUI }) {
  // Field and village take the colour that updataInfo sets; sky, rays and mountains are not
  // collected here and keep theirs.
  const lit = (sprite: Sprite) => void screen.village.push(sprite)
  // Order is depth: the boss comes before the field and the village, which cover his lower part,
  // and the roles come last. Of the four places, the outer two (index 0 and 3) stand 34 below the
  // horizon, the inner two 20. Each loader shares a node with its shadow, so that showCompanions
  // can hide both through the parent.
  return (
    <node name="village">
      <Sprite frame="login/sky" w={3000} h={2200} y={HORIZON} />
      <Sprite frame="mode/dusk" w={3000} h={2200} y={HORIZON + 500} ref={(sky) => screen.invasion.push(sky.node)} />
      <Sprite frame="ui/rays" w={1500} h={1500} y={HORIZON + 160} opacity={70} />
      <Sprite frame="mode/mountains" y={HORIZON + 70} ref={(mountains) => screen.invasion.push(mountains.node)} />
      <node name="boss" y={HORIZON - 48} scale={1.35}>
        <LoadHeroPrefab ref={(loader) => (screen.monsterLoader = loader)} />
      </node>
      <Sprite frame="stage/field" w={3000} h={1300} anchor={[0.5, 1]} y={HORIZON - 100} ref={lit} />
      <Sprite frame="mode/village" y={HORIZON - 50} ref={lit} />
      <node name="fires" ref={(node) => screen.invasion.push(node)}>
        <Sprite frame="mode/fire" x={-252} y={HORIZON + 4} />
        <Sprite frame="mode/fire" x={262} y={HORIZON + 8} scale={0.8} />
      </node>
      {[-126, -42, 42, 126].map((x, index) => (
        <node x={x} y={HORIZON - (index % 3 === 0 ? 34 : 20)}>
          <Sprite frame="ui/shadow" y={-30} w={76} h={20} />
          <LoadHeroPrefab ref={(loader) => void screen.companions.push(loader)} />
        </node>
      ))}
    </node>
  )
}
