/*
 * Stages a boss's arrival in two separate steps. `openHole` widens the hole, darkens the land,
 * sends a banner across and shakes the board; `leapOut` announces the boss at once, then waits for
 * the leap to end before it shows the impact. The darkening and the banner are created with the
 * first hole and replayed for later ones.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { instantiate } from '../../engine/assets'
import { part } from '../../engine/jsxRuntime'
import type { Node } from '../../engine/Node'
import { Sprite } from '../../engine/visuals'
import { BattleNotification } from '../../battle/BattleNotification'
import { leap } from '../../battle/fighters/MonsterBody'
import type { Monster } from '../../battle/fighters/Monster'
import { AppFacade } from '../../framework/AppFacade'
import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'
import { Text } from '../../ui'
import type { BattleUI } from './BattleUI'
import { landingDustEffect, landingEffect } from './boardEffects'
import { ReplayedEffect } from './ReplayedEffect'
import { showEffect } from './showEffect'

/** The whirl is seen so much wider; the hole itself opens as any other. */
const HOLE = { width: 3, height: 1.5 } as const
const LANDING_TIME = 0.8

/**
 * The track finds its sprite by the name `shade`, so the two must match. Started together with the
 * band, the shade outlasts it by half a second.
 */
const dusk: Clip = {
  name: 'dusk',
  duration: 1.5,
  tracks: [{ node: 'shade', field: 'opacity', keys: [[0, 0], [0.2, 150], [1, 150], [1.5, 0]] }],
}

/**
 * The band rushes in, then drifts back only 28 units between 0.2 and 0.78, which leaves time to
 * read it, and rushes out on the right.
 */
const band: Clip = {
  name: 'band',
  duration: 1,
  tracks: [
    { node: 'band', field: 'x', keys: [[0, -1300, 'quadOut'], [0.2, 14], [0.78, -14, 'smooth'], [1, 1300]] },
    { node: 'band', field: 'scale', keys: [[0.12, 1], [0.2, 1.1, 'smooth'], [0.32, 1]] },
  ],
}

function Dusk() {
  return (
    <node name="Dusk" parts={[part(Animation, { defaultClip: dusk })]}>
      <Sprite name="shade" frame="ui/white" color={0x161c38} opacity={0} w={3000} h={4000} />
    </node>
  )
}

/** From the board's upper edge to the middle of the band, which so lies between the hole and the board. */
const BAND_HEIGHT = 127

function Band() {
  return (
    <node name="BossBand" angle={3} parts={[part(Animation, { defaultClip: band })]}>
      <Sprite name="band" frame="effect/boss_band" x={-1300} w={1300} h={150}>
        <Sprite frame="effect/skull" x={-250} w={120} h={120} />
        <Text look="gold" text="BOSS" scale={3} />
        <Sprite frame="effect/skull" x={250} w={120} h={120} />
      </Sprite>
    </node>
  )
}

/** A boss comes while the fight goes on: the land darkens, its hole tears the ground open, and it lands with all its weight. */
export class BossEntrance {
  private dusk: ReplayedEffect | null = null
  private band: ReplayedEffect | null = null

  constructor(private readonly ui: BattleUI) {}

  openHole(hole: Node): void {
    const { ui } = this
    const mouth = hole.child('mouth')
    mouth?.setScale(HOLE.width, HOLE.height)
    // As a child of the mouth the rift takes on its stretch: 150 by 150 becomes 450 by 225 within
    // the hole.
    mouth?.insertChild(instantiate(() => <Sprite frame="effect/rift" w={150} h={150} />), 0)
    this.dusk ??= new ReplayedEffect(ui.groundNode, Dusk)
    this.band ??= new ReplayedEffect(ui.bannerNode, Band)
    this.dusk.play()
    this.band.play()
    const boardTop = ui.bannerNode.toLocal(0, ui.objectRootNode.toWorld().y).y
    // The clip moves only the inner `band` sprite, so the height set on the outer node stays. The
    // lookup needs the band to exist already, hence its place after the creation above.
    ui.bannerNode.child('BossBand')!.y = boardTop + BAND_HEIGHT
    ui.display.shake()
    GameVars.audio.playEffect(AudioDefine.EFFECT_BOSS_COMES)
  }

  leapOut(boss: Monster): void {
    const { ui } = this
    const { rootNode, bodyHeight } = boss
    AppFacade.ins.sendNotification(BattleNotification.BOSS_COMES, boss)
    ui.scheduleOnce(() => {
      // The boss may have gone while the leap was being waited for.
      if (!rootNode.live) return
      // Read only now, so that the dust appears where the boss has landed. A body 100 high puts
      // the feet 38 below its origin.
      const feet = { x: rootNode.x, y: rootNode.y - bodyHeight / 2 + 12 }
      showEffect(landingEffect, ui.lowEffectNode, feet, LANDING_TIME)
      showEffect(landingDustEffect, ui.upEffectNode, feet, LANDING_TIME)
      ui.display.shake(2)
      GameVars.audio.playEffect(AudioDefine.EFFECT_BOSS_LANDS)
    }, leap.time)
  }
}
