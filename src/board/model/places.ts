import { BattleConfig } from '../../../common/battle/BattleConst'

// A place of the board is one number, counted row by row from the top left corner.

const { BATTLE_COLUMN_NUMBER: columns } = BattleConfig

export function placeAt(row: number, column: number): number {
  return row * columns + column
}

export function rowOf(place: number): number {
  return Math.floor(place / columns)
}

export function columnOf(place: number): number {
  return place % columns
}

/** Above, below, left and right, as far as they lie on a board of so many rows. */
export function neighboursOf(place: number, rows: number): number[] {
  const row = rowOf(place)
  const column = columnOf(place)
  const around = [[row - 1, column], [row + 1, column], [row, column - 1], [row, column + 1]] as const
  return around.filter(([y, x]) => y >= 0 && y < rows && x >= 0 && x < columns).map(([y, x]) => placeAt(y, x))
}
