/*
 * Feeds the shared BagData with messages in the server's form and reads back counts, lists and
 * heroes. Records are stored by item id within a bag type, and counts and lists are drawn from
 * them. As the bag is a single instance, it is emptied before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { packValues } from '../../protocol/values'
import { BagData } from '../../src/inventory/BagData'
import { card, putCards, putProps, stack, wire } from '../support/items'

const { TYPE_PROP, TYPE_CHIP, TYPE_CARD } = BagType
const { DIAMOND, COIN, ENERGY, KEY_01, KEY_04 } = ItemTypeId
const { id, count } = BagItemIdx

const bag = BagData.GetInstance()
const idsOf = (items: readonly Readonly<Record<number, number>>[]) => items.map((item) => item[id])
beforeEach(() => bag.clearAll())

test('the bag follows the messages of the server', () => {
  putProps(bag, stack(1, COIN, 10), stack(2, DIAMOND, 5))
  // A second message about item 1 replaces its count, 12 and not 22, and leaves item 2 in place.
  putProps(bag, stack(1, COIN, 12))
  expect([bag.getItemCount(COIN), bag.getItemCount(DIAMOND)]).toEqual([12, 5])

  const coins = bag.getItem(1)
  // A partial update writes into the existing record, so whoever holds it sees the new count
  // without asking again.
  bag.updateBagItemValues(TYPE_PROP, 1, packValues({ [count]: 7 }))
  expect(bag.getItem(1)).toBe(coins)
  expect([bag.getItemCount(COIN), bag.getItemCount(COIN, TYPE_PROP), bag.getItemCount(COIN, TYPE_CARD)]).toEqual([7, 7, 0])

  // An update for an unknown id creates a record with just the values sent; clearing an unknown id
  // is harmless.
  bag.updateBagItemValues(TYPE_PROP, 9, packValues({ [count]: 3 }))
  expect(bag.getItem(9)).toEqual({ [count]: 3 })
  bag.clearBagItem(TYPE_PROP, 77)
})

test('what was used up counts 0, what was never held counts as the caller wants', () => {
  expect(bag.getItemCount(ENERGY, undefined, 5)).toBe(5)
  putProps(bag, stack(1, ENERGY, 30))
  bag.clearBagItem(TYPE_PROP, 1)
  expect(bag.getItemCount(ENERGY, undefined, 5)).toBe(0)
})

test('cards come best first, and heroes are found by their type', () => {
  const [cat, panda, hero, otherHero] = [10000009, 10000011, 30000001, 30000002]
  putCards(bag, card(1, cat), card(2, panda, 2), card(3, cat, 2, 9), card(4, panda), card(5, cat), card(6, hero), card(7, hero, 1, 5))
  // Quality 2 precedes quality 1; card 3 leads card 2 with its level 9. Among equals the panda
  // precedes the cats, and the lower id comes first. Heroes are left out.
  expect(idsOf(bag.getRoleCardList())).toEqual([3, 2, 4, 1, 5])
  expect(idsOf(bag.getRoleCardList([3, 4]))).toEqual([2, 1, 5])
  expect(idsOf(bag.getTypeIdCardListByQuality(cat, 1, [1]))).toEqual([5])
  // Of two cards of the same hero the one with level 5 is chosen; -1 means that there is none.
  expect([bag.getHeroItemId(hero), bag.getHeroItemId(otherHero), bag.getCardTotalCurNum()]).toEqual([7, -1, 7])

  bag.clearBagItem(TYPE_CARD, 7)
  expect(bag.getHeroItemId(hero)).toBe(6)
  bag.clearAll()
  expect([bag.getHeroItemId(hero), bag.getRoleCardList()]).toEqual([-1, []])
})

test('the bag\'s screen leaves out currencies and sorts props and chips', () => {
  putProps(bag, stack(1, DIAMOND, 5), stack(3, KEY_01, 1), stack(4, KEY_04, 1), stack(2, KEY_01, 1), stack(5, 20099, 1))
  expect(idsOf(bag.getBagItemList(TYPE_PROP).map(({ itemData }) => itemData))).toEqual([4, 2, 3])

  const [rareQuality, eliteQuality, rareWater, rareFire, rareCat, elitePanda, eliteCat] = [50001, 50002, 50004, 50003, 50015, 50029, 50027]
  const chips = [eliteCat, elitePanda, rareCat, rareWater, rareFire, rareQuality, eliteQuality]
  // Item ids equal type ids here, so the result can be read as types. Quality does not decide
  // across the groups: the rare cat still precedes the elite panda.
  bag.setBagItems(TYPE_CHIP, chips.map((typeId) => wire(stack(typeId, typeId, 1))))
  expect(idsOf(bag.getBagItemList(TYPE_CHIP).map(({ itemData }) => itemData))).toEqual(
    [eliteQuality, rareQuality, rareFire, rareWater, eliteCat, rareCat, elitePanda],
  )
})
