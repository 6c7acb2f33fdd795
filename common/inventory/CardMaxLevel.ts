import { makeTable } from '../table'

/** Read by nothing: the caps that apply stand in the quality tables. */
export interface CardMaxLevelRow {
  readonly quality?: number
  readonly max?: number
}

const rows = Array.from({ length: 44 }, (_, index): CardMaxLevelRow =>
  index < 15 ? { quality: index + 1, max: 100 + 10 * index } : {},
)

export const CardMaxLevel = makeTable('CardMaxLevel', rows)
