/*
 * Holds the awards of the login days that follow a first recharge, three days for each of three
 * tiers. `FirstRechargeConfig` computes the ids that are looked up here, so the two must change
 * together.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'

const { DIAMOND, COIN, ENERGY, SUNNY, GOLDEN_POWDER, KEY_02, KEY_03, KEY_04 } = ItemTypeId

/**
 * Also the row type of the daily recharge awards.
 */
export interface AwardRow {
  readonly award_id: number
  readonly award: readonly Readonly<ItemRecord>[]
}

/**
 * An id is the tier's price times 1000 plus the day: 30 yuan on day 2 gives 30002. A new tier or
 * day needs a row under the id so formed.
 */
export const FirstRechargeAward = makeTable<AwardRow>('FirstRechargeAward', [
  { award_id: 6001, award: [item(10000011, 1, 2), item(ENERGY, 10), item(DIAMOND, 80)] },
  { award_id: 6002, award: [item(DIAMOND, 60), item(COIN, 5000), item(KEY_02, 5)] },
  { award_id: 6003, award: [item(DIAMOND, 60), item(COIN, 10000), item(KEY_03, 5)] },
  { award_id: 30001, award: [item(10000031, 1, 4), item(DIAMOND, 200), item(COIN, 20000)] },
  { award_id: 30002, award: [item(DIAMOND, 300), item(SUNNY, 5000), item(KEY_03, 5)] },
  { award_id: 30003, award: [item(DIAMOND, 500), item(SUNNY, 10000), item(KEY_04, 5)] },
  { award_id: 68001, award: [item(10000030, 1, 4), item(DIAMOND, 500), item(COIN, 50000)] },
  { award_id: 68002, award: [item(DIAMOND, 680), item(GOLDEN_POWDER, 5000), item(KEY_04, 5)] },
  { award_id: 68003, award: [item(DIAMOND, 880), item(GOLDEN_POWDER, 10000), item(KEY_04, 10)] },
])
