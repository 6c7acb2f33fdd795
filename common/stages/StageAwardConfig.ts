import { range } from '../range'
import { makeTable } from '../table'
import { StageType } from './StageConst'
import { mainStages } from './stageTitles'

export interface DayGift {
  readonly day: number
  /** A row of `StageAwardIDConfig`. */
  readonly award_id: number
}

/** What one stage gives: every award is a row of `StageAwardIDConfig`. */
export interface StageAwardRow {
  readonly stage_type: StageType
  readonly id: number
  readonly win_award_id: number
  /** Absent in the tower: a lost floor gives nothing. */
  readonly lose_award_id?: number
  /** The gifts for the best day reached, days rising. */
  readonly days_award: readonly DayGift[]
}

const { Main, Boss, Coin, Sunny, GoldenPowder, Tower, WorldBoss } = StageType

const SMALL = 900102
const MEDIUM = 900103
const LARGE = 900104

/** The gifts of the main stages that differ from the usual ones. */
const ownGifts: readonly (readonly [stages: readonly number[], gifts: readonly (readonly [number, number])[]])[] = [
  [[1, 2], [[5, 100120], [10, MEDIUM]]],
  [[3, 4, 5, 11, 12, 13, 14, 16, 17, 18, 19], [[5, SMALL], [10, MEDIUM]]],
  [[10], [[5, SMALL], [10, MEDIUM], [15, 900105]]],
  [[20], [[10, SMALL], [20, 900106]]],
  [[25, 35, 45], [[10, SMALL], [20, MEDIUM]]],
  [[30], [[5, SMALL], [15, MEDIUM], [25, 900107]]],
  [[40], [[5, SMALL], [15, MEDIUM], [25, 900108]]],
  [[50, 55, 65, 75, 85, 95], [[5, SMALL], [15, MEDIUM], [25, LARGE]]],
  [[60, 70, 80, 90, 100], [[10, SMALL], [20, MEDIUM], [30, LARGE]]],
]
const usualGifts = [[5, SMALL], [10, MEDIUM], [15, LARGE]] as const

/** The day gifts of a main stage. */
export function mainStageGifts(stage: number): DayGift[] {
  const gifts = ownGifts.find((gifts) => gifts[0].includes(stage))?.[1] ?? usualGifts
  return gifts.map(([day, award_id]) => ({ day, award_id }))
}

const noGifts: readonly DayGift[] = [0, 1, 2].map(() => ({ day: 0, award_id: 0 }))

/** Ten levels whose awards are numbered from these two on. */
function resourceRows(stage_type: StageType, firstWin: number, firstLoss: number): StageAwardRow[] {
  return range(1, 10).map((id) => ({
    stage_type,
    id,
    win_award_id: firstWin + id - 1,
    lose_award_id: firstLoss + id - 1,
    days_award: noGifts,
  }))
}

/** Floors ending in 5 and 0 have awards of their own, the others share one per ten. */
function towerAward(floor: number): number {
  if (floor === 5) return 900106
  return 700000 + (floor % 5 === 0 ? floor : floor - (floor % 10) + 1)
}

export const StageAwardConfig = makeTable<StageAwardRow>('StageAwardConfig', () => [
  ...mainStages.map((id) => {
    return { stage_type: Main, id, win_award_id: 900101, lose_award_id: 9999, days_award: mainStageGifts(id) }
  }),
  ...range(1, 10).map((id) => {
    return { stage_type: Boss, id, win_award_id: 210001, lose_award_id: 999, days_award: noGifts }
  }),
  ...resourceRows(Coin, 300001, 310001),
  ...resourceRows(Sunny, 400001, 410001),
  ...resourceRows(GoldenPowder, 500001, 510001),
  ...range(1, 100).map((id) => ({ stage_type: Tower, id, win_award_id: towerAward(id), days_award: [] })),
  ...range(1, 50).map((id) => {
    const award = 800000 + Math.ceil(id / 5)
    return { stage_type: WorldBoss, id, win_award_id: award, lose_award_id: award, days_award: [] }
  }),
])
