/*
 * Checks the card boxes in two ways. The first group calls `drawCards` directly with a seeded
 * random source and compares 100,000 draws of each box with the chances worked out from the config
 * tables. The others send requests to a server and look at keys, money, cards and the end of the
 * limited box. In the second group each test gets a new account through `beforeEach`, so it starts
 * from a new player's belongings; `give` and `empty` then bring these to the amounts needed.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, test } from 'vitest'
import { randomFrom } from '../../common/battle/random'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { LotteryLimitBoxWeightConfig } from '../../common/shop/LotteryLimitBoxWeightConfig'
import { LotteryPoolConfig } from '../../common/shop/LotteryPoolConfig'
import { LotteryWeightConfig } from '../../common/shop/LotteryWeightConfig'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { addToBag, bagOf, payItems } from '../../server/features/bag'
import { drawCards } from '../../server/features/lotteryDraw'
import { find, findAll, TestServer, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { id, type_id, quality } = BagItemIdx
const { COIN, DIAMOND, KEY_01, KEY_04 } = ItemTypeId

describe('100,000 draws', () => {
  const DRAWS = 100_000
  // The same card type in another quality counts as another card, so both make up the key.
  const keyOf = (card: Item) => `${card[type_id]} ${card[quality]}`

  /** How likely each card is: one draw of 25 comes from the guarantee's pool, the others by tier and weight. */
  function chances(box: (typeof LotteryWeightConfig.config)[number]): Map<string, number> {
    // Tier weights need not add up to a fixed sum, so they are divided by their total. A tier with
    // a quarter of the weight gets 0.25 * 24 / 25 = 0.24 of all draws.
    const tiers = box.quality_pool.reduce((sum, { weight }) => sum + weight, 0)
    const pools = [
      ...box.quality_pool.map(({ pool_id, weight }) => [pool_id, ((weight / tiers) * 24) / 25] as const),
      [box.protect_pool_id, 1 / 25] as const,
    ]
    const result = new Map<string, number>()
    for (const [poolId, share] of pools) {
      const cards = LotteryPoolConfig.config.filter(({ pool_id }) => pool_id === poolId)
      const total = cards.reduce((sum, { weight }) => sum + weight, 0)
      // A card can be in more than one pool, for instance in a tier's and in the guarantee's; its
      // chances are added up.
      for (const card of cards) result.set(keyOf(card), (result.get(keyOf(card)) ?? 0) + (share * card.weight) / total)
    }
    return result
  }

  it.each([...LotteryWeightConfig.config, ...LotteryLimitBoxWeightConfig.config])('of box $box_level give what the tables say', (box) => {
    // With a fixed seed each run draws the same cards, so the result does not change from run to
    // run.
    const random = randomFrom(7)
    const guaranteed = new Set(LotteryPoolConfig.config.filter(({ pool_id }) => pool_id === box.protect_pool_id).map(keyOf))
    const seen = new Map<string, number>()
    let count = 0
    for (let i = 0; i < DRAWS / 10; i++) {
      const before = count
      const draws = drawCards(random, box, count, 10)
      count = draws.count
      for (const card of draws.cards) seen.set(keyOf(card), (seen.get(keyOf(card)) ?? 0) + 1)
      // `count` is how many draws of the current 25 are done. With 20 before, the card at index 4
      // is the 25th and must come from the guarantee's pool, and 5 are counted afterwards. With 15
      // before, it is the card at index 9, and the count returns to 0.
      if (before + 10 >= 25) expect(guaranteed).toContain(keyOf(draws.cards[24 - before]))
      expect(count).toBe((before + 10) % 25)
    }
    const off = [...chances(box)].filter(([key, chance]) => {
      // Allows 4.5 standard deviations. A card with a chance of 1 % is expected 1000 times with a
      // deviation of about 31.5, so it may be off by about 142.
      return Math.abs((seen.get(key) ?? 0) - DRAWS * chance) > 4.5 * Math.sqrt(DRAWS * chance * (1 - chance))
    })
    expect(off).toEqual([])
    // The comparison above goes through the expected cards only; this finds cards that were drawn
    // but are in none of the box's pools.
    expect([...seen.keys()].filter((key) => !chances(box).has(key))).toEqual([])
  })
})

describe('a player who opens boxes', () => {
  let server: TestServer
  let client: TestClient
  let account = 0
  beforeAll(async () => void (server = await TestServer.start()))
  afterAll(() => server.close())
  beforeEach(async () => void (client = await server.logIn({ account: String(++account) })))

  const amountOf = (typeId: number) => server.amountOf(client.playerId, typeId)
  const cards = () => server.edit(client.playerId, (player) => bagOf(player).getItemList(BagType.TYPE_CARD).length)
  const give = (...items: Item[]) => server.edit(client.playerId, (player) => void addToBag(player, items))
  const empty = (typeId: number) => server.edit(client.playerId, (player) => void payItems(player, [item(typeId, bagOf(player).getItemCount(typeId))]))

  test('gets each card before the answer names it, and the known ten only at first', async () => {
    const drawTen = async (protectTimes: number) => {
      const answers = await client.ask(cl2gs.cs_role_limit_lottery, { boxLevel: 4, times: 10 })
      // The ids are taken from the bag news in their order of arrival. As the answer must be the
      // last message and name the same ids, the client knows each card before it is told to show
      // it.
      const ids = findAll(answers, cl2gs.sc_update_bag_item).map((news) => unpackValues(news.item!.values)[id])
      expect(answers.at(-1)).toEqual({ id: cl2gs.sc_role_lottery_ret, message: { boxLevel: 4, protectTimes, cardIDs: ids } })
      return server.edit(client.playerId, (player) => ids.map((card) => bagOf(player).getItem(card)?.[type_id]))
    }
    const known = Array.from({ length: 10 }, (_, i) => 10000009 + i)
    expect(await drawTen(10)).toEqual(known)
    expect(await amountOf(KEY_04)).toBe(1)
    await server.change(client, (player) => void addToBag(player, [item(KEY_04, 8)]))
    expect(await drawTen(20)).not.toEqual(known)
  })

  test('pays missing keys with money, all or nothing', async () => {
    // Ten draws need ten keys. The three missing ones cost 2000 coins each, so the 6000 given here
    // are spent and the 15,000 he began with remain.
    await give(item(KEY_01, 7), item(COIN, 6000))
    await client.ask(cl2gs.cs_role_lottery, { boxLevel: 1, times: 10 })
    expect([await amountOf(KEY_01), await amountOf(COIN)]).toEqual([0, 15_000])

    await empty(COIN)
    // One key is missing and he is one coin short of its price. Nothing may be taken then, not
    // even the nine keys he has.
    await give(item(KEY_01, 9), item(COIN, 1999))
    expect(find(await client.ask(cl2gs.cs_role_lottery, { boxLevel: 1, times: 10 }), cl2gs.sc_role_lottery_ret)).toBeUndefined()
    expect([await amountOf(KEY_01), await amountOf(COIN)]).toEqual([9, 1999])
  })

  test('cannot open what is no box, or more than find room', async () => {
    await give(item(DIAMOND, 1e6), item(10000001, 292))
    const before = await cards()
    // Box 4 belongs to the limited request and box 1 to the ordinary one, so here and below each
    // is also asked for in the wrong way. The unchanged diamonds show that a refused request costs
    // none.
    for (const [boxLevel, times] of [[1, 1000], [1, -1], [1, 0], [9, 1], [4, 1], [0, 1], [1, 10]] as const) {
      await client.ask(cl2gs.cs_role_lottery, { boxLevel, times })
    }
    await client.ask(cl2gs.cs_role_limit_lottery, { boxLevel: 1, times: 1 })
    expect(await cards()).toBe(before)
    expect(await amountOf(DIAMOND)).toBe(1_000_050)
  })
})

test('the limited box always ends in the future, also for who stays online', async () => {
  const server = await TestServer.start()
  const client = await server.logIn()
  // `endTime` is in milliseconds, the server's clock in seconds.
  const first = find(client.inbox, cl2gs.sc_role_lottery_data)!.endTime / 1000
  expect(first - server.now).toBeGreaterThan(3600)
  // Goes to one hour before the end. By then the player must have heard, without asking or logging
  // in again, of a new end 14 days after the old one.
  const news = await client.hear(() => server.advance(first - server.now - 3600))
  expect(find(news, cl2gs.sc_role_lottery_data)!.endTime / 1000).toBe(first + 14 * 86400)
  await server.close()
})
