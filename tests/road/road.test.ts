/*
 * Plays one new player's way through the whole game against a real test server: first stage,
 * victory, a card's level, second stage, reload. The page is driven by taps and by waiting for
 * screens, while the bag is read on the server side, so what the player sees and what is stored
 * are checked against each other. Each step needs the one before it, as the coins won and the open
 * stage carry over.
 */
import { afterAll, expect, test } from 'vitest'
import { BagItemIdx, BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { bagOf } from '../../server/features/bag'
import type { BattleUI } from '../../src/board/grid/BattleUI'
import type { Client } from '../support/client'
import { enterGame, findPlayerId, knownDevice } from '../support/login'
import { leaveResult } from '../support/stages/leaveResult'
import { playBattle } from '../support/stages/playBattle'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

/** The open battle as the player sees it. */
function battleOf(client: Client) {
  const { battleField, model } = client.screen<BattleUI>('BattleUI')!
  const global = battleField.getBattleGlobal()
  return { stage: global.getCurStageId(), day: global.getCurDay(), board: model.toSave() }
}

test('a new player wins his first stage, grows a card, and goes on with the second stage after a reload', async () => {
  const storage = knownDevice()
  const client = await enterGame(server, {}, { storage })
  const playerId = await findPlayerId()
  // Read afresh at each call, so that the snapshots before and after a step can be compared.
  const bag = () => server.edit(playerId, (player) => {
    const { getItemCount, getItemList } = bagOf(player)
    const { COIN, DIAMOND } = ItemTypeId
    return { coins: getItemCount(COIN), diamonds: getItemCount(DIAMOND), levels: getItemList(BagType.TYPE_CARD).map((card) => card[BagItemIdx.level]) }
  })
  const newcomer = await bag()

  await client.until(() => client.find('btn_fight'), 'the first stage')
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  await playBattle(client, server)
  await client.until(() => client.screen('BattleSettlementWinUI'), 'the victory')
  const winner = await bag()
  // Spreading the newcomer's state also demands that the card levels are still the same after the
  // victory.
  expect(winner).toEqual({ ...newcomer, coins: newcomer.coins + 500, diamonds: newcomer.diamonds + 5 })
  await leaveResult(client)
  await client.until(() => client.find('btn_sure'), 'the pick that is kept')
  client.tap('btn_sure')
  await client.until(() => !client.screen('SkillKeepUI'))

  client.tap('卡牌')
  await client.until(() => client.find('fightCard'), 'the cards')
  client.tap('fightCard')
  client.tap('btn_level_up')
  await client.until(() => client.screen('CardLevelUpSuccessUI'), 'the higher level')
  client.screen('CardLevelUpSuccessUI')!.closeSelf(false)
  client.screen('CardInfoUI')!.closeSelf(false)
  const { coins, levels } = await bag()
  expect(coins).toBeLessThan(winner.coins)
  // One level of the newcomer gives way to a 2. Which card was raised does not matter as long as
  // his cards begin at the same level, since both sides are sorted alike.
  expect(levels.toSorted()).toEqual([...newcomer.levels.slice(1), 2].toSorted())

  client.tap('农场')
  await client.until(() => !client.screen('CardMainUI'), 'the second stage')
  client.tap('btn_fight')
  await client.until(() => client.screen('BattleUI'), 'the board')
  // The condition leaves the battle in the middle, on day 3, so that there is an open board to
  // come back to.
  await playBattle(client, server, () => battleOf(client).day === 3)
  const before = battleOf(client)
  expect(before).toMatchObject({ stage: 2, day: 3 })

  // The same storage makes this the same device, and so the same player. With a new one the
  // question about going on would not come.
  const reloaded = await enterGame(server, {}, { storage })
  await reloaded.until(() => reloaded.find('继 续'), 'the question')
  reloaded.tap('继 续')
  await reloaded.until(() => reloaded.screen('BattleUI'), 'the board')
  expect(battleOf(reloaded)).toEqual(before)
})
