import { BattleConfig, BattleGridType } from '../../../common/battle/BattleConst'
import { StageDBData } from '../../../common/stages/StageDBData'
import type { GridTypeData } from '../../battle/board'
import { placeAt } from './places'

const { BATTLE_COLUMN_NUMBER: columns } = BattleConfig

/** What a board of the tables looks like. */
export interface LayoutRow {
  readonly row: number
  readonly grid_info_list: readonly number[]
}

/** What each place of the board is made of. Blockers wear down, and the board may grow. */
export class GridLayout {
  rowNumber = 0
  private readonly cells: GridTypeData[] = []

  constructor(layout: LayoutRow) {
    this.grow(layout)
  }

  /** Takes the places that are new or did not exist before from a larger layout; all others stay as they are. */
  grow({ row, grid_info_list }: LayoutRow): void {
    this.rowNumber = row
    for (const [place, infoId] of grid_info_list.entries()) {
      if (!this.cells[place] || this.isNone(place)) this.cells[place] = typeDataOf(infoId)
    }
  }

  /** Null beside the board. */
  get(row: number, column: number): GridTypeData | null {
    return row >= 0 && column >= 0 && column < columns ? (this.cells[placeAt(row, column)] ?? null) : null
  }

  /** Takes a place over from a save. */
  set(place: number, { gridInfoId, gridType, propId, propValue }: GridTypeData): void {
    this.cells[place] = ofType(gridType, { gridInfoId, propId, propValue })
  }

  isNone(place: number): boolean {
    return this.cells[place]?.gridType === BattleGridType.NONE
  }

  /** Whether a role can stand there. */
  isRoleCell(place: number): boolean {
    return this.cells[place]?.isRole ?? false
  }

  /** Whether a match beside it wears it down. */
  isBreakable(place: number): boolean {
    return this.cells[place]?.isDel ?? false
  }

  wearDown(place: number): void {
    const { delToType, ...cell } = this.cells[place]
    this.cells[place] = ofType(delToType ?? BattleGridType.NORMAL, cell)
  }
}

function typeDataOf(infoId: number): GridTypeData {
  const info = StageDBData.GetBattleGridInfoConfig(infoId)
  return ofType(info?.grid_type ?? BattleGridType.NONE, { gridInfoId: infoId, propId: info?.prop_id, propValue: info?.prop_value })
}

function ofType(gridType: number, info: Pick<GridTypeData, 'gridInfoId' | 'propId' | 'propValue'>): GridTypeData {
  const type = StageDBData.GetBattleGridTypeConfig(gridType)
  return { ...info, gridType, isRole: type?.is_role === 1, isDel: type?.is_del === 1, delToType: type?.del_to_type }
}
