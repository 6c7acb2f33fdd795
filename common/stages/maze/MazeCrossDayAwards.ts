import type { ItemRecord } from '../../inventory/BagConst'
import { ItemTypeId } from '../../inventory/ItemConst'
import { item } from '../../items'
import { makeTable } from '../../table'

/** Nothing reads it: `CrossDayAwards` gives the tickets. */
export const MazeCrossDayAwards = makeTable<{ readonly award: readonly Readonly<ItemRecord>[] }>(
  'MazeCrossDayAwards',
  [{ award: [item(ItemTypeId.MAZE_TICKET, 2)] }],
  'MazeStageConfig',
)
