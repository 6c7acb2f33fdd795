import { makeTable } from '../table'
import { StageType } from './StageConst'
import { mainStages } from './stageTitles'

/** The board layouts of one stage. */
export interface BattleGridRow {
  readonly stage_type: StageType
  readonly stage_id: number
  /** The layout of the board as it starts, grown by one row, and grown by two. */
  readonly grid_id_list: readonly number[]
}

const ownRows = mainStages.map((stage_id): BattleGridRow => {
  const last = 3 * stage_id
  return { stage_type: StageType.Main, stage_id, grid_id_list: [last - 2, last - 1, last] }
})

/** The first row serves every stage without a row of its own. */
export const BattleGridConfig = makeTable<BattleGridRow>(
  'BattleGridConfig',
  [{ stage_type: StageType.None, stage_id: 0, grid_id_list: [1, 2, 3] }, ...ownRows],
  'SpecialMapConfig',
)
