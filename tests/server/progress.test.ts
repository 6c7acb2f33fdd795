/*
 * Checks three ways to get on by spending or collecting: awards for card groups, temple skills and
 * the shop's item page. All tests share one server, while a new account before each test gives
 * every one of them a fresh bag. Tests prepare a player by editing him on the server, send
 * requests as his client, and then count his items.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { TempleSkillType } from '../../common/cards/TempleConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { ItemMallConfig } from '../../common/shop/ItemMallConfig'
import { MsgDef } from '../../protocol/messages'
import { bagOf, grantItems } from '../../server/features/bag'
import { setValues } from '../../server/features/playerValues'
import type { Player } from '../../server/Player'
import { find, TestServer, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { DIAMOND, COIN, ENERGY, SUNNY, MAZE_TICKET, STAR_COIN } = ItemTypeId
const ITEM_PAGE = 104

let server: TestServer
let client: TestClient
/**
 * Raised before each login, so the first account is 1; a test that logs in again uses the present
 * number.
 */
let account = 0
beforeAll(async () => {
  server = await TestServer.start()
})
afterAll(() => server.close())
beforeEach(async () => {
  client = await server.logIn({ account: String(++account) })
})

/**
 * Reads the client at the time of the call, so it follows the one that was logged in for the
 * running test.
 */
const change = <Result>(work: (player: Player) => Result) => server.edit(client.playerId, work)
const amountOf = (typeId: number) => change((player) => bagOf(player).getItemCount(typeId))

describe('a collection\'s award', () => {
  const group = { cardGroupID: 1, cardGroupLevel: 1 }
  const roles = [10000002, 10000001, 10000006, 10000008]

  it('is paid once, when all cards of the group are his', async () => {
    // Three of the four roles are granted, so the first request must pay nothing. The fourth
    // completes level 1, but the request after it asks for level 2, and the starting 50 diamonds
    // stay as they are.
    await change((player) => grantItems(player, roles.slice(1).map((typeId) => item(typeId, 1, 1))))
    await client.ask(cl2gs.cs_get_collect_awards, group)
    await change((player) => grantItems(player, [item(roles[0], 1, 1)]))
    await client.ask(cl2gs.cs_get_collect_awards, { cardGroupID: 1, cardGroupLevel: 2 })
    expect(await amountOf(DIAMOND)).toBe(50)

    // Sent twice without waiting for the answer: the award of 5 diamonds must come once, which
    // makes 55.
    client.send(cl2gs.cs_get_collect_awards, group)
    client.send(cl2gs.cs_get_collect_awards, group)
    expect(await client.next(cl2gs.sc_get_collect_awards_ret)).toEqual(group)
    for (const cardGroupID of [1, 0, -1, 9]) expect(await client.ask(cl2gs.cs_get_collect_awards, { ...group, cardGroupID })).toEqual([])
    expect(await amountOf(DIAMOND)).toBe(55)

    // A new login tells whether the award is remembered, as the client learns it then.
    const again = await server.logIn({ account: String(account) })
    expect(find(again.inbox, cl2gs.sc_sync_card_collect_data)?.cardCollectDatas).toEqual([{ cardGroupID: 1, cardGroupLevel: [1] }])
  })
})

describe('the skill temple', () => {
  it('teaches step by step what the player\'s level opens and what he pays', async () => {
    const learn = async (upSkillType: number) => find(await client.ask(cl2gs.cs_up_temple_skill_level, { upSkillType }), cl2gs.sc_up_temple_skill_level_ret)
    const { Skill, Prop } = TempleSkillType
    expect(await learn(Skill)).toBeUndefined()
    await change((player) => grantItems(player, [item(STAR_COIN, 5)]))
    // Star coins are left after the first step, so what stops the second one is the level; after
    // the rise to 52 the same request succeeds.
    expect([await learn(Skill), await learn(Skill)]).toEqual([{ upSkillType: Skill, level: 1 }, undefined])
    await change((player) => setValues(player, { [UserPropIds.level]: 52 }))
    expect([await learn(Skill), await learn(Prop), await learn(Prop)]).toEqual([
      { upSkillType: Skill, level: 2 }, { upSkillType: Prop, level: 1 }, { upSkillType: Prop, level: 2 },
    ])
    for (const track of [0, 3, -1]) expect(await learn(track)).toBeUndefined()
    // The four learned steps took 2 of the 5 star coins; the refused ones took nothing.
    expect([await amountOf(STAR_COIN), await amountOf(COIN)]).toEqual([3, 13_000])
  })
})

describe('the shop\'s item page', () => {
  const buy = async (index: number, mallType = ITEM_PAGE) => {
    return find(await client.ask(cl2gs.cs_mall_role_buy_item, { mallType, index }), cl2gs.sc_mall_role_buy_item_ret)
  }

  it('sells so many a day as it says', async () => {
    // With the 50 that a new player has, this makes 1000 diamonds.
    await change((player) => grantItems(player, [item(DIAMOND, 950)]))
    expect(await buy(4)).toEqual({ mallType: ITEM_PAGE, index: 4, buyCount: 2, buyRecord: 1 })
    // The third purchase is answered, but the record stays at 2, the limit of the day.
    expect([(await buy(4))?.buyRecord, (await buy(4))?.buyRecord]).toEqual([2, 2])
    // Two purchases at 50 diamonds leave 900; the one on the next day leaves 850.
    expect([await amountOf(MAZE_TICKET), await amountOf(DIAMOND)]).toEqual([4, 900])
    server.advance(86_400)
    expect((await buy(4))?.buyRecord).toBe(1)
    // What has no limit costs only diamonds.
    for (let bought = 1; bought <= 4; bought++) expect(await buy(2)).toEqual({ mallType: ITEM_PAGE, index: 2, buyCount: 0, buyRecord: bought })
    // Four purchases at 200 bring 850 down to 50, so the fifth is refused and the record remains
    // 4.
    expect([(await buy(2))?.buyRecord, await amountOf(SUNNY), await amountOf(DIAMOND)]).toEqual([4, 10_000, 50])
  })

  it('sells nothing that it does not have, and not on credit', async () => {
    // An index or page that does not exist gets no answer, unlike an article that he cannot pay
    // for.
    for (const index of [0, -1, ItemMallConfig.config.length + 1, 99]) expect(await buy(index)).toBeUndefined()
    expect(await buy(1, 102)).toBeUndefined()
    // The first purchase uses up the starting 50 diamonds, so the second leaves the record at 1.
    expect([(await buy(1))?.buyRecord, (await buy(1))?.buyRecord]).toEqual([1, 1])
    expect([await amountOf(ENERGY), await amountOf(DIAMOND)]).toEqual([60, 0])
  })
})
