import { MonsterMovePathType, MonsterMoveType, MonsterPathType } from '../../stages/MonsterConfig'
import { BattleConfig } from '../BattleConst'
import { type Random, randomIndex } from '../random'
import type { Point } from './Point'
import type { Waypoint } from './Waypoint'

const {
  BATTLE_GRID_SIZE: CELL,
  FIGHT_UI_MAX_POSITION_X: RIGHT_EDGE,
  MONSTER_MOVE_END_POSITION_Y: END_Y,
  MONSTER_MOVE_RANGE_REDUCE_x: LEAST_SLASH_X,
  MONSTER_MOVE_REPEAT_ANGLE_MIN: MIN_ANGLE,
  MONSTER_MOVE_REPEAT_ANGLE_MAX: MAX_ANGLE,
} = BattleConfig
const { Line, Arc } = MonsterMoveType
const Path = MonsterMovePathType

/** The concrete paths of each kind: for a start left of the middle, and right of it. */
const sides: Readonly<Record<number, readonly [left: MonsterMovePathType, right: MonsterMovePathType] | undefined>> = {
  [MonsterPathType.Slash]: [Path.Slash, Path.Slash],
  [MonsterPathType.OutLine]: [Path.LeftOut, Path.RightOut],
  [MonsterPathType.InsideLine]: [Path.LeftInside, Path.RightInside],
  [MonsterPathType.InsideArc]: [Path.LeftInsideArc, Path.RightInsideArc],
  [MonsterPathType.MoveRepeat]: [Path.MoveRepeat, Path.MoveRepeat],
}

export function getMonsterMovePathType(kind: number, x: number): MonsterMovePathType {
  return sides[kind]?.[x < RIGHT_EDGE / 2 ? 0 : 1] ?? Path.StraightLine
}

/** A path of one monster; those with random turns differ at every call. */
export function getMovePath(type: MonsterMovePathType, start: Readonly<Point>, random: Random): Waypoint[] {
  return [{ position: { ...start }, angle: 0 }, ...ways[type](start, random)]
}

type Way = (start: Readonly<Point>, random: Random) => Waypoint[]

const ways: Readonly<Record<MonsterMovePathType, Way>> = {
  [Path.StraightLine]: ({ x }) => [line(x, END_Y, 0)],
  [Path.Slash]: (_start, random) => {
    return [line(LEAST_SLASH_X + randomIndex(random, RIGHT_EDGE + 1 - LEAST_SLASH_X), END_Y, 0)]
  },
  [Path.LeftOut]: ({ y }) => outside(-CELL / 2, y),
  [Path.RightOut]: ({ y }) => outside(RIGHT_EDGE + CELL / 2, y),
  [Path.LeftInside]: ({ x }, random) => inside(x, randomColumn(random, 0), 90),
  [Path.RightInside]: ({ x }, random) => inside(x, randomColumn(random, 3), 270),
  [Path.LeftInsideArc]: (start, random) => arc(start, randomColumn(random, 0), 1),
  [Path.RightInsideArc]: (start, random) => arc(start, randomColumn(random, 3), -1),
  [Path.MoveRepeat]: (start, random) => zigzag(start, MIN_ANGLE + randomIndex(random, MAX_ANGLE - MIN_ANGLE)),
}

function line(x: number, y: number, angle?: number): Waypoint {
  return { position: { x, y }, moveType: Line, ...(angle !== undefined && { angle }) }
}

/** The centre of one of three columns. */
function randomColumn(random: Random, first: number): number {
  return CELL * (first + randomIndex(random, 3)) + CELL / 2
}

/** Past the board, on one side of it. */
function outside(x: number, y: number): Waypoint[] {
  return [line(x, y, 0), line(x, END_Y, 0)]
}

/** Up beside the board, over its top edge and down a column. */
function inside(x: number, column: number, angle: number): Waypoint[] {
  return [line(x, CELL / 2, 180), line(column, CELL / 2, angle), line(column, END_Y, 0)]
}

/** In a bow from the side into a column, and down. */
function arc({ x, y }: Readonly<Point>, column: number, side: 1 | -1): Waypoint[] {
  const end = { x: column, y: y - 2 * CELL }
  const bend = (40 * Math.abs(column - x)) / CELL
  return [
    {
      position: end,
      moveType: Arc,
      helpPosition: { x: x + side * bend, y },
      distance: Math.hypot(end.x - x, end.y - y),
    },
    line(column, END_Y),
  ]
}

/** From edge to edge, the nearer one first; the angle is measured from the vertical. */
function zigzag({ x, y }: Readonly<Point>, angle: number): Waypoint[] {
  const slope = Math.tan((angle * Math.PI) / 180)
  const path: Waypoint[] = []
  let edge = x > RIGHT_EDGE - x ? RIGHT_EDGE : 0
  let height = y - Math.abs(edge - x) / slope
  path.push(line(edge, height))
  while (height > END_Y) {
    edge = RIGHT_EDGE - edge
    height -= RIGHT_EDGE / slope
    const cut = Math.max(0, END_Y - height) * slope
    path.push(line(Math.abs(edge - cut), Math.max(height, END_Y)))
  }
  return path
}
