/*
 * Checks the main stage board from the viewpoint of several players. The first test lets players
 * in different time zones come and go, restarts the server on the same file, and compares the
 * places each one is shown for his last midnight. The second watches one player's card through
 * another's board while it is levelled up.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { RankType } from '../../common/lobby/RankConst'
import { MsgDef } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { addToBag } from '../../server/features/bag'
import { getFormation } from '../../server/features/formation'
import { MIDNIGHT } from '../support/days'
import { passStages } from '../support/stages/passStages'
import { type TestClient, TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const HOUR = 3600
const folder = mkdtempSync(join(tmpdir(), 'ranks-'))
afterAll(() => rmSync(folder, { recursive: true }))

async function boardOf(client: TestClient) {
  client.send(cl2gs.cs_request_top_data, { topType: RankType.MainStage, topVersion: 0 })
  return client.next(cl2gs.sc_send_top_data)
}

test('a place counts as it stood at his own last midnight, whenever he comes', async () => {
  const storeFile = join(folder, 'game.db')
  // Replaced later by a second server on the same file; the helpers below read the variable at
  // each call and so follow it.
  let server = await TestServer.start({ now: MIDNIGHT - HOUR, storeFile })
  /** Minutes by which their clocks are ahead of UTC: in Shanghai, in Kathmandu, in London. */
  const homes: Record<string, number> = { sleeper: 480, neighbour: 480, climber: 345, londoner: 0, newcomer: 480 }
  const ids: Record<string, number> = {}
  /** What he sees as yesterday's place. */
  const visit = async (name: string) => {
    // The account is the place of the name in the list of homes: sleeper is 0, neighbour 1, and so
    // on.
    const client = await server.logIn({ account: String(Object.keys(homes).indexOf(name)), utcOffset: homes[name] })
    const { awardOrder } = await boardOf(client)
    // He leaves again at once, so that his midnight passes while he is away.
    client.socket.close(1000)
    await client.closed
    ids[name] = client.playerId
    return awardOrder
  }
  // Needs the id that a visit has stored, so each player must visit before he can pass stages.
  const pass = (name: string, stage: number) => server.edit(ids[name], (player) => passStages(player, stage))
  // Climber and londoner both have 3 stages; the order of the list decides who got there first.
  for (const [name, stage] of [['sleeper', 5], ['neighbour', 4], ['climber', 3], ['londoner', 3]] as const) {
    await visit(name)
    await pass(name, stage)
  }

  // Now it is an hour past midnight in Shanghai, so the newcomer's 9 stages are too late for
  // sleeper and neighbour there.
  server.advance(2 * HOUR)
  await visit('newcomer')
  await pass('newcomer', 9)
  // Midnight in Kathmandu is at a quarter past two.
  server.advance(HOUR + 20 * 60)
  // Five minutes after the climber's midnight, but well before London's at eight. The londoner's 4
  // then equals the neighbour's, who had it earlier, so he comes fourth behind newcomer, sleeper
  // and neighbour.
  await pass('londoner', 4)
  await server.close()
  server = await TestServer.start({ now: MIDNIGHT + 9 * HOUR, storeFile })
  // At nine every midnight of that day is over, so these 8 stages must not move anyone yet.
  await pass('neighbour', 8)
  const places = Object.fromEntries(await Promise.all(Object.keys(homes).map(async (name) => [name, await visit(name)])))
  // The newcomer stands before all whose day began after he had come.
  expect(places).toEqual({ sleeper: 1, neighbour: 2, climber: 4, londoner: 4, newcomer: 0 })

  // Days later it is the last midnight that counts, not the first that he has missed.
  server.advance(3 * 24 * HOUR)
  await pass('climber', 10)
  // At the last midnight the stages stood at 9, 8, 5, 4 and 3, which makes the sleeper third and
  // the climber fifth. The 10 he has just reached does not count yet.
  expect([await visit('sleeper'), await visit('climber')]).toEqual([3, 5])
  const { oldest } = await server.edit(ids['climber'], ({ store }) => store.sql('SELECT min(time) AS oldest FROM past_ranks WHERE board = ?').get(RankType.MainStage) as { oldest: number })
  expect(server.now - oldest, 'what the file keeps of the past').toBeLessThan(3 * 24 * HOUR)
  await server.close()
})

test('a board shows the cards of others as they are now', async () => {
  const server = await TestServer.start()
  const [owner, friend] = [await server.logIn({ account: '1' }), await server.logIn({ account: '2' })]
  // One cleared stage puts the owner on the board, and the items pay for the upgrade. The card at
  // index 1 of his formation is the one that is looked at below, also at index 1.
  const itemID = await server.edit(owner.playerId, (player) => {
    passStages(player, 1)
    addToBag(player, [item(ItemTypeId.SUNNY, 10_000), item(ItemTypeId.COIN, 10_000)])
    return getFormation(player)[1]
  })
  // The friend asks for the board anew each time, so the level cannot come from his earlier
  // answer.
  const levelShown = async () => unpackValues((await boardOf(friend)).topDatas[0].cards[1].values)[BagItemIdx.level]
  expect(await levelShown()).toBe(1)
  await owner.ask(cl2gs.cs_role_card_level_up, { itemID })
  expect(await levelShown()).toBe(2)
  await server.close()
})
