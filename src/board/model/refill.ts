import { BattleConfig } from '../../../common/battle/BattleConst'
import type { BoardModel } from './BoardModel'
import { placeAt } from './places'

const { BATTLE_COLUMN_NUMBER: columns } = BattleConfig

/** One role on its way to an empty place; without `from` it is a new one that comes in from below. */
export interface RefillMove {
  readonly to: number
  readonly from: number | null
}

/** Fills every empty place: roles move up their column, new ones follow them. `nextType` draws the new ones. */
export function refill(board: BoardModel, nextType: (column: number) => number, enterLevel: (typeId: number) => number): RefillMove[] {
  const moves: RefillMove[] = []
  for (let column = 0; column < columns; column++) {
    const cells = Array.from({ length: board.rowNumber }, (_, row) => placeAt(row, column))
      .filter((place) => board.layout.isRoleCell(place))
    for (const [index, to] of cells.entries()) {
      if (board.at(to)) continue
      const from = cells.slice(index + 1).find((place) => board.at(place)) ?? null
      if (from !== null) {
        board.swap(from, to)
      } else {
        const typeId = nextType(column)
        board.put(to, typeId, enterLevel(typeId))
      }
      moves.push({ to, from })
    }
  }
  return moves
}
