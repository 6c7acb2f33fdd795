import { BattleConfig } from '../../../common/battle/BattleConst'
import { type BoardModel, type BoardRole, isBox, maxLevelOf } from './BoardModel'
import { placeAt } from './places'

const { BATTLE_COLUMN_NUMBER: columns } = BattleConfig

const SHORTEST = 3
const LONGEST = 5

/** Equal roles side by side, found by one check of the board. */
export interface Run {
  /** Along a row, not a column. */
  readonly isRow: boolean
  /** Number of that row or column. */
  readonly index: number
  /** Where it begins along the line. */
  readonly startIndex: number
  readonly count: number
  readonly typeId: number
}

/** The place at a coordinate along the run's line. */
export function placeIn({ isRow, index }: Run, coordinate: number): number {
  return isRow ? placeAt(index, coordinate) : placeAt(coordinate, index)
}

export function placesOf(run: Run): number[] {
  return Array.from({ length: run.count }, (_, step) => placeIn(run, run.startIndex + step))
}

/**
 * Everything that matches now: the rows first, then the columns, which may cross them.
 * After a move only runs with one of the moved roles count.
 */
export function findRuns(board: BoardModel, moved?: readonly number[]): Run[] {
  const claimed = new Set<number>()
  const found: Run[] = []
  for (const isRow of [true, false]) {
    const lines = isRow ? board.rowNumber : columns
    for (let index = 0; index < lines; index++) {
      for (const run of runsOfLine(board, isRow, index)) {
        const places = placesOf(run)
        if (moved && !places.some((place) => moved.includes(place))) continue
        if (places.every((place) => claimed.has(place))) continue
        for (const place of places) claimed.add(place)
        found.push(run)
      }
    }
  }
  return found
}

function runsOfLine(board: BoardModel, isRow: boolean, index: number): Run[] {
  const length = isRow ? columns : board.rowNumber
  const runs: Run[] = []
  let first: BoardRole | null = null
  let count = 0
  const end = (next: number) => {
    if (first && count >= SHORTEST) runs.push({ isRow, index, startIndex: next - count, count, typeId: first.typeId })
    first = null
    count = 0
  }
  for (let at = 0; at < length; at++) {
    const role = board.at(isRow ? placeAt(index, at) : placeAt(at, index))
    const isMatching = role !== null && canMatch(role)
    if (!isMatching || !first || !isEqual(role, first)) end(at)
    if (!isMatching) continue
    first ??= role
    count += 1
    if (count === LONGEST) end(at + 1)
  }
  end(length)
  return runs
}

function canMatch(role: BoardRole): boolean {
  return !isBox(role) && role.level < maxLevelOf(role)
}

export function isEqual(role: BoardRole, other: BoardRole): boolean {
  return role.typeId === other.typeId && role.level === other.level
}
