import { ObjectPoolManager } from '../../battle/field/ObjectPoolManager'
import { EffectManager } from '../../effects/EffectManager'
import type { Node, Point } from '../../engine/Node'
import { stopTweens, tween } from '../../engine/tween'
import { Label } from '../../engine/visuals'
import { AudioDefine } from '../../framework/AudioConst'
import { ConstEffectID } from '../../framework/CommonConst'
import { GameVars } from '../../framework/GameVars'
import type { Merge, MergedRun } from '../model/merge'
import { columnOf, rowOf } from '../model/places'
import { placeIn, placesOf, type Run } from '../model/runs'
import type { BattleUI } from './BattleUI'
import { confettiEffect, raysEffect } from './boardEffects'
import type { RoleGridView } from './RoleGridView'
import { showEffect } from './showEffect'
import { TalkBubble } from './TalkBubble'

const STEP_LABEL = { rise: 50, time: 0.5 }
/** Seconds until the roles of a match have met. */
const MEETING = 0.2
/** How far the neighbours of a role that has risen give way. */
const PUSH = 9
/** From so many on a match is an event. */
const GREAT_MATCH = 5
const CELEBRATION_TIME = 1.2

/** What the player sees of the changes that the board has made. */
export class BoardShow {
  constructor(private readonly ui: BattleUI) {}

  /** Roles that match stand out while the moved one still slides to them. */
  announce(runs: readonly Run[]): void {
    for (const place of new Set(runs.flatMap(placesOf))) this.ui.cells.at(place)!.announceMatch()
  }

  /** A role leaves the board where it is seen now. */
  playPuff({ node }: RoleGridView): void {
    EffectManager.ins.createEffect(ConstEffectID.RoleDisappearEffectID, this.ui.upEffectNode, node.toWorld())
    GameVars.audio.playEffect(AudioDefine.EFFECT_ROLE_GONE)
  }

  playMerge({ runs, worn }: Merge): void {
    // First, so that a great match shakes the board its own way.
    this.ui.scheduleOnce(() => this.land(runs.flatMap(({ rising }) => rising)), MEETING)
    for (const merged of runs) {
      this.playRun(merged)
      if (merged.run.count >= GREAT_MATCH) this.celebrate(merged.run)
    }
    for (const place of new Set(worn)) this.ui.specialGridViewCtrl.playBlockGridDelAnimation(place, this.ui.cells.infoOf(place).girdTypeData)
  }

  /** Those who have risen push their neighbours aside, and the board feels it. */
  private land(risen: readonly number[]): void {
    const { cells } = this.ui
    for (const [place, view] of cells.all()) {
      const near = risen.filter((other) => Math.abs(rowOf(other) - rowOf(place)) <= 1 && Math.abs(columnOf(other) - columnOf(place)) <= 1)
      if (near.length === 0 || risen.includes(place)) continue
      const wayFrom = (line: (place: number) => number) => near.reduce((way, other) => way + line(place) - line(other), 0) / near.length
      view.nudge(wayFrom(columnOf) * PUSH, -wayFrom(rowOf) * PUSH)
    }
    this.bump()
  }

  /** The others fly to the nearest one that rises. */
  private playRun({ run, rising, vanishing, talking }: MergedRun): void {
    const { cells } = this.ui
    const goals = rising.length > 0 ? rising : placesOf(run)
    for (const place of vanishing) {
      const goal = [...goals].sort((a, b) => distance(a, place) - distance(b, place))[0]
      const { posX, posY } = cells.infoOf(goal)
      cells.at(place)!.playDisappear({ x: posX, y: posY })
    }
    if (talking !== null) cells.at(talking)!.showTalk = true
    this.raise(rising)
  }

  /** The roles there have changed their level, or have become a gold bean. */
  raise(places: readonly number[]): void {
    for (const place of places) {
      const { typeId, level } = this.ui.model.at(place)!
      const view = this.ui.cells.at(place)!
      const { role } = view
      if (!role) continue
      if (role.typeId !== typeId) {
        role.initObject(role.id, typeId)
        role.onInit()
      }
      role.setFightLevel(level)
      view.playUpgradeAnimation()
    }
  }

  /** A match of five lights up and shakes the board as soon as its roles have met. */
  private celebrate(run: Run): void {
    const { posX: x, posY: y } = this.ui.cells.infoOf(placeIn(run, run.startIndex + 2))
    this.ui.scheduleOnce(() => this.celebrateAt({ x, y }), MEETING)
  }

  /** Rays, confetti and a shaking board. */
  celebrateAt(place: Point): void {
    showEffect(raysEffect, this.ui.lowEffectNode, place, CELEBRATION_TIME)
    showEffect(confettiEffect, this.ui.upEffectNode, place, CELEBRATION_TIME)
    GameVars.audio.playEffect(AudioDefine.EFFECT_ROLE_GREAT)
    this.shake()
  }

  /** The board gives way under a weight. */
  private bump(): void {
    const { shakeNode } = this.ui
    stopTweens(shakeNode)
    tween(shakeNode, { to: { x: 0, y: -8 }, time: 0.05, ease: 'quadOut' }, { to: { y: 3 }, time: 0.08 }, { to: { y: 0 }, time: 0.07 })
  }

  /** Who speaks falls silent. */
  hush(): void {
    for (const bubble of this.ui.talkRootNode.children) bubble.get(TalkBubble)?.hush()
  }

  /** Everything trembles, the board with all that stands on it. */
  shake(strength = 1): void {
    const { shakeNode } = this.ui
    stopTweens(shakeNode)
    const moves = [[6, -5], [-6, 4], [5, 4], [-4, -4], [2, 2], [0, 0]].map(([x = 0, y = 0]) => ({ to: { x: x * strength, y: y * strength }, time: 0.045 }))
    tween(shakeNode, ...moves)
  }

  /** The steps that a cascade has earned rise from the runs that earned them. */
  showAddStepAnimation(runs: readonly Run[], round: number): void {
    const pools = ObjectPoolManager.getInstance()
    for (const run of runs) {
      const node = pools.getAddStepNode(this.ui.addStepPrefab)
      const { posX, posY } = this.ui.cells.infoOf(placeIn(run, run.startIndex + run.count - 1))
      const label = node.getBelow(Label)
      if (label) label.text = `+${round}步`
      this.ui.monsterRootNode.addChild(node)
      this.rise(node, { x: posX, y: posY }, () => pools.recycleAddStepNode(node))
    }
  }

  private rise(node: Node, { x, y }: Point, done: () => void): void {
    node.setPosition(x, y)
    node.scale = 0.5
    tween(node, { to: { scale: 1 }, time: 0.2, ease: 'backOut' })
    tween(node, { to: { y: y + STEP_LABEL.rise }, time: STEP_LABEL.time, ease: 'quadOut' }, { call: done })
  }
}

function distance(place: number, other: number): number {
  return Math.abs(rowOf(place) - rowOf(other)) + Math.abs(columnOf(place) - columnOf(other))
}
