import { BattleConfig } from '../../../common/battle/BattleConst'
import { type BoardModel, isBox, maxLevelOf } from '../../../src/board/model/BoardModel'
import { columnOf, neighboursOf, placeAt, rowOf } from '../../../src/board/model/places'
import { findRuns, isEqual } from '../../../src/board/model/runs'

const { BATTLE_COLUMN_NUMBER: columns } = BattleConfig

export interface Move {
  readonly from: number
  /** Null for off the board. */
  readonly to: number | null
}

/** The swap that matches the most roles, the higher levels first; without one, the first step of the shortest way to a match. */
export function bestMove(board: BoardModel): Move {
  return matchingMove(board) ?? approachingMove(board) ?? { from: weakestAtEdge(board), to: null }
}

/** The role that is missed the least among those that leave the board to their left. */
function weakestAtEdge(board: BoardModel): number {
  const atEdge = board.occupiedPlaces().filter((place) => columnOf(place) === 0 || board.layout.isNone(place - 1))
  return atEdge.toSorted((a, b) => board.at(a)!.level - board.at(b)!.level)[0]
}

function matchingMove(board: BoardModel): Move | null {
  let best: (Move & { score: number }) | null = null
  for (const from of board.occupiedPlaces()) {
    for (const to of neighboursOf(from, board.rowNumber)) {
      if (to < from || !board.at(to)) continue
      board.swap(from, to)
      const score = findRuns(board, [from, to]).reduce((sum, run) => sum + run.count + 3 * board.at(from)!.level, 0)
      board.swap(from, to)
      if (score > (best?.score ?? 0)) best = { from, to, score }
    }
  }
  return best
}

/** Brings a role nearer to two equal ones that wait for a third. */
function approachingMove(board: BoardModel): Move | null {
  let best: (Move & { way: number }) | null = null
  for (const { pair, gap } of openPairs(board)) {
    for (const from of board.occupiedPlaces()) {
      const way = distance(from, gap)
      if (pair.includes(from) || way >= (best?.way ?? Infinity) || !isEqual(board.at(from)!, board.at(pair[0])!)) continue
      const to = neighboursOf(from, board.rowNumber).find((step) => {
        return board.at(step) && !pair.includes(step) && distance(step, gap) < way
      })
      if (to !== undefined) best = { from, to, way }
    }
  }
  return best
}

/** Two equal roles among three places in a line, and the third place. */
function openPairs(board: BoardModel): { pair: readonly number[]; gap: number }[] {
  const lines = board.places().flatMap((place) => {
    const row = rowOf(place)
    const column = columnOf(place)
    return [
      ...(column + 2 < columns ? [[place, place + 1, place + 2]] : []),
      ...(row + 2 < board.rowNumber ? [[place, placeAt(row + 1, column), placeAt(row + 2, column)]] : []),
    ]
  })
  return lines.flatMap((line) => line.flatMap((gap) => {
    const pair = line.filter((place) => place !== gap)
    const [role, other] = pair.map((place) => board.at(place))
    const isOpen = board.at(gap) && role && other && isEqual(role, other) && !isBox(role) && role.level < maxLevelOf(role)
    return isOpen ? { pair, gap } : []
  }))
}

function distance(from: number, to: number): number {
  return Math.abs(rowOf(from) - rowOf(to)) + Math.abs(columnOf(from) - columnOf(to))
}
