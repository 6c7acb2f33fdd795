import { afterAll, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { RankType } from '../../common/lobby/RankConst'
import { setValues } from '../../server/features/playerValues'
import { MIDNIGHT } from '../support/days'
import { enterGame, findPlayerId } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start({ now: MIDNIGHT - 60 })
afterAll(() => server.close())

test('what stays open over midnight shows the new day', async () => {
  const client = await enterGame(server, {}, { utcOffset: 480 })
  const playerId = await findPlayerId()
  await server.edit(playerId, (player) => {
    setValues(player, { [UserPropIds.level]: 2 })
    // A mission of every day.
    player.tell('boxesOpened', { boxLevel: 1, count: 20 })
  })
  const { PayMananger } = await import('../../src/account/sdk/PayMananger')
  const { MonthCardNetMsg } = await import('../../src/shop/monthCards/MonthCardNetMsg')
  const { MonthCardType } = await import('../../src/shop/monthCards/MonthCardData')
  PayMananger.GetInstance().buyMallItem(MonthCardType.Small)
  await client.until(() => client.screen('RewardUI'))
  MonthCardNetMsg.GetInstance().sendTaskMonthCardAward(MonthCardType.Small)
  client.open('MonthCardUI')
  await client.until(() => client.find('已领取'))
  client.open('SevenTaskUI')
  client.open('RankUI', { rankType: RankType.Level })
  await client.until(() => client.read('myRank') === '1')
  const dayTab = client.get('第2天')
  const redDot = dayTab.parent!.find('redDot')!
  expect([client.read('yesterday'), dayTab.opacity < 255, redDot.active]).toEqual(['未上榜', true, false])

  const start = client.now
  server.advance(120)
  await client.until(() => client.read('yesterday') === '第1名')
  // A silent line would have been given up by then, and all would be new after another login.
  expect(client.now - start).toBeLessThan(80_000)
  expect([dayTab.opacity, redDot.active, client.find('已领取')]).toEqual([255, true, null])
})
