import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import type { ActiveBoxRow } from './taskRow'

/** The daily box. */
export const DailyTaskPointConfig = makeTable<ActiveBoxRow>(
  'DailyTaskPointConfig',
  [{ active_point_limit: 100, award: [item(ItemTypeId.KEY_04, 1), item(ItemTypeId.DIAMOND, 50)] }],
  'TaskConfig',
)
