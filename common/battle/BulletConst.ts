/** How a bullet moves. */
export const BulletMoveType = {
  /** Stays where it was fired. */
  None: 0,
  /** Straight on, as far as its range allows. */
  Direction: 1,
  /** The same, turned upside down when monsters stand on the other side only. */
  DirectionFix: 2,
  /** To a random point of the attack box; strikes on arrival only. */
  LockPos: 3,
  /** Follows the target of the release. */
  LockSameTarget: 4,
  /** One full turn about the place where it was fired. */
  Rotation: 5,
  /** Two turns. */
  RotationDouble: 6,
  /** Half a turn. */
  RotationHalf: 7,
  /** Put down once; acts for two steps. */
  Range: 8,
  /** Straight on without a limit, aimed at the target or anywhere ahead. */
  RandomDirection: 9,
  /** Follows a target of its own. */
  LockDiffTarget: 10,
} as const
export type BulletMoveType = (typeof BulletMoveType)[keyof typeof BulletMoveType]

/** Bounds in degrees of the direction of a `RandomDirection` bullet without a target, the upper one excluded. */
export const BulletRandomDirectionMinAngle = 45
export const BulletRandomDirectionMaxAngle = 135
