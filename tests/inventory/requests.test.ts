/*
 * Lets a client play against a TestServer and checks what its data objects hold once an answer has
 * come. Both tests log in first and then call modules(), because its imports have to give the
 * classes of the client just made. From there a request goes out through a NetMsg singleton, and
 * the matching Data singleton is read when the answer has been applied. The tests share one
 * server, which closes after the last of them.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import type { Client } from '../support/client'
import { enterGame } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

/** The classes of the client that was made last. */
async function modules() {
  // The imports run at each call and not at the head of the file, so a call made before enterGame
  // would not give the classes of that client.
  return {
    ...(await import('../../common/account/ModuleId')),
    ...(await import('../../common/cards/TempleConst')),
    ...(await import('../../src/cards/TempleData')),
    ...(await import('../../src/cards/TempleNetMsg')),
    ...(await import('../../src/framework/AppFacade')),
    ...(await import('../../src/framework/features')),
    ...(await import('../../src/inventory/BagData')),
    ...(await import('../../src/inventory/CardData')),
    ...(await import('../../src/inventory/CardNetMsg')),
    ...(await import('../../src/inventory/CardNotification')),
  }
}

/** What something is at the moment when a notification is sent. */
async function whenTold<Value>(client: Client, name: string, look: () => Value): Promise<Value> {
  const { AppFacade } = await modules()
  // The wrapper lets undefined or 0 count as a seen value; a bare value of that kind would keep
  // until() waiting.
  let seen: { value: Value } | undefined
  // Taken before the spy replaces it. Fetched inside the mock, it would be the mock itself and
  // call itself without end.
  const { sendNotification } = AppFacade.ins
  const spy = vi.spyOn(AppFacade.ins, 'sendNotification').mockImplementation((sent, body) => {
    // look() runs before the notification is passed on, so it sees the state that listeners would
    // find, not what they make of it. Later notifications of the same name leave the first value
    // in place.
    if (sent === name) seen ??= { value: look() }
    sendNotification.call(AppFacade.ins, sent, body)
  })
  await client.until(() => seen, name)
  spy.mockRestore()
  return seen!.value
}

test('when an answer is told, the bag holds its results; red points and fights follow', async () => {
  const client = await enterGame(server)
  const { BagData, CardData, CardNetMsg, CardNotification, featureOf, ModuleId } = await modules()
  const bag = BagData.GetInstance()
  const cards = CardData.GetInstance()
  const panda = cards.getFightRoleCardList()[0]
  expect([cards.checkFightCardGroup(), featureOf(ModuleId.Card).getRedPoint()]).toEqual([true, true])

  CardNetMsg.GetInstance().sendCardLevelUpReq(panda)
  const level = await whenTold(client, CardNotification.ON_CARD_LEVEL_UP_SUCCESS, () => bag.getItem(panda)?.[BagItemIdx.level])
  expect([level, bag.getItemCount(ItemTypeId.COIN), cards.getRoleFightTypeIdList()[0]]).toEqual([2, 14_950, 1_020_110_002])

  const [hero, first, second, ...others] = cards.getFightCardList()
  // Swaps the second and third places. The panda stood at index 1, so in the new list it is found
  // at index 2.
  CardNetMsg.GetInstance().sendSetFormationCard([hero!, second!, first!, ...others])
  expect(await whenTold(client, CardNotification.ON_FIGHT_CARD_LIST_UPDATE, () => cards.getFightCardList()[2])).toBe(panda)
})

test('the temple teaches the player what he can pay', async () => {
  const client = await enterGame(server, { account: '2' })
  const { featureOf, ModuleId, TempleData, TempleNetMsg, TempleSkillType } = await modules()
  expect(featureOf(ModuleId.Temple).getRedPoint()).toBe(true)
  TempleNetMsg.GetInstance().sendUpTempleSkillLevel(TempleSkillType.Prop)
  await client.until(() => TempleData.GetInstance().getActivePropAddList().length === 1, 'the first bonus')
  TempleData.GetInstance().reset()
  expect(TempleData.GetInstance().getActivePropAddList()).toEqual([])
})
