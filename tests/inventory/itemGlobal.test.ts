/*
 * Checks the rules about items that many screens share: reading server values, telling kinds by
 * id, comparing costs with the bag, naming chips and offering what is short. ItemGlobal takes
 * counts from the shared BagData, reports through GameUtils.PopCenterTips and opens dialogs
 * through UIManager. Both of these are replaced by silent spies, so the tests read the calls
 * instead of a screen. Bag and recorded calls are cleared before each test.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { range } from '../../common/range'
import { packValues } from '../../protocol/values'
import { GameUtils } from '../../src/framework/GameUtils'
import { ModuleDefine } from '../../src/framework/ModuleDefine'
import { UIManager } from '../../src/framework/UIManager'
import { BagData } from '../../src/inventory/BagData'
import { ItemGlobal } from '../../src/inventory/ItemGlobal'
import { itemServices } from '../../src/inventory/services'
import { card, putCards, putProps, stack, wire } from '../support/items'

const { DIAMOND, COIN, KEY_01, MAZE_TICKET } = ItemTypeId
const CAT = 10000009

const bag = BagData.GetInstance()
const tips = vi.spyOn(GameUtils, 'PopCenterTips').mockImplementation(() => {})
const opened = vi.spyOn(UIManager, 'open').mockImplementation(() => {})
beforeEach(() => {
  bag.clearAll()
  vi.clearAllMocks()
})

test('values become records: the later of two counts, and what has no value is not there', () => {
  // Keys and values are matched by position. The second 1001 overwrites the first, and 3003 has no
  // value at its position, so it is left out.
  const values = { key: [1001, 3002, 1001, 3003], val: [DIAMOND, 5, COIN] }
  expect(ItemGlobal.FormatItemsCommonValue(values)).toEqual(item(COIN, 5))
  expect(ItemGlobal.FormatItemsCommonValue([values, packValues(item(KEY_01, 1))])).toEqual([item(COIN, 5), item(KEY_01, 1)])
  expect(ItemGlobal.UpdateItemCommonValue({ 1: 1, 2: 2 }, packValues({ 2: 3 }))).toEqual({ 1: 1, 2: 3 })
})

test('the ends of the ranges belong to chips and cards', () => {
  // Both ends are inclusive: 50,000 to 60,000 for chips and 10,000,000 to 40,000,000 for cards.
  expect([49_999, 50_000, 60_000, 60_001].map(ItemGlobal.CheckIsChipByItemTypeID)).toEqual([false, true, true, false])
  expect([9_999_999, 10_000_000, 40_000_000, 40_000_001].map(ItemGlobal.CheckIsCardByItemTypeID)).toEqual([false, true, true, false])
})

describe('a cost that the bag does not cover', () => {
  // The bag holds 10 diamonds and nothing else. In the first row both costs are short, but the tip
  // names just the first. A given ending takes the place of the places where the item is found.
  test.each([
    ['where to get it', [item(DIAMOND, 50), item(COIN, 10)], '', '钻石不足，钻石可通过商店、挂机奖励获取'],
    ['only two places', [item(KEY_01, 1)], '', '铜钥匙不足，铜钥匙可通过领主挑战、挂机奖励获取'],
    ['what else it prevents', [item(DIAMOND, 50)], '不足，无法进行挑战', '钻石不足，无法进行挑战'],
    ['nothing more', [item(MAZE_TICKET, 1)], '', '地牢挑战券不足'],
  ])('tells its name and %s', (_, costs, end, tip) => {
    putProps(bag, stack(1, DIAMOND, 10))
    expect(ItemGlobal.CheckCost(costs)).toBe(false)
    // Without the second argument the check stays silent, so it can be used for merely asking.
    expect(tips).not.toHaveBeenCalled()
    expect(ItemGlobal.CheckCost(costs, true, end)).toBe(false)
    expect(tips.mock.calls).toEqual([[tip]])
  })

  test('is also one that names the same item twice', () => {
    putProps(bag, stack(1, COIN, 10))
    // Each 6 alone is covered by 10 coins, but together they are 12. Equal items must be added up
    // before they are compared.
    expect([ItemGlobal.CheckCost([]), ItemGlobal.CheckCost([item(COIN, 10)]), ItemGlobal.CheckCost([item(COIN, 6), item(COIN, 6)])]).toEqual([true, true, false])
  })
})

test('added costs are copies', () => {
  const price = [item(COIN, 5), item(DIAMOND, 1)]
  const total = [item(COIN, 10)]
  ItemGlobal.AddCostCount(total, price)
  // The first call puts the diamonds into the total as a new entry. If that were the price's own
  // object, this second call would raise the price as well.
  ItemGlobal.AddCostCount(total, price)
  expect([total, price]).toEqual([[item(COIN, 20), item(DIAMOND, 2)], [item(COIN, 5), item(DIAMOND, 1)]])
})

test('the card bag may become full, but not more', () => {
  putCards(bag, ...range(1, 290).map((itemId) => card(itemId, CAT)))
  const isTooMuch = (count: number) => ItemGlobal.CheckTaskAwardIsOverBagCardSize([item(CAT, count), item(COIN, 500)])
  // Ten more cards just fill the bag, and the eleventh is too many. The coins take no place among
  // the cards, and no award at all is fine.
  expect([isTooMuch(0), isTooMuch(10), isTooMuch(11), ItemGlobal.CheckTaskAwardIsOverBagCardSize(null)]).toEqual([false, false, true, false])
})

test('chips are called after what they become', () => {
  const [rare, elite, rareFire, eliteCat, unknown] = [50001, 50002, 50003, 50027, 55555]
  expect([rare, elite, rareFire, unknown].map(ItemGlobal.GetItemName)).toEqual(['稀有品质碎片', '精英品质碎片', '火属性碎片', ''])
  expect(ItemGlobal.GetChipTxtInfo(eliteCat).useDesc).toBe('集齐60个碎片可获得1个精英品质的弯刀喵')
  expect(ItemGlobal.GetChipTxtInfo(rareFire, true).desc).toContain('%V4%')
  const root = 'RawAssets/UI/ItemIcon/icon_item_fragment_'
  expect([eliteCat, rareFire, unknown].map(ItemGlobal.GetItemIcon)).toEqual([`${root}4`, `${root}fire_2`, undefined])

  bag.setBagItems(BagType.TYPE_CHIP, [wire(stack(1, eliteCat, 119))])
  // One fusion takes 60 chips, so 119 are enough for one but not for two, which need 120. An
  // unknown chip is not covered.
  expect([1, 2].map((fusions) => ItemGlobal.CheckChipCostIsEnough(eliteCat, fusions))).toEqual([true, false])
  expect([ItemGlobal.GetChipCostNum(eliteCat, 2), ItemGlobal.CheckChipCostIsEnough(unknown, 1)]).toEqual([120, false])
})

test('what is short is offered as long as it can be bought', () => {
  const offerMazeTicket = () => ItemGlobal.ShowBuyRecommendItemUI(3)
  expect(offerMazeTicket()).toBe(false)
  const good = { buyCount: 2, buyRecord: 1 }
  // The service hands out the same object each time, so raising buyRecord below is seen by the
  // next offer.
  itemServices.findGood = (mallType, index) => (mallType === 104 && index === 4 ? good : null)
  expect(offerMazeTicket()).toBe(true)
  // Bought as often as allowed, 2 of 2: the offer is refused with a tip of its own, unlike a good
  // that is not found.
  good.buyRecord = 2
  expect([offerMazeTicket(), ItemGlobal.ShowBuyRecommendItemUI(9)]).toEqual([false, false])
  expect(tips.mock.calls.flat()).toEqual(['无法购买', '购买次数已达上限', '无法购买'])
  // Of the four offers just the successful one opened the dialog.
  expect(opened.mock.calls.map(([entry, , data]) => [entry, data])).toEqual([[ModuleDefine.BuyItemUI, { sceneId: 3 }]])
})
