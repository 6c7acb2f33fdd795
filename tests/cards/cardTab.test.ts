/*
 * Drives the card tab through a client connected to a test server, and compares what the page
 * shows with what the server stores. Each test enters with an account of its own, gets extra cards
 * through `edit` and `give`, then taps or sends notifications. Two lists matter: the temporary
 * formation, which changes at once with a tap, and the fight list, which follows when the server
 * has answered. Several tests work in the gap between the two, so they note one list and wait
 * until the other has caught up.
 */
import { afterAll, expect, test } from 'vitest'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { bagOf, changeItem, grantItems, removeItem } from '../../server/features/bag'
import { getFormation } from '../../server/features/formation'
import type { Player } from '../../server/Player'
import type { Client } from '../support/client'
import { cutConnection, enterGame, findPlayerId, logIn } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { type_id, id, level } = BagItemIdx
const [PANDA, CAT, CHICK, FROG, HOG, OCTOPUS] = [10000011, 10000009, 10000013, 10000016, 10000017, 10000018]
const sameRole = '无法上阵相同角色，请更换其他角色。'

async function modules() {
  return {
    ...(await import('../../src/framework/AppFacade')),
    ...(await import('../../src/inventory/BagData')),
    ...(await import('../../src/inventory/CardData')),
    ...(await import('../../src/inventory/CardNotification')),
  }
}

/**
 * Raised before it is used, so the first player is '1'. A new number for every login keeps the
 * cards of one test out of the next, as they share one server.
 */
let account = 0
/** A new player in front of his cards: four fight, two pandas are left over. */
async function openCards(): Promise<Client> {
  const client = await enterGame(server, { account: String(++account) })
  await client.until(() => client.find('tab_卡牌'))
  client.tap('tab_卡牌')
  client.run(0.2)
  return client
}

/**
 * The player id is looked up at each call. What `work` returns comes back to the test, which is
 * how ids and types are read from the server.
 */
async function edit<Result>(work: (player: Player) => Result): Promise<Result> {
  return server.edit(await findPlayerId(), work)
}

/** The last card of the list, as the worst one is. */
async function give(client: Client, typeId: number): Promise<void> {
  const { BagData } = await modules()
  // Counted before the grant: if the news came first, the count would include the new card already
  // and the wait below would not end.
  const count = BagData.GetInstance().getCardTotalCurNum()
  await edit((player) => grantItems(player, [item(typeId, 1)]))
  await client.until(() => BagData.GetInstance().getCardTotalCurNum() > count)
  client.run(0.1)
}

/** The types of the roles that the server lets fight. */
const fighters = () => edit((player) => getFormation(player).slice(1).map((itemId) => bagOf(player).getItem(itemId)![type_id]))

/** What `tap` finds of several: the last slot and the last card of the list. */
const useCard = (client: Client) => {
  client.tap('spareCard')
  client.tap('btn_use')
}

/** All spare cards as they come from a box. */
async function resolveAll(client: Client): Promise<void> {
  client.tap('分解')
  client.run(0.5)
  client.tap('quality0')
  client.run(0.5)
  // `btn_sure` is pressed on two screens in turn: first in the list, which opens CardResolveUI,
  // then in that popup, which sends the cards off. The list itself stays open afterwards.
  for (let taps = 0; taps < 2; taps++) {
    client.tap('btn_sure')
    client.run(0.5)
  }
  await client.until(() => !client.screen('CardResolveUI'), 'the materials')
}

test('a card takes the place of a fighter, but never beside one of its type', async () => {
  const client = await openCards()
  // The 7 are the five cards of the formation, its hero in slot 0 included, and the two spare
  // pandas.
  expect(client.read('cardNum')).toBe('7/300')
  await give(client, HOG)
  expect(client.read('cardNum')).toBe('8/300')
  useCard(client)
  client.tap('fightCard')
  const { CardData } = await modules()
  // Noted before the answer has come: the temporary list holds the change already, while the fight
  // list still has the old ids. Once both join to the same string, the server has confirmed the
  // swap.
  const sent = CardData.GetInstance().getTempFightCardList()
  // The player is at the next card already when the answer comes.
  client.tap('spareCard')
  await client.until(() => CardData.GetInstance().getFightCardList().join() === sent.join(), 'the new formation')
  client.run(0.1)
  expect(client.find('btn_use')).not.toBeNull()
  client.tap('spareCard')
  expect(await fighters()).toEqual([PANDA, CAT, CHICK, HOG])

  // One of the two pandas: another one fights already.
  useCard(client)
  client.tap('fightCard')
  client.run(0.3)
  expect(client.read('CenterTipsUI')).toBe(sameRole)
  // That was all: the next tap tells about the card.
  client.tap('fightCard')
  expect(client.read('CardInfoUI')).not.toBe('')
  client.tap('btn_close')
  client.run(0.3)

  // A better one of the same type may follow it.
  await give(client, HOG)
  useCard(client)
  client.tap('fightCard')
  const next = CardData.GetInstance().getTempFightCardList()
  // The types in the formation are the same before and after, HOG for HOG, so only the item ids
  // can show that a swap took place. It is allowed because the twin is the very card that leaves.
  expect(next).not.toEqual(sent)
  await client.until(() => CardData.GetInstance().getFightCardList().join() === next.join(), 'the other one')
  expect(await fighters()).toEqual([PANDA, CAT, CHICK, HOG])
})

test('a card that was put into the formation a moment ago is not turned into materials with others like it', async () => {
  const client = await openCards()
  for (let cards = 0; cards < 2; cards++) await give(client, HOG)
  useCard(client)
  client.tap('fightCard')
  // There is no wait for the answer in between: the hog must count as a fighter before the server
  // has confirmed it. Of 7 + 2 = 9 cards only the other hog goes, which leaves 8.
  await resolveAll(client)
  const { BagData } = await modules()
  expect([await fighters(), BagData.GetInstance().getCardTotalCurNum()]).toEqual([[PANDA, CAT, CHICK, HOG], 8])
})

test('a card that is turned into materials while it waits for a place takes none', async () => {
  const client = await openCards()
  await give(client, HOG)
  useCard(client)
  await resolveAll(client)
  client.screen('CardResolveListUI')!.closeSelf(false)
  client.run(0.5)
  // An angle of 0 means that the fighter does not shake, so no card waits for a place any more.
  // The tap that follows then opens the fighter's own info instead of making a swap.
  expect(client.get('fightCard').angle).toBe(0)
  client.tap('fightCard')
  expect(client.screen('CardInfoUI')).not.toBeNull()
})

test('a late answer takes no later change back', async () => {
  const client = await openCards()
  const { AppFacade, BagData, CardData, CardNotification } = await modules()
  const { CardNetMsg } = await import('../../src/inventory/CardNetMsg')
  const cards = CardData.GetInstance()
  const newcomers = [HOG, OCTOPUS]
  for (const typeId of newcomers) await give(client, typeId)
  // Both swaps are made without a pause. `index + 1` skips the hero in slot 0: the hog replaces
  // slot 1 and the octopus slot 2. `first` is the list after one swap, `second` after both.
  const [first, second] = newcomers.map((typeId, index) => {
    const bag = BagData.GetInstance()
    AppFacade.ins.sendNotification(CardNotification.ON_CLICK_ROLE_CARD_LIST_ITEM_USE, bag.getItemList(BagType.TYPE_CARD).find((card) => card[type_id] === typeId)!)
    AppFacade.ins.sendNotification(CardNotification.ON_CLICK_FIGHT_GROUP_ROLE_CARD_ITEM, { index, item: bag.getItem(cards.getTempFightCardList()[index + 1])! })
    return cards.getTempFightCardList()
  })
  // Plays the server's answer to the first swap by hand, when the second is made already. Taken at
  // its word, it would put the old fighter back into slot 2.
  CardNetMsg.GetInstance().onSCSendFormationIds({ itemIDs: [...first!] })
  client.run(0.1)
  expect(cards.getTempFightCardList()).toEqual(second)
  await client.until(() => cards.getFightCardList().join() === second!.join(), 'both changes')
  expect(await fighters()).toEqual([HOG, OCTOPUS, CHICK, FROG])
})

test('a formation that cannot be sent stays as it was, and the player is told', async () => {
  const client = await openCards()
  await give(client, HOG)
  const { CardData } = await modules()
  const formation = CardData.GetInstance().getTempFightCardList()
  await cutConnection(client)
  useCard(client)
  client.tap('fightCard')
  client.run(0.3)
  expect([CardData.GetInstance().getTempFightCardList(), client.read('CenterTipsUI')]).toEqual([formation, '网络不稳定，正在连接……'])
})

test('a card that waits for a place is forgotten with its player', async () => {
  const client = await openCards()
  await give(client, HOG)
  useCard(client)
  const { VexoSDK } = await import('../../src/account/sdk/VexoSDK')
  // Leads back to the login screen within the same page, so a waiting card kept in memory would
  // pass to the next player unless it is cleared.
  VexoSDK.GetInstance().onSDKCallback(JSON.stringify({ callback_type: 3, ret_code: 8, ret_data: '{}' }))
  await client.until(() => client.find('btn_start'), 'the login screen')
  await logIn(client, { account: String(++account) })
  await client.until(() => client.find('tab_卡牌'))
  client.tap('tab_卡牌')
  client.run(0.2)
  client.tap('fightCard')
  expect(client.screen('CardInfoUI')).not.toBeNull()
})

test('cards shake while one of them is to go; a tap elsewhere keeps them all', async () => {
  const client = await openCards()
  await give(client, HOG)
  for (const elsewhere of ['formation', 'spareCard', 'btn_info']) {
    if (!client.find('btn_use')) client.tap('spareCard')
    client.tap('btn_use')
    client.run(0.1)
    expect(client.get('fightCard').angle).not.toBe(0)
    client.tap(elsewhere)
    expect(client.get('fightCard').angle).toBe(0)
  }
  expect(client.screen('CardInfoUI')).not.toBeNull()
  expect(await fighters()).toEqual([PANDA, CAT, CHICK, FROG])
})

test('an empty slot is filled first, and only a whole formation goes to the server', async () => {
  const client = await openCards()
  const { AppFacade, BagData, CardData, CardNotification } = await modules()
  const formation = CardData.GetInstance().getFightCardList()
  // Works on the temporary formation and needs a filled slot: for an empty one the list holds -1,
  // which is no item id.
  const remove = (slot: number) => {
    const card = BagData.GetInstance().getItem(CardData.GetInstance().getTempFightCardList()[slot])!
    AppFacade.ins.sendNotification(CardNotification.ON_CLICK_FIGHT_CARD_ITEM_REMOVE, card)
    client.settle()
  }
  remove(4)
  remove(2)
  useCard(client)
  // The list was [hero, panda, -1, chick, -1]. The last spare card is now the cat that has just
  // left, and it goes back to slot 2, the lower of the gaps, so only slot 4 still differs from the
  // start.
  expect(CardData.GetInstance().getTempFightCardList()).toEqual(formation.with(4, -1))
  // The next card at the end is a panda, and one fights in slot 1 already, so slot 4 stays empty.
  useCard(client)
  client.run(0.3)
  expect(client.read('CenterTipsUI')).toBe(sameRole)

  // News of the cards put the formation back to what the server has.
  await give(client, HOG)
  expect(CardData.GetInstance().getTempFightCardList()).toEqual(formation)
  remove(4)
  remove(2)
  useCard(client)
  // The hog has filled slot 2, yet slot 4 is open, so nothing was sent and the server keeps its
  // old four.
  expect(await fighters()).toEqual([PANDA, CAT, CHICK, FROG])
  useCard(client)
  // Compared by identity: the answer brings a new array, while `formation` is the one read at the
  // start.
  await client.until(() => CardData.GetInstance().getFightCardList() !== formation, 'the new formation')
  expect(await fighters()).toEqual([PANDA, HOG, CHICK, CAT])
})

test('the list says where cards come from when there are none, and holds 300 without as many rows', async () => {
  const client = await openCards()
  const hint = '前往商城开启宝箱可获取角色'
  expect(client.find(hint)).toBeNull()
  const showAgain = () => {
    client.tap('tab_农场')
    client.run(0.2)
    client.tap('tab_卡牌')
    client.run(0.2)
  }
  await edit((player) => {
    const cards = bagOf(player).getItemList(BagType.TYPE_CARD)
    for (const card of cards) if (!getFormation(player).includes(card[id])) removeItem(player, card[id])
  })
  await client.until(() => client.read('cardNum') === '5/300')
  showAgain()
  expect([client.find(hint) !== null, client.find('spareCard')]).toEqual([true, null])

  await edit((player) => grantItems(player, [item(HOG, 295)]))
  await client.until(() => client.read('cardNum') === '300/300')
  expect(client.find(hint)).toBeNull()
  // 295 hogs are spare, so fewer than 50 children prove that there is not one row for each card.
  expect(client.get('spareCard').parent!.children.length).toBeLessThan(50)
})

test('red points go when the player has looked, or when nothing can grow', async () => {
  const client = await openCards()
  const { BagData } = await modules()
  const dots = () => ['fightCard', 'tab_卡牌'].map((name) => client.get(name).child('redDot')!.active)
  expect(dots()).toEqual([true, true])
  // Only the frog can grow: all others are at their highest level, and no spare card is there to raise a quality.
  await edit((player) => {
    const formation = getFormation(player)
    for (const card of bagOf(player).getItemList(BagType.TYPE_CARD)) {
      if (!formation.includes(card[id])) removeItem(player, card[id])
      else if (card[type_id] !== FROG) changeItem(player, card[id], { [level]: 30 })
    }
  })
  await client.until(() => BagData.GetInstance().getCardTotalCurNum() === 5)
  client.run(0.1)
  expect(dots()).toEqual([true, true])
  client.tap('fightCard')
  client.tap('btn_level_up')
  await client.until(() => client.screen('CardLevelUpSuccessUI'), 'the higher level')
  client.tap('btn_close')
  client.run(0.3)
  expect([client.read('fightCard'), ...dots()]).toEqual(['等级  2', false, false])
  // Coins have come: it is worth another look.
  await edit((player) => grantItems(player, [item(ItemTypeId.COIN, 1)]))
  // Only the dot of the last slot is waited for; the short run after it gives the tab's dot time
  // to follow.
  await client.until(() => dots()[0])
  client.run(0.1)
  expect(dots()).toEqual([true, true])
})

test('a card that was reset starts anew; one that was resolved is gone, with all that tells of it', async () => {
  const client = await openCards()
  const { CardNetMsg } = await import('../../src/inventory/CardNetMsg')
  const panda = await edit((player) => {
    const card = bagOf(player).getItemList(BagType.TYPE_CARD).findLast((card) => card[type_id] === PANDA)!
    changeItem(player, card[id], { [level]: 12 })
    return card[id]
  })
  // No other card shows level 12, so this text finds the panda, and its absence at the end proves
  // that the card is gone.
  await client.until(() => client.find('12级'))
  client.tap('12级')
  client.tap('btn_info')
  client.run(0.3)
  CardNetMsg.GetInstance().sendCardReset(panda)
  await client.until(() => client.find('重置成功'))
  expect([client.find('等级  1/30') !== null, client.find('btn_reset')]).toEqual([true, null])

  CardNetMsg.GetInstance().sendCardResolve([panda])
  await client.until(() => client.find('分解成功'))
  client.run(0.3)
  expect([client.screen('CardInfoUI'), client.read('cardNum'), client.find('12级')]).toEqual([null, '6/300', null])
})
