/*
 * Checks that work done for a player takes effect wholly or not at all, and that one failure does
 * not spread to others. A feature made for the purpose writes to the database and takes coins
 * before it throws, which shows what is undone. Most tests share one server and one player, so his
 * coins and cards carry over from test to test and their order matters. Further tests cover
 * damaged data, a file without room, and a server that stops.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import { BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { bagOf, grantItems, payItems } from '../../server/features/bag'
import { find, TestClient, TestServer } from '../support/TestServer'

const { cl2gs, cl2ls } = MsgDef
const CARD = 10000011

/** Takes the player's coins and writes to a table of its own, and then fails if it is told to. */
const shaky: Feature = {
  name: 'shared',
      tables: 'CREATE TABLE IF NOT EXISTS shaky (player INTEGER)',
  requests: {
    // Writes a row and takes the coins before it may throw, so a failure has both a table and a
    // bag to undo.
    [cl2gs.sc_role_mall_items](player, { mallType }) {
      player.store.sql('INSERT INTO shaky VALUES (?)').run(player.id)
      payItems(player, [item(ItemTypeId.COIN, 1000)])
      if (mallType === 13) throw new Error('shaken')
    },
  },
}

let server: TestServer
let client: TestClient
beforeAll(async () => {
  server = await TestServer.start({ features: [...features, shaky] })
  client = await server.logIn()
})
afterAll(() => server.close())

/**
 * The sum carries on through the tests: 15,000 at first, 14,000 after the first test, and 13,000
 * at the end.
 */
const coins = () => server.amountOf(client.playerId, ItemTypeId.COIN)

describe('a request', () => {
  it('that fails half-way has done nothing and is not answered', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {})
    expect(await client.ask(cl2gs.sc_role_mall_items, { mallType: 1 })).toHaveLength(1)
    expect(await client.ask(cl2gs.sc_role_mall_items, { mallType: 13 })).toEqual([])
    // Checked before the spy is restored, since restoring it can clear the recorded calls.
    expect(log).toHaveBeenCalledOnce()
    log.mockRestore()
    // Two requests of 1000 coins each, but only the one that succeeded has cost anything; the
    // table likewise has one row.
    expect(await coins()).toBe(14_000)
    const rows = await server.edit(client.playerId, (player) => player.store.sql('SELECT * FROM shaky').all())
    expect(rows).toHaveLength(1)
  })

  it('gives back the number that has gone ahead of it: behind its answer, and alone when it has failed or was left unheard', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {})
    const { cs_request_number: numbered, sc_request_done: done } = MsgDef.common
    // A player of his own, so that the coins spent here do not change the sums of the shared one.
    const player = await server.logIn({ account: '30' })
    const ask = async (number: number, mallType: number) => {
      player.send(numbered, { number })
      // Reduces each message to its id, except the returned number, whose content matters; the
      // list keeps the order of arrival.
      return (await player.ask(cl2gs.sc_role_mall_items, { mallType })).map(({ id, message }) => (id === done ? message : id))
    }
    expect(await ask(7, 1)).toEqual([cl2gs.sc_update_bag_item_values, { number: 7 }])
    expect(await ask(8, 13)).toEqual([{ number: 8 }])
    log.mockRestore()
    // Of many guesses only some are heard.
    await player.ask(cl2gs.cs_role_use_gift_card, { cdKey: 'wrong' })
    // Sends seven numbered guesses in a row without waiting, so that they arrive faster than
    // guesses are heard.
    for (let number = 1; number <= 7; number++) {
      player.send(numbered, { number })
      player.send(cl2gs.cs_role_use_gift_card, { cdKey: 'wrong' })
    }
    const ended: number[] = []
    // Reads until 7 has come back. Number 5 must not have come before it, so a number can be
    // passed over and a client cannot wait for each one.
    while (!ended.includes(7)) ended.push((await player.next(done)).number)
    // On a busy machine the pause of the first one may be over by now.
    expect(ended).not.toContain(5)
    player.socket.close()
  })
})

it('costs a player only the data of the feature that fails when his hall is shown', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const half: Feature = {
    name: 'half',
    // Sends a message and takes coins before failing, so both must be held back or undone.
    show(player) {
      player.send(cl2gs.sc_role_mall_items)
      payItems(player, [item(ItemTypeId.COIN, 1000)])
      throw new Error('shaken')
    },
  }
  const toldBy = async (own: readonly Feature[]) => {
    // Each run has its own server with a new player, which makes the two logins comparable.
    const server = await TestServer.start({ features: own })
    const { inbox, playerId } = await server.logIn()
    const coins = await server.amountOf(playerId, ItemTypeId.COIN)
    await server.close()
    return { ids: new Set(inbox.map(({ id }) => id)), coins }
  }
  // The failing feature comes first in the list, so the others have to be shown after its failure.
  const [all, rest] = [await toldBy(features), await toldBy([half, ...features])]
  expect(log).toHaveBeenCalled()
  log.mockRestore()
  expect(rest.coins).toBe(all.coins)
  // Whatever a login sends without the failing feature must also arrive with it.
  expect([...all.ids].filter((id) => !rest.ids.has(id))).toEqual([])
  expect(rest.ids.has(cl2gs.sc_role_mall_items)).toBe(false)
})

describe('the bag', () => {
  it('grants no card when they do not all fit', async () => {
    const [full, tooMany, count] = await server.edit(client.playerId, (player) => {
      const held = bagOf(player).getItemList(BagType.TYPE_CARD).length
      // Fills the bag up to exactly 299 cards. The next grant asks for two more along with 5
      // coins, and is refused as a whole: the coins do not come either.
      return [
        grantItems(player, [item(CARD, 299 - held, 2)]),
        grantItems(player, [item(ItemTypeId.COIN, 5), item(CARD, 1, 2), item(CARD, 1, 2)]),
        bagOf(player).getItemList(BagType.TYPE_CARD).length,
      ]
    })
    expect([full, tooMany, count]).toEqual([true, false, 299])
    expect(await coins()).toBe(14_000)
  })

  it('pays a cost wholly or not at all, also when it names one item twice', async () => {
    // Each 8000 alone could be paid from 14,000, but together they make 16,000, so the costs of
    // one item must be added up first. In the second call 51 diamonds are one too many, and the
    // coin beside them stays. The third takes exactly what is there, down to zero.
    const paid = await server.edit(client.playerId, (player) => [
      payItems(player, [item(ItemTypeId.COIN, 8000), item(ItemTypeId.COIN, 8000)]),
      payItems(player, [item(ItemTypeId.COIN, 1), item(ItemTypeId.DIAMOND, 51)]),
      payItems(player, [item(ItemTypeId.DIAMOND, 50)]),
    ])
    expect(paid).toEqual([false, false, true])
    expect(await coins()).toBe(14_000)
    expect(await server.amountOf(client.playerId, ItemTypeId.DIAMOND)).toBe(0)
  })
})

describe('the formation', () => {
  it('takes one hero and four different roles of his own, and answers anything else with the old one', async () => {
    // Field 3001 is what the formation takes as a card's id, and 1001 is compared with the item
    // type.
    const cards = await server.edit(client.playerId, (player) => bagOf(player).getItemList(BagType.TYPE_CARD).map((card) => [card[3001], card[1001]]))
    const [hero, panda, cat, chick, frog] = cards.map(([id]) => id)
    // The last card of this type is one that the test of the full bag has granted, so that test
    // must have run before.
    const otherPanda = cards.findLast(([, type]) => type === CARD)?.[0] ?? 0
    const set = async (itemIDs: number[]) => {
      return find(await client.ask(cl2gs.cs_role_set_fight_formation, { itemIDs }), cl2gs.sc_role_send_fight_formation)?.itemIDs
    }
    const allowed = [hero, otherPanda, frog, chick, cat]
    expect(await set(allowed)).toEqual(allowed)
    // In turn: the hero not in front, two cards of one role, the same card twice, unknown ids, too
    // few cards, a fraction, and an empty list. Each answer repeats the allowed formation, so none
    // of them has been stored.
    for (const refused of [
      [panda, hero, cat, chick, frog],
      [hero, panda, otherPanda, chick, frog],
      [hero, panda, panda, chick, frog],
      [hero, panda, cat, chick, 99_999],
      [hero, panda, cat, chick, -1],
      [hero, panda, cat, chick],
      [hero, panda, cat, chick, 0.5],
      [],
    ]) expect(await set(refused)).toEqual(allowed)
  })
})

it('keeps out a player whose data is damaged, and nobody else', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const damaged = await server.logIn({ account: '20' })
  // He must be gone before his rows are changed, so that the next login reads them from the
  // database.
  damaged.socket.close(1000)
  await damaged.closed
  // A single brace is not valid JSON, so his state cannot be parsed.
  await server.edit(client.playerId, (player) => player.store.sql(`UPDATE parts SET state = '{' WHERE player = ?`).run(damaged.playerId))
  await expect(server.logIn({ account: '20' })).rejects.toThrow('Closed')
  log.mockRestore()
  expect(await client.ask(cl2gs.cs_role_set_fight_formation)).toHaveLength(1)
})

describe('a full disk', () => {
  it('keeps nothing and nobody out for good, and does no harm to others', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {})
    const other = await server.logIn({ account: '2' })
    // SQLite does not set this limit below the present size of the file, so 1 means that it cannot
    // grow any further.
    const setLimit = (pages: number) => server.edit(client.playerId, (player) => player.store.sql(`PRAGMA max_page_count = ${pages}`).all())
    const spend = ({ playerId }: TestClient, note = '') => server.edit(playerId, (player) => {
      payItems(player, [item(ItemTypeId.COIN, 1000)])
      player.store.sql('INSERT INTO shaky VALUES (?)').run(note)
    })
    await setLimit(1)
    // The second piece of work finds no room, and takes the first one with it.
    const results = await Promise.allSettled([spend(other), spend(client, 'long'.repeat(100_000))])
    expect(results.map(({ status }) => status)).toEqual(['rejected', 'rejected'])
    let account = 3
    // New accounts take up what room is left until a login fails. That account is remembered,
    // because it must get in once there is room again.
    while (await server.logIn({ account: String(account) }).then(() => true, () => false)) account += 1

    await setLimit(1e6)
    log.mockRestore()
    await spend(client)
    // The shared player has paid for the one successful spending alone, and the account that was
    // turned away now gets a player.
    expect([await coins(), (await server.logIn({ account: String(account) })).playerId > 0]).toEqual([13_000, true])
    // The other player's rejected work was undone in full, so he still has his starting sum.
    expect(await server.amountOf(other.playerId, ItemTypeId.COIN)).toBe(15_000)
  })
})

it('calls its end no farewell: the players come back by themselves', async () => {
  const stopped = await TestServer.start()
  const player = await stopped.logIn()
  // This one has got as far as the list of servers and has not entered the game, so both stages of
  // a connection are covered.
  const returning = await TestClient.connect(stopped.port)
  returning.send(cl2ls.cs_login_authenticate, { accountName: '2', accountPWD: 'secret' })
  await returning.next(cl2ls.sc_send_gs_list)
  await stopped.close()
  // On this code a client stays away.
  expect(await player.closed).not.toBe(1000)
  expect(await returning.closed).not.toBe(1000)
})
