/*
 * Calls startFight with a logged-in client and notes what comes of it: a tip for the player or a
 * request to the server. Two spies set up in beforeAll catch both, in `tips` and `requests`, and
 * the requests go no further. The tests share one client, so what a test changes in the stage or
 * shop data stays for those after it; beforeEach resets two amounts and empties the two lists.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { StageType } from '../../common/stages/StageConst'
import type { Client } from '../support/client'
import { WEDNESDAY } from '../support/days'
import { enterGame } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start({ now: WEDNESDAY })
afterAll(() => server.close())

const { Main, Boss, Coin, Sunny, Tower } = StageType
const { ENERGY, TOWER_TICKET } = ItemTypeId

let client: Client
let game: Awaited<ReturnType<typeof modules>>
async function modules() {
  return {
    ...(await import('../../src/account/UserData')),
    ...(await import('../../src/inventory/BagData')),
    ...(await import('../../src/net/GameNetWork')),
    ...(await import('../../src/shop/MallData')),
    ...(await import('../../src/stages/StageData')),
    ...(await import('../../src/stages/StageManager')),
    ...(await import('../../src/stages/StageNetMsg')),
  }
}

const tips: string[] = []
const requests: number[][] = []
beforeAll(async () => {
  client = await enterGame(server, { account: '400' }, { utcOffset: 0 })
  game = await modules()
  // The second test reads this shop entry with a `!`, so the shop must have arrived before the
  // tests begin.
  await client.until(() => game.MallData.GetInstance().getMallItemConfig(104, 5), 'the shop')
  const { GameUtils } = await import('../../src/framework/GameUtils')
  vi.spyOn(GameUtils, 'PopCenterTips').mockImplementation((text) => void tips.push(text))
  vi.spyOn(game.StageNetMsg.GetInstance(), 'sendStartFight').mockImplementation((...stage) => {
    requests.push(stage)
    // Nobody waits for an answer.
    return false
  })
})
// The 1.1 seconds carry the client past the pause of one second after a tap; otherwise the last
// tap of one test would swallow the first of the next.
beforeEach(() => {
  tips.length = requests.length = 0
  setAmount(ENERGY, 30)
  setAmount(TOWER_TICKET, 10)
  client.run(1.1)
})

/**
 * Writes into the client's bag directly. The stack must be there already: for an item the player
 * does not hold, `find` gives undefined and the assignment throws.
 */
function setAmount(typeId: number, count: number): void {
  const stack = game.BagData.GetInstance().getItemList(BagType.TYPE_PROP).find((item) => item[BagItemIdx.type_id] === typeId)
  stack![BagItemIdx.count] = count
}

const start = (stageType: StageType, stageId = 1) => game.StageManager.GetInstance().startFight(stageType, stageId)

test('a fight begins when it is the day for it, and the player may and can pay', () => {
  const stages = game.StageData.GetInstance()
  const fight = (type: StageType) => {
    client.run(1.1)
    start(type)
    // Hands over the tips of this one try and empties the list, so that they do not turn up again
    // in the next.
    return tips.splice(0)
  }
  expect([fight(Main), fight(Sunny), fight(Coin)]).toEqual([[], [], ['当前资源副本已关闭，无法进行挑战']])
  stages.updateStageData({ stageType: Sunny, fightTimes: 2, stageData: [] })
  expect(fight(Sunny)).toEqual(['可挑战次数不足'])
  // A feature that is locked says nothing: its screen cannot be reached.
  expect(fight(Boss)).toEqual([])
  expect(requests).toEqual([[Main, 1], [Sunny, 1]])
})

test('what is short is named, and offered where it can be bought', () => {
  setAmount(ENERGY, 3)
  start(Main)
  client.settle()
  expect([tips, client.screen('BuyAPUI') !== null]).toEqual([['体力不足，无法进行挑战'], true])
  client.screen('BuyAPUI')!.closeSelf(false)

  client.run(1.1)
  tips.length = 0
  setAmount(TOWER_TICKET, 0)
  const ticket = game.MallData.GetInstance().getMallItemConfig(104, 5)!
  // With the purchases used up nothing can be offered, which adds the second and third tip to the
  // one about the shortage.
  ticket.buyRecord = ticket.buyCount
  start(Tower)
  expect(tips).toEqual([expect.stringMatching(/不足，无法进行挑战$/), '购买次数已达上限', '今日挑战次数已达上限'])
  expect(requests).toEqual([])
})

test('a second tap within a second does nothing, whatever the first one did', () => {
  setAmount(ENERGY, 0)
  start(Main)
  setAmount(ENERGY, 30)
  // The tap at 0.9 s is ignored. The next comes 1.1 s after the first but 0.2 s after the ignored
  // one, and goes through: an ignored tap does not start the pause anew.
  client.run(0.9)
  start(Main)
  expect(requests).toEqual([])
  client.run(0.2)
  start(Main)
  start(Main)
  expect(requests).toEqual([[Main, 1]])
})

test('who taps again for a fight that has not come is told why, and so is who is refused', () => {
  // True means that a request is on its way, so the next tap gets the connection tip; the null
  // result then brings the refusal.
  vi.mocked(game.StageNetMsg.GetInstance().sendStartFight).mockReturnValueOnce(true)
  start(Main)
  client.run(1.1)
  start(Main)
  game.StageManager.GetInstance().onStartFightResult(null)
  expect(tips).toEqual(['网络不稳定，正在连接……', '无法进行挑战'])
})

test('no fight begins before it is known what the tutorial still has to teach: until then nobody is asked of an old one', async () => {
  const { GameVars } = await import('../../src/framework/GameVars')
  vi.spyOn(GameVars.guideMgr, 'isReady', 'get').mockReturnValueOnce(false)
  start(Tower)
  expect([tips.splice(0), requests.splice(0)]).toEqual([['网络不稳定，正在连接……'], []])
  // No time is run in between: a start refused for this reason does not begin the pause of one
  // second.
  start(Tower)
  expect(requests).toEqual([[Tower, 1]])
})

test('without a connection nothing else is looked at', () => {
  setAmount(ENERGY, 0)
  const network = game.GameNetWork.GetInstance()
  const check = vi.spyOn(network, 'checkNetWorkOpen').mockReturnValue(false)
  start(Main)
  check.mockRestore()
  expect([tips, requests]).toEqual([['网络不稳定，正在连接……'], []])
  expect(game.UserData.GetInstance().getUserPropValue(UserPropIds.stage_id)).toBe(0)
})
