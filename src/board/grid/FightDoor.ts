import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { EffectManager } from '../../effects/EffectManager'
import { instantiate } from '../../engine/assets'
import { guarded } from '../../engine/guard'
import type { Node } from '../../engine/Node'
import { type Easing, stopTweens, tween } from '../../engine/tween'
import { AudioDefine } from '../../framework/AudioConst'
import { ConstEffectID } from '../../framework/CommonConst'
import { GameVars } from '../../framework/GameVars'
import { applyLevelCells } from '../model/changes'
import type { BattleUI } from './BattleUI'
import { HandleState } from './BoardFlow'
import { BossLane } from './BossPath'
import { Triumph } from './Triumph'

const { BATTLE_GRID_SIZE: CELL, BATTLE_ROW_NUMBER: BASE_ROWS, MONSTER_MOVE_END_POSITION_Y: HERO_Y } = BattleConfig
const HERO_X = 210

/** Size of the board while the player moves, and during the fight. */
const scales = { normal: 1.42, fight: 1 } as const

const ZOOM_TIME = 1
const START_TIME = 0.7
const HERO_TIMES = { enter: 0.5, exit: 0.3 } as const

/** The way from the moves into the fight and back: the board zooms, the hero comes and goes. */
export class FightDoor {
  private hero!: Node
  /** Where the layer of the board stands with the fewest rows. */
  private objectY: number | null = null

  private readonly triumph: Triumph

  constructor(private readonly ui: BattleUI) {
    this.triumph = new Triumph(ui)
  }

  /** `hp` is what an earlier fight has left; 0 for all. */
  showHero(typeId: number, hp: number): void {
    const hero = this.ui.battleField.getAIManager().createAIObject(AIObjectType.Hero, typeId)
    this.hero = instantiate(this.ui.heroViewPrefab)
    this.ui.heroRootNode.addChild(this.hero)
    this.hero.active = false
    if (!hero) return
    this.hero.child('Pos')?.addChild(hero.node)
    hero.rootNode = this.hero
    if (hp > 0) hero.setPropValue(RoleProperties.hp, hp)
    hero.showHp()
  }

  /** A longer board reaches further up, and the hero stands below it. */
  updatePosition(isAnimated = false): void {
    const added = CELL * (this.ui.model.rowNumber - BASE_ROWS)
    const { objectRootNode, heroHpNode, bossPathRootNode } = this.ui
    this.hero.setPosition(HERO_X, HERO_Y - added)
    heroHpNode.setPosition(HERO_X, HERO_Y - added - 62)
    for (const marker of bossPathRootNode.children) this.placeMarker(marker)
    this.objectY ??= objectRootNode.y
    const y = this.objectY + added
    if (isAnimated) tween(objectRootNode, { to: { y }, time: ZOOM_TIME, ease: 'smooth' }, { call: () => this.onRisen() })
    else objectRootNode.y = y
  }

  /** A board that has gone on since, because the pick's screen has closed, is left alone. */
  private onRisen(): void {
    if (this.ui.flow.state === HandleState.AddRow) this.ui.flow.fill()
  }

  // Into the fight

  /** The steps are spent. */
  startEnterFight(): void {
    const { ui } = this
    if (ui.flow.state === HandleState.Fighting) return
    ui.flow.state = HandleState.Fighting
    this.playHeroEffect(ConstEffectID.HeroEnterEffectID)
    ui.scheduleOnce(() => this.showHeroNode(true), HERO_TIMES.enter)
    this.zoom(scales.fight, () => {
      for (const { place, change } of applyLevelCells(ui.model)) {
        ui.cells.at(place)!.showTalk = change > 0
        ui.display.raise([place])
      }
      EffectManager.ins.createEffect(ConstEffectID.Fight_Start, ui.node)
      GameVars.audio.playEffect(AudioDefine.EFFECT_FIGHT_START)
      ui.scheduleOnce(() => ui.flow.proceed(() => {
        ui.clickUINode.active = true
        ui.battleField.startFight()
      }), START_TIME)
    })
  }

  /** Back to the moves; the battle field hears of it once. */
  onFightEnd(isRestart: boolean): void {
    const { ui } = this
    ui.flow.state = HandleState.Fighting
    ui.bossPathRootNode.destroyChildren()
    ui.clickUINode.active = false
    this.playHeroEffect(ConstEffectID.HeroExitEffectID)
    ui.scheduleOnce(() => this.showHeroNode(false), HERO_TIMES.exit)
    ui.battleGuideCtrl.closeHeroAttackGuide()
    if (isRestart) GameVars.audio.playEffect(AudioDefine.EFFECT_SWITCH_UI)
    else guarded(() => this.triumph.play())
    this.zoom(scales.normal, () => {
      ui.flow.continueTimes = 0
      ui.battleField.onExitFightUI(isRestart)
    }, isRestart ? 'smooth' : 'late')
  }

  private playHeroEffect(effectId: number): void {
    EffectManager.ins.createEffect(effectId, this.ui.heroRootNode, this.hero.toWorld())
  }

  private showHeroNode(isShown: boolean): void {
    this.hero.active = isShown
    this.ui.heroHpNode.active = isShown
  }

  private zoom(scale: number, done: () => void, ease: Easing = 'smooth'): void {
    const { battleUIRootNode } = this.ui
    stopTweens(battleUIRootNode)
    const zoomed = () => this.ui.flow.proceed(done)
    tween(battleUIRootNode, { to: { scale }, time: ZOOM_TIME, ease }, { call: zoomed })
  }

  // Where bosses will come

  showBossMovePath(x: number): void {
    const marker = instantiate(this.ui.bossPathPrefab)
    this.ui.bossPathRootNode.addChild(marker)
    marker.child('text')?.setPosition(x, 5)
    marker.child('lane')?.setPosition(x, 0)
    const picture = marker.child('img')
    if (picture) picture.x = x
    this.placeMarker(marker)
  }

  private placeMarker(marker: Node): void {
    const picture = marker.child('img')
    if (picture) picture.y = -CELL * this.ui.model.rowNumber - 50
    marker.get(BossLane)?.reach(this.ui.model.rowNumber * CELL)
  }
}
