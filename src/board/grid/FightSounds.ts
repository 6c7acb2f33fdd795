import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'

/** Seconds from one hit that is heard to the next. */
const HIT_GAP = 0.1
/** Kills that follow each other faster than this sound higher and higher. */
const SERIES_GAP = 0.6
const HIGHEST = 6

/** What is heard of the blows in a fight: some of many. */
export class FightSounds {
  private lastHit = -Infinity
  private lastKill = -Infinity
  private series = 0

  /** By the element of the attacker; 0 for none. */
  hit(element: number): void {
    const now = GameVars.timer.getRunTime()
    if (now - this.lastHit < HIT_GAP) return
    this.lastHit = now
    GameVars.audio.playEffect(AudioDefine.EFFECT_HIT + (element > 0 ? `_${element}` : ''))
  }

  kill(): void {
    const now = GameVars.timer.getRunTime()
    this.series = now - this.lastKill < SERIES_GAP ? Math.min(this.series + 1, HIGHEST) : 1
    this.lastKill = now
    GameVars.audio.playEffect(AudioDefine.EFFECT_KILL + (this.series > 1 ? `_${this.series}` : ''))
  }
}
