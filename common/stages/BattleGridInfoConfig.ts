/*
 * Defines the twelve cells that a board layout can be made of. A layout stores only the
 * `grid_info_id` of each cell; the row found here says how the cell behaves, how strongly it acts
 * and which explanation goes with it.
 */
import { BattleGridTipType, BattleGridType } from '../battle/BattleConst'
import { RoleProperties } from '../battle/FighterConst'
import { makeTable } from '../table'

/** What a board cell can be. */
export interface BattleGridInfoRow {
  /**
   * The layouts in BattleGridIdConfig refer to these numbers, and that module keeps its own
   * constants for 1, 2 and 11, so renumbering a row here changes boards there.
   */
  readonly grid_info_id: number
  readonly grid_type: BattleGridType
  /** The property that the cell gives, with `ROLE_PROP` only. */
  readonly prop_id?: number
  /** Percent with `ROLE_PROP`, fight levels with `FIGHT_LEVEL`. */
  readonly prop_value?: number
  /**
   * Finer than `grid_type`: cells 9 to 12 are all `ROLE_PROP`, yet each has its own tip, since the
   * type alone cannot tell a gain from a loss.
   */
  readonly tip_type: BattleGridTipType
}

const { NONE, NORMAL, STONE, SNOW_BALL, ICE_CAKE, BLACK_HOLE, ROLE_PROP, FIGHT_LEVEL } = BattleGridType
const { attack_mul, attack_speed_mul: speed_mul } = RoleProperties
const tip = BattleGridTipType

export const BattleGridInfoConfig = makeTable<BattleGridInfoRow>(
  'BattleGridInfoConfig',
  [
    { grid_info_id: 1, grid_type: NONE, tip_type: tip.NONE },
    { grid_info_id: 2, grid_type: NORMAL, tip_type: tip.NORMAL },
    { grid_info_id: 3, grid_type: STONE, tip_type: tip.STONE },
    { grid_info_id: 4, grid_type: SNOW_BALL, tip_type: tip.SNOW_BALL },
    { grid_info_id: 5, grid_type: ICE_CAKE, tip_type: tip.ICE_CAKE },
    { grid_info_id: 6, grid_type: BLACK_HOLE, tip_type: tip.BLACK_HOLE },
    { grid_info_id: 7, grid_type: FIGHT_LEVEL, prop_value: 1, tip_type: tip.LEVEL_UP },
    { grid_info_id: 8, grid_type: FIGHT_LEVEL, prop_value: -1, tip_type: tip.LEVEL_DOWN },
    { grid_info_id: 9, grid_type: ROLE_PROP, prop_id: attack_mul, prop_value: 50, tip_type: tip.ATTACK_UP },
    { grid_info_id: 10, grid_type: ROLE_PROP, prop_id: attack_mul, prop_value: -50, tip_type: tip.ATTACK_DOWN },
    { grid_info_id: 11, grid_type: ROLE_PROP, prop_id: speed_mul, prop_value: 50, tip_type: tip.ATTACK_SPEED_UP },
    { grid_info_id: 12, grid_type: ROLE_PROP, prop_id: speed_mul, prop_value: -50, tip_type: tip.ATTACK_SPEED_DOWN },
  ],
  'SpecialMapConfig',
)
