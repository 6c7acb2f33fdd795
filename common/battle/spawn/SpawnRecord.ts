import type { MonsterMovePathType } from '../../stages/MonsterConfig'
import type { Point } from './Point'

/** Monsters that come out of one black hole. */
export interface SpawnRecord {
  /** Fight time in seconds at which it opens. */
  readonly time: number
  readonly monsterTypeId: number
  readonly total: number
  readonly point: Readonly<Point>
  /** Seconds between two of them. */
  readonly interval: number
  readonly pathType: MonsterMovePathType
}
