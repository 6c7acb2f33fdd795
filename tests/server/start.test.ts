/*
 * Starts real server processes on temporary data folders and checks what they accept, refuse and
 * survive, and calls the settings, redeem code and clock functions directly where no process is
 * needed. The setup runs one server and leaves behind three things that later tests build on: its
 * folder, a backup taken while it ran, and the bytes of its database after it stopped. Tests that
 * spoil a database write those bytes to a folder of their own. All folders lie under one root,
 * which is removed only after the processes have been killed.
 */
import { once } from 'node:events'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import Database from 'libsql'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { MsgDef } from '../../protocol/messages'
import { loadRedeemCodes } from '../../server/loadRedeemCodes'
import { machineClock } from '../../server/machineClock'
import { readSettings } from '../../server/settings'
import { patience } from '../support/patience'
import { killProcesses, startProcess, stopProcess } from '../support/serverProcess'
import { TestClient } from '../support/TestServer'

const root = mkdtempSync(join(tmpdir(), 'start-'))
afterAll(async () => {
  await killProcesses()
  rmSync(root, { recursive: true })
})

/** A folder with such a database. */
function folderWith(name: string, content: Buffer): string {
  const folder = join(root, name)
  mkdirSync(folder)
  writeFileSync(join(folder, 'game.db'), content)
  return folder
}

const home = join(root, 'home')
const backup = join(root, 'backup')
let database: Buffer
let formation: number[]
beforeAll(async () => {
  const server = await startProcess(home)
  const client = await TestClient.logIn(server.port)
  const { itemIDs } = await client.next(MsgDef.cl2gs.sc_role_send_fight_formation)
  // Keeps the first place and reverses the others, so that a database which lost the change would
  // show the old order.
  formation = [itemIDs[0], ...itemIDs.slice(1).toReversed()]
  client.send(MsgDef.cl2gs.cs_role_set_fight_formation, { itemIDs: formation })
  // The answer shows that the change has been handled; without waiting for it, the backup could be
  // taken too early.
  await client.next(MsgDef.cl2gs.sc_role_send_fight_formation)
  mkdirSync(backup)
  const tool = new Database(join(home, 'game.db'))
  // Copies the database while the server still has it open. VACUUM INTO writes one complete file,
  // including what is still in the write-ahead log.
  tool.exec(`VACUUM INTO '${join(backup, 'game.db')}'`)
  tool.close()
  await stopProcess(server)
  // Read only after the server has stopped, and without any side files, so whatever was not
  // written back into game.db would be missing from later copies.
  database = readFileSync(join(home, 'game.db'))
})

it.skipIf(process.platform === 'win32')("keeps the players' passwords from the machine's other users", () => {
  // The test never makes this folder itself, so its mode comes from the start of the server. The
  // mask drops the file type bits and leaves the permissions: all for the owner, none for others.
  expect(statSync(home).mode & 0o777).toBe(0o700)
})

it('has everything in the backup of a running server, and in its one file once it has stopped', async () => {
  const copy = folderWith('copy', database)
  const servers = await Promise.all([backup, copy].map((folder) => startProcess(folder)))
  for (const { port } of servers) {
    const client = await TestClient.logIn(port)
    expect((await client.next(MsgDef.cl2gs.sc_role_send_fight_formation)).itemIDs).toEqual(formation)
  }
  await Promise.all(servers.map(stopProcess))
})

it('says who is in its way when it cannot start', async () => {
  const server = await startProcess(backup)
  await expect(startProcess(backup)).rejects.toThrow(/Another server .*DATA_DIR/)
  // Uses a new folder, since in the backup folder the other server would be reported before the
  // port is tried.
  await expect(startProcess(join(root, 'new'), { PORT: String(server.port) })).rejects.toThrow(/taken.*PORT/)
  // Ports end at 65535.
  await expect(startProcess(join(root, 'new'), { PORT: '99999' })).rejects.toThrow(/not allowed.*PORT/)
  // Here the data folder is the path of an existing file, so no folder can be made there.
  await expect(startProcess(join(backup, 'game.db'))).rejects.toThrow(/folder .*cannot be made.*DATA_DIR/)
  mkdirSync(join(root, 'odd', 'game.db'), { recursive: true })
  await expect(startProcess(join(root, 'odd'))).rejects.toThrow(/game.db is a folder.*DATA_DIR/)
  await stopProcess(server)
})

it('starts without redeem codes when their file has a bracket too few', async () => {
  const asModule = (source: string) => `data:text/javascript,${encodeURIComponent(source)}`
  // A module loading hook that hands out a lone bracket as the source of redeemCodes and passes
  // every other module on. shortCircuit tells Node that leaving out next is intended.
  const load = "export const load = (url, context, next) => url.includes('/redeemCodes') ? { format: 'module', source: '[', shortCircuit: true } : next(url, context)"
  // The hook is a module in a data URL, registered by a second such module. JSON.stringify turns
  // the inner URL into a string literal that can stand in the outer source.
  const spoil = asModule(`import { register } from 'node:module'; register(${JSON.stringify(asModule(load))})`)
  const { output, port } = await startProcess(join(root, 'codes'), {}, [process.execPath, '--import', spoil, '--import', 'tsx', 'server/main.ts'])
  await TestClient.logIn(port)
  expect(output.join('')).toMatch(/redeemCodes.*bracket is missing.*redeemCodes\.ts:1\b/s)
})

it('leaves out the redeem codes that have a slip, and names them', async () => {
  // In order: a date in the wrong form, a day that February does not have, a misspelt key, the
  // gift 11, and a code with a space in it.
  const slips = { form: { gift: 1, until: '31.01.2020' }, month: { gift: 1, from: '2023-02-30' }, name: { gift: 1, untill: '2020-01-31' }, none: { gift: 11 }, 'a b': { gift: 1 } }
  const redeemCodes = new Map(Object.entries({ ...slips, sound: { gift: 1, until: '2024-02-29' } }))
  // doMock is not hoisted and reaches only later imports, so it works because loadRedeemCodes
  // imports the codes when it is called.
  vi.doMock('../../server/redeemCodes', () => ({ redeemCodes }))
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const codes = await loadRedeemCodes()
  const told = log.mock.calls.map(([line]) => /^The redeem code (.*) is left out: /.exec(String(line))?.[1])
  log.mockRestore()
  expect([[...codes], told]).toEqual([[['sound', { gift: 1, until: '2024-02-29' }]], Object.keys(slips)])
})

it.each([
  ['PORT', 'http'], ['CLOCK_OFFSET', '1 day'], ['CLOCK_OFFSET', '-1e10'], ['FREE_PURCHASES', 'true'], ['WEEK_ROUND', '7'], ['WORLD_BOSS_HP', '0'], ['WORLD_BOSS_HP', '-2'],
])('does not start with %s=%s', (name, text) => {
  expect(() => readSettings({ [name]: text })).toThrow(`${name} is "${text}", but must be `)
})

it('takes no chance from `Math.random`: a few dozen draws tell all that follow', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  const { random } = readSettings({}).game
  const numbers = Array.from({ length: 100 }, random)
  vi.restoreAllMocks()
  // Math.random is fixed at 0.5, so draws taken from it would all be alike. A hundred different
  // numbers show another source.
  expect(new Set(numbers).size).toBe(100)
  expect(numbers.every((number) => number >= 0 && number < 1)).toBe(true)
})

it('believes a clock that is days behind only when it stays so, and never one that has forgotten the time', () => {
  const [now, minute, hour, day] = [Date.UTC(2027, 0, 20), 60, 3600, 86_400]
  // The time the database was last written is what the clock can hold on to when the machine's own
  // is useless. utimesSync takes seconds.
  utimesSync(join(backup, 'game.db'), now / 1000, now / 1000)
  // Date starts at 0, in 1970, like a machine that has forgotten the time. performance is faked
  // too, because it measures the time that passes whatever the date is set to.
  vi.useFakeTimers({ toFake: ['Date', 'performance'], now: 0 })
  const clock = machineClock(join(backup, 'game.db'))
  /** After some seconds, and then with the clock set to so many seconds after the start. */
  const toldAfter = (seconds: number, set?: number) => {
    // Advancing moves both clocks, while setSystemTime changes the date alone. The result is in
    // seconds from the file's time.
    vi.advanceTimersByTime(seconds * 1000)
    if (set !== undefined) vi.setSystemTime(now + set * 1000)
    return Math.round(clock() - now / 1000)
  }
  // The calls run from top to bottom on one clock, so each begins where the last ended and their
  // order matters.
  const told = {
    unset: [toldAfter(0), toldAfter(2 * hour)],
    set: toldAfter(minute, 5 * hour),
    slip: [toldAfter(minute, -3 * day), toldAfter(minute), toldAfter(minute, 6 * hour)],
    hoursBack: toldAfter(minute, 0),
    daysBack: [toldAfter(minute, -3 * day), toldAfter(hour)],
  }
  vi.useRealTimers()
  expect(told).toEqual({
    unset: [0, 2 * hour],
    set: 5 * hour,
    slip: [5 * hour + minute, 5 * hour + 2 * minute, 6 * hour],
    hoursBack: 0,
    daysBack: [minute, -3 * day + hour],
  })
})

it('believes the clock of a machine that lives some years behind this release', () => {
  // Months count from zero, so this is 1 April 2025. There is no database file to compare it with.
  const now = Date.UTC(2025, 3)
  vi.useFakeTimers({ toFake: ['Date'], now })
  const told = machineClock(join(root, 'none.db'))()
  vi.useRealTimers()
  expect(told).toBe(now / 1000)
})

it('does not start with a database that is damaged or has lost its content, and leaves it as it is', async () => {
  const damaged = Buffer.from(database)
  // Overwrites bytes 8192 to 16383 and leaves the header whole, so the file still looks like a
  // database at first sight.
  damaged.fill(0x5a, 4096 * 2, 4096 * 4)
  // SQLite takes an empty file for a new database, so without a check of its own the server would
  // start afresh over lost content.
  const cases = { page: [damaged, 'damaged'], other: [Buffer.from('no database'.repeat(900)), 'damaged'], empty: [Buffer.alloc(0), 'empty'] } as const
  for (const [name, [content, reason]] of Object.entries(cases)) {
    const folder = folderWith(name, content)
    await expect(startProcess(folder)).rejects.toThrow(reason)
    expect(readFileSync(join(folder, 'game.db')).equals(content)).toBe(true)
  }
})

it.skipIf(process.platform === 'win32')('ends when the shell that npm has started it in is ended', async () => {
  // The trailing `true` keeps the shell from replacing itself with the server, which therefore
  // stays a child that the signal to the shell does not reach.
  const shell = ['sh', '-c', `"${process.execPath}" --import tsx server/main.ts; true`]
  const { process: npm } = await startProcess(join(root, 'shell'), { npm_lifecycle_event: 'start' }, shell)
  // The server writes to the same place, which closes when both have ended.
  const closed = once(npm, 'close')
  npm.kill()
  await closed
})

it.skipIf(!existsSync('/dev/full'))('goes on when its log cannot be written', async () => {
  const folder = folderWith('log', database)
  const first = await startProcess(folder)
  await stopProcess(first)
  const tool = new Database(join(folder, 'game.db'))
  tool.exec("UPDATE accounts SET password = 'damaged'")
  tool.close()

  // Writing to /dev/full fails as on a full disk. The server's own output is lost there, so the
  // shell prints the address for it, with a port that must be known beforehand.
  const shell = ['sh', '-c', `echo http://127.0.0.1:$PORT; exec "${process.execPath}" --import tsx server/main.ts >/dev/full 2>&1`]
  const { port } = await startProcess(folder, { PORT: String(first.port) }, shell)
  for (let line = 0; line < 2; line++) {
    // The address was printed before the server was listening, so connecting has to be tried again
    // for a while.
    const client = await vi.waitFor(() => TestClient.connect(port), { timeout: patience() })
    client.send(MsgDef.cl2ls.cs_login_authenticate, { accountName: '1', accountPWD: 'secret' })
    await client.closed
  }
  // Account 2 did not exist when the passwords were overwritten, so a login that works shows the
  // server outlived both failures.
  await TestClient.logIn(port, { account: '2' })
})
