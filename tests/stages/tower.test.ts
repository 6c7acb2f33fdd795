import { afterAll, expect, test, vi } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { StageType } from '../../common/stages/StageConst'
import { lastUnlockTime, sendStages, unlockNext } from '../../server/features/stageProgress'
import type { Client } from '../support/client'
import { WEDNESDAY } from '../support/days'
import { endFight, enterHub } from '../support/stages/hub'
import { TestServer } from '../support/TestServer'

vi.spyOn(console, 'log').mockImplementation(() => {})
const server = await TestServer.start({ now: WEDNESDAY })
afterAll(() => server.close())

const { Tower } = StageType
const { COIN, TOWER_TICKET } = ItemTypeId

/** The floors in view, from below, and how each one looks. */
function floors(client: Client): string[] {
  const nodes = client.get('content').children.flatMap(({ children }) => children)
  const shown = (name: string) => nodes.filter((node) => node.name === name && node.live)
  const stateAt = (y: number) => {
    const marks = { cleared: '已通关', btn_fight: '挑战', cover: '锁' }
    return Object.entries(marks).filter(([name]) => shown(name).some((node) => Math.abs(node.y - y) < 60)).map(([, mark]) => mark).join('+')
  }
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
  await client.until(() => client.read('itemInfo') === '10', 'new tickets')
})

test('the tower opens where the player is, also when he has won all of it', async () => {
  for (const [current, expected] of [[37, ['已通关', '挑战', '锁']], [101, ['已通关', '已通关']]] as const) {
    const { client } = await enterHub(server, (player) => {
      for (let id = 1; id < current; id++) unlockNext(player, Tower, id)
      sendStages(player, Tower, ...Array.from({ length: current }, (_, index) => index + 1))
    })
    client.tap('mode_7')
    client.run(0.2)
    const names = client.texts().filter((text) => /^第\d+层$/.test(text))
    expect(names).toContain(`第${Math.min(current, 100)}层`)
    expect(floors(client).join()).toContain(expected.join())
  }
})
