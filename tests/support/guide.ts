import { setTimeout as wait } from 'node:timers/promises'
import type { Point } from '../../src/engine/Node'
import { GuideAnimaEnum } from '../../src/framework/GuideConst'
import type { GuideManager } from '../../src/framework/GuideManager'
import { winBattle } from './battle/winBattle'
import type { Client } from './client'
import type { TestServer } from './TestServer'

type Step = NonNullable<GuideManager['current']>

/** Phase and step, as in "3.8". */
export const nameOf = ({ phase, step }: Step) => `${phase}.${step}`

/** Where the finger of the tutorial presses, and where it lets go, in world coordinates. */
export function gestureOf({ gesture, center: { x, y }, width, height }: Step): [Point, Point] {
  if (gesture === GuideAnimaEnum.LEFT_TO_RIGHT) return [{ x: x - width / 4, y }, { x: x + width / 4, y }]
  if (gesture === GuideAnimaEnum.DOWN_TO_UP) return [{ x, y: y - height / 4 }, { x, y: y + height / 4 }]
  return [{ x, y }, { x, y }]
}

/** What he answers at once when it stands in his way, and what he tries when nothing happens. */
const answers = ['继 续', '返回大厅', 'btn_ok', 'btn_sure']
const wayOut = 'btn_close'
/** Seconds until he tries it. */
const PATIENCE = 6
/** Seconds of a battle in which he has learned all there is; nobody waits for the rest of it. */
const BATTLE_TIME = 60

/** A player who has never seen the game: he does what the finger shows and knows no other way. */
export class Beginner {
  /** What he did, in order. */
  readonly steps: string[] = []
  /** He touches the same place again only when nothing has come of it for long. */
  isPatient = false
  private lastTouch: Point = { x: 0, y: 0 }

  private constructor(private readonly client: Client, private readonly server: TestServer, private readonly game: Awaited<ReturnType<typeof loadGame>>) {}

  static async create(client: Client, server: TestServer): Promise<Beginner> {
    return new Beginner(client, server, await loadGame())
  }

  get isFinished(): boolean {
    return this.game.GameVars.guideMgr.checkGuideFinished()
  }

  /** Plays until he knows everything, or something is so. */
  async play(isSo = () => false): Promise<void> {
    const { client, steps } = this
    for (let idle = 0; !this.isFinished && !isSo(); idle += 0.1) {
      if (idle > 30 || steps.length > 100) throw new Error(`He is lost after ${steps.join()}. On the screen: ${client.texts().join(' | ')}`)
      client.run(0.1)
      await wait(1)
      if (this.followFinger(idle) || this.answer(idle)) idle = 0
    }
  }

  private followFinger(idle: number): boolean {
    const step = this.game.GameVars.guideMgr.current
    if (!step) return false
    const { touchStart, touchMove, touchEnd } = this.game
    const [from, to] = gestureOf(step)
    const isSamePlace = nameOf(step) === this.steps.at(-1) && Math.hypot(from.x - this.lastTouch.x, from.y - this.lastTouch.y) < 50
    if (this.isPatient && isSamePlace && idle < PATIENCE) return false
    this.lastTouch = from
    touchStart(from.x, from.y)
    this.client.frame()
    touchMove(to.x, to.y)
    this.client.frame()
    touchEnd(to.x, to.y)
    this.steps.push(nameOf(step))
    return true
  }

  private answer(idle: number): boolean {
    const answer = [...answers, ...(idle > PATIENCE ? [wayOut] : [])].find((name) => this.client.find(name))
    if (!answer) return this.endBattle()
    this.client.tap(answer)
    return true
  }

  /** Wins the battle once there is nothing more to learn in it; false when there is none to be won. */
  private endBattle(): boolean {
    const { BattleFieldManager, GameVars, GuidePhase } = this.game
    const field = BattleFieldManager.GetInstance().getCurShowBattleField()
    if (!field || field.checkIsOver() || GameVars.guideMgr.getCurFinishedGuidePhase() < GuidePhase.Battle) return false
    this.server.advance(BATTLE_TIME)
    winBattle(field)
    return true
  }
}

async function loadGame() {
  return {
    ...(await import('../../src/battle/field/BattleFieldManager')),
    ...(await import('../../src/engine/touch')),
    ...(await import('../../src/framework/GameVars')),
    ...(await import('../../src/framework/GuideConst')),
  }
}
