import type { Box } from '../../../common/battle/combatRows'
import type { Point } from '../../engine/Node'
import type { Skill } from '../skills/Skill'

/** What the one who fires adds to one release of a bullet skill. */
export interface FireParams {
  /** The fighter's own skill; bullets that a passive skill sets free have none. */
  readonly skill?: Skill
  /** Further hits for each bullet; -1 is no limit. */
  readonly hitTimesPlus?: number
  /** Where the bullets start; without it, at the fighter. */
  readonly centerPosition?: Readonly<Point>
  readonly bulletLevel?: number
  /** The bullets end when they leave it. */
  readonly moveRange?: Box
  /** False: the hits reach the fighter's passive skills only. */
  readonly isCalcBulletDamage?: boolean
  /** Never hit by these bullets; -1 for none. */
  readonly repeatTargetId?: number
}
