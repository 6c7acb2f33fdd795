/*
 * Logs in with right and wrong passwords, often many at once, and checks how many slow hashes that
 * costs and who has to wait. The password module is wrapped so that each hash is counted in shared
 * state, and so that a test can slip an event in between a check and its result. All logins go to
 * one server that lives for the whole run, which is why tests take fresh account names from a
 * counter.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest'
import { MsgDef } from '../../protocol/messages'
import { GuessPauses } from '../../server/GuessPauses'
import type * as Passwords from '../../server/password'
import { TestClient, TestServer } from '../support/TestServer'

const { cl2ls } = MsgDef

/** The slow hashes: how many there were, and how many at once. */
const hashes = { count: 0, running: 0, most: 0 }
/** What happens while the next password is checked. */
let meanwhile: (() => Promise<void>) | undefined
// The mock is hoisted above the imports, so this factory can run before the variables above exist.
// It may touch them only inside functions that are called later.
vi.mock('../../server/password', async (importOriginal) => {
  const original = await importOriginal<typeof Passwords>()
  const counted = <Args extends unknown[], Result>(hash: (...args: Args) => Promise<Result>) => async (...args: Args) => {
    hashes.count += 1
    // The running count goes up before it is compared, so two overlapping hashes make the peak 2.
    hashes.most = Math.max(hashes.most, (hashes.running += 1))
    // Counts down on failure too; otherwise one rejected hash would raise all later peaks.
    return hash(...args).finally(() => (hashes.running -= 1))
  }
  const checkPassword = counted(original.checkPassword)
  return {
    ...original,
    hashPassword: counted(original.hashPassword),
    checkPassword: async (...args: Parameters<typeof checkPassword>) => {
      // Taken and cleared before the first await, so that a check running alongside cannot set off
      // the same event twice.
      const event = meanwhile
      meanwhile = undefined
      const isRight = await checkPassword(...args)
      // The result is settled but the server has not seen it yet, so whatever the event changes
      // happens behind the back of the waiting login.
      await event?.()
      return isRight
    },
  }
})

const server = await TestServer.start()
afterAll(() => server.close())
// The running count is left alone: a hash still under way from an earlier test would otherwise
// take it below zero.
beforeEach(() => void Object.assign(hashes, { count: 0, most: 0 }))

let account = 0
async function logIn(accountName: string, accountPWD: string, address?: string): Promise<number> {
  // The address stands behind a fixed first entry, so callers differ only in the last one. Without
  // an address no header is sent, and such logins share the address of the connection.
  const client = await TestClient.connect(server.port, address ? { 'x-forwarded-for': `1.1.1.1, ${address}` } : {})
  client.send(cl2ls.cs_login_authenticate, { accountName, accountPWD })
  // Result 0 lets the player in, 1 turns a wrong password away.
  return (await client.next(cl2ls.sc_login_authenticate_ret)).result
}

/** An account whose password, "secret", nobody has proven since the start. */
async function addAccount(name: string): Promise<void> {
  const { hashPassword } = await import('../../server/password')
  const { playerId } = await server.logIn({ account: String(++account) })
  const hash = await hashPassword('secret')
  // Written straight into the table, because a login under this name would prove the password.
  await server.edit(playerId, ({ store }) => store.sql('INSERT INTO accounts (name, password) VALUES (?, ?)').run(name, hash))
}

it('hashes few passwords at once, and none for who has left', async () => {
  const names = Array.from({ length: 20 }, () => String(++account))
  const hasty = await Promise.all(names.map(() => TestClient.connect(server.port)))
  const patient = names.slice(0, 5).map((name) => logIn(name, 'secret'))
  for (const [index, client] of hasty.entries()) {
    client.send(cl2ls.cs_login_authenticate, { accountName: `9${index}`, accountPWD: 'secret' })
    // Closes right after sending, so that these logins are still queued when their clients are
    // gone.
    client.socket.close()
  }
  expect(await Promise.all(patient)).toEqual([0, 0, 0, 0, 0])
  await Promise.all(hasty.map(({ closed }) => closed))
  expect(await logIn(String(++account), 'secret')).toBe(0)
  expect(hashes.most).toBeLessThanOrEqual(2)
  // Five patient logins and the late one need six hashes; with all twenty hasty ones it would be
  // 26.
  expect(hashes.count).toBeLessThan(15)
})

it('hashes nothing for an account that has proven its password', async () => {
  const name = String(++account)
  // The logins run one after another. Only the first, which creates the account, costs a hash; the
  // wrong "Secret" is refused without one.
  expect([await logIn(name, 'secret'), await logIn(name, 'secret', '2.2.2.2'), await logIn(name, 'Secret', '3.3.3.3')]).toEqual([0, 0, 1])
  expect(hashes.count).toBe(1)
})

it('lets a new player in whose first login comes twice at once', async () => {
  const name = String(++account)
  expect(await Promise.all([logIn(name, 'secret'), logIn(name, 'secret'), logIn(name, 'other')])).toEqual([0, 0, 1])
})

it.each([true, false])('checks a password anew when the new account has gone meanwhile; another player has its number by then: %s', async (isTaken) => {
  const name = String(++account)
  const clients = await Promise.all(['2.2.2.2', '3.3.3.3'].map((address) => TestClient.connect(server.port, { 'x-forwarded-for': address })))
  const answers = clients.map(async (client) => {
    client.send(cl2ls.cs_login_authenticate, { accountName: name, accountPWD: 'secret' })
    return { client, ...(await client.next(cl2ls.sc_login_authenticate_ret)) }
  })
  let first: TestClient | undefined
  meanwhile = async () => {
    // The first answer can only be that of the login that made the account, as the other one is
    // held in its check until this function returns.
    first = (await Promise.race(answers)).client
    first.socket.close()
    await first.closed
    if (isTaken) expect(await logIn(name, 'other')).toBe(0)
  }
  const second = (await Promise.all(answers)).find(({ client }) => client !== first)!
  // If the name was taken with "other", "secret" is now wrong. If it is free, the second login
  // registers it and gets in.
  expect(second.result).toBe(isTaken ? 1 : 0)
  if (isTaken) expect(await logIn(name, 'other')).toBe(0)
  else await second.client.next(cl2ls.sc_send_gs_list)
})

it('keeps only him waiting who was wrong before', async () => {
  const name = String(++account)
  await logIn(name, 'secret')
  for (let guess = 0; guess < 2; guess++) expect(await logIn(name, 'guess', '2.2.2.2')).toBe(1)
  const order: string[] = []
  await Promise.all([
    logIn(name, 'secret', '2.2.2.2').then((result) => order.push(`guesser ${result}`)),
    logIn(name, 'secret', '3.3.3.3').then((result) => order.push(`owner ${result}`)),
    logIn(String(++account), 'secret', '2.2.2.2').then((result) => order.push(`neighbour ${result}`)),
  ])
  expect(order).toHaveLength(3)
  expect(order.at(-1)).toBe('guesser 0')
})

it('keeps him waiting, too, who guesses all at once or leaves before the answer', async () => {
  await addAccount('4712')
  const start = performance.now()
  const hasty = await TestClient.connect(server.port)
  hasty.send(cl2ls.cs_login_authenticate, { accountName: '4712', accountPWD: 'guess' })
  // Cutting the connection earlier could drop the guess before it is hashed. The poll is short
  // because a hash may be over between two slower looks.
  await vi.waitFor(() => expect(hashes.running).toBe(1), { interval: 1 })
  hasty.socket.terminate()
  expect(await Promise.all([logIn('4712', 'guess'), logIn('4712', 'guess')])).toEqual([1, 1])
  expect(performance.now() - start).toBeGreaterThan(1400)
})

it('checks only a few of hundreds of guesses that come at once', async () => {
  const check = vi.fn(() => Promise.resolve(false))
  const pauses = new GuessPauses(1)
  // All 400 calls settle, though fewer than ten of them reach the check.
  await Promise.all(Array.from({ length: 400 }, () => pauses.guess('guesser', check)))
  expect(check.mock.calls.length).toBeLessThan(10)
})

it('keeps neither newcomers nor known players waiting for one who registers hundreds of accounts', async () => {
  await addAccount('4711')
  const order: string[] = []
  const greedy = await Promise.all(Array.from({ length: 50 }, () => TestClient.connect(server.port)))
  const registered = greedy.map(async (client, index) => {
    client.send(cl2ls.cs_login_authenticate, { accountName: `8${index}`, accountPWD: 'secret' })
    await client.next(cl2ls.sc_login_authenticate_ret)
    order.push('greedy')
  })
  await Promise.all([
    ...registered,
    logIn(String(++account), 'secret', '4.4.4.4').then((result) => order.push(`newcomer ${result}`)),
    logIn('4711', 'secret').then((result) => order.push(`known ${result}`)),
  ])
  expect(order.slice(0, 20)).toEqual(expect.arrayContaining(['newcomer 0', 'known 0']))
})
