import { BattleGridType } from '../battle/BattleConst'
import { makeTable } from '../table'

/** What each kind of cell does. */
export interface BattleGridTypeRow {
  readonly grid_type: BattleGridType
  /** 1: a role can stand here. */
  readonly is_role: 0 | 1
  /** 1: a match beside the cell turns it into `del_to_type`. */
  readonly is_del: 0 | 1
  readonly del_to_type?: BattleGridType
}

const { NONE, NORMAL, STONE, SNOW_BALL, ICE_CAKE, BLACK_HOLE, ROLE_PROP, FIGHT_LEVEL } = BattleGridType

export const BattleGridTypeConfig = makeTable<BattleGridTypeRow>(
  'BattleGridTypeConfig',
  [
    { grid_type: NONE, is_role: 0, is_del: 0 },
    { grid_type: NORMAL, is_role: 1, is_del: 0 },
    { grid_type: STONE, is_role: 0, is_del: 0 },
    { grid_type: SNOW_BALL, is_role: 0, is_del: 1, del_to_type: NORMAL },
    { grid_type: ICE_CAKE, is_role: 0, is_del: 1, del_to_type: SNOW_BALL },
    { grid_type: BLACK_HOLE, is_role: 0, is_del: 0 },
    { grid_type: ROLE_PROP, is_role: 1, is_del: 0 },
    { grid_type: FIGHT_LEVEL, is_role: 1, is_del: 0 },
  ],
  'SpecialMapConfig',
)
