import { BattleConfig } from '../../../common/battle/BattleConst'
import { RoleStateEnum } from '../../../common/battle/FighterConst'
import type { Waypoint } from '../../../common/battle/spawn/Waypoint'
import { MonsterMoveType } from '../../../common/stages/MonsterConfig'
import type { Node, Point } from '../../engine/Node'
import { isReached } from '../../engine/timers'
import { CalculatUtils } from './CalculatUtils'
import type { Monster } from './Monster'

const { BATTLE_GRID_SIZE, MONSTER_MOVE_END_POSITION_Y } = BattleConfig

/** Where monsters are dragged to, from the left and from the right half of the board. */
const DRAG_LEFT: Point = { x: 2.5 * BATTLE_GRID_SIZE, y: -0.5 * BATTLE_GRID_SIZE }
const DRAG_RIGHT: Point = { x: 3.5 * BATTLE_GRID_SIZE, y: -0.5 * BATTLE_GRID_SIZE }
const MIDDLE_X = 3 * BATTLE_GRID_SIZE

/** Seconds for which a confused monster keeps its direction. */
const CONFUSION_TIME = 0.5

/** Walks one monster along its path. */
export class MoveController {
  private path: readonly Waypoint[] = []
  /** The last point that was passed. */
  private passed = 0
  /** The part of the current arc that lies behind. */
  private arcShare = 0
  /** The last board row that the monster has reported; -1 for none. */
  private lastRow = -1
  private fearAngle: number | null = null
  private confusionAngle: number | null = null
  private confusedAt = 0
  private isMoveEnd = false

  constructor(private readonly owner: Monster) {}

  onInit(): void {
    this.path = []
    this.passed = 0
    this.arcShare = 0
    this.lastRow = -1
    this.fearAngle = null
    this.confusionAngle = null
    this.confusedAt = 0
    this.isMoveEnd = false
  }

  setPath(path: readonly Waypoint[]): void {
    this.path = path
  }

  getLastPositionRowIndex(): number {
    return this.lastRow
  }

  setLastPositionRowIndex(row: number): void {
    this.lastRow = row
  }

  checkMoveEnd(): boolean {
    return this.isMoveEnd
  }

  /** One step; true when the monster has reached the end. */
  updateMove(dt: number): boolean {
    const { owner } = this
    const node = owner.rootNode
    const next = this.path[this.passed + 1]
    if (!next || node.y <= MONSTER_MOVE_END_POSITION_Y) {
      this.isMoveEnd = true
      return true
    }
    this.drag(node, dt)
    const length = CalculatUtils.calcMoveSpeed(owner, true) * dt
    const states = owner.getStateController()
    if (states.checkState(RoleStateEnum.Fear)) this.flee(node, length)
    else if (states.checkState(RoleStateEnum.Confusion)) this.wander(node, length)
    else if (next.moveType === MonsterMoveType.Arc) this.moveOnArc(node, next, length)
    else this.moveOnLine(node, next, length)
    return false
  }

  private moveOnLine(node: Node, next: Waypoint, length: number): void {
    if (moveTowards(node, next.position, length)) this.passed += 1
    if (next.angle !== undefined) node.angle = next.angle
  }

  private moveOnArc(node: Node, next: Waypoint, length: number): void {
    const { position: end, helpPosition: help = end, distance = 0 } = next
    const start = this.path[this.passed].position
    const share = Math.min(1, this.arcShare + (distance > 0 ? length / distance : 1))
    const [a, b, c] = [(1 - share) ** 2, 2 * share * (1 - share), share ** 2]
    node.setPosition(a * start.x + b * help.x + c * end.x, a * start.y + b * help.y + c * end.y)
    if (next.angle !== undefined) node.angle = next.angle
    this.arcShare = share
    if (share < 1) return
    this.arcShare = 0
    this.passed += 1
  }

  /** Up and away from the hero, in one direction for the monster's whole life. */
  private flee(node: Node, length: number): void {
    this.fearAngle ??= Math.PI * (1 / 3 + this.random() / 3)
    moveAlong(node, this.fearAngle, length)
  }

  private wander(node: Node, length: number): void {
    const now = this.owner.getBattleField().getTime()
    if (this.confusionAngle === null || isReached(now - this.confusedAt, CONFUSION_TIME)) {
      this.confusionAngle = Math.PI * this.random()
      this.confusedAt = now
    }
    moveAlong(node, this.confusionAngle, length)
  }

  private random(): number {
    return this.owner.getBattleField().random()
  }

  /** While a skill pulls all monsters to the top centre. */
  private drag(node: Node, dt: number): void {
    const speed = this.owner.getBattleField().getBattleGlobal().getDragToCenterSpeed()
    if (speed > 0) moveTowards(node, node.x > MIDDLE_X ? DRAG_RIGHT : DRAG_LEFT, speed * dt)
  }

  /** The monster is knocked back. */
  onRepel(distance: number): void {
    this.pushTo(this.owner.rootNode.y + distance)
  }

  /** The monster leaps on, at most to the end of its path. */
  moveForward(distance: number): void {
    const node = this.owner.rootNode
    const endY = this.path.at(-1)?.position.y ?? MONSTER_MOVE_END_POSITION_Y
    this.pushTo(Math.max(node.y - distance, Math.min(endY, node.y)))
  }

  private pushTo(y: number): void {
    this.owner.rootNode.y = y
    this.owner.getBattleField().getAIManager().onMonsterPushed()
  }
}

/** True when the node has arrived. */
function moveTowards(node: Node, target: Readonly<Point>, length: number): boolean {
  const dx = target.x - node.x
  const dy = target.y - node.y
  const distance = Math.hypot(dx, dy)
  if (length >= distance) {
    node.setPosition(target.x, target.y)
    return true
  }
  node.setPosition(node.x + (dx / distance) * length, node.y + (dy / distance) * length)
  return false
}

function moveAlong(node: Node, angle: number, length: number): void {
  node.setPosition(node.x + Math.cos(angle) * length, node.y + Math.sin(angle) * length)
}
