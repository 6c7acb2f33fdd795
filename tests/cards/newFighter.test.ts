/*
 * Shows how a page copes with roles, heroes and items whose types it does not have. The server
 * grants such cards, and the tests then look at the card tab, the formation, a fight, the lottery
 * and the shop. `openCards` logs in, grants and waits, and hands back readers for both sides:
 * `cards` and `bag` are the page's data, while `formation` and `idOf` draw on the server. Accounts
 * are numbered by hand and must differ, as all share one server.
 */
import { afterAll, expect, test } from 'vitest'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { LotteryBoxLevel, MallSubType } from '../../common/shop/MallConst'
import { packValues } from '../../protocol/values'
import { addToBag, bagOf } from '../../server/features/bag'
import { getFormation } from '../../server/features/formation'
import { AudioDefine } from '../../src/framework/AudioConst'
import type { LotteryCardRewardUI } from '../../src/shop/lottery/LotteryCardRewardUI'
import { wire } from '../support/items'
import { enterGame, findPlayerId } from '../support/login'
import { playBattle } from '../support/stages/playBattle'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { type_id, id } = BagItemIdx
/** A role, a hero and an item that have come with an update; the page is of the time before. */
const [NEW_ROLE, NEW_HERO, NEW_ITEM, HOG] = [10000999, 30000999, 20999, 10000017]

/** A player in front of his cards, with their item ids by type. */
async function openCards(account: string, ...typeIds: number[]) {
  const client = await enterGame(server, { account })
  const { BagData } = await import('../../src/inventory/BagData')
  const { CardData } = await import('../../src/inventory/CardData')
  const playerId = await findPlayerId()
  await server.edit(playerId, (player) => addToBag(player, typeIds.map((typeId) => item(typeId, 1, 4))))
  // 7 cards from the start plus one per type. Unknown ones count too, or this wait would not end.
  await client.until(() => BagData.GetInstance().getCardTotalCurNum() === 7 + typeIds.length, 'the new cards')
  client.tap('tab_卡牌')
  client.run(0.5)
  // A snapshot from the server, so `idOf` also knows cards that the page does not show, but none
  // that come later.
  const cards = await server.edit(playerId, (player) => bagOf(player).getItemList(BagType.TYPE_CARD))
  const idOf = (typeId: number) => cards.find((card) => card[type_id] === typeId)![id]
  const formation = () => server.edit(playerId, getFormation)
  return { client, idOf, formation, cards: CardData.GetInstance(), bag: BagData.GetInstance(), playerId }
}

test('a card that the page does not know waits unseen, but takes its room', async () => {
  const { client, cards, idOf } = await openCards('1', NEW_ROLE)
  expect(client.read('cardNum')).toBe('8/300')
  expect(client.read('CenterTipsUI')).toContain('重新打开游戏')
  expect(cards.getRoleShowCardList(cards.getFightCardList()).map((card) => card[id])).not.toContain(idOf(NEW_ROLE))
})

test('that it waits is told above the rewards with which it comes', async () => {
  const { client } = await openCards('5', NEW_ROLE)
  const { BagNetMsgManager } = await import('../../src/inventory/BagNetMsgManager')
  BagNetMsgManager.GetInstance().onBoardItems({ items: [wire(item(ItemTypeId.COIN, 1))] })
  client.settle()
  const { node } = client.screen('CenterTipsUI')!
  const screens = node.parent!.children
  // Both screens hang on one parent, where a later child is drawn over an earlier one.
  expect(screens.indexOf(node)).toBeGreaterThan(screens.indexOf(client.screen('RewardUI')!.node))
})

test('fights begin without the fighters whom the page does not know, and no change of the formation loses them', async () => {
  const { client, cards, idOf, formation } = await openCards('2', NEW_ROLE, NEW_HERO, HOG)
  const { CardNetMsg } = await import('../../src/inventory/CardNetMsg')
  // Slots 0 and 1, the hero and the first role, are left out; `others[2]` is the fighter in the
  // last slot.
  const [, , ...others] = cards.getFightCardList()
  CardNetMsg.GetInstance().sendSetFormationCard([idOf(NEW_HERO), idOf(NEW_ROLE), ...others])
  await client.until(() => cards.getFightCardList()[1] === idOf(NEW_ROLE), 'the formation of a newer page')
  client.run(0.1)

  // The best card takes the place of the last fighter.
  client.tap('spareCard')
  client.tap('btn_use')
  client.tap('fightCard')
  await client.until(() => !cards.getFightCardList().includes(others[2]), 'the change')
  // The change was made on a page that does not know these two, yet their ids must still stand in
  // their slots.
  expect((await formation()).slice(0, 2)).toEqual([idOf(NEW_HERO), idOf(NEW_ROLE)])

  client.tap('tab_农场')
  client.run(1)
  client.tap('挑 战')
  await client.until(() => client.screen('BattleUI'), 'the fight')
  expect(await playBattle(client, server)).toMatchObject({ roleIdList: { length: 4 } })
  // Won or lost makes no difference here, only that the fight comes to its end.
  await client.until(() => client.screen('BattleSettlementWinUI') ?? client.screen('BattleSettlementLoseUI'), 'the result')
})

test('of ten drawn cards all turn that the page knows', async () => {
  const { client, bag, idOf } = await openCards('3', NEW_ROLE, HOG)
  const { MallNetMsg } = await import('../../src/shop/MallNetMsg')
  const known = bag.getItemList(BagType.TYPE_CARD).map((card) => card[id])
  const draw = (cardIDs: number[]) => MallNetMsg.GetInstance().onRoleLotteryRet({ boxLevel: LotteryBoxLevel.Normal, protectTimes: 1, cardIDs })
  // Alone, the unknown card gives nothing to show, so no reward screen opens.
  draw([idOf(NEW_ROLE)])
  client.run(1)
  expect(client.screen('LotteryRewardUI')).toBeNull()
  draw([idOf(NEW_ROLE), ...known])
  await client.until(() => client.screen<LotteryCardRewardUI>('LotteryRewardUI')?.isClosed, 'the cards')
  // Emptied just before the click so that earlier sounds do not count; afterwards one sound stands
  // for each card that turns.
  client.sounds.length = 0
  client.screen<LotteryCardRewardUI>('LotteryRewardUI')!.onClickUI()
  client.run(20)
  expect(client.sounds.filter((path) => path.includes(AudioDefine.EFFECT_AWARD_ITEM_SHOW))).toHaveLength(known.length)
})

test('the shop offers nothing that the page does not know', async () => {
  const client = await enterGame(server, { account: '4' })
  const { AppFacade } = await import('../../src/framework/AppFacade')
  const { MallData } = await import('../../src/shop/MallData')
  const mall = MallData.GetInstance()
  await client.until(() => client.find('tab_商城'), 'the hall')
  client.tap('tab_商城')
  await client.until(() => client.find('limitBox'), 'the box')
  const { commodities } = mall.getMallSubTypeData(MallSubType.DAILY)!
  const [good] = commodities
  const isOffered = (typeId: number) => {
    // Puts an item into the first offer of the page's own data and keeps its other fields. The
    // amount 77 serves as a mark: the offer is on display if some text ends in 'X77'.
    commodities[0] = { ...good!, item: [packValues(item(typeId, 77))] }
    AppFacade.ins.sendNotification('UPDATE_MALL_DATA')
    client.run(0.1)
    return client.texts().some((text) => text.endsWith('X77'))
  }
  expect([ItemTypeId.COIN, NEW_ITEM].map(isOffered)).toEqual([true, false])
  mall.setLimitLotteryData({ cardTypeID: NEW_ROLE, cost: null, costTenTimes: null, endTime: 4e12, protectTimesCfg: 25, protectTimes: null })
  // The order in the array matters: `isOffered` sends the notification and lets the page redraw,
  // and only then is the box looked for. That the coin is still offered shows that the rest of the
  // shop does not vanish with the box.
  expect([isOffered(ItemTypeId.COIN), client.find('limitBox')]).toEqual([true, null])
})
