import type { ItemRecord } from '../inventory/BagConst'
import { lowestQuality } from '../inventory/RoleQualityConfig'
import { card } from '../items'
import { makeTable } from '../table'
import { interpolate } from './interpolate'
import { mainStages } from './stageTitles'

/** The formation that a main stage asks for; the monsters of the first stages are measured against it. */
export interface RecommendCardGroupRow {
  readonly stageId: number
  /** Four roles, the strongest first, each with type, level and quality. */
  readonly card_group: readonly Readonly<ItemRecord>[]
}

const earlyRoles = [10000011, 10000009, 10000016, 10000013]
const lateRoles = [10000030, 10000026, 10000031, 10000024]

/** The levels of the first, the second and the other two cards at some stages. */
const anchors: readonly (readonly [stage: number, first: number, second: number, others: number])[] = [
  [1, 1, 1, 1],
  [2, 1, 1, 1],
  [3, 12, 10, 10],
  [10, 30, 25, 20],
  [11, 34, 29, 24],
  [14, 46, 41, 36],
  [15, 50, 40, 30],
  [25, 80, 75, 70],
  [26, 82, 77, 72],
  [50, 140, 135, 135],
  [51, 144, 139, 139],
  [85, 240, 235, 235],
  [90, 245, 245, 245],
  [100, 255, 255, 255],
]

/** The same for each of the four cards. */
const cardAnchors = [1, 2, 3, 3].map((column) => anchors.map((anchor) => [anchor[0], anchor[column]] as const))

export const RecommendCardGroup = makeTable('RecommendCardGroup', () => mainStages.map((stageId): RecommendCardGroupRow => ({
  stageId,
  card_group: (stageId <= 25 ? earlyRoles : lateRoles).map((typeId, place) => {
    const level = Math.round(interpolate(cardAnchors[place], stageId))
    // Starter cards have quality 2.
    return card(typeId, level, Math.max(2, lowestQuality(level)))
  }),
})))
