import { Component } from '../engine/Component'
import type { Node, Point } from '../engine/Node'
import type { CloneHero } from './fighters/CloneHero'
import type { CloneRole } from './fighters/CloneRole'
import type { Role } from './fighters/Role'

/** What a place of the board is made of. */
export interface GridTypeData {
  gridInfoId: number
  /** A `BattleGridType`. */
  gridType: number
  /** A fighter property that the cell lends to its role, and how much of it (or of fight levels). */
  propId?: number
  propValue?: number
  isRole: boolean
  isDel: boolean
  delToType?: number
}

/** One place, on the board or beside it. */
export interface CellInfo {
  /** The column; -1 and 6 lie beside the board. */
  readonly gridX: number
  /** The row, from the top. */
  readonly gridY: number
  /** Null beside the board. */
  girdTypeData: GridTypeData | null
}

/** The view of one cell: it sits on a role's `rootNode`. */
export abstract class RoleCell extends Component {
  abstract info: CellInfo
  /** Puts the mask over the role, or under it. */
  abstract showMask(isOver: boolean): void
  /** Shows or hides the mask altogether. */
  abstract showMaskRootNode(isShown: boolean): void
}

/** One cell as saves keep it; without a role it has no type and level. */
export interface SavedCell {
  gridX: number
  gridY: number
  girdTypeData: GridTypeData | null
  fightTypeId?: number
  fightLevel?: number
}

export interface CellPlace {
  rowIndex: number
  columnIndex: number
}

/** Everything that a fight asks of the board on which it takes place. */
export interface BattleBoard {
  // The day

  /** Leaves the fight, then calls `onExitFightUI(isRestart)` of the battle field exactly once. */
  onFightEnd(isRestart: boolean): void
  /** Takes moves again; `startFight()` follows when the steps are spent. */
  startNextDay(): void
  /** Keeps the best roles and lays them anew, then calls `onSelectKeepRoleEnd()` exactly once. */
  onWinBoss(): void
  showBossMovePath(x: number): void
  getCurFightRoleList(): SavedCell[]
  /** How many roles of a fight type stand at fight level 0. */
  getRoleNumberByFightTypeId(fightTypeId: number): number

  // What the fight shows; a node gets its place from the fight

  addBuletNode(node: Node): void
  addMonsterNode(node: Node): void
  addDamageEffectNode(node: Node): void
  /** A new black hole, at no place yet; `isForBoss` only changes how it looks. */
  createBlackHole(isForBoss: boolean): Node

  // Skills that reach the board

  /** Gives a clone its cell (`rootNode`) at a place beside the board. */
  createCloneRole(clone: CloneRole, row: number, column: number, effectId: number): void
  /** Null when there is no room for another clone. */
  createCloneHero(typeId: number, position: Point): CloneHero | null
  /** The roles in these cells, in the order given. */
  getHitRoleList(cells: readonly CellPlace[]): Role[]
  /** Whether a role of the group stands left, right, below or above. */
  checkNearRole(role: Role, groupId: number): boolean
  /** Hides a random neighbour of the role. */
  swallowRole(role: Role): void
  /** Lets so many random roles trade places. */
  randomAllRolePosition(count: number, effectId: number): void
  /** Hides a random role. */
  randomSeckillRole(): void
}
