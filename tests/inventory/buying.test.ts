/*
 * Plays two purchases through the real dialogs against a running test server. Each test enters
 * with its own account and waits until the shop's goods have arrived, since the dialogs draw price
 * and remaining purchases from them.
 */
import { afterAll, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { RecommendItemSceneID } from '../../common/inventory/RecommendItemConst'
import { enterGame } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { AddAP, AddMazeTicket } = RecommendItemSceneID

test('a player without energy buys some, sees it arrive, and is told when his diamonds are spent', async () => {
  const client = await enterGame(server, { account: '1' })
  const { BagData } = await import('../../src/inventory/BagData')
  const { MallData } = await import('../../src/shop/MallData')
  await client.until(() => MallData.GetInstance().getMallData().size > 0, 'the shop')
  client.run(3)
  client.open('BuyAPUI', { sceneID: AddAP })
  expect(client.texts()).toEqual(expect.arrayContaining(['体力购买', 'X30', '50', '今日剩余次数', '3']))

  // The second tap comes before any answer. Energy 60 and a remaining count that fell from 3 to 2
  // show that one purchase went through.
  client.tap('btn_buy')
  client.tap('btn_buy')
  await client.until(() => client.screen('RewardUI'), 'the celebration')
  expect(BagData.GetInstance().getItemCount(ItemTypeId.ENERGY)).toBe(60)
  client.run(1)
  expect(client.texts()).toEqual(expect.arrayContaining(['恭喜获得', '体力', 'X30', '2']))
  client.tap('恭喜获得')
  client.run(1)
  expect(client.screen('RewardUI')).toBeNull()

  client.run(3)
  // Two purchases are still left today, so it is the diamonds that stop this one.
  client.tap('btn_buy')
  expect(client.read('CenterTipsUI')).toBe('钻石不足，钻石可通过商店、挂机奖励获取')
})

test('a good that is sold out for today cannot be bought, whatever the dialog still shows', async () => {
  const client = await enterGame(server, { account: '2' })
  const { ItemGlobal } = await import('../../src/inventory/ItemGlobal')
  const { MallData } = await import('../../src/shop/MallData')
  await client.until(() => MallData.GetInstance().getMallData().size > 0, 'the shop')
  client.run(3)
  expect(ItemGlobal.ShowBuyRecommendItemUI(AddMazeTicket)).toBe(true)
  client.settle()
  expect(client.texts()).toEqual(expect.arrayContaining(['道具购买', '地牢挑战券X1', 'X50', '今日剩余次数', '2']))
  // Changes the shop's record behind the open dialog, which was drawn with 2 left. The tap must
  // therefore look at the current record, not at what was drawn.
  Object.assign(MallData.GetInstance().getMallItemConfig(104, 4)!, { buyRecord: 2 })
  client.tap('btn_buy')
  expect(client.read('CenterTipsUI')).toBe('购买次数已达到上限')
})
