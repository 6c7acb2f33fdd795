import { makeTable } from '../table'
import { ItemTypeId } from './ItemConst'

/** Items that every player gets at a change of day. */
export interface CrossDayAwardRow {
  readonly type_id: number
  readonly count: number
}

export const CrossDayAwards = makeTable<CrossDayAwardRow>('CrossDayAwards', [
  { type_id: ItemTypeId.MAZE_TICKET, count: 2 },
  { type_id: ItemTypeId.TOWER_TICKET, count: 10 },
  { type_id: ItemTypeId.WORLD_BOSS_TICKET, count: 10 },
])
