/*
 * Lists the four boxes of the seven days with the points that open them. The 70 missions of
 * `SevenDayTaskIDConfig` bring 1050 points together, so the last box, at 1000, leaves only 50 to
 * spare.
 */
import { RoleQuality } from '../battle/FighterConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import type { ActiveBoxRow } from './taskRow'

const { DIAMOND, KEY_04 } = ItemTypeId

/** The boxes of the seven days. */
export const SevenDayConfig = makeTable<ActiveBoxRow>('SevenDayConfig', [
  { active_point_limit: 250, award: [item(KEY_04, 1), item(DIAMOND, 100)] },
  { active_point_limit: 500, award: [item(KEY_04, 2), item(DIAMOND, 200)] },
  { active_point_limit: 750, award: [item(KEY_04, 5), item(DIAMOND, 500)] },
  { active_point_limit: 1000, award: [item(KEY_04, 10), item(10000022, 1, RoleQuality.Elite)] },
])
