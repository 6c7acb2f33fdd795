/*
 * Stands in for the battle's board, so that a fight can run without a picture. The constructor
 * registers the board with the field, puts each role into a cell node of its own and sets the hero
 * above them. From then on the field calls in: questions about roles are answered from the grid
 * places kept in the cells. Steps that move the day forward are queued in `later`, which
 * HeadlessBattle empties at the start of each frame, before the timer runs.
 */
import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../../common/battle/FighterConst'
import { randomElement } from '../../../common/battle/random'
import { type BattleBoard, type CellInfo, type CellPlace, RoleCell, type SavedCell } from '../../../src/battle/board'
import type { BattleField } from '../../../src/battle/field/BattleField'
import type { CloneHero } from '../../../src/battle/fighters/CloneHero'
import type { CloneRole } from '../../../src/battle/fighters/CloneRole'
import type { Role } from '../../../src/battle/fighters/Role'
import type { FightStartRecord } from '../../../src/battle/records'
import { Node, type Point } from '../../../src/engine/Node'

const CELL = BattleConfig.BATTLE_GRID_SIZE

/** A role's place on the board. */
export interface Placed {
  row: number
  column: number
  typeId: number
  level: number
}

/**
 * A saved cell counts gridX across and gridY down, so they become column and row in that order. A
 * missing type or level becomes 0.
 */
function placeOf({ gridX, gridY, fightTypeId = 0, fightLevel = 0 }: SavedCell): Placed {
  return { row: gridY, column: gridX, typeId: fightTypeId, level: fightLevel }
}

class TestCell extends RoleCell {
  isMaskOver = false
  isMaskShown = false

  constructor(public info: CellInfo) {
    super()
  }

  showMask(isOver: boolean): void {
    this.isMaskOver = isOver
  }

  showMaskRootNode(isShown: boolean): void {
    this.isMaskShown = isShown
  }
}

/** A board without moves: its roles stand where they were put, and each day's fight begins at once. */
export class TestBoard implements BattleBoard {
  private readonly cells = new Node('cells')
  private readonly monsters = new Node('monsters')
  private readonly numbers = new Node('damage numbers')
  /**
   * Keeps the order of the places it was built from; the lab takes the first one as the role under
   * test. Hidden roles stay in it.
   */
  readonly roles: Role[] = []
  /** Where it has shown that bosses will come. */
  readonly bossLanes: number[] = []
  /** What the board does in the next frame, as its animations would do later. */
  later: (() => void)[] = []

  /**
   * Saved roles replace `places` entirely, even when the saved list is empty. A saved heroHp of 0
   * leaves the hero the hp it was created with.
   */
  constructor(private readonly field: BattleField, places: readonly Placed[], { heroTypeId, tempData }: FightStartRecord) {
    field.setBattleUI(this)
    for (const place of tempData?.fightRoleList.map(placeOf) ?? places) this.roles.push(this.addRole(place))
    const hero = field.getAIManager().createAIObject(AIObjectType.Hero, heroTypeId)!
    if (tempData?.heroHp) hero.setPropValue(RoleProperties.hp, tempData.heroHp)
    // Three cells from the left edge is the middle of a board six columns wide.
    hero.rootNode.setPosition(3 * CELL, BattleConfig.MONSTER_MOVE_END_POSITION_Y)
    this.cells.addChild(hero.rootNode)
  }

  private addRole({ row, column, typeId, level }: Placed): Role {
    const role = this.field.getAIManager().createAIObject(AIObjectType.Role, typeId)!
    // The cell must be the root node, because infoOf reads the role's place from there.
    role.rootNode = this.makeCell(row, column)
    role.setFightLevel(level)
    role.initSkill()
    return role
  }

  private makeCell(row: number, column: number): Node {
    const cell = new Node('cell')
    cell.add(new TestCell({ gridX: column, gridY: row, girdTypeData: null }))
    // Nodes sit at cell centres and rows go down into negative y: row 5, column 2 lies at 2.5
    // cells across and -5.5 cells up.
    cell.setPosition(CELL * (column + 0.5), -CELL * (row + 0.5))
    this.cells.addChild(cell)
    return cell
  }

  private infoOf(role: Role): CellInfo {
    return role.rootNode.get(RoleCell)!.info
  }

  // The day

  onFightEnd(isRestart: boolean): void {
    // Queued rather than called, so that the field finishes its current work before it is entered
    // again.
    this.later.push(() => this.field.onExitFightUI(isRestart))
  }

  startNextDay(): void {
    this.later.push(() => this.field.startFight())
  }

  onWinBoss(): void {
    this.later.push(() => this.field.onSelectKeepRoleEnd())
  }

  showBossMovePath(x: number): void {
    this.bossLanes.push(x)
  }

  getCurFightRoleList(): SavedCell[] {
    return this.roles.map((role) => ({
      ...this.infoOf(role),
      fightTypeId: role.typeId,
      fightLevel: role.getPropValue(RoleProperties.fight_level),
    }))
  }

  /**
   * Counts only roles at fight level 0: two of one type at levels 0 and 1 give 1.
   */
  getRoleNumberByFightTypeId(fightTypeId: number): number {
    return this.roles.filter((role) => role.typeId === fightTypeId && role.getPropValue(RoleProperties.fight_level) === 0).length
  }

  // What the fight shows

  addBuletNode(node: Node): void { this.monsters.addChild(node) }
  addMonsterNode(node: Node): void { this.monsters.addChild(node) }
  addDamageEffectNode(node: Node): void { this.numbers.addChild(node) }

  createBlackHole(): Node {
    const hole = new Node('black hole')
    this.monsters.addChild(hole)
    return hole
  }

  // Skills that reach the board

  createCloneRole(clone: CloneRole, row: number, column: number): void {
    // A clone that already has a node keeps it, and is only shown again and moved.
    clone.rootNode ??= this.makeCell(row, column)
    clone.rootNode.active = true
    clone.rootNode.setPosition(CELL * (column + 0.5), -CELL * (row + 0.5))
  }

  createCloneHero(typeId: number, { x, y }: Point): CloneHero | null {
    const clone = this.field.getAIManager().createAIObject(AIObjectType.CloneHero, typeId, { cloneFromId: BattleConfig.HERO_INS_ID })
    clone?.rootNode.setPosition(x, y)
    if (clone) this.cells.addChild(clone.rootNode)
    return clone
  }

  /**
   * The result follows the order of the cells asked for; an empty cell adds nothing, and a cell
   * named twice gives its role twice.
   */
  getHitRoleList(cells: readonly CellPlace[]): Role[] {
    return cells.flatMap(({ rowIndex, columnIndex }) => this.roles.filter((role) => {
      const { gridX, gridY } = this.infoOf(role)
      return gridX === columnIndex && gridY === rowIndex
    }))
  }

  /**
   * Only cells that share an edge count: from row 5, column 2, row 4 of that column is at distance
   * 1, but row 4, column 1 is at 2. The role itself is at 0 and drops out.
   */
  private neighboursOf(role: Role): Role[] {
    const { gridX, gridY } = this.infoOf(role)
    return this.roles.filter((other) => {
      const { gridX: x, gridY: y } = this.infoOf(other)
      return Math.abs(x - gridX) + Math.abs(y - gridY) === 1
    })
  }

  checkNearRole(role: Role, groupId: number): boolean {
    return this.neighboursOf(role).some((other) => other.data.group_id === groupId)
  }

  /**
   * Hides a neighbour, not the role passed in. Drawing from the field's random numbers lets a
   * replay with the same seed choose the same one.
   */
  swallowRole(role: Role): void {
    this.hide(randomElement(this.field.random, this.neighboursOf(role)))
  }

  randomSeckillRole(): void {
    this.hide(randomElement(this.field.random, this.roles.filter(({ rootNode }) => rootNode.active)))
  }

  /**
   * Switches off only the node: the role still counts as a neighbour, can be found by its cell and
   * is saved with the rest.
   */
  private hide(role: Role | undefined): void {
    if (role) role.rootNode.active = false
  }

  randomAllRolePosition(): void {}
}
