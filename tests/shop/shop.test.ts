/*
 * Plays through the shop as a customer does: buying goods, drawing cards from boxes, taking gifts,
 * and all of it with hasty taps, stalled lines and lost answers. Before each test a new account
 * enters the game on one shared server and waits for the shop's data. Most tests then set exact
 * amounts on the server, tap in the client and compare the cards and currencies that the server
 * holds with what the screen shows. Spies on the network tell how many requests really went out.
 * Time in the client passes only through run, frame and the helpers that wait.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { LotteryBoxLevel, MallSubType } from '../../common/shop/MallConst'
import { readHeader } from '../../protocol/frame'
import { MsgDef } from '../../protocol/messages'
import { addToBag, bagOf, payItems } from '../../server/features/bag'
import { drawForFree } from '../../server/features/lottery'
import type { LotteryCardRewardUI } from '../../src/shop/lottery/LotteryCardRewardUI'
import type { MallUI } from '../../src/shop/mall/MallUI'
import type { Client } from '../support/client'
import { cutBefore, cutConnection, enterGame, findPlayerId } from '../support/login'
import { playOn } from '../support/playOn'
import { endFight } from '../support/stages/hub'
import { TestServer } from '../support/TestServer'

const { COIN, DIAMOND, KEY_01, KEY_04, SKIP_AD } = ItemTypeId
const server = await TestServer.start()
afterAll(() => server.close())

let client: Client
let playerId = 0
let account = 0
beforeEach(async () => {
  // The counter gives each test an account that no earlier one has used, so purchase limits,
  // first-purchase bonuses and keys start afresh although the server is shared.
  client = await enterGame(server, { account: String(++account) })
  const { MallData } = await import('../../src/shop/MallData')
  playerId = await findPlayerId()
  await client.until(() => MallData.GetInstance().getMallData().size > 0, 'the shop')
})

const amountOf = (typeId: number) => server.amountOf(playerId, typeId)
const cards = () => server.edit(playerId, (player) => bagOf(player).getItemList(BagType.TYPE_CARD).length)

/** Gives the player exactly these amounts, and waits until his client knows. */
async function setAmounts(amounts: Readonly<Record<number, number>>): Promise<void> {
  await server.edit(playerId, (player) => {
    for (const [type, amount] of Object.entries(amounts)) {
      const typeId = Number(type)
      // All that he holds of a type is paid away first, because adding alone would put the amount
      // on top of it. Types that are not named keep what they have, which some tests build on.
      payItems(player, [item(typeId, bagOf(player).getItemCount(typeId))])
      addToBag(player, [item(typeId, amount)])
    }
  })
  const { BagData } = await import('../../src/inventory/BagData')
  // The tests tap right after this, and the client decides by its own copy of the bag. Without the
  // wait it could refuse a purchase that the server would allow.
  await client.until(() => Object.entries(amounts).every(([type, amount]) => BagData.GetInstance().getItemCount(Number(type)) === amount), 'the purse')
  client.run(1.1)
}

async function openShop(): Promise<void> {
  client.tap('tab_商城')
  client.run(1)
}

test('a player buys a card for coins, and diamonds for money, of which the first pack gives more', async () => {
  await openShop()
  await setAmounts({ [COIN]: 1e6, [DIAMOND]: 1e6 })
  const before = await cards()
  client.run(3)
  const { MallData } = await import('../../src/shop/MallData')
  const firstGood = () => MallData.GetInstance().getMallSubTypeData(MallSubType.DAILY)!.commodities[0]
  const good = [...client.get('MallUI').walk()].find(({ name }) => name === 'good')!
  // One of yesterday, which is gone.
  firstGood().index = 99
  client.tap(good)
  await client.until(() => firstGood().index < 99, 'the goods of today')
  await playOn(client, 3)
  client.tap(good)
  // The line stalls.
  client.frame(12)
  client.tap(good)
  await client.until(() => client.screen('RewardUI'), 'the reward')
  expect(await cards()).toBe(before + 1)
  client.run(0.5)
  client.tap('btn_close')
  client.run(1)

  const { AppFacade } = await import('../../src/framework/AppFacade')
  // The horizontal place is part of each entry, so an amount that jumps sideways for one frame
  // counts as a difference, even if its text is right.
  const prices = () => [...client.get('MallUI').walk()].filter(({ name, live }) => live && ['currency', 'cost'].includes(name)).map(({ name, x }) => `${name} ${x}`)
  const shown = prices()
  AppFacade.ins.sendNotification('UPDATE_MALL_DATA')
  client.frame()
  expect(prices(), 'the prices while they are drawn anew').toEqual(shown)
  AppFacade.ins.sendNotification('SHOW_HALL_SCENE_MODULE', { index: 0, goToMallType: MallSubType.DIAMOND })
  client.run(0.5)
  expect(client.find('送30钻')).not.toBeNull()
  const diamonds = await amountOf(DIAMOND)
  client.tap('6元')
  // Two taps, one purchase: the balance grows by 60 and the bonus of 30, not by twice that. The
  // label of the bonus is gone afterwards.
  client.tap('6元')
  await client.until(() => client.screen('RewardUI'), 'the diamonds')
  expect(await amountOf(DIAMOND)).toBe(diamonds + 60 + 30)
  client.run(1)
  expect(client.find('送30钻')).toBeNull()
})

test('who taps on at one place in a hurry when the last award has gone buys nothing', async () => {
  await openShop()
  await setAmounts({ [COIN]: 1e6 })
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  // The spy is set after the amounts, so it counts only what the taps cause.
  const sent = vi.spyOn(GameNetWork.GetInstance(), 'sendRequest')
  // The window is opened in the client alone and grants nothing. It lies above the goods, so the
  // hurried taps first close it and then land on the good below.
  client.open('RewardUI', [item(COIN, 1)])
  client.run(1)
  const goods = [...client.get('MallUI').walk()].filter(({ name }) => name === 'good')
  for (let taps = 0; taps < 3; taps++) {
    client.hurriedTap(goods[0])
    client.run(0.18)
  }
  expect([client.screen('RewardUI'), sent.mock.calls]).toEqual([null, []])
  // An unhurried tap on another good is sent, which shows that the taps before were ignored for
  // their haste and not because the shop was blocked.
  client.tap(goods[1])
  expect(sent).toHaveBeenCalledTimes(1)
})

test('a tap that comes just after new goods does not pay for others', async () => {
  await openShop()
  await setAmounts({ [DIAMOND]: 1000 })
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const { MallData } = await import('../../src/shop/MallData')
  const sent = vi.spyOn(GameNetWork.GetInstance(), 'sendRequest')
  client.tap('btn_refresh')
  await client.until(() => MallData.GetInstance().getMallSubTypeData(MallSubType.DAILY)!.refreshTimes === 1, 'the new goods')
  // Both taps follow the new goods at once. The one request counted so far is the first refresh,
  // and these two add none. Half a second later the same button works again.
  client.hurriedTap('btn_refresh')
  client.hurriedTap('good')
  expect(sent).toHaveBeenCalledTimes(1)
  client.run(0.5)
  client.tap('btn_refresh')
  expect(sent).toHaveBeenCalledTimes(2)
})

test('a link to a page far below finds it also on a phone that draws few frames', async () => {
  const { AppFacade } = await import('../../src/framework/AppFacade')
  AppFacade.ins.sendNotification('SHOW_HALL_SCENE_MODULE', { index: 0, goToMallType: MallSubType.DIAMOND })
  // Ten frames of 0.06 s make 0.6 s at about 17 frames a second, so the scrolling has to reach its
  // goal in few, long steps.
  for (let frames = 0; frames < 10; frames++) client.frame(0.06)
  expect(client.screen<MallUI>('MallUI')!.goodsView.scrollView.offset.y).toBeGreaterThan(0)
})

test('ten cards turn one after the other, or at once for an impatient player, and none comes twice', async () => {
  await openShop()
  const before = await cards()
  client.tap('btn_ten')
  client.tap('btn_ten')
  await client.until(() => client.screen('LotteryRewardUI'), 'the cards')
  expect(await cards()).toBe(before + 10)
  // A new account has 10 of these keys and a draw of ten costs 9, so 1 is left. A second paid draw
  // would also have shown in the number of cards.
  expect([await amountOf(KEY_04), client.read('leftTimes')]).toEqual([1, '15'])
  const { LotteryRewardItem } = await import('../../src/shop/lottery/LotteryRewardItem')
  const screen = client.screen<LotteryCardRewardUI>('LotteryRewardUI')!
  // A card counts once its face is live, so this tells how many have been turned so far.
  const faces = () => [...screen.node.walk()].filter((node) => node.get(LotteryRewardItem)?.card.node.live).length
  client.tap('btn_cards')
  expect(faces()).toBe(0)
  client.run(0.8)
  // Taps that come too early do not hurry the cards: after 1.55 s in all, two faces are up. The
  // tap after another 0.3 s does count, and 0.4 s later all ten are turned.
  client.tap('btn_cards')
  client.run(0.75)
  client.tap('btn_cards')
  expect(faces()).toBe(2)
  client.run(0.3)
  client.tap('btn_cards')
  client.run(0.4)
  expect(faces()).toBe(10)
  client.run(0.2)
  // With all cards turned the same button ends the show, and the awards follow in the reward
  // window.
  client.tap('btn_cards')
  client.run(1)
  expect([client.screen('LotteryRewardUI'), client.screen('RewardUI') !== null]).toEqual([null, true])
})

test('who loses the connection over a draw sees his cards when he is back, and can draw at once', async () => {
  await openShop()
  await setAmounts({ [KEY_04]: 10 })
  const before = await cards()
  client.tap('btn_ten')
  // The line is cut at the answer, when the server has already taken the keys and given the cards.
  // Only the client does not know it yet.
  await cutBefore(client, MsgDef.cl2gs.sc_role_lottery_ret)
  client.run(1.1)
  client.tap('btn_once')
  // While the line is being restored a draw is refused with the message that the network is
  // unstable, and no request is left waiting to be paid later.
  expect(client.read('CenterTipsUI')).toBe('网络不稳定，正在连接……')
  // Cards whose answer was lost come in the plain reward window and not in the one where they are
  // turned.
  await client.until(() => client.screen('RewardUI'), 'the cards')
  const { RewardItem } = await import('../../src/inventory/rewards/RewardItem')
  expect([...client.screen('RewardUI')!.node.walk()].filter((node) => node.live && node.get(RewardItem))).toHaveLength(10)
  client.screen('RewardUI')!.closeSelf(false)
  client.run(0.5)
  client.tap('btn_once')
  await client.until(() => client.screen('LotteryRewardUI'), 'the next card')
  // Ten cards and then one make 11, and the 10 keys are used up by 9 and 1.
  expect([await cards(), await amountOf(KEY_04)]).toEqual([before + 11, 0])
})

test('who taps again after ten seconds without an answer pays and sees one draw; a refused one holds none back', async () => {
  await openShop()
  await setAmounts({ [KEY_04]: 20 })
  const { MallNetMsg } = await import('../../src/shop/MallNetMsg')
  const refused = vi.spyOn(MallNetMsg.GetInstance()['data'], 'setLimitLotteryData')
  // This request is sent past the buttons so that the server refuses it. If the client went on
  // waiting for its answer, the draw below would be blocked or taken for the old one.
  MallNetMsg.GetInstance().sendBoxLottery(0, 1)
  await client.until(() => refused.mock.calls.length > 0, 'the refusal')
  const before = await cards()
  client.tap('btn_ten')
  // Twelve seconds pass in one frame, beyond the time after which the button can be used again.
  // The second tap must repeat the first draw and not start another; the 20 keys would pay for
  // both.
  client.frame(12)
  client.tap('btn_ten')
  await client.until(() => client.screen('LotteryRewardUI'), 'the cards')
  expect(await cards()).toBe(before + 10)
})

test('a free card neither lets a draw that is on its way be paid twice nor hides its cards when their answer gets lost', async () => {
  await openShop()
  // 18 keys are enough for two draws of ten at 9 each, so a draw that is paid twice would leave 0
  // instead of 9.
  await setAmounts({ [KEY_04]: 18 })
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const { RewardItem } = await import('../../src/inventory/rewards/RewardItem')
  const network = GameNetWork.GetInstance()
  const { sendWSMessage } = network
  const underWay: Parameters<typeof sendWSMessage>[0][] = []
  // Messages are kept back as snapshots. Each copy has the fields as they are now and reaches the
  // methods through its prototype, so a later change to a field of the message does not alter what
  // is sent in the end.
  network.sendWSMessage = (message) => void underWay.push(Object.assign(Object.create(message), { ...message }))
  client.tap('btn_ten')
  // The free card is drawn on the server directly. Its answer reaches the client while the draw of
  // ten is still held back, and must not be taken for the answer to that one.
  await server.edit(playerId, (player) => drawForFree(player, LotteryBoxLevel.Rare))
  await client.until(() => client.screen('LotteryRewardUI'), 'the free card')
  client.screen('LotteryRewardUI')!.closeSelf(false)
  client.run(2)
  client.tap('btn_ten')
  // The real method returns before the held messages go out, in the order in which they were made.
  // The second tap on the button is among what the client did in between, so a repeated request
  // meets the server as well.
  network.sendWSMessage = sendWSMessage
  for (const message of underWay) network.sendWSMessage(message)
  await cutBefore(client, MsgDef.cl2gs.sc_role_lottery_ret)
  await client.until(() => client.screen('RewardUI'), 'the cards')
  client.run(1)
  const shown = [...client.screen('RewardUI')!.node.walk()].filter((node) => node.live && node.get(RewardItem))
  expect([await amountOf(KEY_04), shown.length]).toEqual([9, 10])
})

test('who taps while his cards are still on their way after a lost connection pays nothing, and none of them is celebrated', async () => {
  await openShop()
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const network = GameNetWork.GetInstance()
  // The method is taken off its object here, so it has to be called with the network as its this,
  // or it would lose its state.
  const receive = network.onRealWSMessage
  const late: Uint8Array[] = []
  let bags = 0
  // From the second bag message on everything is held back, in order. The client is then connected
  // again and has part of his bag, but not yet his cards.
  network.onRealWSMessage = (bytes) => {
    if (readHeader(bytes)?.id === MsgDef.cl2gs.sc_send_bag_items) bags += 1
    // His keys come first.
    if (bags > 1) late.push(bytes)
    else receive.call(network, bytes)
  }
  // The replacement must be in place before the cut, since the messages to count come with the
  // reconnection.
  await cutConnection(client)
  await client.until(() => bags > 1, 'the way back')
  client.tap('btn_ten')
  expect(client.read('CenterTipsUI')).toBe('网络不稳定，正在连接……')
  network.onRealWSMessage = receive
  // The late messages are replayed in the order of their arrival. Cards he owned before are no
  // news, so no reward window may open, and the 10 keys of a new account are untouched.
  for (const bytes of late) receive.call(network, bytes)
  await playOn(client, 1)
  expect([client.screen('RewardUI'), await amountOf(KEY_04)]).toEqual([null, 10])
})

test('a card that an advert has paid for is shown, too, when its answer got lost', async () => {
  await openShop()
  await setAmounts({ [SKIP_AD]: 1 })
  client.tap('box_2')
  // The box is paid for with the one SKIP_AD, and the cut comes at the answer, after the server
  // has drawn the card.
  await cutBefore(client, MsgDef.cl2gs.sc_role_lottery_ret)
  await client.until(() => client.screen('RewardUI'), 'the card')
})

test('money is taken once, however often a good is tapped until the answer comes', async () => {
  const { PayMananger } = await import('../../src/account/sdk/PayMananger')
  const { GameNetWork } = await import('../../src/net/GameNetWork')
  const sent = vi.spyOn(GameNetWork.GetInstance(), 'sendRequest')
  // Nothing in here is awaited, so no answer can be handled between the three calls of the loop.
  // They stand for a player who taps on while the first request is under way.
  const buy = () => {
    // Nothing is heard meanwhile.
    client.run(1.1)
    PayMananger.GetInstance().buyMallItem(10028)
  }
  for (let taps = 0; taps < 3; taps++) buy()
  expect(sent).toHaveBeenCalledTimes(1)
  await client.until(() => client.screen('RewardUI'), 'the good')
  // After the answer the same good can be bought again: the block lasts for one purchase, not for
  // good.
  buy()
  expect(sent).toHaveBeenCalledTimes(2)
})

test('who lacks keys hears what he can do instead', async () => {
  await openShop()
  await setAmounts({ [KEY_01]: 0, [COIN]: 1999 })
  client.tap('box_1')
  expect(client.read('CenterTipsUI')).toBe('铜钥匙不足，无法开启宝箱')

  // A draw of ten needs 9 keys and he has 5. The missing 4 cost 200 diamonds each, so 800 is the
  // least with which the exchange is offered.
  await setAmounts({ [KEY_04]: 5, [DIAMOND]: 800 })
  client.tap('btn_ten')
  expect(client.find('彩虹钥匙不足，是否消耗800钻石购买4个彩虹钥匙')).not.toBeNull()
  client.run(1)
  client.tap('btn_cancel')
  // The second of two quick taps meets the box that lies below.
  client.hurriedTap('box_1')
  client.run(0.5)
  expect([client.screen('CenterTipsUI'), await amountOf(DIAMOND)]).toEqual([null, 800])

  // One diamond short of the price. The 5 keys are still there because the question was cancelled,
  // so now he is asked whether to go to the shop page instead.
  await setAmounts({ [DIAMOND]: 799 })
  client.tap('btn_ten')
  expect(client.find('彩虹钥匙不足，是否前往购买')).not.toBeNull()
  client.tap('btn_sure')
  client.run(1)
  expect(client.texts()).toContain('资源礼包')
})

test('nobody is asked for money before the draw on its way has taken his keys', async () => {
  await openShop()
  await setAmounts({ [KEY_04]: 5, [DIAMOND]: 3000 })
  client.tap('btn_ten')
  client.tap('btn_sure')
  // Nothing is heard for 2 s.
  client.run(2)
  client.tap('btn_ten')
  expect(client.texts().filter((text) => text.includes('是否消耗'))).toEqual([])
})

test('each award of a gift that comes again tells what it is, and only the price buys the gift', async () => {
  await openShop()
  client.tap('周期礼包')
  const gift = client.get('每日小甜头').parent!
  // One award is the first and the other one of the rest; they lie at different places in the
  // gift, and both must answer a tap with their description.
  for (const [award, name] of [['first/reward', '钻石'], ['others/smallAward', '金币']] as const) {
    client.tap(gift.find(award)!)
    client.run(0.5)
    expect(client.texts()).toContain(name)
    client.screen('BagItemInfoUI')!.closeSelf(false)
  }
  // Tapping the awards has bought nothing. Only the button with the price, tapped next, does.
  expect(client.screen('RewardUI')).toBeNull()
  client.tap(gift.find('btn_buy')!)
  // The answer comes between two quick taps.
  const { CycleGfitData } = await import('../../src/shop/CycleGfitData')
  // The answer is imitated in the client's data, which makes the gift count as bought before the
  // second tap. That tap belongs to the same purchase and must not be told that the limit is
  // reached.
  CycleGfitData.GetInstance().onCycleGiftDataRet({ itemIndex: 10028, count: 1 })
  client.tap(gift.find('btn_buy')!)
  expect(client.screen('CenterTipsUI')).toBeNull()
  await client.until(() => client.screen('RewardUI'))
  client.run(1)
  client.screen('RewardUI')!.closeSelf(false)
  client.run(0.5)
  // Once the reward is closed, a tap is a new wish to buy, and now the message about the limit is
  // right.
  client.tap(gift.find('btn_buy')!)
  expect(client.read('CenterTipsUI')).toBe('已经到达购买上限')
})

test('the item that stands for adverts opens a box for free, and the free gifts call until they are taken', async () => {
  await openShop()
  expect(client.find('免费')?.parent?.live).toBeTruthy()
  client.tap('周期礼包')
  const priceOf = (gift: string) => client.get(gift).parent!.find('btn_buy')!
  // Without the item the free gift leads to an advert, which this version answers with a message
  // that it has none.
  client.tap(priceOf('每日免费'))
  expect(client.read('CenterTipsUI')).toBe('当前版本暂不支持广告')
  await server.edit(playerId, (player) => void addToBag(player, [item(SKIP_AD, 1)]))
  const { CycleGfitData } = await import('../../src/shop/CycleGfitData')
  await client.until(() => CycleGfitData.GetInstance().getRedPoint(), 'the red point')
  for (const gift of ['每日免费', '每周免费', '每月免费']) {
    // A quick finger asks for it twice.
    client.tap(priceOf(gift))
    // The second tap must not bring the message that today's limit is reached, which is looked for
    // after the reward has opened.
    client.tap(priceOf(gift))
    await client.until(() => client.screen('RewardUI'), gift)
    client.run(0.5)
    expect(client.find('今日奖励次数达到上限')).toBeNull()
    client.tap('恭喜获得')
    client.run(1)
  }
  // The red point goes out only after the daily, weekly and monthly gifts have all been taken.
  expect(CycleGfitData.GetInstance().getRedPoint()).toBe(false)
  client.tap('商品')
  client.run(0.5)
  client.tap('box_2')
  await client.until(() => client.screen('LotteryRewardUI'), 'the free card')
})

test('cards of two boxes that come together are shown one after the other', async () => {
  await openShop()
  // One item for the free box and enough keys for ten cards, so that two draws can be under way
  // together.
  await setAmounts({ [SKIP_AD]: 1, [KEY_04]: 10 })
  client.tap('btn_ten')
  client.run(1.1)
  client.tap('box_2')
  const { MallData } = await import('../../src/shop/MallData')
  const told = vi.spyOn(MallData.GetInstance(), 'updateLottertProtectOpenTimes')
  // The spy counts the draws the client has been told of. Waiting for both makes sure that the
  // second set arrives while the first has not been looked at.
  await client.until(() => told.mock.calls.length === 2, 'the cards of both')
  const { RewardItem } = await import('../../src/inventory/rewards/RewardItem')
  // Each round turns one set of cards, closes it, counts the awards and taps the reward window
  // away. The second round works only if the other set opens by itself after that.
  const counts = [10, 1].map(() => {
    client.run(1)
    client.tap('btn_cards')
    client.run(15)
    client.tap('btn_cards')
    client.run(3)
    const cards = [...client.screen('RewardUI')!.node.walk()].filter((node) => node.live && node.get(RewardItem))
    client.tap('RewardUI')
    client.run(1)
    return cards.length
  })
  expect([client.screen('LotteryRewardUI'), ...counts]).toEqual([null, 10, 1])
})

test('cards that come when the player is on his way into a fight are shown after it, and the full piggy bank after them', async () => {
  await openShop()
  // The answer to this draw is not awaited. The player leaves for the farm and the fight at once,
  // so the cards reach him on the way.
  client.tap('btn_ten')
  client.tap('tab_农场')
  client.run(1)
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  client.run(1)
  const { PiggyBankData } = await import('../../src/shop/piggyBank/PiggyBankData')
  // The client takes the bank for full from here on, without the progress having to be earned.
  vi.spyOn(PiggyBankData.GetInstance(), 'getRedPoint').mockReturnValue(true)
  await endFight(client, server, false, 'LotteryRewardUI')
  client.tap('btn_cards')
  client.run(15)
  client.tap('btn_cards')
  client.run(1)
  // The cards are gone but their award is still on the screen, so the bank has to wait for one
  // more tap.
  expect([client.screen('LotteryRewardUI'), client.screen('PiggyBankUI')]).toEqual([null, null])
  client.tap('恭喜获得')
  await client.until(() => client.screen('PiggyBankUI'), 'the bank')
})
