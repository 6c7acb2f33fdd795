/*
 * Builds item records keyed by field index and fills a client's bag with them. `card` and `stack`
 * make plain records; `putCards` and `putProps` pack them through `wire` and hand the whole list
 * to `setBagItems` for one bag type.
 */
import { BagItemIdx, BagSubType, BagType, type ItemRecord } from '../../common/inventory/BagConst'
import { packValues } from '../../protocol/values'
import type { BagData } from '../../src/inventory/BagData'

const { type_id, sub_type, group_id, id, count, level, quality } = BagItemIdx
const HERO = 30_000_000
const ROLE = 10_000_000

/** An item as the server sends it. */
export const wire = (values: ItemRecord) => ({ values: packValues(values) })

/** A role card, or a hero's for a type id of a hero. */
export function card(itemId: number, typeId: number, cardQuality = 1, cardLevel = 1): ItemRecord {
  // Strictly greater: 30,000,001 is a hero of group 1, and 10,000,005 a role of group 5.
  const isHero = typeId > HERO
  return {
    [type_id]: typeId,
    [id]: itemId,
    [count]: 1,
    [sub_type]: isHero ? BagSubType.HERO_CARD : BagSubType.ROLE_CARD,
    [group_id]: typeId - (isHero ? HERO : ROLE),
    [level]: cardLevel,
    [quality]: cardQuality,
  }
}

export function stack(itemId: number, typeId: number, amount: number): ItemRecord {
  return { [type_id]: typeId, [id]: itemId, [count]: amount }
}

export function putCards(bag: BagData, ...cards: ItemRecord[]): void {
  bag.setBagItems(BagType.TYPE_CARD, cards.map(wire))
}

export function putProps(bag: BagData, ...stacks: ItemRecord[]): void {
  bag.setBagItems(BagType.TYPE_PROP, stacks.map(wire))
}
