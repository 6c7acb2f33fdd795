/*
 * Leaves screens and red points standing while the server's clock passes midnight, and checks that
 * they take on the state of the new day without being opened again. The tests share one server,
 * and its clock moves forward from test to test, so a later test begins on a later day; a separate
 * account for each keeps their players apart. Each one prepares its player on the server, waits
 * until the client shows the old state, advances the clock and waits for the new state.
 */
import { afterAll, expect, test } from 'vitest'
import { AdSceneId } from '../../common/account/AdConst'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { RankType } from '../../common/lobby/RankConst'
import { addToBag } from '../../server/features/bag'
import { setValues } from '../../server/features/playerValues'
import type { Client } from '../support/client'
import { MIDNIGHT } from '../support/days'
import { cutConnection, enterGame, findPlayerId } from '../support/login'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

/**
 * One minute before midnight, so that the 120 seconds of the first test are enough to change the
 * day.
 */
const server = await TestServer.start({ now: MIDNIGHT - 60 })
afterAll(() => server.close())

test('what stays open over midnight shows the new day', async () => {
  // The offset is in minutes east of UTC: 480 is eight hours.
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
  // The purchase has to show its reward before the card's award of the day is claimed; the mark
  // 已领取 then proves that the claim went through.
  PayMananger.GetInstance().buyMallItem(MonthCardType.Small)
  await client.until(() => client.screen('RewardUI'))
  MonthCardNetMsg.GetInstance().sendTaskMonthCardAward(MonthCardType.Small)
  client.open('MonthCardUI')
  await client.until(() => client.find('已领取'))
  client.open('SevenTaskUI')
  client.open('RankUI', { rankType: RankType.Level })
  // The own rank shows that the list has arrived. Without this wait, 未上榜 for yesterday could be
  // read from a list that is still empty.
  await client.until(() => client.read('myRank') === '1')
  // The nodes are kept from before midnight, so the last check looks at the same tab and not at
  // one from a reopened screen.
  const dayTab = client.get('第2天')
  const redDot = dayTab.parent!.find('redDot')!
  expect([client.read('yesterday'), dayTab.opacity < 255, redDot.active]).toEqual(['未上榜', true, false])

  const start = client.now
  server.advance(120)
  await client.until(() => client.read('yesterday') === '第1名')
  // A silent line would have been given up by then, and all would be new after another login.
  expect(client.now - start).toBeLessThan(80_000)
  // The tab of day 2 is no longer dimmed and has its point, and the month card can be claimed
  // again, so its mark is gone.
  expect([dayTab.opacity, redDot.active, client.find('已领取')]).toEqual([255, true, null])
})

/** Who has passed some stages, and has something to claim. */
async function enterHall(account: string): Promise<Client> {
  const client = await enterGame(server, { account }, { utcOffset: 480 })
  await server.edit(await findPlayerId(), (player) => {
    passStages(player, 4)
    setValues(player, { [UserPropIds.level]: 2 })
    player.tell('boxesOpened', { boxLevel: 1, count: 20 })
    addToBag(player, [item(ItemTypeId.SKIP_AD, 1)])
  })
  return client
}

/**
 * Two names are in use for the points, and a node counts only while it is live. A place that is
 * not found gives an empty list and so has no point.
 */
const hasPoint = (client: Client, place: string) => [...client.find(place)?.walk() ?? []].some(({ name, live }) => live && /^red(Dot|_point)$/.test(name))

test('who has looked at what waits is called there again from midnight on', async () => {
  const client = await enterHall('2')
  server.advance(3600)
  const places = ['way_领主', 'way_资源', 'btnSignSeven', 'btnSevenTask', 'btnTask', 'btnLevelPassPort', 'btnIdleAward', 'btnWeekMonthActivity']
  const calling = () => places.filter((place) => hasPoint(client, place))
  // Every place has to call before the tour begins; otherwise the empty list after it would prove
  // nothing.
  await client.until(() => calling().length === places.length, 'all points')
  client.tap('btnFold_left')
  client.run(0.5)
  for (const place of places) {
    client.tap(place)
    client.run(1)
    // The two ways are left through a tab, the other places by their close button.
    client.tap(place.startsWith('way') ? 'tab_农场' : 'btn_close')
    client.run(1)
  }
  // Comparing the list itself, not its length, makes a failure name the places that still call.
  expect(calling()).toEqual([])
  // A full day crosses exactly one midnight, whatever the hour is by now.
  server.advance(86_400)
  await client.until(() => calling().length === places.length, 'all points of the new day')
})

test('the activities that are open at midnight light no point for what the player looks at', async () => {
  const client = await enterGame(server, { account: '4' }, { utcOffset: 480 })
  await server.edit(await findPlayerId(), (player) => setValues(player, { [UserPropIds.level]: 2 }))
  await client.until(() => hasPoint(client, 'btnWeekMonthActivity'), 'the activities')
  client.open('WeekMonthActivityUI')
  client.run(1)
  expect(hasPoint(client, 'WeekMonthActivityUI')).toBe(false)
  server.advance(86_400)
  await server.edit(await findPlayerId(), (player) => player.tell('boxesOpened', { boxLevel: 4, count: 1 }))
  // The box opened after the jump shows as 1/10 only when news of the new day has arrived.
  // Checking for the missing point earlier would pass on the old state.
  await client.until(() => client.find('1/10'), 'progress on the new day')
  expect(hasPoint(client, 'WeekMonthActivityUI')).toBe(false)
})

test('idle rewards that stay open over a login call for the free take of the new day', async () => {
  const client = await enterHall('3')
  client.open('IdleAwardUI')
  await client.until(() => hasPoint(client, 'btn_quick_get'), 'the free take')
  const { AdManager } = await import('../../src/account/sdk/AdManager')
  // Uses up the free take and waits for its point to go, so the point at the end must belong to
  // the new day.
  AdManager.GetInstance().showAd(AdSceneId.HANG_UP_AWARD)
  await client.until(() => !hasPoint(client, 'btn_quick_get'), 'its end')
  // The line is cut before the clock moves, so the client learns of the new day by coming back,
  // with the screen still open.
  await cutConnection(client)
  server.advance(86_400)
  await client.until(() => hasPoint(client, 'btn_quick_get'), 'the next one')
})
