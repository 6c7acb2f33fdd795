import { makeTable } from '../table'
import { boardSpecialCells } from './boardSpecialCells'

/** One board layout. */
export interface BattleGridIdRow {
  readonly id: number
  readonly row: number
  /** One `BattleGridInfoConfig` id per cell, row by row from the top, six to a row. */
  readonly grid_info_list: readonly number[]
  /** The `BattleGridKeepConfig` row of the roles that are carried over a reset. */
  readonly keep_grid_id: number
}

/** Entries of `BattleGridInfoConfig`. */
const NONE = 1
const NORMAL = 2
const ATTACK_SPEED_UP = 11

/** A board outline: its rows and missing cells as it starts, grown once and grown twice. */
interface Shape {
  readonly rows: readonly number[]
  readonly gaps: readonly (readonly number[])[]
  /** The keep list of the first layout; grown boards use list 1. */
  readonly keep: number
  readonly stages: readonly number[]
}

const shapes: readonly Shape[] = [
  {
    // A full board, one row longer each time.
    rows: [6, 7, 8],
    gaps: [[], [], []],
    keep: 1,
    stages: [1, 2, 9, 10, 11, 21, 22, 23, 24, 37, 38, 39, 81, 85, 86, 93, 94],
  },
  {
    // Deep corners, six rows.
    rows: [6, 6, 6],
    gaps: [
      [0, 1, 4, 5, 6, 7, 10, 11, 24, 25, 28, 29, 30, 31, 34, 35],
      [24, 25, 28, 29, 30, 31, 34, 35],
      [],
    ],
    keep: 3,
    stages: [71, 72, 73, 74, 75, 76, 77, 78, 79, 80, 84, 91, 92, 99, 100],
  },
  {
    // Stepped corners, six rows.
    rows: [6, 6, 6],
    gaps: [[0, 1, 4, 5, 6, 11, 24, 29, 30, 31, 34, 35], [24, 29, 30, 31, 34, 35], []],
    keep: 2,
    stages: [51, 52, 53, 54, 55, 56, 57, 58, 59, 60, 82, 87, 88, 95, 96],
  },
  {
    // Gaps on both sides of the middle, six rows.
    rows: [6, 6, 6],
    gaps: [[12, 13, 16, 17, 18, 19, 22, 23], [12, 17, 18, 23], []],
    keep: 1,
    stages: [61, 62, 63, 64, 65, 66, 67, 68, 69, 70, 83, 89, 90, 97, 98],
  },
  {
    // Deep corners, eight rows.
    rows: [8, 8, 8],
    gaps: [
      [0, 1, 4, 5, 6, 7, 10, 11, 36, 37, 40, 41, 42, 43, 46, 47],
      [36, 37, 40, 41, 42, 43, 46, 47],
      [],
    ],
    keep: 3,
    stages: [7, 8, 18, 19, 20, 33, 34, 35, 36, 47, 48, 49, 50],
  },
  {
    // Stepped corners, eight rows.
    rows: [8, 8, 8],
    gaps: [[0, 1, 4, 5, 6, 11, 36, 41, 42, 43, 46, 47], [36, 41, 42, 43, 46, 47], []],
    keep: 2,
    stages: [3, 4, 12, 13, 14, 25, 26, 27, 28, 40, 41, 42, 43],
  },
  {
    // Gaps on both sides of the middle, eight rows.
    rows: [8, 8, 8],
    gaps: [[18, 19, 22, 23, 24, 25, 28, 29], [18, 23, 24, 29], []],
    keep: 1,
    stages: [5, 6, 15, 16, 17, 29, 30, 31, 32, 44, 45, 46],
  },
]

/** Cells that a grown board shows otherwise than the first layout, by layout id. */
const changedCells: Readonly<Record<number, readonly (readonly [number, number])[]>> = {
  48: [[13, NORMAL], [16, NORMAL], [31, NORMAL], [34, NORMAL]],
  299: [[12, ATTACK_SPEED_UP], [17, ATTACK_SPEED_UP]],
  300: [[12, ATTACK_SPEED_UP], [17, ATTACK_SPEED_UP]],
}

function makeLayout(stage: number, shape: Shape, growth: number): BattleGridIdRow {
  const id = 3 * (stage - 1) + growth + 1
  const row = shape.rows[growth]
  const cells = Array<number>(row * 6).fill(NORMAL)
  const put = (cell: readonly [place: number, info: number]) => void (cells[cell[0]] = cell[1])
  shape.gaps[growth].forEach((place) => (cells[place] = NONE))
  boardSpecialCells[stage - 1].forEach(put)
  changedCells[id]?.forEach(put)
  return { id, row, grid_info_list: cells, keep_grid_id: growth === 0 ? shape.keep : 1 }
}

function makeRows(): BattleGridIdRow[] {
  return shapes
    .flatMap((shape) => shape.stages.flatMap((stage) => [0, 1, 2].map((growth) => makeLayout(stage, shape, growth))))
    .sort((a, b) => a.id - b.id)
}

export const BattleGridIdConfig = makeTable('BattleGridIdConfig', makeRows, 'SpecialMapConfig')
