/*
 * Follows a player from the login server, which checks his password and gives him a seed for the
 * server he chooses, to the game server, where the seed lets him into his game. Most tests speak
 * through sockets to one shared server; a few build a `LoginServer` or a `Connection` by itself
 * around a fake partner. Accounts outlive the test that made them, so the numbers are kept apart,
 * except 77, which a later test needs again. Result 0 lets in, 1 refuses, and 3601 says that the
 * account is played on another device.
 */
import { EventEmitter } from 'node:events'
import type { IncomingMessage } from 'node:http'
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import type { WebSocket } from 'ws'
import { UserPropIds } from '../../common/account/UserConst'
import { RankType } from '../../common/lobby/RankConst'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { Connection } from '../../server/Connection'
import { sendMail } from '../../server/features/mailbox'
import { LoginServer } from '../../server/LoginServer'
import { hashPassword } from '../../server/password'
import { Store } from '../../server/Store'
import { Tickets } from '../../server/Tickets'
import { find, findAll, TestClient, TestServer } from '../support/TestServer'

const { cl2gs, cl2ls, common } = MsgDef

let server: TestServer
beforeAll(async () => {
  server = await TestServer.start()
})
afterAll(() => server.close())

describe('login server', () => {
  it('makes an account at its first login and asks for its password from then on', async () => {
    const client = await TestClient.connect(server.port)
    const answers: number[] = []
    // The first 77 makes the account, the second is refused with 1 and the third let in. The last
    // three get 2 for their form alone: letters in the name, 21 digits, and an empty password.
    for (const [accountName, accountPWD] of [['77', 'first'], ['77', 'other'], ['77', 'first'], ['name', 'x'], ['7'.repeat(21), 'x'], ['78', '']]) {
      client.send(cl2ls.cs_login_authenticate, { accountName, accountPWD })
      answers.push((await client.next(cl2ls.sc_login_authenticate_ret)).result)
    }
    expect(answers).toEqual([0, 1, 0, 2, 2, 2])
  })

  it('knows a password again that a Chinese keyboard has written in its own way', async () => {
    // Between the letters stands a six-per-em space, and the marks are an ideographic full stop
    // and a full-width exclamation mark. On a plain keyboard the same password is `mima.!`.
    const written = 'mi\u2006ma。！'
    const { playerId } = await server.logIn({ account: '81', password: written })
    await server.edit(playerId, ({ store }) => {
      // Of these two nobody has proven the password since the start. The second one has it as it was typed, as all once had.
      store.sql("INSERT INTO accounts (name, password) SELECT '82', password FROM accounts WHERE name = '81'").run()
      store.sql("INSERT INTO accounts (name, password) VALUES ('83', '16384 MDEyMzQ1Njc4OWFiY2RlZg== QE0+7SZ14i+cWdX0jCshJgHlbebuz/WZQmuGVMuZQ0w=')").run()
    })
    const client = await TestClient.connect(server.port)
    const answers: number[] = []
    // 82 has the same stored hash as 81, so the plain form must open it too. 83 was hashed from
    // the text as typed and still accepts that text. An ordinary space is not dropped as the
    // narrow one is, so the last try is refused.
    for (const [accountName, accountPWD] of [['81', 'mima.!'], ['82', 'mima.!'], ['83', written], ['83', 'mi ma.!']]) {
      client.send(cl2ls.cs_login_authenticate, { accountName, accountPWD })
      answers.push((await client.next(cl2ls.sc_login_authenticate_ret)).result)
    }
    expect(answers).toEqual([0, 0, 0, 1])
  })

  it('forgets a new account with which nobody has entered a world when he has gone: it may have been a slip', async () => {
    const logIn = async (client: TestClient, accountPWD: string) => {
      client.send(cl2ls.cs_login_authenticate, { accountName: '79', accountPWD })
      return (await client.next(cl2ls.sc_login_authenticate_ret)).result
    }
    const [first, second, third] = await Promise.all([1, 2, 3].map(() => TestClient.connect(server.port)))
    // The awaits in the array run one after another: 'slip' makes the account, 'other' is then
    // wrong, and the second connection proves 'slip' as well.
    expect([await logIn(first, 'slip'), await logIn(second, 'other'), await logIn(second, 'slip')]).toEqual([0, 1, 0])
    first.socket.close()
    await first.closed
    // The second connection has proven the password and is still there, so the account outlives
    // the one who made it.
    expect(await logIn(third, 'other')).toBe(1)
    second.socket.close()
    await second.closed
    // Now both are gone and the number is free, so 'other' makes a new account. Choosing a server
    // is what makes it last: after the third has left too, 'slip' is refused and 'other' let in.
    expect(await logIn(third, 'other')).toBe(0)
    third.send(cl2ls.cs_select_gs, { serverID: 1 })
    await third.next(cl2ls.sc_select_gs_ret)
    third.socket.close()
    await third.closed
    const later = await TestClient.connect(server.port)
    expect([await logIn(later, 'slip'), await logIn(later, 'other')]).toEqual([1, 0])
  })

  it('keeps the account of who has the number now, not of one who has gone and is heard late', async () => {
    const store = new Store(':memory:')
    const logIn = async (login: LoginServer, accountPWD: string) => {
      // `send` records the answers; its first call is the answer to the login, which is what the
      // helper returns.
      const connection = { isOpen: true, address: accountPWD, origin: {}, send: vi.fn(), drop: vi.fn() }
      const { receive } = login.connect(connection as unknown as Connection)
      receive(cl2ls.cs_login_authenticate, { accountName: '84', accountPWD })
      // The password is checked asynchronously, so `receive` returns before there is an answer.
      await vi.waitFor(() => expect(connection.send).toHaveBeenCalled())
      return { connection, receive, answer: connection.send.mock.calls[0] as unknown }
    }
    const login = new LoginServer(store, new Tickets())
    const gone = await logIn(login, 'gone')
    // Just the flag changes, and the login server is told of no close. That is the state in which
    // a message of someone who has left can still arrive.
    gone.connection.isOpen = false
    const owner = await logIn(login, 'owner')
    // The one who has gone chooses first. If his choice were enough to store the account, his
    // password would be the valid one after the restart.
    for (const { receive } of [gone, owner]) receive(cl2ls.cs_select_gs, { serverID: 1 })
    await vi.waitFor(() => expect(owner.connection.send).toHaveBeenLastCalledWith(cl2ls.sc_select_gs_ret, expect.anything()))
    // Only the store tells now whose it is.
    const restarted = new LoginServer(store, new Tickets())
    // The order counts: if the store knew no account 84, 'gone' would make it here and get 0
    // instead of 1.
    const answers = [(await logIn(restarted, 'gone')).answer, (await logIn(restarted, 'owner')).answer]
    expect(answers).toEqual([1, 0].map((result) => [cl2ls.sc_login_authenticate_ret, { result }]))
    store.close()
  })

  it('offers one game server, the last one used if there is one, and the whole list on demand', async () => {
    const first = await TestClient.connect(server.port)
    first.send(cl2ls.cs_login_authenticate, { accountName: '80', accountPWD: 'secret' })
    const offered = await first.next(cl2ls.sc_send_gs_list)
    expect(offered.lastGsID).toBe(0)
    expect(offered.gsInfos).toHaveLength(1)
    first.send(cl2ls.cs_request_all_gs_list)
    expect((await first.next(cl2ls.sc_update_all_gs_list)).gsInfos.length).toBeGreaterThan(1)

    // No password is given here, so this works only as long as the helper's own one is the
    // 'secret' with which 80 was made above.
    await server.logIn({ account: '80', server: 1 })
    first.send(cl2ls.cs_login_authenticate, { accountName: '80', accountPWD: 'secret' })
    expect(await first.next(cl2ls.sc_send_gs_list)).toMatchObject({ lastGsID: 1, gsInfos: [{ serverID: 1 }] })
  })

  it('lets nobody choose a server before his password was accepted, nor one that does not exist', async () => {
    const client = await TestClient.connect(server.port)
    // 77 was made with 'first' by the first test of this group. Without that test 'wrong' would
    // make the account and be let in.
    client.send(cl2ls.cs_login_authenticate, { accountName: '77', accountPWD: 'wrong' })
    await client.next(cl2ls.sc_login_authenticate_ret)
    // Neither this choice nor that of server 99 has an answer one could wait for. The list asked
    // for at the end is answered after them, so by then an unwanted answer would have come.
    client.send(cl2ls.cs_select_gs, { serverID: 1 })
    client.send(cl2ls.cs_login_authenticate, { accountName: '77', accountPWD: 'first' })
    await client.next(cl2ls.sc_send_gs_list)
    client.send(cl2ls.cs_select_gs, { serverID: 99 })
    client.send(cl2ls.cs_select_gs, { serverID: 2 })
    await client.next(cl2ls.sc_select_gs_ret)
    client.send(cl2ls.cs_request_all_gs_list)
    await client.next(cl2ls.sc_update_all_gs_list)
    expect(client.inbox).toEqual([])
  })
})

describe('game server', () => {
  it('sends what the hall is built from in its fixed order, and the rest once the hall is shown', async () => {
    const { inbox } = await server.logIn({ account: '1' })
    const ids = inbox.map(({ id }) => id)
    // The player's values, 5006, open the hall: cards, formation, stages and what strengthens the cards are there by then.
    const first = ids.slice(0, ids.indexOf(5006))
    // These six must come in exactly this order; those on the next line may stand anywhere before
    // 5006.
    expect(first.slice(0, 6)).toEqual([5001, 5005, 5007, 5007, 5007, 5036])
    expect(first).toEqual(expect.arrayContaining([5049, 5101, 5143, 5144]))
    expect(find(inbox, common.sc_heart_beat_ping)?.time1).toBe(server.now)
    expect(findAll(inbox, cl2gs.sc_send_bag_items).at(-1)).toMatchObject({ bagType: 1 })
  })

  it('gives a new player his first cards in formation, his currencies and the day\'s tickets', async () => {
    const { inbox } = await server.logIn({ account: '3', server: 2 })
    const bags = findAll(inbox, cl2gs.sc_send_bag_items).slice(0, 3)
    // In the unpacked values 1001 is the type, 3001 the item's own id and 3002 the amount. Card
    // types begin at ten million, so the limit of 50,000 below leaves the currencies and tickets.
    const items = bags.flatMap((bag) => bag.items.map(({ values }) => unpackValues(values)))
    const amounts = Object.fromEntries(items.filter((item) => item[1001] < 50_000).map((item) => [item[1001], item[3002]]))
    expect(amounts).toMatchObject({ 20001: 50, 20002: 15000, 20004: 30, 20005: 6000, 20009: 10, 20010: 200, 20015: 2, 20016: 10, 20017: 10 })

    // A formation names items by their own ids, which differ from player to player, so they are
    // turned into types before they are compared.
    const typeOf = new Map(items.map((item) => [item[3001], item[1001]]))
    const formation = find(inbox, cl2gs.sc_role_send_fight_formation)?.itemIDs ?? []
    expect(formation.map((id) => typeOf.get(id))).toEqual([30000001, 10000011, 10000009, 10000013, 10000016])
    const spare = items.findLast((item) => item[1001] === 10000011)
    expect(spare).toMatchObject({ 2001: 11, 2003: 202, 3002: 1, 3003: 1, 3004: 2 })

    const role = find(inbox, cl2gs.sc_update_role_values)?.role
    expect(role).toMatchObject({ serverID: 2, name: expect.stringMatching(/./) as string })
    const values = unpackValues(role?.values ?? null)
    expect(values).toMatchObject({ [UserPropIds.level]: 1, [UserPropIds.create_time]: server.now, [UserPropIds.stage_id]: 0 })
    // The key is missing altogether as long as there is no value for it; a 0 would fail here.
    expect(values).not.toHaveProperty(String(UserPropIds.header_id))
  })

  it('takes each seed once, from its own account, and hears nothing before', async () => {
    const { accountID, seed } = await TestClient.select(server.port, { account: '4' })
    const thief = await TestClient.connect(server.port)
    // A seed shown with another account ends the connection but is not used up: the next
    // connection gets in with it.
    thief.send(cl2gs.cs_login_authenticate, { accountID: accountID + 1, seed })
    expect((await thief.next(cl2gs.sc_login_authenticate_ret)).result).toBe(1)
    expect(await thief.closed).toBe(1000)

    const silent = await TestClient.connect(server.port)
    // What comes before the login is ignored and does not end the connection, so the login right
    // after it still gets 0. That login uses up the seed, and `late` is refused.
    silent.send(cl2gs.cs_role_set_fight_formation, { itemIDs: [] })
    silent.send(cl2gs.cs_login_authenticate, { accountID, seed })
    expect((await silent.next(cl2gs.sc_login_authenticate_ret)).result).toBe(0)

    const late = await TestClient.connect(server.port)
    late.send(cl2gs.cs_login_authenticate, { accountID, seed })
    expect((await late.next(cl2gs.sc_login_authenticate_ret)).result).toBe(1)
  })

  it('sends the older device away for good, and the newer one goes on with the same state', async () => {
    const older = await server.logIn({ account: '5' })
    const { itemIDs } = await older.next(cl2gs.sc_role_send_fight_formation)
    // The second and third places are exchanged. The newer device can show this order only if it
    // goes on from the state the older one left.
    const changed = [itemIDs[0], itemIDs[2], itemIDs[1], itemIDs[3], itemIDs[4]]
    await older.ask(cl2gs.cs_role_set_fight_formation, { itemIDs: changed })
    const newer = await server.logIn({ account: '5' })
    expect((await older.next(cl2gs.sc_login_authenticate_ret)).result).toBe(3601)
    expect(await older.closed).toBe(1000)
    expect((await newer.next(cl2gs.sc_role_send_fight_formation)).itemIDs).toEqual(changed)
  })

  it('lets a device that comes back by itself in only when nobody plays on another one', async () => {
    const comeBack = async () => {
      const { accountID, seed } = await TestClient.select(server.port, { account: '9' })
      const client = await TestClient.connect(server.port)
      client.send(cl2gs.cs_login_authenticate, { accountID, seed, reconnect: true })
      // The client is returned before its login is answered. The server asks the older device
      // first, and the test itself has to answer for that one.
      return client
    }
    const older = await server.logIn({ account: '9' })
    // The first ping greets him; the next one asks whether he is there.
    await older.next(common.sc_heart_beat_ping)
    const unattended = await comeBack()
    await older.next(common.sc_heart_beat_ping)
    // This answer proves that somebody is there, so the device that came back gets 3601 and the
    // older one stays.
    older.send(common.cs_heart_beat_pone, { time: server.now })
    expect((await unattended.next(cl2gs.sc_login_authenticate_ret)).result).toBe(3601)
    expect(await unattended.closed).toBe(1000)

    // This time the older connection is dead: nobody answers.
    const returning = await comeBack()
    expect((await returning.next(cl2gs.sc_login_authenticate_ret)).result).toBe(0)
    expect((await older.next(cl2gs.sc_login_authenticate_ret)).result).toBe(3601)
  })

  it('answers a log-out and ends the connection for good', async () => {
    const client = await server.logIn({ account: '6' })
    client.send(cl2gs.cs_logout_game)
    expect((await client.next(cl2gs.sc_logout_game_ret)).result).toBe(0)
    expect(await client.closed).toBe(1000)
  })
})

it('closes a connection from which no login comes, and no other', async () => {
  // The clock is faked before anyone connects, because the time limit must be set on the fake one
  // to run out at `advanceTimersByTime`. Nothing but `setTimeout` is faked, so the sockets go on
  // working.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const silent = await TestClient.connect(server.port)
  const choosing = await TestClient.connect(server.port)
  choosing.send(cl2ls.cs_login_authenticate, { accountName: '90', accountPWD: 'secret' })
  await choosing.next(cl2ls.sc_send_gs_list)
  vi.advanceTimersByTime(30_000)
  vi.useRealTimers()
  expect(await silent.closed).toBe(1000)
  // An answer shows that this connection is still open: an accepted password is enough to stay,
  // even if no server has been chosen yet.
  choosing.send(cl2ls.cs_request_all_gs_list)
  await choosing.next(cl2ls.sc_update_all_gs_list)
})

it('closes while somebody logs in for the first time', async () => {
  const log = vi.spyOn(console, 'error')
  const closing = await TestServer.start()
  const client = await TestClient.connect(closing.port)
  client.send(cl2ls.cs_login_authenticate, { accountName: '1', accountPWD: 'secret' })
  // Another connection takes a trip to the server and back, which gives the login sent before it
  // time to arrive and begin.
  await TestClient.connect(closing.port)
  await closing.close()
  // His was begun before.
  await hashPassword('secret')
  // The hashing begun by the login has ended by now as well, so an error from going on after the
  // close would be in the log.
  expect(log.mock.calls).toEqual([])
  log.mockRestore()
})

it('lets go at once of who has left', () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const socket = new EventEmitter()
  // A bare event emitter and an empty request are all the constructor needs here. It sets one
  // timer, which has to go with the socket: left running, it would hold on to the connection until
  // it fires.
  const connect = () => new Connection(socket as WebSocket, { headers: {}, socket: {} } as IncomingMessage, () => undefined)
  connect()
  const timers = [vi.getTimerCount()]
  socket.emit('close')
  timers.push(vi.getTimerCount())
  vi.useRealTimers()
  expect(timers).toEqual([1, 0])
})

it('refuses only him whose data in the database is damaged, and the log says why', async () => {
  const [damaged, neighbour] = [await server.logIn({ account: '91' }), await server.logIn({ account: '92' })]
  // The byte 0xFF occurs nowhere in valid UTF-8, so with it in front the column is no longer
  // proper text. The neighbour's store is used because the damaged player is to be loaded anew at
  // his next login. The result is the number of rows changed.
  const spoil = (table: string, column: string, condition: string) => server.edit(neighbour.playerId, ({ store }) => {
    return store.sql(`UPDATE ${table} SET ${column} = CAST(x'ff' || ${column} AS TEXT) WHERE ${condition} = ?`).run(damaged.playerId).changes
  })
  await server.edit(damaged.playerId, (player) => sendMail(player, { title: 'a', brief: 'b', content: 'c' }))
  damaged.socket.close()
  expect([await spoil('players', 'name', 'id'), await spoil('mails', 'title', 'player')]).toEqual([1, 1])
  // A damaged name or mail title is put up with: he gets in, and the mail is still listed. The
  // damaged `state` in `parts` further down is what keeps him out.
  expect(find((await server.logIn({ account: '91' })).inbox, cl2gs.sc_request_all_mail_list_ret)?.mails).toHaveLength(1)
  expect((await neighbour.ask(cl2gs.cs_request_top_data, { topType: RankType.Level }))).toHaveLength(1)

  expect(await spoil('parts', 'state', 'player')).toBeGreaterThan(1)
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { accountID, seed } = await TestClient.select(server.port, { account: '91' })
  const client = await TestClient.connect(server.port)
  client.send(cl2gs.cs_login_authenticate, { accountID, seed })
  expect((await client.next(cl2gs.sc_login_authenticate_ret)).result).toBe(1)
  expect(await client.closed).toBe(1000)
  expect(String(log.mock.calls[0])).toMatch(`player ${damaged.playerId} is damaged`)

  // The last part of this password record is empty. Such a login gets no result to wait for; the
  // connection is closed and the account named in the log.
  await server.edit(neighbour.playerId, ({ store }) => store.sql("INSERT INTO accounts (name, password) VALUES ('93', '16384 c2FsdA== ')").run())
  const stranger = await TestClient.connect(server.port)
  stranger.send(cl2ls.cs_login_authenticate, { accountName: '93', accountPWD: 'any' })
  await stranger.closed
  expect(String(log.mock.calls.at(-1))).toMatch('account 93 is damaged')
  log.mockRestore()
  // The neighbour has been online all the while and is still answered, even to a message without
  // content.
  expect(await neighbour.ask(cl2gs.cs_role_set_fight_formation)).toHaveLength(1)
})
