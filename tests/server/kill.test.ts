/*
 * Runs the server as a separate process on a fresh folder, lets twenty players send formations at
 * once, and ends it with SIGKILL halfway, so no shutdown code can run. A second process on the
 * same folder shows what had reached the disk. `orders` holds what each player sends and
 * `answered` how many answers he got; together they tell which formation may be found afterwards.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import { MsgDef } from '../../protocol/messages'
import { killProcesses, startProcess } from '../support/serverProcess'
import { TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const PLAYERS = 20
const REQUESTS = 50

const folder = mkdtempSync(join(tmpdir(), 'game-'))
afterAll(async () => {
  await killProcesses()
  rmSync(folder, { recursive: true })
})

it('keeps every answered request when it is killed in the middle of a thousand, and no secret', async () => {
  const first = await startProcess(folder)
  const options = Array.from({ length: PLAYERS }, (_, index) => ({ account: String(index + 1), password: 'open sesame' }))
  const players = await Promise.all(options.map((login) => TestClient.logIn(first.port, login)))
  const orders = await Promise.all(players.map(async (player) => {
    // This takes the formation sent at login, since the loop below waits for the same message as
    // its answer. Turning the four roles by one slot per turn makes neighbouring orders differ, so
    // a change lost after its answer shows.
    const [hero, ...roles] = (await player.next(cl2gs.sc_role_send_fight_formation)).itemIDs
    return Array.from({ length: REQUESTS }, (_, turn) => [hero, ...roles.map((_role, slot) => roles[(slot + turn) % 4])])
  }))

  const answered = players.map(() => 0)
  // Players who still wait for an answer when the process dies fail, which must not end the test.
  await Promise.allSettled(players.map(async (player, index) => {
    for (const itemIDs of orders[index]) {
      player.send(cl2gs.cs_role_set_fight_formation, { itemIDs })
      await player.next(cl2gs.sc_role_send_fight_formation)
      answered[index] += 1
      if (answered[index] === REQUESTS / 2) first.process.kill('SIGKILL')
    }
  }))
  expect(Math.min(...answered)).toBeGreaterThan(0)
  expect(Math.max(...answered)).toBeLessThan(REQUESTS)

  await first.ended
  const second = await startProcess(folder)
  // After 25 answers the orders at 24 and 25 are allowed: the last one answered and the one after
  // it.
  for (const [index, login] of options.entries()) {
    const { itemIDs } = await (await TestClient.logIn(second.port, login)).next(cl2gs.sc_role_send_fight_formation)
    // The request that was under way may have been done, its answer being lost.
    expect(orders[index].slice(answered[index] - 1, answered[index] + 1)).toContainEqual(itemIDs)
  }

  const { seed } = await TestClient.select(second.port, options[0])
  // With latin1 each byte becomes one character, so binary files can be searched as text. That
  // 'formation' is found shows the search reaches real data.
  const written = readdirSync(folder).map((file) => readFileSync(join(folder, file), 'latin1'))
  const all = [...written, ...first.output, ...second.output].join()
  expect(all).toContain('formation')
  expect(all).not.toContain('sesame')
  expect(all).not.toContain(seed)
})
