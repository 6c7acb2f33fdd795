import { BattleConfig } from '../../../common/battle/BattleConst'
import type { CellInfo, GridTypeData } from '../../battle/board'
import type { GridLayout } from '../model/GridLayout'
import { placeAt } from '../model/places'

const { BATTLE_GRID_SIZE: CELL } = BattleConfig

/** One position on the board or beside it; there is one record for each as long as the screen lives. */
export class GridInfo implements CellInfo {
  /** The centre of the cell. */
  readonly posX: number
  readonly posY: number

  constructor(readonly gridX: number, readonly gridY: number, private readonly layout: GridLayout) {
    this.posX = gridX * CELL + CELL / 2
    this.posY = -gridY * CELL - CELL / 2
  }

  /** What the position is made of now; null beside the board. */
  get girdTypeData(): GridTypeData | null {
    return this.layout.get(this.gridY, this.gridX)
  }

  get place(): number {
    return placeAt(this.gridY, this.gridX)
  }
}
