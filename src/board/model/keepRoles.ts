import { BattleConfig } from '../../../common/battle/BattleConst'
import { type BoardModel, isGoldBean } from './BoardModel'

const { BATTLE_COLUMN_NUMBER: columns } = BattleConfig

/** Types take turns among so many at most. */
const MOST_TYPES = 4

/** Places of the roles by their fight level. */
export type LevelLists = ReadonlyMap<number, readonly number[]>

export function byLevel(board: BoardModel): LevelLists {
  const lists = new Map<number, number[]>()
  for (const place of board.occupiedPlaces()) {
    const { level } = board.at(place)!
    lists.set(level, [...(lists.get(level) ?? []), place])
  }
  return new Map([...lists].sort(([level], [other]) => other - level))
}

/** The roles that stay after a reset: the highest levels first, and within a level the types take turns. */
export function selectRoleByLevel(board: BoardModel, lists: LevelLists, count: number): number[] {
  const kept: number[] = []
  const recent = new Set<number>()
  for (const list of lists.values()) {
    const left = [...list]
    const types = new Set(list.map((place) => board.at(place)!).filter((role) => !isGoldBean(role)).map(({ typeId }) => typeId))
    const turns = Math.min(types.size, MOST_TYPES)
    while (kept.length < count && left.length > 0) {
      const next = left.findIndex((place) => !recent.has(board.at(place)!.typeId))
      if (next < 0 || (next > 0 && recent.size >= turns)) {
        recent.clear()
        continue
      }
      const [place] = left.splice(next, 1)
      kept.push(place!)
      recent.add(board.at(place!)!.typeId)
      if (recent.size >= turns) recent.clear()
    }
  }
  return kept
}

/** Where the kept roles come back: along the layout's list, then behind its highest place, as far as roles can stand there. */
export function getKeepPlaces(board: BoardModel, keepList: readonly number[], count: number): number[] {
  const behind = board.places().filter((place) => place > Math.max(...keepList))
  return [...keepList, ...behind]
    .filter((place) => board.layout.isRoleCell(place))
    .slice(0, count)
    .sort((a, b) => a - b)
}

/** Clears the board but for these roles, which now stand at the given places. */
export function keepOnly(board: BoardModel, kept: readonly number[], places: readonly number[]): void {
  const roles = kept.map((place) => board.at(place)!)
  for (const place of board.occupiedPlaces()) board.hide(place)
  for (const [index, { typeId, level }] of roles.entries()) board.put(places[index], typeId, level)
}

/** Where the roles line up to be seen: level after level, each a row below the last. A role without room is not among them. */
export function lineUp(board: BoardModel, lists: LevelLists): ReadonlyMap<number, number> {
  const places = new Map<number, number>()
  const end = board.rowNumber * columns
  let cursor = 0
  for (const list of lists.values()) {
    for (const place of list) {
      while (cursor < end && !board.layout.isRoleCell(cursor)) cursor += 1
      if (cursor >= end) return places
      places.set(place, cursor)
      cursor += 1
    }
    cursor += columns
  }
  return places
}
