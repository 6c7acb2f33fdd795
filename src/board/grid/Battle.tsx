/*
 * Builds the node tree of the battle screen and joins it to the components that run it. Battle
 * first makes the screen, the ground drawer and the special cell controller, with the prefabs they
 * will copy; refs in the tree then hand them their layers. Land does the same for the scenery,
 * while HeroView and BonusSign are small trees to be copied later. Layers and links must be in
 * place before BattleUI.onShow runs, because it draws into them at once.
 */
import { SpecialGridImagePath } from '../../../common/battle/BattleConst'
import { Animation, type Clip } from '../../engine/Animation'
import { TouchBlock } from '../../engine/Button'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { Text } from '../../ui'
import { BattleGuideController } from '../guide/BattleGuideController'
import { TestPanel } from '../hud/TestPanel'
import { BattleMapGridController } from './BattleMapGridController'
import { BattleUI } from './BattleUI'
import { BlackHole } from './BlackHole'
import { BossPath } from './BossPath'
import { Cell, Speech } from './Cell'
import { Danger, HeroHp } from './HeroHp'
import { SpecialGridBuffPropView } from './SpecialGridBuffPropView'
import { SpecialGridView } from './SpecialGridView'
import { SpecialGridViewController } from './SpecialGridViewController'
import { Transition } from './Transition'

/** The board lies above this point, on which the hero stands; it zooms about it. */
const HERO_Y = -461
/** From there to the upper left corner of the cells. */
const CORNER = { x: -210, y: 570 } as const

/**
 * Only the shake node is animated, so the board grows from 0.8 to full size while its siblings,
 * such as the land and the banners, stay still. It is opaque after 0.12 s, well before the growth
 * ends at 0.3 s. Tracks find their nodes by name, so renaming a node means renaming it here too.
 */
const enter: Clip = {
  name: 'enter',
  duration: 0.3,
  tracks: [
    { node: 'shake', field: 'scale', keys: [[0, 0.8, 'backOut'], [0.3, 1]] },
    { node: 'shake', field: 'opacity', keys: [[0, 0], [0.12, 255]] },
  ],
}

/** Clouds go over the hills. */
const drift: Clip = {
  name: 'drift',
  duration: 120,
  wrap: 'loop',
  tracks: [
    { node: 'cloud1', field: 'x', keys: [[0, -100], [66, 820], [66, -820], [120, -100]] },
    { node: 'cloud2', field: 'x', keys: [[0, 240], [40, 820], [40, -820], [120, 240]] },
  ],
}

export function Battle() {
  const screen = part(BattleUI, {
    gridPrefab: Cell,
    heroViewPrefab: HeroView,
    blackHolePrefab: BlackHole,
    bossPathPrefab: BossPath,
    addStepPrefab: () => <Text name="addStep" look="gold" text="" />,
    transitionPrefab: Transition,
    talkPrefab: Speech,
    battleGuideCtrl: new BattleGuideController(),
  })
  // The controller is created inside the call that makes the screen, so its link back can only be
  // set afterwards.
  screen.battleGuideCtrl.ui = screen
  const grid = part(BattleMapGridController, { gridMapPrefab: () => <Sprite /> })
  const special = part(SpecialGridViewController, {
    // Each call makes a new SpecialGridView, so no two cells share one component.
    blockGridPrefab: () => <Sprite frame="" parts={[new SpecialGridView()]} />,
    buffGridPrefab: () => <Sprite frame={`${SpecialGridImagePath}img_lattice_jia`} />,
    debuffGridPrefab: () => <Sprite frame={`${SpecialGridImagePath}img_lattice_jian`} />,
    buffPropGridPrefab: BonusSign,
  })
  // onShow initialises the special cells first and passes them to the grid, which takes the
  // board's layout from them.
  screen.gridCtrl = grid
  screen.specialGridViewCtrl = special
  // Later siblings cover earlier ones: blockers lie under the roles in gridRootNode, signs over
  // them. As laid out here, the corner of the cells is at x = 1.42 * -210 = -298.2 and y = -461 +
  // 1.42 * 570 = 348.4.
  return (
    <node name="BattleUI" parts={[screen, grid, special, screen.battleGuideCtrl, part(Animation, { clips: [enter] })]}>
      <Land grid={grid} />
      <node name="ground" ref={(node) => (screen.groundNode = node)} />
      <node name="shake" ref={(node) => (screen.shakeNode = node)}>
        <node name="battleUIRootNode" y={HERO_Y} scale={1.42} ref={(node) => (screen.battleUIRootNode = node)}>
          <node name="objectRootNode" x={CORNER.x} y={CORNER.y} ref={(node) => (screen.objectRootNode = node)}>
            <node name="frame" ref={(node) => (grid.frameRootNode = node)} />
            <node name="squares" ref={(node) => (grid.gridMapRootNode = node)} />
            <node name="blockers" ref={(node) => (special.underGridRootNode = node)} />
            <node name="bossPathRootNode" ref={(node) => (screen.bossPathRootNode = node)} />
            <node name="blackHoleRootNode" ref={(node) => (screen.blackHoleRootNode = node)} />
            <node name="lowEffectNode" ref={(node) => (screen.lowEffectNode = node)} />
            <node name="gridRootNode" ref={(node) => (screen.gridRootNode = node)} />
            <node name="signs" ref={(node) => (special.upGridRootNode = node)} />
            <node name="heroRootNode" ref={(node) => (screen.heroRootNode = node)} />
            <HeroHp screen={screen} />
            <node name="monsterRootNode" ref={(node) => (screen.monsterRootNode = node)} />
            <node name="upEffectNode" ref={(node) => (screen.upEffectNode = node)} />
            <node name="damageRootNode" ref={(node) => (screen.damageRootNode = node)} />
            <node name="talkRootNode" ref={(node) => (screen.talkRootNode = node)} />
          </node>
        </node>
      </node>
      <node name="banners" ref={(node) => (screen.bannerNode = node)} />
      <Danger screen={screen} />
      <node name="clickUINode" w={3000} h={4000} active={false} parts={[new TouchBlock()]} ref={(node) => (screen.clickUINode = node)} />
      <TestPanel board={screen} x={-12} y={-500} />
    </node>
  )
}

/** What lies behind the board, with the light of the kind of fight over it. */
function Land({ grid }: { grid: BattleMapGridController }) {
  // The node sits at the hero's height so that scaling it leaves that point still; its children
  // are moved back by the same amount. At scale 1 the map's middle is at -461 + 461 = 0; with one
  // row more the scale is 1.02 and the middle rises to -461 + 1.02 * 461 = 9.22.
  return (
    <node name="land" y={HERO_Y} ref={(node) => (grid.landNode = node)}>
      <Sprite name="map" frame="" y={-HERO_Y} parts={[new TouchBlock()]} ref={(sprite) => (grid.mapSprite = sprite)} />
      <node name="clouds" y={-HERO_Y} parts={[part(Animation, { defaultClip: drift, playOnLoad: true })]}>
        <Sprite name="cloud1" frame="login/cloud" y={628} scale={0.6} opacity={170} />
        <Sprite name="cloud2" frame="login/cloud" y={684} scale={0.9} opacity={130} />
      </node>
      <Sprite name="mood" frame="" y={-HERO_Y} ref={(sprite) => (grid.moodSprite = sprite)} />
    </node>
  )
}

function HeroView() {
  // The shadow comes first, so whatever is put into Pos is drawn over it.
  return (
    <node name="HeroView">
      <Sprite name="shadow" frame="ui/shadow" y={-52} w={110} h={30} />
      <node name="Pos" />
    </node>
  )
}

function BonusSign() {
  // Made anew for each sign, because the ref below stores that sign's own sprite in it.
  const view = new SpecialGridBuffPropView()
  return (
    <node name="sign" parts={[view]}>
      <Sprite frame="" x={-32} y={32} w={40} h={40} ref={(sprite) => (view.img = sprite)} />
    </node>
  )
}
