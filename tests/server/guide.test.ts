/*
 * Reports tutorial steps as a client and logs in again to see which of them the server kept. The
 * guide data arrives in the inbox at login, so a new login is the way to read it back.
 */
import { afterEach, expect, test } from 'vitest'
import { MsgDef } from '../../protocol/messages'
import { passStages } from '../support/stages/passStages'
import { find, TestServer, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef

let server: TestServer
afterEach(() => server.close())

const progress = async (account?: string) => {
  const client = await server.logIn(account ? { account } : {})
  return { client, guideData: find(client.inbox, cl2gs.sc_all_guide_data)?.guideData }
}
/**
 * Sends the steps in order without waiting in between, then waits for all answers.
 */
const report = (client: TestClient, moduleType: number, ...steps: number[]) => Promise.all(steps.map((step) => client.ask(cl2gs.cs_one_guide_data, { moduleType, step })))

test('the tutorial goes on step by step, and never back', async () => {
  server = await TestServer.start()
  const { client, guideData } = await progress()
  expect(guideData).toEqual([])
  await report(client, 2, 1)
  // Of these only 3 counts: 0, -1 and 99 are ignored, and the later 2 does not take it back.
  // Modules 2 and 5 are out of turn, so nothing of them is kept.
  await report(client, 1, 0, -1, 99, 3, 2)
  await report(client, 5, 1)
  expect((await progress()).guideData).toEqual([{ moduleType: 1, step: 3 }])
  const { client: again } = await progress()
  await report(again, 1, 8)
  await report(again, 2, 1)
  // The last words about a grown card come after its growth.
  await report(again, 3, 10, 7)
  expect((await progress()).guideData?.at(-1)).toEqual({ moduleType: 3, step: 7 })
})

test('who has come further without it has finished it', async () => {
  server = await TestServer.start()
  const { client } = await progress('2')
  // Passes the stage without a single guide report.
  await server.edit(client.playerId, (player) => passStages(player, 1))
  expect((await progress('2')).guideData).toEqual([{ moduleType: 4, step: 4 }])
})
