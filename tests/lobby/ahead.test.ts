/*
 * Checks that building screens in idle time changes nothing a player can read. One client without
 * it gives the expected texts, and a second one with buildAhead must show the same in the hall and
 * its five tabs.
 */
import { afterAll, expect, test } from 'vitest'
import type { Client } from '../support/client'
import { logIn, openGame } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

/** All that can be read in the hall and its tabs. */
async function readHall(client: Client): Promise<string[]> {
  await logIn(client)
  // One of the last things that the server tells when the hall is shown.
  await client.until(() => client.find('通行证'), 'the passes')
  const texts: string[] = []
  for (const tab of ['商城', '英雄', '卡牌', '神庙', '农场']) {
    client.tap(`tab_${tab}`)
    client.run(1)
    texts.push(...client.texts())
  }
  return texts
}

test('screens are built while nobody touches anything, and look as if they were built when they open', async () => {
  const plain = await readHall(await openGame(server))

  const client = await openGame(server)
  const { buildAhead } = await import('../../src/app/buildAhead')
  const built: string[] = []
  buildAhead((tree) => built.push(tree.name))
  client.tap('input_account', 5)
  // 1.8 seconds pass in all, but the tap between them starts the wait anew, so nothing is built
  // yet.
  client.run(0.9)
  client.tap('input_account')
  client.run(0.9)
  expect(built).toEqual([])
  client.run(5)
  expect(built).toEqual(expect.arrayContaining(['HallMidUI', 'FarmUI', 'BattleUI', 'MallUI', 'HeroDevelopUI', 'TempleUI']))
  expect(await readHall(client)).toEqual(plain)

  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the fight')
  // Emptied once the fight is open, so that anything built during it would show.
  built.length = 0
  client.run(10)
  expect(built).toEqual([])
})
