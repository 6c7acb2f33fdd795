import type { BoardModel } from '../../src/board/model/BoardModel'
import { columnOf, neighboursOf } from '../../src/board/model/places'
import { findRuns } from '../../src/board/model/runs'

/** The swap that matches the most roles, the higher levels first; any role off the board when nothing would match. */
export function bestMove(board: BoardModel): { from: number; to: number | null } {
  let best = { from: 0, to: null as number | null, score: 0 }
  for (const from of board.occupiedPlaces()) {
    for (const to of neighboursOf(from, board.rowNumber)) {
      if (to < from || !board.at(to)) continue
      board.swap(from, to)
      const score = findRuns(board, [from, to]).reduce((sum, run) => sum + run.count + 3 * board.at(from)!.level, 0)
      board.swap(from, to)
      if (score > best.score) best = { from, to, score }
    }
  }
  if (best.score > 0) return best
  const edge = board.occupiedPlaces().find((place) => columnOf(place) === 0 && board.at(place)!.level === 0)
  return { from: edge ?? board.occupiedPlaces()[0]!, to: null }
}
