import { BattleConfig } from '../../../common/battle/BattleConst'
import { AIObjectType } from '../../../common/battle/FighterConst'
import { BattleUtils } from '../../battle/BattleUtils'
import type { CloneRole } from '../../battle/fighters/CloneRole'
import { instantiate } from '../../engine/assets'
import { tween } from '../../engine/tween'
import { columnOf, rowOf } from '../model/places'
import type { RefillMove } from '../model/refill'
import type { BattleUI } from './BattleUI'
import { GridInfo } from './GridInfo'
import { RoleGridView } from './RoleGridView'

const { BATTLE_GRID_SIZE: CELL } = BattleConfig
const FADE_TIME = 0.2

/** The cells as they are seen: one view for each place on which a role has ever stood. */
export class BoardCells {
  private readonly infos = new Map<number, GridInfo>()
  private readonly views = new Map<number, RoleGridView>()

  constructor(private readonly ui: BattleUI) {}

  // Positions

  getGrideInfo(gridX: number, gridY: number): GridInfo {
    const key = BattleUtils.GetGridKey(gridY, gridX)
    const info = this.infos.get(key) ?? new GridInfo(gridX, gridY, this.ui.model.layout)
    this.infos.set(key, info)
    return info
  }

  /** The position around a point of the cells' layer. */
  getGridInfoByPos(x: number, y: number): GridInfo {
    return this.getGrideInfo(Math.floor(x / CELL), Math.floor(-y / CELL))
  }

  infoOf(place: number): GridInfo {
    return this.getGrideInfo(columnOf(place), rowOf(place))
  }

  // Views

  at(place: number): RoleGridView | undefined {
    return this.views.get(place)
  }

  all(): Iterable<[place: number, view: RoleGridView]> {
    return this.views
  }

  /** The views take these places, each the one beside it. */
  arrange(places: readonly number[], views: readonly RoleGridView[]): void {
    for (const [index, place] of places.entries()) this.views.set(place, views[index])
  }

  /** Shows every role that the board has. */
  createAllGrid(): void {
    for (const place of this.ui.model.occupiedPlaces()) if (!this.views.has(place)) this.createRoleGrid(place)
  }

  /** Makes the cell of a place with its role. */
  createRoleGrid(place: number): RoleGridView {
    const view = this.makeCell()
    this.views.set(place, view)
    this.ui.touch.listenTo(view)
    this.initRoleGridView(view, place)
    view.updateGridInfo(this.infoOf(place))
    return view
  }

  private makeCell(): RoleGridView {
    const node = instantiate(this.ui.gridPrefab)
    this.ui.gridRootNode.addChild(node)
    return node.get(RoleGridView)!
  }

  /** Gives the view the role that the board has at a place: a new fighter, or the old one in a new life. */
  initRoleGridView(view: RoleGridView, place: number): void {
    const { typeId, level } = this.ui.model.at(place)!
    if (view.role) {
      view.role.initObject(view.role.id, typeId)
      view.role.onInit()
    } else {
      view.role = this.ui.battleField.getAIManager().createAIObject(AIObjectType.Role, typeId)
      if (!view.role) return
      view.role.rootNode = view.node
      view.roleRootNode.addChild(view.role.node)
    }
    view.role.setFightLevel(level)
    view.role.initSkill()
    view.updateRoleShow()
  }

  /** Lets the roles of a refill slide to their places. */
  onFillGrids(moves: readonly RefillMove[]): void {
    for (const { from, to } of moves) {
      if (from === null) this.enter(to)
      else this.moveUp(from, to)
    }
  }

  private moveUp(from: number, to: number): void {
    const view = this.views.get(from)!
    const left = this.views.get(to)
    this.views.set(to, view)
    if (left) this.views.set(from, left)
    else this.views.delete(from)
    view.updateGridInfo(this.infoOf(to), true)
  }

  /** A new role comes from below the board. */
  private enter(place: number): void {
    const view = this.views.get(place)
    if (view) this.initRoleGridView(view, place)
    const entering = view ?? this.createRoleGrid(place)
    entering.updateGridInfo(this.getGrideInfo(columnOf(place), this.ui.model.rowNumber + 2))
    entering.updateGridInfo(this.infoOf(place), true)
    entering.node.opacity = 0
    tween(entering.node, { to: { opacity: 255 }, time: FADE_TIME })
  }

  /** Puts a clone beside the board; it keeps its cell for its next life. */
  showClone(clone: CloneRole, row: number, column: number): RoleGridView {
    const view = clone.rootNode?.get(RoleGridView) ?? this.makeCell()
    clone.rootNode = view.node
    view.roleRootNode.addChild(clone.node)
    view.role = clone
    view.updateGridInfo(this.getGrideInfo(column, row))
    view.updateRoleShow()
    return view
  }
}
