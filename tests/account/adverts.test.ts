/*
 * Checks what adverts and purchases pay, by playing a client against a real test server and
 * comparing the screen with the amounts the server holds. The first two tests run without an SDK,
 * where an item in the bag makes adverts pay at once. The others enter through a scripted SDK:
 * there the client's part ends with asking, and rewards or goods come when the server is told of a
 * watched play or a paid order. The client, the player's id and the SDK are shared variables that
 * each test, or the hook before it, fills anew.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { AdSceneId, AdStatus } from '../../common/account/AdConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { type Play, rewardPlay } from '../../server/features/adverts'
import { addToBag } from '../../server/features/bag'
import { deliverOrder } from '../../server/features/products'
import type { BuyAPUI } from '../../src/shop/buy/BuyAPUI'
import type { Client } from '../support/client'
import { closeReward } from '../support/closeReward'
import { enterGame, enterWorld, findPlayerId, openGame } from '../support/login'
import { playOn } from '../support/playOn'
import { ScriptedSDK, sdkPlayer } from '../support/ScriptedSDK'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const { DIAMOND, ENERGY, SKIP_AD } = ItemTypeId
const [SMALL_MONTH_CARD, BIG_MONTH_CARD] = [10016, 10017]
const { START, END, CLOSED, LOAD_FAILED } = AdStatus
const server = await TestServer.start({ freePurchases: false })
afterAll(() => server.close())

let client: Client
let playerId = 0
/**
 * Counted up before each login, so that every test plays an account of its own, with its day's
 * adverts and cooldowns untouched.
 */
let account = 100

/**
 * Has to run after the login; amountOf and report read the id at the time they are called.
 */
async function findPlayer(): Promise<void> {
  playerId = await findPlayerId()
}

/** Adverts for energy that are left today. */
const left = () => client.screen<BuyAPUI>('BuyAPUI')!.leftNumADTxt.text
const amountOf = (typeId: number) => server.amountOf(playerId, typeId)

test('without an SDK the button of an advert is pale, and says why; with the item that stands for adverts it pays at once', async () => {
  client = await enterGame(server, { account: String(++account) })
  await findPlayer()
  client.open('BuyAPUI', { sceneID: 1 })
  const face = async () => client.get('btn_ad').get((await import('../../src/engine/visuals')).Sprite)!.frame
  await client.until(() => client.find('X30'), 'the shop')
  expect([left(), client.find('X10') !== null]).toEqual(['0', true])
  expect(await face()).toBe('ui/button/disabled')
  client.tap('btn_ad')
  // The tip says that this version has no adverts yet.
  expect(client.read('CenterTipsUI')).toBe('当前版本暂不支持广告')

  const [before, diamonds] = [await amountOf(ENERGY), await amountOf(DIAMOND)]
  await server.edit(playerId, (player) => void addToBag(player, [item(SKIP_AD, 1)]))
  const { BuySkipAdData } = await import('../../src/account/sdk/BuySkipAdData')
  // The item was added on the server, so the client has to hear of it before the shop can change.
  await client.until(() => BuySkipAdData.GetInstance().checkIsBuySkipItem())
  client.run(0.5)
  expect([left(), await face()]).toEqual(['3', 'ui/button/primary'])
  // Before the first answer comes, another advert is asked for as well, and the same one is not.
  const { AdManager } = await import('../../src/account/sdk/AdManager')
  const { BUY_ENERGY, BUY_FREE_DIAMOND } = AdSceneId
  for (const scene of [BUY_ENERGY, BUY_FREE_DIAMOND, BUY_ENERGY, BUY_FREE_DIAMOND]) AdManager.GetInstance().showAd(scene)
  // Four requests bring two rewards, as the repeat of each scene is dropped: one for energy, which
  // takes the count from 3 to 2, and one of 60 diamonds.
  for (let rewards = 0; rewards < 2; rewards++) await closeReward(client)
  expect([left(), await amountOf(DIAMOND)]).toEqual(['2', diamonds + 60])
  for (const times of ['1', '0']) {
    client.tap('btn_ad')
    await client.until(() => left() === times, times)
    await closeReward(client)
  }
  // Three adverts at 10 energy each make the 30, and with none left the button is pale again.
  expect([await amountOf(ENERGY), await face()]).toEqual([before + 30, 'ui/button/disabled'])
  client.tap('btn_ad')
  // The tip says that no advert rewards are left today.
  expect(client.read('CenterTipsUI')).toBe('今日广告奖励次数不足')
})

test('the advert for a quick idle reward is on offer only while there is one to be had', async () => {
  client = await enterGame(server, { account: String(++account) })
  await findPlayer()
  await server.edit(playerId, (player) => passStages(player, 2))
  client.open('IdleQuickGetUI')
  await client.until(() => client.find('3/3'), 'the hours')
  const { Sprite } = await import('../../src/engine/visuals')
  const offer = () => [client.get('btn_watch_ad').get(Sprite)!.frame, client.find('1/1') !== null]
  // Pale and without its 1/1, although the hours themselves are there: without an SDK or the item
  // there is no advert to watch.
  expect(offer()).toEqual(['ui/button/disabled', false])
  await server.edit(playerId, (player) => void addToBag(player, [item(SKIP_AD, 1)]))
  await client.until(() => client.find('1/1'), 'the advert')
  expect(offer()).toEqual(['ui/button/primary', true])
  client.tap('btn_watch_ad')
  await closeReward(client)
  // One advert uses up the 1/1, so the offer is gone although the item made adverts possible.
  expect(offer()).toEqual(['ui/button/disabled', false])
})

let sdk: ScriptedSDK
/** Brings a player into the hall through the SDK. */
async function playOnPhone(): Promise<void> {
  sdk = new ScriptedSDK()
  client = await openGame(server, { isUseSDK: true, native: sdk }, 'LoginUI')
  const { LoginManager } = await import('../../src/account/login/LoginManager')
  // The SDK starts once the client has its version info, and the player is let in after that.
  await client.until(() => LoginManager.GetInstance().versionInfo)
  sdk.start()
  sdk.letIn({ ...sdkPlayer, user_name: String(++account) })
  await enterWorld(client)
  await findPlayer()
}

/** The publisher tells the game server of a play that was watched to its end. */
const report = (id: string) => server.edit(playerId, (player) => rewardPlay(player, { id, adId: sdk.advert, time: server.now } satisfies Play))

// Chosen by the beginning of the test's name: a test renamed to begin otherwise would run without
// the SDK and with the client of the test before it.
beforeEach(({ task }) => (task.name.startsWith('on a phone') ? playOnPhone() : undefined))

test('on a phone an advert pays when it was watched, once, and the next one has to wait', async () => {
  const before = await amountOf(ENERGY)
  client.open('BuyAPUI', { sceneID: 1 })
  client.tap('btn_ad')
  // One tap makes one request, for the placement that report names again as adId.
  expect(sdk.asked('CALL_OTHER_FUNCTION').map((text) => JSON.parse(text) as object)).toEqual([{ funcType: '309', placement_id: sdk.advert }])
  sdk.tellAdvert(START, END)
  client.run(1)
  // The SDK's word that the advert ran to its end changes neither the count nor the energy; that
  // takes the server's report.
  expect([left(), await amountOf(ENERGY)]).toEqual(['3', before])
  await report('play')
  // The same id a second time pays nothing more: the count stops at 2 and the energy at 10 more
  // than before.
  await report('play')
  await client.until(() => left() === '2', 'the reward')
  expect(await amountOf(ENERGY)).toBe(before + 10)
  await closeReward(client)

  client.run(40)
  client.tap('btn_ad')
  // After the 40 seconds the tip must name between 10 and 20 seconds still to wait, so the 20 that
  // follow are enough to outlast it.
  expect(client.read('CenterTipsUI')).toMatch(/^广告冷却中，剩余(1\d|20)秒$/)
  client.run(20)
  client.tap('btn_ad')
  // The first tap and this one; the tap during the wait asked the SDK for nothing.
  expect(sdk.asked('CALL_OTHER_FUNCTION')).toHaveLength(2)
  sdk.tellAdvert(START, CLOSED, LOAD_FAILED)
  client.run(1)
  // An advert that was closed early or failed to load costs none of the day's count and pays
  // nothing.
  expect([left(), await amountOf(ENERGY)]).toEqual(['2', before + 10])
})

test('on a phone the SDK takes the money, and the goods come when the order is paid', async () => {
  const { PayMananger } = await import('../../src/account/sdk/PayMananger')
  client.open('BuySkipAdUI')
  await playOn(client, 1)
  client.tap('btn_buy')
  // A second tap while the first order is under way must not make another: exactly one is expected
  // below.
  client.tap('btn_buy')
  const orders = sdk.asked('DEAL').map((text) => JSON.parse(text) as { product_id: number })
  expect(orders).toEqual([expect.objectContaining({ product_id: 10023, role_id: playerId, role_level: 1, price: 1e6 })])
  client.run(1)
  // Asking for the money gives no goods yet, and the screen stays open until they come.
  expect([client.screen('BuySkipAdUI') !== null, await amountOf(SKIP_AD)]).toEqual([true, 0])
  // Nobody gets anything on the word of his client.
  const { GameVars } = await import('../../src/framework/GameVars')
  // Sends the purchase the way a client without an SDK would. If the server granted it, the amount
  // below would be 2 instead of 1.
  GameVars.isUseSdk = false
  PayMananger.GetInstance().buyMallItem(10023)
  // Put back at once, as the month cards below are bought through the SDK again.
  GameVars.isUseSdk = true
  await server.edit(playerId, (player) => void deliverOrder(player, 'order', orders[0].product_id))
  await client.until(() => !client.screen('BuySkipAdUI'), 'the item')
  expect(await amountOf(SKIP_AD)).toBe(1)
  await closeReward(client)

  // Who still stands where he has paid sees his goods there, and not again after it.
  client.open('MonthCardUI')
  client.tap('btn_buy_small')
  client.run(2)
  client.tap('btn_buy_big')
  for (const [order, card] of [['small', SMALL_MONTH_CARD], ['big', BIG_MONTH_CARD]] as const) {
    // Each card comes under its own order id and shows its own reward, which is closed before the
    // next one is delivered.
    await server.edit(playerId, (player) => void deliverOrder(player, order, card))
    await closeReward(client)
  }
  client.screen('MonthCardUI')!.closeSelf()
  await playOn(client, 1)
  // Leaving the screen must not bring up a reward that was already shown on it.
  expect([client.screen('MonthCardUI'), client.screen('RewardUI')]).toEqual([null, null])
})
