/*
 * Builds the three endings of a battle, won, ended and lost, around one common frame. Each makes
 * its own BattleSettlementUI and passes it to Result, which adds the award list, the button and
 * five damage bars and hands the screen their nodes through refs. The ending itself brings only
 * the head and what goes with it, such as confetti or advice. All share the enter clip, which
 * finds its nodes by name, so a head must be called "head" to spring in.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part, type Place } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { type ParticleLook, Particles } from '../../engine/Particles'
import { Sprite } from '../../engine/visuals'
import { HeroCardFace, RoleCardFace } from '../../inventory/faces/CardFaces'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import { RewardLayout } from '../../inventory/rewards/RewardLayout'
import { colors, fadeOut, Inset, PrimaryButton, Rays, Row, Shade, SoundButton, Text } from '../../ui'
import { BattleSettlementDamageItem, FULL_BAR } from './BattleSettlementDamageItem'
import { BattleSettlementUI } from './BattleSettlementUI'

/**
 * Serves all three endings, though only the lost one has an "advice" node. The panel is there
 * first; the drawer waits until 0.1 and is unfolded at 0.3, together with the awards on it.
 */
const enter: Clip = {
  name: 'enter',
  duration: 0.7,
  tracks: [
    { node: 'shade', field: 'opacity', keys: [[0, 0], [0.2, 255]] },
    { node: 'panel', field: 'scale', keys: [[0, 0.7, 'backOut'], [0.3, 1]] },
    { node: 'panel', field: 'opacity', keys: [[0, 0], [0.12, 255]] },
    { node: 'drawer', field: 'scaleY', keys: [[0, 0], [0.1, 0, 'backOut'], [0.3, 1]] },
    // What stands below comes with its panel, and never alone over the bright field.
    ...['awardTitle', 'awards'].map((node) => ({ node, field: 'opacity', keys: [[0, 0], [0.15, 0], [0.3, 255]] as const })),
    // What can be tapped is whole when it takes touches.
    ...['advice', 'btn_ok'].map((node) => ({ node, field: 'opacity', keys: [[0, 0], [0.5, 0], [0.7, 255]] as const })),
    { node: 'head', field: 'scale', keys: [[0, 0], [0.12, 0, 'elasticOut'], [0.6, 1]] },
  ],
}

/**
 * The directions lie 20 to either side of 270, and the node that carries this stands at y 760,
 * well over the head at 470.
 */
const confetti: ParticleLook = {
  frames: [1, 2, 3, 4, 5].map((kind) => `effect/confetti_${kind}`),
  count: 26,
  time: 0,
  endless: true,
  life: [2.4, 3.4],
  angle: [250, 290],
  speed: [160, 320],
  gravity: -60,
  radius: 380,
  size: [22, 20],
  alpha: [1, 0.4],
  spin: [-300, 300],
}

export function SettlementWin() {
  const screen = new BattleSettlementUI()
  return (
    <Result name="SettlementWinUI" screen={screen}>
      <Glory frame="ui/result_win" size={180} text="胜 利" />
      <node name="confetti" y={760} parts={[part(Particles, { look: confetti })]} />
    </Result>
  )
}

export function SettlementEnd() {
  const screen = new BattleSettlementUI()
  return (
    <Result name="SettlementEndUI" screen={screen}>
      <Glory frame="ui/result_end" size={170} text="挑战结束" />
    </Result>
  )
}

/** The head of a fight that was worth it. */
function Glory({ frame, size, text }: { frame: string; size: number; text: string }) {
  // Rays, picture and banner are children of one node, so the clip's scale lets them spring up as
  // one.
  return (
    <node name="head" y={470}>
      <Rays color={colors.gold} w={820} opacity={170} round={16} />
      <Sprite frame={frame} y={96} w={size} h={size} />
      <Text look="banner" text={text} y={-24} />
    </node>
  )
}

export function SettlementLose() {
  const screen = new BattleSettlementUI()
  // The advice takes the room where the button stands otherwise: its row is centred at -435 and
  // 132 high, so it reaches down to -501. Hence the button moves from -441 to -610.
  return (
    <Result name="SettlementLoseUI" screen={screen} okY={-610}>
      <node name="head" y={450}>
        <Sprite frame="ui/glow" y={60} w={420} h={320} opacity={120} />
        <Sprite frame="ui/result_lose" y={96} w={150} h={150} />
        <Text look="banner" text="再接再厉" y={-24} />
      </node>
      <node name="advice" ref={(node) => (screen.adviceNode = node)}>
        <Text look="label" text="你可以通过以下方式提升实力" y={-345} />
        <Row y={-435} gap={16}>
          <Advice name="btn_card" icon="icon/card" text="提升角色" onClick={() => screen.onClickCardUp()} />
          <Advice name="btn_mall" icon="icon/mall" text="角色获取" onClick={() => screen.onClickGetRole()} />
          <Advice name="btn_hero" icon="icon/temple" text="提升英雄" onClick={() => screen.onClickHeroUp()} />
        </Row>
      </node>
    </Result>
  )
}

/**
 * Three of these at 200 with two gaps of 16 take 632, which stays within the 690 of the panel
 * above.
 */
function Advice({ name, icon, text, onClick }: { name: string; icon: string; text: string; onClick: () => void }) {
  return (
    <SoundButton name={name} w={200} h={132} onClick={onClick} parts={[part(Sprite, { frame: 'ui/card' })]}>
      <Sprite frame={icon} y={20} w={66} h={66} />
      <Text text={text} y={-36} />
    </SoundButton>
  )
}

interface ResultProps extends Pick<Place, 'name' | 'children'> {
  screen: BattleSettlementUI
  /**
   * Height of the confirm button, for an ending that needs the usual place for something else.
   */
  okY?: number
}

/** What all three have in common; their children stand above it. */
function Result({ screen, name, okY = -441, children }: ResultProps) {
  // Must be set before the tree is built, since the "awards" node below takes this same object as
  // a part. The screen and the node thus share one list, and itemPrefab builds a new cell at each
  // call.
  screen.awardListView = part(RewardLayout, { itemPrefab: () => <RewardCell /> })
  // The drawer hangs from its upper edge at -30, while the panel reaches down to 126 - 215 = -89.
  // Its top thus lies behind the panel, which comes later in the tree, and scaleY lets it slide
  // out downwards.
  return (
    <node name={name} parts={[screen, part(Animation, { clips: [enter, fadeOut] })]}>
      <Shade alpha={0.82} />
      {children}
      <Sprite name="drawer" frame="ui/panel" y={-30} w={650} h={280} anchor={[0.5, 1]} ref={({ node }) => (screen.awardDrawerNode = node)} />
      <Sprite name="panel" frame="ui/panel" y={126} w={690} h={430}>
        <Inset name="summary" y={152} w={630} h={64} />
        <Row y={152} gap={40}>
          <Row gap={10}>
            <Text text="抵御波数:" />
            <Text name="days" look="heading" ref={(label) => (screen.daysTxt = label)} />
          </Row>
          <Row gap={10}>
            <Text text="累计伤害:" />
            <Text name="total" look="heading" ref={(label) => (screen.totalDamageTxt = label)} />
          </Row>
        </Row>
        <Text look="note" text="伤害值" y={98} />
        {[0, 1, 2, 3, 4].map((index) => <DamageBar screen={screen} index={index} />)}
      </Sprite>
      <Text name="awardTitle" text="获得奖励：" y={-126} ref={(label) => (screen.awardTitleNode = label.node)} />
      <node name="awards" scale={0.94} parts={[part(Layout, { gapX: 12, gapY: 12 }), screen.awardListView]} />
      <PrimaryButton name="btn_ok" text="确 定" y={okY} w={280} ref={(button) => (screen.btnOk = button)} onClick={() => screen.onClickSure()} />
    </node>
  )
}

/** The hero stands first. */
function DamageBar({ screen, index }: { screen: BattleSettlementUI; index: number }) {
  const item = new BattleSettlementDamageItem()
  const isHero = index === 0
  // The roles are pushed in the order in which Result builds the bars, so "damage1" is the first
  // of roleDamageItemList and "damage4" the last. Building them in another order would give the
  // damage to other places.
  if (isHero) screen.heroDamageItem = item
  else screen.roleDamageItemList.push(item)
  // One node serves as the item's field and as a child below, so whatever the item does to
  // cardNode is seen in this very place.
  item.cardNode = isHero ? <HeroCardFace scale={0.58} /> : <RoleCardFace scale={0.725} />
  // Five places 128 apart, from -256 to 256, with the hero at the far left. The fill is anchored
  // at its left end, so it grows to the right from -FULL_BAR / 2; at a width of FULL_BAR it leaves
  // a rim of 4 at both ends of the back, which is 8 wider.
  return (
    <node name={`damage${index}`} x={(index - 2) * 128} y={4} parts={[item]}>
      {item.cardNode}
      <Sprite name="bar" frame="ui/bar/back_light" y={-144} w={FULL_BAR + 8} h={26}>
        <Sprite name="fill" frame="ui/bar/orange" x={-FULL_BAR / 2} h={18} anchor={[0, 0.5]} ref={(fill) => (item.damageProgress = fill)} />
      </Sprite>
      <Text name="damage" look="label" y={-112} w={124} h={34} shrink ref={(label) => (item.damageTxt = label)} />
    </node>
  )
}
