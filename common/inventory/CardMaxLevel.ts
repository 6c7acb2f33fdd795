import { range } from '../range'
import { makeTable } from '../table'

/** Read by nothing: the caps that apply stand in the quality tables. */
export interface CardMaxLevelRow {
  readonly quality?: number
  readonly max?: number
}

const rows = range(1, 44).map((quality): CardMaxLevelRow => (quality <= 15 ? { quality, max: 90 + 10 * quality } : {}))

export const CardMaxLevel = makeTable('CardMaxLevel', rows)
