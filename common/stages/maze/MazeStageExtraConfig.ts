/*
 * Builds the rows of the maze stages from a list of monster groups, one stage per entry.
 * `MazeFloorConfig` makes a floor for each `floor_id` given here, and `MazeRules` reads the
 * monster counts and the box set.
 */
import { CardType, cardTypeId } from '../../inventory/CardConst'
import { range } from '../../range'
import { makeTable } from '../../table'
import type { MonsterGroup } from '../monsters'

/** One maze stage in the list and as a run. */
export interface MazeStageExtraRow {
  readonly stage_id: number
  readonly background: string
  /** Stands on its entry in the list. */
  readonly monster_type_id: number
  readonly box_cfg_id: number
  readonly floors: number
  readonly floor_list: readonly { readonly floor_id: number; readonly monster_num: number }[]
}

const FLOORS = 3
/**
 * Matches the four ordinary monsters and one boss that `MazeFloorConfig` places on a floor. With a
 * higher number the exit would ask for more kills than the floors hold.
 */
const MONSTERS = 5

/** By their groups. */
const monsters: readonly MonsterGroup[] = [
  1, 2, 3, 4, 19, 5, 6, 7, 8, 20, 9, 10, 12, 13, 21, 14, 15, 16, 17, 24, 18, 10, 12, 4, 25, 6, 8, 10, 12, 26,
]

export const MazeStageExtraConfig = makeTable<MazeStageExtraRow>(
  'MazeStageExtraConfig',
  monsters.map((monster, index) => {
    const stage_id = index + 1
    // Floor ids run on across stages: stage 2 has 10004 to 10006. They also seed the layout of
    // their floors, so renumbering them reshuffles the cells.
    return {
      stage_id,
      background: stage_id % 2 === 1 ? 'img_ms_lv_01' : 'img_ms_lv_02',
      monster_type_id: cardTypeId(CardType.Monster, monster),
      box_cfg_id: stage_id % 5 === 0 ? 2 : 1,
      floors: FLOORS,
      floor_list: range(1, FLOORS).map((floor) => ({ floor_id: 10000 + FLOORS * index + floor, monster_num: MONSTERS })),
    }
  }),
  'MazeStageConfig',
)
