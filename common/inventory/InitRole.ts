/*
 * Lists the cards and items of a new player, one row for each entry. CommonDBData reads the fight
 * slots from these rows to build the first formation, and passes over entries without one.
 */
import { item } from '../items'
import { makeTable } from '../table'
import { BagItemIdx, type ItemRecord } from './BagConst'
import { ItemTypeId } from './ItemConst'

/** Something that a new player starts with. */
export interface InitRoleRow {
  readonly value: Readonly<Record<string, never>>
  /** A card with a fight slot stands in the first formation. */
  readonly item: Readonly<ItemRecord>
}

const HERO = 30000001
const PANDA = 10000011
const CAT = 10000009
const CHICK = 10000013
const FROG = 10000016

/**
 * Slots count from 1 and should leave no gap, since slot 5 lands at index 4 of the formation
 * array. The spread leaves the given card unchanged.
 */
const inSlot = (slot: number, card: Readonly<ItemRecord>) => ({ ...card, [BagItemIdx.fight_slot]: slot })

const startItems = [
  inSlot(1, item(HERO, 1, 1)),
  inSlot(2, item(PANDA, 1, 2)),
  inSlot(3, item(CAT, 1, 2)),
  inSlot(4, item(CHICK, 1, 2)),
  inSlot(5, item(FROG, 1, 2)),
  item(ItemTypeId.DIAMOND, 50),
  item(ItemTypeId.COIN, 15000),
  item(ItemTypeId.ENERGY, 30),
  item(ItemTypeId.SUNNY, 6000),
  item(ItemTypeId.KEY_04, 10),
  item(ItemTypeId.GOLDEN_POWDER, 200),
  item(PANDA, 1, 2),
  item(PANDA, 1, 2),
]

export const InitRole = makeTable('InitRole', startItems.map((item): InitRoleRow => ({ value: {}, item })), 'Role')
