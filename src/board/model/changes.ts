import { BattleGridType } from '../../../common/battle/BattleConst'
import { type Random, randomElement, randomIndex } from '../../../common/battle/random'
import { type BoardModel, canRise, isGoldBean, maxLevelOf } from './BoardModel'
import { columnOf, neighboursOf, rowOf } from './places'

// What picks, cells and skills do to the board. Each answers the places that have changed.

/** Picks raise so many random roles. */
export function raiseRandom(board: BoardModel, count: number, random: Random): number[] {
  const candidates = board.occupiedPlaces().filter((place) => canRise(board.at(place)!))
  const chosen = drawSome(candidates, count, random)
  for (const place of chosen) board.at(place)!.level += 1
  return chosen
}

/** A pick raises all fresh roles of a fight type. */
export function raiseGroup(board: BoardModel, typeId: number): number[] {
  const chosen = freshRolesOf(board, typeId)
  for (const place of chosen) board.at(place)!.level += 1
  return chosen
}

export function freshRolesOf(board: BoardModel, typeId: number): number[] {
  return board.occupiedPlaces().filter((place) => board.at(place)!.typeId === typeId && board.at(place)!.level === 0)
}

/** At the start of a fight some cells raise or lower the role on them. */
export function applyLevelCells(board: BoardModel): { place: number; change: number }[] {
  return board.occupiedPlaces().flatMap((place) => {
    const cell = board.layout.get(rowOf(place), columnOf(place))
    const role = board.at(place)!
    if (cell?.gridType !== BattleGridType.FIGHT_LEVEL || isGoldBean(role)) return []
    const level = Math.max(0, Math.min(role.level + (cell.propValue ?? 0), maxLevelOf(role)))
    const change = level - role.level
    role.level = level
    return change === 0 ? [] : [{ place, change }]
  })
}

/** A role swallows one beside it; null when it stands alone. */
export function swallowBeside(board: BoardModel, place: number, random: Random): number | null {
  return hideOne(board, neighboursOf(place, board.rowNumber).filter((beside) => board.at(beside)), random)
}

/** A monster kills any role. */
export function killOne(board: BoardModel, random: Random): number | null {
  return hideOne(board, board.occupiedPlaces(), random)
}

function hideOne(board: BoardModel, candidates: readonly number[], random: Random): number | null {
  const place = randomElement(random, candidates) ?? null
  if (place !== null) board.hide(place)
  return place
}

/** Fighting roles trade places among themselves; a role may come back to its own. */
export function shuffle(board: BoardModel, count: number, random: Random): { from: number; to: number }[] {
  const fighting = board.occupiedPlaces().filter((place) => board.at(place)!.level > 0)
  const from = drawSome(fighting, count, random)
  const to = drawSome(from, from.length, random)
  const roles = from.map((place) => board.at(place)!)
  for (const [index, { typeId, level }] of roles.entries()) board.put(to[index], typeId, level)
  return from.map((place, index) => ({ from: place, to: to[index] }))
}

/** As many as asked for, as far as there are so many, in the order drawn. */
function drawSome(places: readonly number[], count: number, random: Random): number[] {
  const left = [...places]
  const drawn: number[] = []
  while (drawn.length < count && left.length > 0) drawn.push(...left.splice(randomIndex(random, left.length), 1))
  return drawn
}
