/*
 * Shows the hero's hit points as a coloured bar over a white trail, with a red glow for danger.
 * Each call of showHp compares the share before and after: a loss starts the trail, the sound and
 * the trembling, anything else just sets the trail. The glow is a node apart from the bar, so it
 * is checked again whenever the bar is enabled or disabled. HeroHp has to be built before Danger,
 * whose ref finds the view through `heroHpNode`.
 */
import { HPView } from '../../battle/fighters/HPView'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import { stopTweens, tween, tweenForever } from '../../engine/tween'
import { visibleSize } from '../../engine/view'
import { Sprite } from '../../engine/visuals'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { Bar } from '../../ui'
import type { BattleUI } from './BattleUI'

/** Below this share the hero is in danger. */
const DANGER = 0.3
const TRAIL = { wait: 0.25, time: 0.4 } as const
/**
 * Pairs of x and angle, measured from rest and not from the last step, so a tremble that is cut
 * short leaves no lasting shift.
 */
const TREMBLE = [[-7, 3], [6, -3], [-5, 1], [3, 2], [0, 0]] as const

/** The hero's hit points: what a blow takes is seen in white for a moment, and danger reddens the edge of the screen. */
class HeroHpView extends HPView {
  barNode!: Node
  trail!: ProgressBar
  dangerNode!: Node

  override showHp(current: number, total: number): void {
    // Read first, because the call of super replaces it.
    const before = this.hpProgress.progress
    super.showHp(current, total)
    const share = this.hpProgress.progress
    this.hpProgress.bar!.frame = `ui/bar/${share < DANGER ? 'red' : 'green'}`
    this.showDanger()
    stopTweens(this.trail)
    // Brings back a bar that `vanish` has hidden.
    if (share > 0) this.barNode.active = true
    if (share >= before || !this.running) {
      this.trail.progress = share
      return
    }
    // A fall from 0.8 to 0.5 leaves white between the two for 0.25 s, which then shrinks for 0.4
    // s. Another blow meanwhile starts the wait anew from where the trail stands.
    tween(this.trail, { wait: TRAIL.wait }, { to: { progress: share }, time: TRAIL.time, ease: 'smooth' })
    GameVars.audio.playEffect(AudioDefine.EFFECT_HERO_HURT)
    stopTweens(this.barNode)
    // With the hero falls his bar: nothing of it stands behind the result.
    const vanish = () => { this.barNode.active = this.hpProgress.progress > 0 }
    // Five steps of 0.05 s and the wait of 0.4 s end at 0.65 s, just as the trail does. The share
    // is read again then, so a hero healed in between keeps his bar.
    tween(this.barNode, ...TREMBLE.map(([x, angle]) => ({ to: { x, angle }, time: 0.05 })), { wait: TRAIL.time }, { call: vanish })
  }

  private showDanger(): void {
    const { dangerNode } = this
    const share = this.hpProgress.progress
    const isInDanger = this.running && share > 0 && share < DANGER
    // Without this, further blows in danger would restart the pulse from opacity 0.
    if (isInDanger === dangerNode.active) return
    dangerNode.active = isInDanger
    stopTweens(dangerNode)
    if (!isInDanger) return
    dangerNode.setSize(visibleSize.width, visibleSize.height)
    dangerNode.opacity = 0
    tweenForever(dangerNode, { to: { opacity: 255 }, time: 0.45, ease: 'smooth' }, { to: { opacity: 130 }, time: 0.45, ease: 'smooth' })
  }

  /** The bar is there during the fights only. */
  override onEnable(): void {
    this.showDanger()
  }

  override onDisable(): void {
    this.showDanger()
  }
}

const view = (screen: BattleUI) => screen.heroHpNode.get(HeroHpView)!

export function HeroHp({ screen }: { screen: BattleUI }) {
  const hp = new HeroHpView()
  return (
    <node name="heroHpNode" active={false} parts={[hp]} ref={(node) => (screen.heroHpNode = node)}>
      <node name="bar" ref={(node) => (hp.barNode = node)}>
        <Bar name="trail" color="white" back="dark" w={180} h={26} ref={(bar) => (hp.trail = bar)} />
        <Bar name="hp" back="none" w={180} h={26} ref={(bar) => (hp.hpProgress = bar)} />
      </node>
    </node>
  )
}

/** Over the whole screen, below its buttons. */
export function Danger({ screen }: { screen: BattleUI }) {
  return <Sprite name="danger" frame="effect/danger" active={false} ref={({ node }) => (view(screen).dangerNode = node)} />
}
