import { AudioDefine } from '../../framework/AudioConst'
import { GameVars } from '../../framework/GameVars'

/** Seconds from one hit that is heard to the next. */
const HIT_GAP = 0.1
/** Seconds between the pops of monsters that fall to one blow, and how long all of them take at most. */
const KILL_GAP = 0.06
const LONGEST_ROLL = 0.3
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
    const { timer, audio } = GameVars
    const now = timer.getRunTime()
    const time = Math.max(now, this.lastKill + KILL_GAP)
    if (time - now > LONGEST_ROLL) return
    this.series = time - this.lastKill < SERIES_GAP ? Math.min(this.series + 1, HIGHEST) : 1
    this.lastKill = time
    const effect = AudioDefine.EFFECT_KILL + (this.series > 1 ? `_${this.series}` : '')
    timer.scheduleOnce(() => audio.playEffect(effect), time - now)
  }
}
