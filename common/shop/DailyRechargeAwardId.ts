/*
 * Expands the two recharge tracks into one award row per day, so that an award can be found by its
 * id alone.
 */
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { DailyRechargeAward } from './DailyRechargeAward'
import type { AwardRow } from './FirstRechargeAward'

const { DIAMOND, COIN, SUNNY, GOLDEN_POWDER } = ItemTypeId
/**
 * The place is the track's `price` less one: award 1008 belongs to track 2 and takes `awards[1]`.
 */
const awards = [
  [item(DIAMOND, 60), item(COIN, 5000), item(SUNNY, 2000)],
  [item(DIAMOND, 300), item(COIN, 25000), item(GOLDEN_POWDER, 5000)],
]

/** Every day of a track brings the same. */
export const DailyRechargeAwardId = makeTable(
  'DailyRechargeAwardId',
  DailyRechargeAward.config.flatMap(({ price, days }) => days.map((award_id): AwardRow => ({ award_id, award: awards[price - 1] }))),
)
