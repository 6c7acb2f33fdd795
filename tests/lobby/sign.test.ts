/*
 * Follows one player through the daily sign, from the first call of the hall button to a screen
 * that stays open over two days. The steps build on each other: each award must be taken and its
 * reward closed before the marks of the next day are read.
 */
import { afterAll, expect, test } from 'vitest'
import { enterGame } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start({ now: Date.parse('2024-05-02T12:00:00Z') / 1000 })
afterAll(() => server.close())

test('the hall calls for the daily sign until it is done or was seen, and calls again tomorrow', async () => {
  const client = await enterGame(server, {}, { utcOffset: 0 })
  await client.until(() => client.find('btnSignSeven'), 'the buttons')
  const { SignSevenData } = await import('../../src/lobby/sign/SignSevenData')
  const calls = () => client.get('btnSignSeven').find('face/red_point')!.active
  await client.until(calls, 'the red point')

  client.tap('btnSignSeven')
  client.run(0.5)
  // Lists which of the three marks of a day are active; an empty list means that the day shows
  // none of them.
  const marks = (day: number) => ['bright', 'again', 'check'].filter((name) => client.get(`day${day}`).child(name)!.active)
  // A day that has not come yet answers with a hint and gives nothing.
  client.tap('day2')
  expect(client.texts()).toContain('第2天可领取')
  client.tap('day1')
  await client.until(() => client.screen('RewardUI'), 'the award')
  client.run(1)
  client.tap('btn_close')
  client.run(0.5)
  expect([marks(1), marks(2), calls()]).toEqual([['check'], [], false])

  // Two days later the screen is still open.
  server.advance(2 * 86400)
  await client.until(() => marks(2).length > 0, 'the next day')
  // Although two days have passed, only the next day in the row opens; day 3 waits until day 2 is
  // taken.
  expect([marks(2), marks(3), SignSevenData.GetInstance().getRedPoint(true)]).toEqual([['bright'], [], true])
  client.tap('day2')
  await client.until(() => client.screen('RewardUI'), 'the award')
  client.run(1)
  client.tap('btn_close')
  client.run(0.5)
  // Day 3 is now offered as an extra sign, and tapping it leads to the message about ads.
  expect(marks(3)).toEqual(['again'])
  client.tap('day3')
  expect(client.texts()).toContain('当前版本暂不支持广告')
})
