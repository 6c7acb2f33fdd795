import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import type { ActivityRow } from '../../common/missions/activityRow'
import { FruitMachineShop } from '../../common/missions/FruitMachineConfig'
import { StageType } from '../../common/stages/StageConst'
import { addToBag, payItems } from '../../server/features/bag'
import { setValues } from '../../server/features/playerValues'
import type { FruitMachineUI } from '../../src/missions/fruitMachine/FruitMachineUI'
import type { FruitMachineView } from '../../src/missions/fruitMachine/FruitMachineView'
import type { Client } from '../support/client'
import { MIDNIGHT } from '../support/days'
import { enterGame, findPlayerId } from '../support/login'
import { passStages } from '../support/stages/passStages'
import { TestServer } from '../support/TestServer'

const DAY = 86_400
const server = await TestServer.start({ now: MIDNIGHT + 3640 })
afterAll(() => server.close())

let client: Client
let playerId = 0
let account = 0
beforeEach(async () => {
  Object.assign(server.settings, { weekRound: 0, random: Math.random })
  client = await enterGame(server, { account: String(++account) }, { utcOffset: 480 })
  playerId = await findPlayerId()
  await server.edit(playerId, (player) => {
    setValues(player, { [UserPropIds.level]: 2 })
    passStages(player, 1)
    player.tell('stageWon', { stageType: StageType.Main, stageID: 1 })
  })
  await client.until(() => client.find('btnWeekMonthActivity'))
})

test('a week ends at midnight, and the fruit machine takes its place', async () => {
  const { WeekTaskData } = await import('../../src/missions/WeekTaskData')
  const { RoundActiveMsg } = await import('../../src/missions/RoundActiveMsg')
  const { HeartBeat } = await import('../../src/net/HeartBeat')
  const week = WeekTaskData.GetInstance()
  const start = MIDNIGHT + 15 * 3600
  const isOpenAt = (time: number, index = 1) => {
    RoundActiveMsg.GetInstance().onRoundActiveData({ moduleType: 1, index, refreshTime: start, resetTimes: 2 })
    HeartBeat.GetInstance().serverTime = time
    return week.checkIsOpen()
  }
  expect([isOpenAt(MIDNIGHT + 7 * DAY - 1), isOpenAt(MIDNIGHT + 7 * DAY), isOpenAt(start, 2)]).toEqual([true, false, false])
  expect(isOpenAt(start)).toBe(true)
  expect([week.getLoopTimeStr(), week.getGiftList()]).toEqual(['2/3', []])
  // A kind of week that an update brings is shown as the first one; the page before that does not know it.
  expect(isOpenAt(start, 3)).toBe(false)
  const { WeekTaskDBData } = await import('../../common/missions/WeekTaskDBData')
  const kinds = WeekTaskDBData.GetWeeklyActivityConfig() as Map<number, ActivityRow>
  kinds.set(3, { ...kinds.get(1)!, title: '收获节' })
  expect([isOpenAt(start, 3), week.getTitle(), week.getDataList().length]).toEqual([true, '收获节', 5])

  isOpenAt(start, 2)
  client.tap('btnWeekMonthActivity')
  await client.until(() => client.screen('WeekMonthActivityUI'))
  client.run(0.5)
  // The month's missions are shown at once.
  expect([client.find('角色获取'), client.find('角色养成活动')]).toEqual([null, expect.anything()])
})

test('who looks on while a week ends sees nothing more of it, and nothing of the next one in its place', async () => {
  const { UIManager } = await import('../../src/framework/UIManager')
  const { UIContainerType } = await import('../../src/framework/UIContainer')
  /** Opens a screen, and begins a week of another kind. */
  const lookOn = async (screen: 'WeekMonthActivityUI' | 'FruitMachineUI', index: number, sign: string, next: number) => {
    client.open(screen, { index })
    await client.until(() => client.find(sign), sign)
    server.settings.weekRound = next
    server.advance(7 * DAY)
    await client.until(() => !client.find(sign), `no ${sign}`)
    client.run(0.5)
    const texts = client.texts()
    UIManager.closeContainerUI(UIContainerType.popUIType)
    return texts
  }
  expect(await lookOn('WeekMonthActivityUI', 1, '角色获取', 2)).toContain('角色养成活动')
  for (const [tab, sign] of [[2, '累计胜利5关。'], [3, '购 买']] as const) {
    const texts = await lookOn('FruitMachineUI', tab, sign, 1)
    expect(texts.filter((text) => /宝箱\d+次|前往|购 买/.test(text))).toEqual([])
    server.settings.weekRound = 2
    server.advance(7 * DAY)
    await client.until(() => client.find('btnFruitMachine'))
  }
})

test('a mission of the month is claimed as often as it was done', async () => {
  await server.edit(playerId, (player) => {
    for (let i = 0; i < 2; i++) player.tell('cardGot', { card: { [BagItemIdx.quality]: 3 } })
  })
  client.tap('btnWeekMonthActivity')
  await client.until(() => client.screen('WeekMonthActivityUI'))
  client.run(0.5)
  client.tap('角色养成')
  for (const taken of ['1/50', '2/50']) {
    await client.until(() => client.find('领取'))
    client.tap('领取')
    await client.until(() => client.find(taken) && client.screen('RewardUI'))
    client.run(0.5)
    client.tap('btn_close')
    client.run(0.5)
  }
  expect(client.find('领取')).toBeNull()
  expect(await server.amountOf(playerId, ItemTypeId.KEY_03)).toBe(2)
})

test('a gift is sold until its limit, and again in the next round', async () => {
  client.tap('btnWeekMonthActivity')
  await client.until(() => client.find('彩虹礼包'))
  client.run(0.5)
  client.tap('彩虹礼包')
  for (const left of ['4/5', '3/5', '2/5', '1/5', '0/5']) {
    client.run(1.1)
    client.tap('购 买')
    await client.until(() => client.find(left) && client.screen('RewardUI'))
    client.run(0.5)
    client.tap('btn_close')
  }
  client.run(1.1)
  client.tap('购 买')
  expect(client.find('已到购买上限')).not.toBeNull()
  server.advance(30 * DAY)
  await client.until(() => !client.find('0/5'))
})

test('each pass shows at once what was taken from it', async () => {
  await server.edit(playerId, (player) => {
    setValues(player, { [UserPropIds.level]: 4 })
    passStages(player, 5)
  })
  // The level in the status bar.
  await client.until(() => client.find('4'))
  client.open('PassPortUI')
  const countAwards = () => [...client.screen('PassPortUI')!.node.walk()].filter(({ name, live }) => name === 'btn_free' && live).length
  for (const [pass, count] of [['等级通行证', 2], ['关卡通行证', 5]] as const) {
    client.tap(pass)
    await client.until(() => countAwards() === count, pass)
    client.tap('btn_free')
    await client.until(() => client.screen('RewardUI') && countAwards() === count - 1, `one award less: ${pass}`)
    client.run(0.5)
    client.screen('RewardUI')!.closeSelf(false)
    client.run(0.5)
  }
})

test('who has looked at a pass on its own screen is no longer called there', async () => {
  const { LevelPassPortData } = await import('../../src/missions/passes/LevelPassPortData')
  const { StagePassPortData } = await import('../../src/missions/passes/StagePassPortData')
  for (const [screen, data] of [['LevelPassPortUI', LevelPassPortData.GetInstance()], ['StagePassPortUI', StagePassPortData.GetInstance()]] as const) {
    await client.until(() => data.getRedPoint(true), screen)
    client.open(screen)
    await client.until(() => client.find(data.base.title), data.base.title)
    client.tap('关闭')
    await client.until(() => !client.screen(screen))
    expect([data.getRedPoint(true), data.getRedPoint()]).toEqual([false, true])
  }
})

/** Opens a tab of the fruit machine in its week, for somebody who has so much of an item. */
async function openFruitMachine(index: number, typeId: number, count: number): Promise<void> {
  server.settings.weekRound = 2
  const { RoundActiveMsg } = await import('../../src/missions/RoundActiveMsg')
  RoundActiveMsg.GetInstance().onRoundActiveData({ moduleType: 1, index: 2, refreshTime: server.now, resetTimes: 1 })
  await server.edit(playerId, (player) => addToBag(player, [item(typeId, count)]))
  const { BagData } = await import('../../src/inventory/BagData')
  await client.until(() => BagData.GetInstance().getItemCount(typeId) === count)
  client.open('FruitMachineUI', { index })
}

test('what the wheel brings is told when it stands', async () => {
  // Diamonds.
  server.settings.random = () => 0.1
  await openFruitMachine(1, ItemTypeId.FRUIT_MACHINE_COIN, 1)
  const { BagData } = await import('../../src/inventory/BagData')
  const before = client.read('diamonds')
  client.tap('btn_spin')
  await client.until(() => BagData.GetInstance().getItemCount(ItemTypeId.FRUIT_MACHINE_COIN) === 0)
  client.run(5)
  expect([client.read('diamonds'), client.screen('RewardUI')]).toEqual([before, null])
  client.run(15)
  expect(client.screen('RewardUI')).not.toBeNull()
  expect(client.read('diamonds')).toBe(String(Number(before) + 50))
})

test.for([17, 19])('a wheel with %i prizes stops at its last one', async (prizes) => {
  vi.doMock('../../common/missions/FruitMachineConfig', async (load) => {
    const tables = await load<typeof import('../../common/missions/FruitMachineConfig')>()
    const { config } = tables.FruitMachine
    const rows = Array.from({ length: prizes }, (_, place) => ({ ...config[place % config.length]!, id: place + 1 }))
    return { ...tables, FruitMachine: { ...tables.FruitMachine, config: rows } }
  })
  client = await enterGame(server, { account: String(account) }, { utcOffset: 480 })
  vi.doUnmock('../../common/missions/FruitMachineConfig')
  await openFruitMachine(1, ItemTypeId.FRUIT_MACHINE_COIN, 1)
  const { FruitMachineNetMsg } = await import('../../src/missions/fruitMachine/FruitMachineNetMsg')
  vi.spyOn(FruitMachineNetMsg.GetInstance(), 'sendFruitMachineStart').mockReturnValue(true)
  client.tap('btn_spin')
  FruitMachineNetMsg.GetInstance().onFruitMachineStartRet({ id: prizes, accumulateTimes: 1 })
  client.run(17)
  const { wheel } = client.screen<FruitMachineUI>('FruitMachineUI')!.views[0] as FruitMachineView
  const lit = wheel.itemLightBgList.map(({ node }) => node.opacity > 0)
  expect([client.screen('RewardUI'), lit.length, lit.indexOf(true)]).toEqual([expect.anything(), prizes, prizes - 1])
})

test('a milestone of the wheel hears taps on its award', async () => {
  await openFruitMachine(1, ItemTypeId.FRUIT_MACHINE_COIN, 1)
  client.tap([...client.get('milestones').walk()].find(({ name }) => name === 'milestone')!)
  expect(client.read('CenterTipsUI')).toBe('还需要抽取10次')
})

test('the next tap on the same place buys the same good for points, or nothing when it is sold out', async () => {
  await openFruitMachine(4, ItemTypeId.FRUIT_MACHINE_SCORE, 900_000)
  const { FruitMachineNetMsg } = await import('../../src/missions/fruitMachine/FruitMachineNetMsg')
  const buy = vi.spyOn(FruitMachineNetMsg.GetInstance(), 'sendFruitMachineBuyItem')
  client.drag('彩虹钥匙', 0, 600)
  client.run(1)
  const button = client.get('竹筒大侠').parent!.find('btn_exchange')!
  const { RoundActiveMsg } = await import('../../src/missions/RoundActiveMsg')
  for (let bought = 1; bought <= 3; bought++) {
    // So the server begins each connection.
    RoundActiveMsg.GetInstance().onRoundActiveData({ moduleType: 1, index: 2, refreshTime: server.now, resetTimes: 1 })
    client.tap(button)
    await client.until(() => client.screen('RewardUI'))
    client.run(0.5)
    client.screen('RewardUI')!.closeSelf(false)
  }
  client.tap(button)
  expect(client.read('CenterTipsUI')).toBe('已到购买上限')
  expect(buy.mock.calls).toEqual([[10007], [10007], [10007]])
})

test('the fruit machine makes way for the shop', async () => {
  await openFruitMachine(1, ItemTypeId.FRUIT_MACHINE_COIN, 1)
  client.tap(client.get('diamonds').find('btn_add')!)
  client.run(1)
  expect([client.screen('FruitMachineUI'), client.screen('MallUI')]).toEqual([null, expect.anything()])
})

test('nobody leaves the wheel while it turns', async () => {
  await openFruitMachine(1, ItemTypeId.FRUIT_MACHINE_COIN, 1)
  client.tap('btn_spin')
  for (const way of ['任 务', 'btn_close']) client.tap(way)
  expect([client.find('动画播放中'), client.find('btn_spin')]).toEqual([expect.anything(), expect.anything()])
  // The server does not answer: the player need not wait for ever.
  client.run(11)
  client.tap('任 务')
  expect(client.find('btn_spin')).toBeNull()
})

test('a double tap buys one good for points', async () => {
  server.settings.weekRound = 2
  await server.edit(playerId, (player) => addToBag(player, [item(ItemTypeId.FRUIT_MACHINE_SCORE, 9000)]))
  const { FruitMachineNetMsg } = await import('../../src/missions/fruitMachine/FruitMachineNetMsg')
  const [{ index, cost: [price] }] = FruitMachineShop.config
  for (let tap = 0; tap < 2; tap++) FruitMachineNetMsg.GetInstance().sendFruitMachineBuyItem(index)
  await client.until(() => client.screen('RewardUI'), 'the good')
  const points = await server.amountOf(playerId, ItemTypeId.FRUIT_MACHINE_SCORE)
  expect(points).toBe(9000 - price![BagItemIdx.count])
})

test('who lacks rainbow keys in the shop is led to the gifts of the activity', async () => {
  await server.edit(playerId, (player) => void payItems(player, [item(ItemTypeId.KEY_04, 10), item(ItemTypeId.DIAMOND, 50)]))
  client.tap('商城')
  await client.until(() => client.find('1.8K'), 'the price of the missing keys')
  client.run(1)
  client.tap('btn_ten')
  await client.until(() => client.find('btn_sure'))
  client.run(0.5)
  client.tap('btn_sure')
  await client.until(() => client.screen('WeekMonthActivityUI'))
  expect(client.find('千面狐仙礼包')).not.toBeNull()
})
