import type { MonsterMoveType } from '../../stages/MonsterConfig'
import type { Point } from './Point'

/** One point of a monster's path, and how the monster gets there from the point before. */
export interface Waypoint {
  readonly position: Readonly<Point>
  /** The first point has none. */
  readonly moveType?: MonsterMoveType
  /** Degrees by which the monster is turned on its way here. */
  readonly angle?: number
  /** The control point of an arc. */
  readonly helpPosition?: Readonly<Point>
  /** Taken as the length of an arc. */
  readonly distance?: number
}
