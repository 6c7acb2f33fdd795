/*
 * Checks when the shop's offers open by themselves, when they have to wait, and that an open one
 * is not disturbed. The tests drive game clients against one shared server, each with an account
 * of its own, and let time pass with run while until waits for something to appear. A check that
 * nothing has opened therefore comes only after time has been run, since it would prove nothing
 * before.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { startRecord } from '../support/battle/stages'
import { prop } from '../support/board/offers'
import { enterGame, knownDevice, logIn, openGame } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start({ hallDelay: 50 })
afterAll(() => server.close())

test('one offer opens after the login, pays what is bought there, and none comes again', async () => {
  const client = await openGame(server)
  await logIn(client, {}, true)
  await client.until(() => client.screen('FirstRechargeUI'), 'the offer')
  client.run(1)
  client.tap('btn_buy')
  await client.until(() => client.find('btn_take'), 'the first day')
  client.run(1)
  // The frame stands around the day that can be claimed.
  expect(client.find('now')?.parent).toBe(client.get('第一天').parent)
  client.tap('btn_take')
  await client.until(() => client.screen('RewardUI'), 'its award')
  client.screen('RewardUI')!.closeSelf(false)
  await client.until(() => !client.find('now'))
  client.screen('FirstRechargeUI')!.closeSelf(false)

  const { PopOutManager } = await import('../../src/framework/PopOutManager')
  // The check for popups is asked for once more by hand, as the offer might otherwise stay away
  // merely because nobody asked.
  PopOutManager.GetInstance().checkPopOut()
  client.run(1)
  expect(client.screen('FirstRechargeUI')).toBeFalsy()
})

test('the daily offer stays where the finger has left it when a point of energy comes', async () => {
  const client = await enterGame(server, { account: '4' })
  client.open('DailyRechargeUI')
  client.run(1)
  client.drag('第2天充值6元', 0, 500)
  client.run(1)
  // The list is dragged by one row and measured by another. Any jump of the list, such as a return
  // to its top, would change this height.
  const place = () => client.get('第7天充值6元').toWorld(0, 0).y
  const before = place()
  const { AppFacade } = await import('../../src/framework/AppFacade')
  const { UserNotification } = await import('../../src/account/UserNotification')
  // The notification goes out without any real change of data, which is enough to make its
  // listeners react.
  AppFacade.ins.sendNotification(UserNotification.ON_USER_DATA_UPDATE)
  client.run(0.1)
  expect(place()).toBe(before)
})

test('offers wait until the player has said what becomes of his unfinished battle', async () => {
  // Both clients get the same storage, so the second one is the same phone opened again while the
  // battle of the first is unfinished.
  const storage = knownDevice()
  const first = await enterGame(server, { account: '2' }, { storage })
  await first.until(() => first.find('btn_fight'))
  first.tap('btn_fight')
  await first.until(() => first.screen('BattleUI'), 'the board')

  const client = await openGame(server, { storage })
  const { PopOutManager } = await import('../../src/framework/PopOutManager')
  // The spy has to be in place before the login, or reports made during it would be missed. It
  // still calls the real method.
  const report = vi.spyOn(PopOutManager.GetInstance(), 'report')
  await logIn(client, { account: '2' }, true)
  // Different reported values are counted, not calls, so one that is reported twice does not end
  // the wait early. With all three in, the open question is what still holds the offer back.
  await client.until(() => client.find('有未完成的战斗，是否继续？') && new Set(report.mock.calls.flat()).size === 3, 'all that an offer needs')
  client.run(1)
  expect(client.screen('FirstRechargeUI')).toBeNull()
  client.tap('放 弃')
  await client.until(() => client.screen('FirstRechargeUI'), 'the offer')
})

test('a full piggy bank waits until the player knows which skill he keeps, and is back in the hall itself', async () => {
  const client = await enterGame(server, { account: '3' })
  const { UIContainerType } = await import('../../src/framework/UIContainer')
  const { PiggyBankData } = await import('../../src/shop/piggyBank/PiggyBankData')
  const bank = PiggyBankData.GetInstance()
  client.open('SkillKeepUI', [1005, 1020, 1021, 1022, 1026].map((id) => prop(id, startRecord().roleTypeIdList[0])), UIContainerType.topPopUIType)
  // Progress equal to the maximum makes the bank full, so that it would open if nothing stood in
  // its way.
  bank.onPiggyBankData({ level: 1, progress: bank.getMaxProgress(), activeTime: server.now })
  bank.checkPopPiggyBank()
  client.run(4.5)
  expect(client.screen('PiggyBankUI')).toBeNull()
  // The tower lies between the skill choice and the hall. Once the choice is confirmed the bank
  // still has to wait, and it comes only when the tower is closed as well.
  client.open('TowerUI')
  client.tap('btn_sure')
  client.run(1)
  expect([client.screen('SkillKeepUI'), client.screen('PiggyBankUI')]).toEqual([null, null])
  client.tap('关 闭')
  await client.until(() => client.screen('PiggyBankUI'), 'the bank')
})
