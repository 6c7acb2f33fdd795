/*
 * Maps each occasion to a good on a single shop page. An occasion on which a ticket or energy runs
 * out leads to the same good as the one for adding more.
 */
import { makeTable } from '../table'
import { RecommendItemSceneID } from './RecommendItemConst'

/** Which good of the shop is offered on an occasion. */
export interface RecommendItemRow {
  readonly scene_id: RecommendItemSceneID
  /** The shop page. */
  readonly mall_type: number
  /** The good's index on that page. */
  readonly index: number
}

const ITEM_PAGE = 104
const ENERGY = 1
const MAZE_TICKET = 4
const TOWER_TICKET = 5
const WORLD_BOSS_TICKET = 6

/**
 * Name each occasion once, because RecommendItemDBData indexes the rows by `scene_id`. The second
 * number is the good's index on page 104, so AddMazeTicket yields page 104, index 4.
 */
const goods: readonly (readonly [RecommendItemSceneID, number])[] = [
  [RecommendItemSceneID.AddAP, ENERGY],
  [RecommendItemSceneID.APNoEnough, ENERGY],
  [RecommendItemSceneID.AddMazeTicket, MAZE_TICKET],
  [RecommendItemSceneID.MazeTicketNotEnough, MAZE_TICKET],
  [RecommendItemSceneID.TowerTicketNotEnough, TOWER_TICKET],
  [RecommendItemSceneID.AddTowerTicket, TOWER_TICKET],
  [RecommendItemSceneID.WorldBossTicketNotEnough, WORLD_BOSS_TICKET],
  [RecommendItemSceneID.AddWorldBossTicket, WORLD_BOSS_TICKET],
]

export const RecommendItemConfig = makeTable(
  'RecommendItemConfig',
  goods.map(([scene_id, index]): RecommendItemRow => ({ scene_id, mall_type: ITEM_PAGE, index })),
  'MallConfig',
)
