/*
 * Plays the tower through client and server together: tickets are spent and renewed, floors open,
 * and the list keeps its place. A helper turns the nodes of the list into one short text per
 * floor, so the tests can compare plain lists that start with the lowest floor in view. The server
 * is shared, and the first test moves its clock on by a day.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { StageType } from '../../common/stages/StageConst'
import { addToBag, payItems } from '../../server/features/bag'
import { lastUnlockTime, stageProgress } from '../../server/features/stageProgress'
import type { Client } from '../support/client'
import { WEDNESDAY } from '../support/days'
import { endFight, enterHub } from '../support/stages/hub'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start({ now: WEDNESDAY })
afterAll(() => server.close())

const { Tower } = StageType
const { COIN, TOWER_TICKET } = ItemTypeId

/** The floors in view, from below, and how each one looks. */
function floors(client: Client): string[] {
  // Flattened into one list, so a mark finds its floor by height alone.
  const nodes = client.get('content').children.flatMap(({ children }) => children)
  const shown = (name: string) => nodes.filter((node) => node.name === name && node.live)
  const stateAt = (y: number) => {
    const marks = { cleared: '已通关', btn_fight: '挑战', cover: '锁' }
    // A mark belongs to a floor when it lies less than 60 units from it. Two marks on one floor
    // would give a joined text such as '已通关+挑战', and none an empty one, so neither passes for a
    // proper state.
    return Object.entries(marks).filter(([name]) => shown(name).some((node) => Math.abs(node.y - y) < 60)).map(([, mark]) => mark).join('+')
  }
  // The name stands 58 above the point around which the marks are sought.
  return shown('name').toSorted((a, b) => a.y - b.y).map((node) => stateAt(node.y - 58))
}

test('a floor is lost and won for a ticket each, and the next one opens', async () => {
  const { client, edit, amountOf } = await enterHub(server)
  const coins = await amountOf(COIN)
  client.tap('mode_7')
  expect(floors(client).slice(0, 3)).toEqual(['挑战', '锁', '锁'])
  client.tap('btn_fight')
  await endFight(client, server, false, 'btn_rank')
  // A lost floor brings nothing.
  expect([await amountOf(COIN), await amountOf(TOWER_TICKET), floors(client)[0]]).toEqual([coins, 9, '挑战'])
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  await endFight(client, server, true, 'btn_rank')
  expect([await amountOf(COIN), await amountOf(TOWER_TICKET)]).toEqual([coins + 100, 8])
  expect(floors(client).slice(0, 3)).toEqual(['已通关', '挑战', '锁'])
  expect(await edit((player) => player.now - lastUnlockTime(player, Tower))).toBe(0)
  // Unused tickets do not pile up.
  server.advance(86_400)
  // The 8 left over become 10, not 18.
  await client.until(() => client.read('itemInfo') === '10', 'new tickets')
})

test('the tower opens where the player is, also when he has won all of it', async () => {
  // With 36 floors won, a cleared floor, the open 37th and a locked one follow each other. With
  // all 100 won there is no floor 101, so the last one is looked for instead.
  for (const [current, expected] of [[37, ['已通关', '挑战', '锁']], [101, ['已通关', '已通关']]] as const) {
    const { client } = await enterHub(server, (player) => passStages(player, current - 1, Tower))
    // Tickets call for a fight only as long as a floor is left.
    expect(client.get('mode_7').find('go/redDot')!.active).toBe(current <= 100)
    client.tap('mode_7')
    client.run(0.2)
    const names = client.texts().filter((text) => /^第\d+层$/.test(text))
    expect(names).toContain(`第${Math.min(current, 100)}层`)
    expect(floors(client).join()).toContain(expected.join())
  }
})

test('the tower stays where the player has moved it when there is news, and its red point knows of new tickets', async () => {
  const { client, edit } = await enterHub(server)
  client.tap('mode_7')
  client.run(0.5)
  const redPoint = () => client.get('btn_fight').child('redDot')!.active
  for (const tickets of [0, 1]) {
    // The first round takes all 10 tickets away and the second gives one back, so the red point is
    // seen both off and on.
    await edit((player) => void (tickets ? addToBag(player, [item(TOWER_TICKET, 1)]) : payItems(player, [item(TOWER_TICKET, 10)])))
    await client.until(() => client.read('itemInfo') === String(tickets), 'the tickets')
    client.frame()
    expect(redPoint()).toBe(tickets > 0)
  }
  client.drag('btn_fight', 0, -900)
  // The list must have come to rest, or its own movement would look like the work of the news.
  client.run(5)
  const place = () => [client.get('content').y, ...client.texts().filter((text) => /^第\d+层$/.test(text))]
  const moved = place()
  expect(moved).not.toContain('第1层')
  const { StageData } = await import('../../src/stages/StageData')
  // The spy only listens: the real method still runs and changes the data.
  const news = vi.spyOn(StageData.GetInstance(), 'setAllStageData')
  await edit(stageProgress.enter!)
  await client.until(() => news.mock.calls.length > 0, 'the news')
  client.run(0.1)
  expect(place()).toEqual(moved)
})
