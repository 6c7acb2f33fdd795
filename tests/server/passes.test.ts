/*
 * Plays through the seasons of the level and stage passes on a server whose clock the tests move.
 * Helpers take a step, buy a product or count an item, and each test compares amounts before and
 * after. A season's end, thirty days on, hands over what was earned but not taken. The last test
 * moves the clock backwards as well, to see how long purchases hold.
 */
import { afterEach, expect, test } from 'vitest'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { TaskModule } from '../../common/missions/TaskConst'
import { MsgDef } from '../../protocol/messages'
import { mailsOf } from '../../server/features/mailbox'
import { setValues } from '../../server/features/playerValues'
import { passStages } from '../support/stages/passStages'
import { find, findAll, TestServer, type TestClient } from '../support/TestServer'

const { cl2gs } = MsgDef
const { COIN, KEY_02, KEY_03 } = ItemTypeId
const { LevelPassport, StagePassport } = TaskModule
const DAY = 86400

let server: TestServer
// Each test starts its own server in the shared variable, so that purchases and a moved clock do
// not reach the next one.
afterEach(() => server.close())

const amount = (client: TestClient, typeId: number) => server.amountOf(client.playerId, typeId)
const take = (client: TestClient, moduleType: number, missionID: number) => client.ask(cl2gs.cs_finish_mission, { moduleType, missionID })
const buy = async (client: TestClient, itemIndex: number) => find(await client.ask(cl2gs.cs_diamond_store_buy_item, { itemIndex }), cl2gs.sc_diamond_store_buy_item_ret)?.result

test('the gold side of a pass pays its buyer alone, and each season begins anew with what was reached', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  await server.edit(client.playerId, (player) => setValues(player, { [UserPropIds.level]: 8 }))
  const before = await amount(client, COIN)
  await take(client, LevelPassport, 30001)
  await take(client, LevelPassport, 30001)
  await take(client, LevelPassport, 30002)
  await take(client, LevelPassport, 30009)
  // Of the four requests one pays: 30001 gives 500 coins, its repetition none, 30002 waits for a
  // buyer, and 30009 is beyond level 8.
  expect(await amount(client, COIN)).toBe(before + 500)

  expect(await buy(client, 10007)).toBe(0)
  // Result 0 is a sale and 2 a refusal: within one season the pass is sold once.
  expect(await buy(client, 10007)).toBe(2)
  await take(client, LevelPassport, 30002)
  // The same step 30002 now brings its 1000 coins, so asking too early has not used it up.
  expect(await amount(client, COIN)).toBe(before + 1500)

  // The last step that was reached brings a silver key, and a golden one to its buyer: nobody has taken them.
  const keys = async () => [await amount(client, KEY_02), await amount(client, KEY_03)]
  const [silver, golden] = await keys()
  server.advance(30 * DAY)
  expect(await keys()).toEqual([silver! + 1, golden! + 5])
  // His lists are empty now: one letter says where it all has gone, whatever else has ended on that day.
  const letters = () => server.edit(client.playerId, (player) => mailsOf(player).length)
  expect(await letters()).toBe(1)
  await take(client, LevelPassport, 30002)
  const coins = await amount(client, COIN)
  await take(client, LevelPassport, 30001)
  // Read just before this step, the coins show that 30001 pays its 500 afresh in the new season.
  expect(await amount(client, COIN)).toBe(coins + 500)
  server.advance(30 * DAY)
  // The purchase ended with its season: a second silver key comes, but no more golden ones, and
  // the pass can be bought again.
  expect(await keys()).toEqual([silver! + 2, golden! + 5])
  expect(await letters()).toBe(2)
  expect(await buy(client, 10007)).toBe(0)
})

test('the box of a pass opens once, at a hundred points', async () => {
  server = await TestServer.start()
  const client = await server.logIn()
  await server.edit(client.playerId, (player) => passStages(player, 50))
  const open = (giftIndex: number) => client.ask(cl2gs.cs_take_active_gift, { moduleType: StagePassport, giftIndex })
  const keys = () => amount(client, ItemTypeId.KEY_04)
  const before = await keys()
  // Takes steps 40001, 40003 and so on up to 40097. The fiftieth, 40099, is left out, so the box
  // must still be shut.
  for (let step = 1; step < 50; step++) await take(client, StagePassport, 40000 + 2 * step - 1)
  await open(1)
  expect(await keys()).toBe(before)
  await take(client, StagePassport, 40099)
  // Boxes 0 and 2 do not exist for this pass and the second try at 1 comes too late, so the sum
  // grows by 10 once.
  for (const box of [0, 2, 1, 1]) await open(box)
  expect(await keys()).toBe(before + 10)

  // In the next season he opens nothing: at its end he gets what is in the box all the same.
  for (const earned of [10, 20]) {
    // The first end adds nothing, since that box was already opened; the second brings another 10,
    // which makes 20.
    server.advance(30 * DAY)
    expect(await keys()).toBe(before + earned)
  }
})

test.each([
  ['while', 365],
  ['before', 0],
])('what was bought %s a clock was ahead lasts no longer than what it costs, and no less', async (_when, ahead) => {
  server = await TestServer.start()
  const client = await server.logIn()
  server.advance(ahead * DAY)
  expect([await buy(client, 10007), await buy(client, 10016)]).toEqual([0, 0])
  // Both cases reach day 365 and log in there, then return to the start. With 365 the purchase is
  // made on that far day, with 0 before the clock jumps.
  server.advance((365 - ahead) * DAY)
  await server.logIn()
  server.advance(-365 * DAY)
  const look = async () => {
    const { inbox } = await server.logIn()
    const cards = find(inbox, cl2gs.sc_all_month_card_data)!.monthCardData
    const pass = findAll(inbox, cl2gs.sc_send_passport_data).find(({ moduleType }) => moduleType === LevelPassport)!
    return [pass.isBuy, cards.find(({ itemIndex }) => itemIndex === 10016)!.endTime > server.now]
  }
  expect(await look()).toEqual([true, true])
  // After 31 days both the thirty-day season and the card must be over, even if they were bought
  // under the later date.
  server.advance(31 * DAY)
  expect(await look()).toEqual([false, false])
})
