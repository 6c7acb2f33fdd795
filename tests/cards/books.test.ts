/*
 * Checks the rewards of the card codex, first with bare messages to the server and then through
 * the client's screens. Both tests share a server but use different accounts, and cards are added
 * on the server while the player is logged in. The first follows the diamonds, the second the red
 * points, the texts and the places of the groups.
 */
import { afterAll, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import { addToBag } from '../../server/features/bag'
import { enterGame, findPlayerId } from '../support/login'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

const { cl2gs } = MsgDef
const PANDA = 10000011
const CHICKEN = 10000001

test('the server pays once for a card that was there, and for no other', async () => {
  const client = await server.logIn({ account: '1' })
  const diamonds = () => server.amountOf(client.playerId, ItemTypeId.DIAMOND)
  const start = await diamonds()
  // Only the first request may pay: the second card has not been there yet, the next two numbers
  // bring nothing, and the last repeats the first.
  for (const bookID of [PANDA, CHICKEN, 10000023, -1, PANDA]) client.send(cl2gs.cs_role_get_books_award, { bookID })
  await client.next(cl2gs.sc_role_get_books_award_ret)
  expect(await diamonds()).toBe(start + 50)
  // A card that comes later opens its entry.
  await server.edit(client.playerId, (player) => addToBag(player, [item(CHICKEN, 2)]))
  expect(await client.next(cl2gs.sc_role_get_new_page)).toEqual({ bookID: CHICKEN })
  client.send(cl2gs.cs_role_get_books_award, { bookID: CHICKEN })
  expect(await client.next(cl2gs.sc_role_get_books_award_ret)).toEqual({ bookID: CHICKEN })
  // The 50 from before and 20 for this card, although two copies of it were added.
  expect(await diamonds()).toBe(start + 70)
})

test('the codex tells what was there and what can be claimed; groups open and keep their place', async () => {
  const client = await enterGame(server, { account: '2' })
  const { CardBooksData } = await import('../../src/cards/books/CardBooksData')
  const playerId = await findPlayerId()
  // Four cards of different groups, the panda among them, fill the collections that are opened
  // further below.
  await server.edit(playerId, (player) => addToBag(player, [9, 11, 13, 16].map((group) => item(10_000_000 + group, 1, 5))))
  client.open('CardBooksUI')
  expect(CardBooksData.GetInstance().checkIsHaveCard(PANDA)).toBe(true)
  const { CardBooksItem } = await import('../../src/cards/books/CardBooksItem')
  // Looked up anew at each call, so the test does not hold on to an entry that the list may have
  // replaced. `Reflect.get` reaches the entry's data past the type check.
  const entry = () => [...client.get('roles').walk()].flatMap((node) => node.get(CardBooksItem) ?? []).find((item) => Reflect.get(item, '_data').type_id === PANDA)!
  expect(entry().redPoint.active).toBe(true)
  entry().onClickCard()
  client.settle()
  client.tap('btn_award')
  await client.until(() => client.read('award') === '已领取', 'the award')
  expect(entry().redPoint.active).toBe(false)

  client.screen('CardBooksItemInfoUI')!.closeSelf(false)
  // The reward popup may or may not be open at this point, hence the optional call.
  client.screen('RewardUI')?.closeSelf(false)
  client.tap('tab1')
  const { CardCollectionListIItem } = await import('../../src/cards/collections/CardCollectionListIItem')
  const groups = () => [...client.get('collections').walk()].flatMap((node) => node.get(CardCollectionListIItem) ?? [])
  const before = groups().map((group) => group.node.y)
  groups()[2].onClickOpenBtn()
  // The list moves until the whole group can be seen.
  client.run(0.3)
  const after = groups().map((group) => group.node.y)
  // Opening the third group leaves those above it in place and pushes the fourth down by more than
  // 300; y grows upwards, so its value falls.
  expect(after.slice(0, 2)).toEqual(before.slice(0, 2))
  expect(before[3] - after[3]).toBeGreaterThan(300)
  expect(client.texts()).toContain('lv.3')
  client.tap('x10')
  await client.until(() => client.screen('RewardUI'), 'the diamonds')
  client.run(0.1)
  // The tick has taken their place.
  expect(client.get('已领取').parent!.parent!.child('icon')!.active).toBe(false)
  client.screen('RewardUI')!.closeSelf(false)
  groups()[2].onClickOpenBtn()
  client.run(0.1)
  // Closing the group must undo the shift exactly, including the scrolling that opening it caused.
  expect(groups().map((group) => group.node.y)).toEqual(before)
})
