/*
 * Sends mails with and without items to players of one server and watches what taking, reading and
 * deleting do to bag and mailbox. `server.edit` prepares and inspects a player directly, while
 * `take` and the delete requests go the way a client goes. The answers name mails by id, so the
 * tests collect the ids first, in the order in which the mails were made. Tests use accounts of
 * their own and count from a new player's 15,000 coins.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import { addToBag, bagOf } from '../../server/features/bag'
import { mailsOf, sendMail } from '../../server/features/mailbox'
import type { Player } from '../../server/Player'
import { find, type TestClient, TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const CARD = 10000011
const letter = { title: 'a', brief: 'b', content: 'c' }
const coin = (count: number) => item(ItemTypeId.COIN, count)

let server: TestServer
beforeAll(async () => { server = await TestServer.start() })
afterAll(() => server.close())

const countCards = (player: Player) => bagOf(player).getItemList(BagType.TYPE_CARD).length
const countCoins = (player: Player) => bagOf(player).getItemCount(ItemTypeId.COIN)

/**
 * Returns the ids of the mails that really gave their items; one that could not is left out of the
 * answer.
 */
async function take(client: TestClient, ids: number[]): Promise<number[]> {
  const answers = await client.ask(cl2gs.cs_get_attachment, { ids })
  return find(answers, cl2gs.sc_get_attachment_ret)!.results.map(({ id }) => id)
}

it('cards without a place wait in a mail until there is one, and other mails do not wait with them', async () => {
  const client = await server.logIn({ account: '1' })
  const ids = await server.edit(client.playerId, (player) => {
    // Fills the bag to 298 of 300 cards. Of the next five, two still fit and three wait in a mail,
    // while the seven coins need no place and go straight into the bag.
    addToBag(player, [item(CARD, 298 - countCards(player), 2)])
    addToBag(player, [item(CARD, 5, 4), coin(7)])
    sendMail(player, { ...letter, items: [item(CARD, 1)] })
    sendMail(player, { ...letter, items: [coin(10)] })
    return mailsOf(player).map(({ id }) => id)
  })
  expect(await server.edit(client.playerId, (player) => [countCards(player), countCoins(player), mailsOf(player)[0].items])).toEqual([300, 15_007, [item(CARD, 3, 4)]])
  // Both mails with cards stay as they are, as the bag is full; the coins behind them are given
  // all the same. After the new login the states show this too: 0 for those waiting, 2 for the one
  // taken.
  expect(await take(client, ids)).toEqual([ids[2]])
  const again = await server.logIn({ account: '1' })
  const { mails } = find(again.inbox, cl2gs.sc_request_all_mail_list_ret)!
  expect(mails.map(({ id, state }) => [id, state])).toEqual([[ids[0], 0], [ids[1], 0], [ids[2], 2]])
})

it('nothing is given twice, from another\'s mailbox, or thrown away with items in it', async () => {
  const [client, other] = [await server.logIn({ account: '2' }), await server.logIn({ account: '3' })]
  const [full, plain] = await server.edit(client.playerId, (player) => {
    sendMail(player, { ...letter, items: [coin(10)] })
    sendMail(player, letter)
    return mailsOf(player).map(({ id }) => id)
  }) as [number, number]
  const remove = async (by: TestClient) => find(await by.ask(cl2gs.cs_delete_mail, { ids: [full, plain] }), cl2gs.sc_delete_mail_ret)!.results
  expect(await take(other, [full])).toEqual([])
  // Neither goes while unread. Once both are read the plain one can be deleted, but the full one
  // stays until its items are taken.
  expect(await remove(client)).toEqual([])
  await client.ask(cl2gs.cs_read_mail, { ids: [full, plain] })
  // Each hears what is not in his mailbox any more, also when he has missed that before.
  await remove(other)
  expect([await remove(client), await remove(client)]).toEqual([[{ id: plain }], [{ id: plain }]])
  // An id named twice in one request pays once, a later request pays nothing, and numbers that are
  // no mail's id are passed over. So ten coins are added in all.
  expect([await take(client, [full, full]), await take(client, [full]), await take(client, [-1, 1e300])]).toEqual([[full], [], []])
  expect(await server.edit(client.playerId, countCoins)).toBe(15_010)
  expect(await remove(client)).toEqual([{ id: full }, { id: plain }])
})

it('who has more mail than a client may leave unread still gets in', async () => {
  const client = await server.logIn({ account: '4' })
  // The mail list is part of what a login sends, so these two million characters go out at once
  // when he comes back.
  await server.edit(client.playerId, (player) => sendMail(player, { ...letter, content: 'c'.repeat(2_000_000) }))
  expect((await server.logIn({ account: '4' })).playerId).toBe(client.playerId)
})
