/*
 * Checks what a player may do with his cards and chips: raise levels and quality, reset, resolve,
 * fuse. Each test logs in a new account, so the amounts start from the same state, and it asks
 * over the connection while reading the bag directly on the server. Refusals are tested as
 * strictly as successes: the whole bag is compared before and after.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { bagOf, changeItem, grantItems, payItems } from '../../server/features/bag'
import { getFormation } from '../../server/features/formation'
import type { Player } from '../../server/Player'
import { find, TestServer, type Received, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { id, level, quality } = BagItemIdx
const { COIN, SUNNY, GOLDEN_POWDER, DIAMOND } = ItemTypeId
const [PANDA, CAT, HOG] = [10000011, 10000009, 10000017]
const RARE_CAT_CHIP = 50015

let server: TestServer
let client: TestClient
/** A card of the formation, and how much of everything he has. */
let fighter = 0
let account = 0
beforeAll(async () => {
  // A fixed number in place of chance, so that the draws come out the same in each run.
  server = await TestServer.start({ random: () => 0.999 })
})
afterAll(() => server.close())
beforeEach(async () => {
  client = await server.logIn({ account: String(++account) })
  fighter = await server.edit(client.playerId, (player) => getFormation(player)[1])
})

const amountOf = (typeId: number) => server.amountOf(client.playerId, typeId)
/**
 * Copying into a new object turns a card that is gone into {}, which the test of resolving relies
 * on.
 */
const cardOf = (itemId: number) => server.edit(client.playerId, (player) => ({ ...bagOf(player).getItem(itemId) }))
/** All that he owns, to see that nothing has changed. */
const everything = () => server.edit(client.playerId, (player) => {
  return JSON.stringify([BagType.TYPE_PROP, BagType.TYPE_CHIP, BagType.TYPE_CARD].map((bag) => bagOf(player).getItemList(bag)))
})
const change = <Result>(work: (player: Player) => Result) => server.change(client, work)
const set = (itemId: number, values: Record<number, number>) => change((player) => changeItem(player, itemId, values))

/** Gives him cards outside the formation and tells their ids. */
function giveCards(typeId: number, amount: number, cardQuality: number): Promise<number[]> {
  return change((player) => {
    const held = bagOf(player).getItemList(BagType.TYPE_CARD)
    grantItems(player, [item(typeId, amount, cardQuality)])
    return bagOf(player).getItemList(BagType.TYPE_CARD).slice(held.length).map((card) => card[id])
  })
}

const idsOf = (answers: readonly Received[]) => answers.map((answer) => answer.id)

describe('raising a card\'s level', () => {
  it('takes the price and tells the bag\'s changes before the answer', async () => {
    const answers = await client.ask(cl2gs.cs_role_card_level_up, { itemID: fighter })
    const { sc_update_bag_item_values, sc_role_card_level_up_ret } = cl2gs
    expect(idsOf(answers)).toEqual([sc_update_bag_item_values, sc_update_bag_item_values, sc_update_bag_item_values, sc_role_card_level_up_ret])
    // From 15,000 coins and 6000 of the other currency, the second level takes 50 and 25.
    expect([await amountOf(COIN), await amountOf(SUNNY), (await cardOf(fighter))[level]]).toEqual([14_950, 5975, 2])
  })

  it('stops at the cap of the quality and at an empty purse', async () => {
    await set(fighter, { [level]: 30 })
    expect(await client.ask(cl2gs.cs_role_card_level_up, { itemID: fighter })).toEqual([])
    // One below the cap, so that only the missing payment can be the reason for the second
    // refusal.
    await set(fighter, { [level]: 29 })
    await change((player) => payItems(player, [item(SUNNY, 6000)]))
    expect(await client.ask(cl2gs.cs_role_card_level_up, { itemID: fighter })).toEqual([])
    // The coins would have sufficed and are still there: a price of two parts is taken whole or
    // not at all.
    expect([await amountOf(COIN), (await cardOf(fighter))[level]]).toEqual([15_000, 29])
  })
})

describe('raising a card\'s quality', () => {
  it('spends cards of the same type, or of the same element', async () => {
    // Two cards of quality 2 raise the fighter from 2 to 3. The next step then needs cards of
    // quality 3, which may be of another type.
    const costIDs = await giveCards(PANDA, 2, 2)
    expect(idsOf(await client.ask(cl2gs.cs_role_card_quality_up, { mainID: fighter, costIDs }))).toEqual([
      cl2gs.sc_update_bag_item_values, cl2gs.sc_clear_bag_item, cl2gs.sc_clear_bag_item, cl2gs.sc_update_bag_item_values,
      cl2gs.sc_role_card_quality_up_ret,
    ])
    const otherRoles = await giveCards(HOG, 2, 3)
    const answers = await client.ask(cl2gs.cs_role_card_quality_up, { mainID: fighter, costIDs: otherRoles })
    expect(find(answers, cl2gs.sc_role_card_quality_up_ret)).toEqual({ itemID: fighter, quality: 4 })
    expect([(await cardOf(fighter))[quality], await amountOf(COIN)]).toEqual([4, 15_000 - 100 - 200])
  })

  it('refuses any other payment and leaves all as it was', async () => {
    // Two cards that would be accepted together. Each list below spoils that pair in one way: too
    // few, one named twice, the fighter itself, a lower quality, another type, one too many, an
    // unknown id, or something that is no card.
    const [spare, other] = await giveCards(PANDA, 2, 2)
    const [plain] = await giveCards(PANDA, 1, 1)
    const [cat] = await giveCards(CAT, 1, 2)
    const before = await everything()
    const coins = await server.edit(client.playerId, (player) => bagOf(player).getItemList(BagType.TYPE_PROP)[0][id])
    for (const costIDs of [
      [], [spare], [spare, spare], [spare, fighter], [spare, plain], [spare, cat], [spare, other, other], [spare, 99_999], [spare, -1], [spare, coins],
    ]) expect(await client.ask(cl2gs.cs_role_card_quality_up, { mainID: fighter, costIDs })).toEqual([])
    // The fighter as the price of its own likeness.
    expect(await client.ask(cl2gs.cs_role_card_quality_up, { mainID: spare, costIDs: [other, fighter] })).toEqual([])
    expect(await client.ask(cl2gs.cs_role_card_quality_up, { mainID: coins, costIDs: [] })).toEqual([])
    expect(await everything()).toBe(before)
  })
})

describe('what cards have cost', () => {
  it('comes back when one is reset, for a few diamonds', async () => {
    await set(fighter, { [level]: 21 })
    const answers = await client.ask(cl2gs.cs_role_card_reset, { itemID: fighter })
    expect(idsOf(answers).at(-1)).toBe(cl2gs.sc_role_card_reset_ret)
    expect([(await cardOf(fighter))[level], await amountOf(DIAMOND), await amountOf(GOLDEN_POWDER)]).toEqual([1, 30, 250])
    // The card is back at level 1, so there is nothing to reset, and no diamonds are taken for
    // asking.
    expect(await client.ask(cl2gs.cs_role_card_reset, { itemID: fighter })).toEqual([])
    expect(await amountOf(DIAMOND)).toBe(30)
  })

  it('comes back with a bonus when cards are resolved, once', async () => {
    const [levelled, plain] = await giveCards(PANDA, 2, 2)
    await set(levelled, { [level]: 3 })
    const before = await everything()
    // One bad entry refuses the whole list: the plain card beside it, which could be resolved
    // alone, must stay too.
    for (const itemIDs of [[], [plain, fighter], [plain, plain], [plain, 99_999]]) {
      expect(await client.ask(cl2gs.cs_role_card_resolve, { itemIDs })).toEqual([])
    }
    expect(await everything()).toBe(before)

    // Both requests arrive together.
    client.send(cl2gs.cs_role_card_resolve, { itemIDs: [levelled, plain] })
    // The first request has used up both cards, so the second finds nothing. Paid twice, the sums
    // below would be higher: one refund brings 106 coins.
    expect(await client.ask(cl2gs.cs_role_card_resolve, { itemIDs: [levelled, plain] })).toHaveLength(6)
    expect([await amountOf(COIN), await amountOf(SUNNY), await amountOf(GOLDEN_POWDER)]).toEqual([15_106, 6075, 240])
    expect(await cardOf(levelled)).toEqual({})
  })
})

describe('fusing chips', () => {
  // Returns the id of the first chip in the bag, so it counts on a player who had no other chips
  // before.
  const giveChips = (amount: number) => change((player) => {
    grantItems(player, [item(RARE_CAT_CHIP, amount)])
    return bagOf(player).getItemList(BagType.TYPE_CHIP)[0][id]
  })

  it('draws cards from the chip\'s pool and celebrates them', async () => {
    const chipID = await giveChips(100)
    const answers = await client.ask(cl2gs.cs_chip_fusion, { chipID, count: 2 })
    const shown = find(answers, cl2gs.sc_send_board_items)?.items.map(({ values }) => unpackValues(values))
    expect(shown).toEqual([item(CAT, 1, 2), item(CAT, 1, 2)])
    expect(idsOf(answers)).toEqual([cl2gs.sc_update_bag_item_values, cl2gs.sc_update_bag_item, cl2gs.sc_update_bag_item, cl2gs.sc_send_board_items])
    // Two fusions have taken 80 of the 100 chips, 40 for each.
    expect(await amountOf(RARE_CAT_CHIP)).toBe(20)
  })

  it('refuses what he cannot pay, what finds no room, and what is no chip', async () => {
    // Enough for 375 fusions at 40 chips, more than the bag has places for cards. So the count of
    // 301 - held fails for want of room and not of chips.
    const chipID = await giveChips(15_000)
    const held = await server.edit(client.playerId, (player) => bagOf(player).getItemList(BagType.TYPE_CARD).length)
    const before = await everything()
    // A refusal is answered here, with an empty board. An empty array matches nothing but an empty
    // array, so a single card given would fail the check.
    const nothing = [{ id: cl2gs.sc_send_board_items, message: { items: [] } }]
    for (const amount of [0, -1, -2_000_000_000, 2_000_000_000, 301 - held]) {
      expect(await client.ask(cl2gs.cs_chip_fusion, { chipID, count: amount })).toMatchObject(nothing)
    }
    expect(await client.ask(cl2gs.cs_chip_fusion, { chipID: fighter, count: 1 })).toMatchObject(nothing)
    expect(await everything()).toBe(before)
    // Exactly up to 300 cards it still works, which puts the limit between this count and the one
    // refused above.
    expect(await client.ask(cl2gs.cs_chip_fusion, { chipID, count: 300 - held })).not.toMatchObject(nothing)
  })
})
