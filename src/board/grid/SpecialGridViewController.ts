/*
 * Chooses the board layout that fits the stage and the present grid index, and places prefabs for
 * blockers and bonus cells on the layers below and above the roles. init must come first, as it
 * makes the layout that onAddRow grows. Blocker views are kept by place, so that a later change of
 * a cell reaches the view that createSpecialGrid made for it.
 */
import { BattleGridType } from '../../../common/battle/BattleConst'
import type { BattleGridIdRow } from '../../../common/stages/BattleGridIdConfig'
import { StageDBData } from '../../../common/stages/StageDBData'
import type { GridTypeData } from '../../battle/board'
import { BattleFieldManager } from '../../battle/field/BattleFieldManager'
import { instantiate, type Prefab } from '../../engine/assets'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { GridLayout } from '../model/GridLayout'
import type { GridInfo } from './GridInfo'
import { SpecialGridBuffPropView } from './SpecialGridBuffPropView'
import { SpecialGridView } from './SpecialGridView'

const { STONE, SNOW_BALL, ICE_CAKE, BLACK_HOLE, ROLE_PROP, FIGHT_LEVEL } = BattleGridType
const blockers: readonly number[] = [STONE, SNOW_BALL, ICE_CAKE, BLACK_HOLE]
const bonuses: readonly number[] = [ROLE_PROP, FIGHT_LEVEL]

const SCALE = 0.7

/** Knows the stage's board layout, and shows the cells of it that are no plain ones. */
export class SpecialGridViewController extends Component {
  /** Below the roles: blockers and the ground of bonus cells. */
  underGridRootNode!: Node
  /** Above the roles: the signs of bonus cells. */
  upGridRootNode!: Node
  blockGridPrefab!: Prefab
  buffGridPrefab!: Prefab
  debuffGridPrefab!: Prefab
  buffPropGridPrefab!: Prefab

  layout!: GridLayout
  private stageType = 0
  private stageId = 0
  /** By place. */
  private readonly blockerViews = new Map<number, SpecialGridView>()

  init(stageType: number, stageId: number): void {
    this.stageType = stageType
    this.stageId = stageId
    // Without a row for the stage, layout stays unset.
    const row = this.getCurBattleGridIdConfig()
    if (row) this.layout = new GridLayout(row)
  }

  /** The layout of the board's present size. */
  getCurBattleGridIdConfig(): BattleGridIdRow | undefined {
    const ids = StageDBData.GetBattleGridConfig(this.stageType, this.stageId)?.grid_id_list ?? []
    // Before a battle field is shown, the first size counts.
    const index = BattleFieldManager.GetInstance().getCurShowBattleField()?.getBattleGlobal().getGridIdIndex() ?? 0
    // An index past the end takes the last id: with ids [11, 12], index 1 and index 5 both give
    // 12. An empty list asks for id 0.
    return StageDBData.GetBattleGridIdConfig(ids[index] ?? ids.at(-1) ?? 0)
  }

  /** The board has grown. */
  onAddRow(): void {
    const row = this.getCurBattleGridIdConfig()
    // The same layout object grows, so whoever holds it sees the new rows too.
    if (row) this.layout.grow(row)
  }

  createSpecialGrid(info: GridInfo): void {
    const cell = info.girdTypeData
    if (!cell) return
    // A cell whose type is in neither list gets no node here.
    if (blockers.includes(cell.gridType)) {
      const view = this.place(this.blockGridPrefab, this.underGridRootNode, info).get(SpecialGridView)!
      view.init(cell)
      // A later blocker at the same place takes over the entry, and changes then go to the newer
      // view.
      this.blockerViews.set(info.place, view)
    } else if (bonuses.includes(cell.gridType)) {
      // Zero or a missing value gets the debuff ground, by the same test that gives the sign its
      // 'jian' ending.
      const isBonus = (cell.propValue ?? 0) > 0
      this.place(isBonus ? this.buffGridPrefab : this.debuffGridPrefab, this.underGridRootNode, info)
      this.place(this.buffPropGridPrefab, this.upGridRootNode, info).get(SpecialGridBuffPropView)?.init(cell)
    }
  }

  private place(prefab: Prefab, parent: Node, { posX, posY }: GridInfo): Node {
    const node = instantiate(prefab)
    parent.addChild(node)
    node.setPosition(posX, posY)
    // Shrinks the cell's picture about its own position; the distance between cells stays as posX
    // and posY have it.
    node.scale = SCALE
    return node
  }

  /** A match has worn the blocker down to this. */
  playBlockGridDelAnimation(place: number, cell: GridTypeData | null): void {
    // A null cell, or a place where no blocker was made, changes nothing.
    if (cell) this.blockerViews.get(place)?.handleDelBlockGrid(cell)
  }
}
