/*
 * Tests the screen of a single card: raising its level by taps and by a resting finger, the
 * refusals, a lost connection, skills and quality. `openCard` logs in a new player, lets a test
 * change him on the server and opens the card. `holdings` reads the truth from the server, while
 * texts and screens show what the client believes. `askForAnswer` brings both together, so a test
 * calls it before it claims that nothing more has happened.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { RoleProperties } from '../../common/battle/FighterConst'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { configOf } from '../../common/inventory/CardRules'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import { bagOf, changeItem, grantItems, payItems } from '../../server/features/bag'
import type { Player } from '../../server/Player'
import type { Client } from '../support/client'
import { cutBefore, enterGame, findPlayerId } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { type_id, id, level, quality } = BagItemIdx
const { COIN, SUNNY } = ItemTypeId
const PANDA = 10000011

async function modules() {
  return {
    ...(await import('../../src/inventory/BagData')),
    ...(await import('../../src/inventory/CardData')),
    ...(await import('../../src/inventory/CardNetMsg')),
  }
}

async function edit<Result>(work: (player: Player) => Result): Promise<Result> {
  return server.edit(await findPlayerId(), work)
}

/**
 * Counted up at each opening, so no test inherits the coins or levels of another, not even when
 * one test opens two cards.
 */
let account = 0
/** A new player in front of one of his fighters, the hero or a role. */
async function openCard(slot: number, change: (player: Player, itemId: number) => void = () => {}): Promise<{ client: Client; itemId: number }> {
  const client = await enterGame(server, { account: String(++account) })
  await client.until(() => client.find('fighter0'))
  const { CardData } = await modules()
  const itemId = CardData.GetInstance().getFightCardList()[slot]
  await edit((player) => change(player, itemId))
  // What was changed arrives before any later answer.
  await askForAnswer(client)
  client.tap(`fighter${slot}`)
  client.run(0.3)
  return { client, itemId }
}

/**
 * Sends the formation unchanged, merely to get an answer. Messages on one connection keep their
 * order, so once the list has been replaced by a new object, everything the server sent before has
 * arrived too. The old list must be read before sending, or there would be nothing to compare
 * with.
 */
async function askForAnswer(client: Client): Promise<void> {
  const { CardData, CardNetMsg } = await modules()
  const formation = CardData.GetInstance().getFightCardList()
  CardNetMsg.GetInstance().sendSetFormationCard(formation)
  await client.until(() => CardData.GetInstance().getFightCardList() !== formation)
}

/** As the server has them: the card's level, coins and sunny. */
const holdings = (itemId: number) => edit((player) => {
  const bag = bagOf(player)
  return [bag.getItem(itemId)![level], bag.getItemCount(COIN), bag.getItemCount(SUNNY)]
})

const tip = (client: Client) => {
  client.run(0.3)
  return client.read('CenterTipsUI')
}

test('a level costs coins and sunny, and is celebrated', async () => {
  const { client, itemId } = await openCard(1)
  expect(await holdings(itemId)).toEqual([1, 15_000, 6_000])
  expect(client.find('btn_reset')).toBeNull()
  const attack = client.get('value').parent!.children[0]
  expect(attack.scaleX).toBe(1)
  client.tap('btn_level_up')
  await client.until(() => client.screen('CardLevelUpSuccessUI'), 'the higher level')
  client.run(0.1)
  expect(attack.scaleX, 'a number that has grown swells').toBeGreaterThan(1.1)
  // The first level costs 50 coins and 25 sunny; the texts below already show the next price, 56
  // and 30.
  expect(await holdings(itemId)).toEqual([2, 14_950, 5_975])
  expect(client.texts()).toEqual(expect.arrayContaining(['等级  2', '等级  2/30', '/56', '/30', expect.stringMatching(/^攻击力\+\d+$/)]))
  client.run(1)
  // The celebration leaves by itself, and the reset button, absent at level 1, is there now that
  // something can be reset.
  expect([client.screen('CardLevelUpSuccessUI'), client.find('btn_reset') !== null]).toEqual([null, true])
  client.tap('btn_close')
  // Before the popup has faded out.
  client.run(0.1)
  expect([client.screen('CardInfoUI') !== null, client.read('fighter1')]).toEqual([true, '等级  2'])
})

test('a resting finger raises the level again and again', async () => {
  const { client, itemId } = await openCard(1)
  // At 0.7 and 0.9 seconds, and when the finger leaves.
  client.tap('btn_level_up', 1)
  await client.until(() => client.find('等级  4/30'), 'the fourth level')
  client.run(1)
  // Any request sent too many would have been answered by now, so the level read next is final.
  await askForAnswer(client)
  expect((await holdings(itemId))[0]).toBe(4)
})

test('quick taps count from the first that does, also on a card that has just come', async () => {
  const { client, itemId } = await openCard(1)
  client.run(0.1)
  // Four taps, 0.18 seconds apart, must each count: 1 + 4 = 5.
  for (let taps = 0; taps < 4; taps++) {
    client.hurriedTap('btn_level_up')
    client.run(0.18)
  }
  await client.until(() => client.find('等级  5/30'), 'the fifth level')
  expect((await holdings(itemId))[0]).toBe(5)
})

test('a finger that comes down before the card can have been seen pays for nothing, however long it rests', async () => {
  const { client, itemId } = await openCard(1)
  const { touchStart, touchEnd } = await import('../../src/engine/touch')
  const { x, y } = client.get('btn_level_up').toWorld()
  // Closing and opening again without letting time pass puts the finger on the button before the
  // new screen has been drawn. Two seconds of resting would otherwise be enough for several
  // levels.
  client.screen('CardInfoUI')!.closeSelf(false)
  client.tap('fighter1')
  touchStart(x, y)
  client.run(2)
  touchEnd(x, y)
  await askForAnswer(client)
  expect((await holdings(itemId))[0]).toBe(1)
})

test('a resting finger asks for no more levels than can be paid, and does not blame the line for it', async () => {
  // 150 coins remain. The first level takes 50 and the second 56, which leaves 44, too little for
  // a third; so two requests go out although the finger rests on.
  const { client } = await openCard(1, (player) => void payItems(player, [item(COIN, 14_850)]))
  const { CardNetMsg } = await modules()
  const ask = vi.spyOn(CardNetMsg.GetInstance(), 'sendCardLevelUpReq')
  client.tap('btn_level_up', 1.5)
  expect([ask.mock.calls.length, client.find('CenterTipsUI')]).toEqual([2, null])
})

test('on a slow line a resting finger asks for four levels, and for more as the player sees them', async () => {
  const { client } = await openCard(1)
  const { CardNetMsg } = await modules()
  const { touchStart, touchEnd } = await import('../../src/engine/touch')
  const ask = vi.spyOn(CardNetMsg.GetInstance(), 'sendCardLevelUpReq')
  const { x, y } = client.get('btn_level_up').toWorld()
  touchStart(x, y)
  // No answer is heard meanwhile.
  client.run(5)
  // Without answers the number of open requests stops at four, however long the finger stays.
  expect(ask).toHaveBeenCalledTimes(4)
  // Four levels lead from 1 to 5 only, so reaching 7 proves that answers allow new requests under
  // the same finger.
  await client.until(() => client.find('等级  7/30'), 'levels that were asked for later')
  touchEnd(x, y)
})

test('levels that the server has refused hold back later ones for some seconds only', async () => {
  const { client, itemId } = await openCard(1, (player) => void payItems(player, [item(COIN, 15_000)]))
  const { CardNetMsg } = await modules()
  // Without a coin left all four are refused, and they fill the number of requests that may be
  // open at once.
  for (let levels = 0; levels < 4; levels++) CardNetMsg.GetInstance().sendCardLevelUpReq(itemId)
  await askForAnswer(client)
  await edit((player) => void grantItems(player, [item(COIN, 15_000)]))
  await askForAnswer(client)
  // The waiting requests must be forgotten within this time, or the tap below would be held back
  // in spite of the new coins.
  client.run(10)
  client.tap('btn_level_up')
  await client.until(() => client.find('等级  2/30'), 'the next level')
})

// Each row gives the card's values, the coins taken away and the tip expected. Taking 14,951 of
// 15,000 leaves 49, one short of the first price; the other rows take none, so only the level
// limit can stop them.
test.each([
  ['coins are short', { [level]: 1 }, 14_951, '金币不足，金币可通过商店、挂机奖励获取'],
  ['its quality allows no more', { [level]: 30 }, 0, '竹筒大侠已达到当前品质等级上限，请先进阶'],
  ['there is no higher one', { [level]: 60, [quality]: 5 }, 0, '竹筒大侠已达到等级上限'],
])('a card stays at its level when %s', async (_reason, values, coins, told) => {
  const { client, itemId } = await openCard(1, (player, card) => {
    changeItem(player, card, values)
    payItems(player, [item(COIN, coins)])
  })
  const before = await holdings(itemId)
  // Held for a second, so that the repetition is refused as well as the first request.
  client.tap('btn_level_up', 1)
  expect(tip(client)).toBe(told)
  await askForAnswer(client)
  expect(await holdings(itemId)).toEqual(before)
  expect(client.read('btn_level_up')).toBe(before[0] === 60 ? '已满级' : '升 级')
})

test('who loses the connection while his card grows sees afterwards what the server has', async () => {
  const { client, itemId } = await openCard(1)
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  client.tap('btn_level_up', 2)
  // The connection breaks before the answer is heard: the server may have raised the card while
  // the client still shows the old level.
  await cutBefore(client, MsgDef.cl2gs.sc_role_card_level_up_ret)
  client.tap('btn_level_up')
  expect(tip(client)).toBe('网络不稳定，正在连接……')
  // Meanwhile it has risen once more, on another device.
  await edit((player) => changeItem(player, itemId, { [level]: 7 }))
  // Both must hold: the line is open again, and the screen shows the server's level 7 instead of
  // one the client has counted itself.
  await client.until(() => GameNetWork.GetInstance().checkNetWorkOpen(false) && client.find('等级  7/30'), 'the way back')
  client.tap('btn_level_up')
  await client.until(() => client.find('等级  8/30'), 'the next level')
})

test('a skill tells what it does and from when on, beside itself', async () => {
  const { client } = await openCard(1)
  // The last one, which is at the right edge and still locked.
  client.tap('skill')
  expect([client.read('tipName'), client.read('tipUnlock'), client.find('tipNext')]).toEqual(['国宝出手', '51级解锁', null])
  client.run(0.2)
  // The bubble is mirrored, so that it opens towards the middle and not over the right edge.
  expect(client.get('bubble').scaleX).toBe(-1)
  client.tap('skillTips')
  expect(client.find('tipName')).toBeNull()
})

test('a fighter is not resolved, and a hero has one tab', async () => {
  const { client } = await openCard(1)
  client.tap('btn_resolve')
  expect(tip(client)).toBe('出战中卡牌不可进行分解')
  const hero = await openCard(0)
  expect([hero.client.find('tab1'), hero.client.find('skill')]).toEqual([null, null])
})

test('a higher quality is celebrated with what it brings', async () => {
  const { client, itemId } = await openCard(1, (player) => void grantItems(player, [item(PANDA, 2, 2)]))
  const { BagData, CardNetMsg } = await modules()
  // The card that rises is left out, since it cannot be its own price.
  const pandas = BagData.GetInstance().getItemList(BagType.TYPE_CARD).filter((card) => card[type_id] === PANDA && card[id] !== itemId)
  CardNetMsg.GetInstance().sendCardQualityUpReq(itemId, pandas.slice(0, 2).map((card) => card[id]))
  await client.until(() => client.screen('CardQualityUpSuccessUI'), 'the higher quality')
  client.run(0.3)
  const texts = client.texts()
  // The expected attack comes from the shared card rules, so new balancing does not break the
  // test.
  const attackAt = (value: number) => String(configOf({ [type_id]: PANDA, [level]: 1, [quality]: value })!.props.get(RoleProperties.attack))
  // Only what rises has two values; the cap was 30.
  expect(texts.slice(texts.indexOf('进阶成功'))).toEqual(['进阶成功', '等级  1', '等级上限', '攻击力', '攻击速度', '30', attackAt(2), '40', '40', attackAt(3)])
})
