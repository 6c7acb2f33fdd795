/*
 * Runs a spawn point as a small state machine, driven one step at a time by refresh. Two counters
 * hold its state: how far the hole is open and how many monsters are out. Nothing happens before
 * the record's time; then the hole grows, releases its total, shrinks by the same steps and has
 * itself removed.
 */
import { AIObjectType } from '../../../common/battle/FighterConst'
import { getMovePath } from '../../../common/battle/spawn/monsterPath'
import type { SpawnRecord } from '../../../common/battle/spawn/SpawnRecord'
import type { Node } from '../../engine/Node'
import { isReached } from '../../engine/timers'
import { AIBase } from '../fighters/AIBase'
import { isBossFighter } from '../stageMonsters'

/** Steps in which a black hole opens, and closes again. */
const OPENING_STEPS = 30

/** Degrees that it turns in a step. */
const TURN = -10

/** Opens a black hole at its time, lets its monsters out one after another, closes it and is gone. */
export class MonsterRefreshPoint extends AIBase {
  override readonly kind = AIObjectType.MonsterPoint
  override data!: SpawnRecord
  private blackHole: Node | null = null
  /** From closed (0) to open. */
  private openSteps = 0
  private released = 0
  private releasedAt = 0

  initConfig(record: SpawnRecord): void {
    this.data = record
  }

  /** One step. */
  refresh(): void {
    if (!isReached(this._battleField.getTime(), this.data.time)) return
    // Must be asked first: closing takes openSteps below 30, and the next test would open the hole
    // again. With a total of 0 the point is removed at its first due step, without ever having a
    // hole.
    if (this.released === this.data.total) this.close()
    else if (this.openSteps < OPENING_STEPS) this.open()
    else this.releaseWhenDue()
    if (this.blackHole) this.blackHole.angle += TURN
  }

  private open(): void {
    // The first due step only creates the hole, at scale 0; the next 30 grow it, so release begins
    // in the 32nd.
    if (this.blackHole) this.openSteps += 1
    else this.createBlackHole()
    this.showSize()
  }

  private createBlackHole(): void {
    const { point: { x, y }, monsterTypeId } = this.data
    this.blackHole = this._battleField.getBattleUI().createBlackHole(isBossFighter(monsterTypeId))
    this.blackHole.setPosition(x, y)
  }

  private close(): void {
    this.openSteps -= 1
    this.showSize()
    if (this.openSteps <= 0) this._battleField.getAIManager().removeObject(this.id)
  }

  private showSize(): void {
    if (this.blackHole) this.blackHole.scale = this.openSteps / OPENING_STEPS
  }

  private releaseWhenDue(): void {
    const { interval, monsterTypeId, point, pathType } = this.data
    const now = this._battleField.getTime()
    // The first monster does not wait. Later gaps run from the actual release, so delays add up.
    if (this.released > 0 && !isLonger(now - this.releasedAt, interval)) return
    // Counted even if no monster comes back, so the point still reaches its total and closes.
    this.released += 1
    this.releasedAt = now
    const monster = this._battleField.refreshMonster(monsterTypeId, point)
    monster?.getMoveController().setPath(getMovePath(pathType, point, this._battleField.random))
  }

  override onRemove(): void {
    this.blackHole?.destroy()
    this.blackHole = null
  }
}

function isLonger(elapsed: number, time: number): boolean {
  return !isReached(time, elapsed)
}
