import { makeTable } from '../table'
import { QualityLevelEnum } from './BattleConst'

/** What a box holds: how likely each quality is, and the pool that serves it. */
export interface BoxWeightRow {
  readonly box_level: number
  readonly quality_pool: readonly {
    readonly quality: QualityLevelEnum
    readonly weight: number
    readonly pool_id: number
  }[]
}

/** Weight and pool of the green, the blue and the purple picks. */
function box(box_level: number, ...qualities: (readonly [weight: number, pool: number])[]): BoxWeightRow {
  const { Green, Blue, Purple } = QualityLevelEnum
  return {
    box_level,
    quality_pool: [Green, Blue, Purple].map((quality, k) => {
      const [weight, pool_id] = qualities[k]
      return { quality, weight, pool_id }
    }),
  }
}

/** Gold-bean boxes 1 to 3, the level-up offer 9, and the boxes of the maze. */
export const BoxWeightConfig = makeTable('BoxWeightConfig', [
  box(1, [500, 1], [50, 2], [10, 3]),
  box(2, [100, 4], [500, 5], [50, 6]),
  box(3, [50, 7], [200, 8], [500, 9]),
  box(9, [500, 91], [500, 92], [500, 93]),
  box(101, [500, 11], [50, 12], [10, 13]),
  box(102, [100, 14], [500, 15], [50, 16]),
  box(103, [50, 17], [200, 18], [500, 19]),
])
