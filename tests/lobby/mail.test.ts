/*
 * Follows mails from the server's mailbox to the list, the open letter and the rewards. Each test
 * logs in an account of its own on the shared server, sends mails through edit and waits with
 * until for the client to have them before it goes on. Order and state are read from MailData,
 * while titles reads what the screen really shows.
 */
import { afterAll, expect, test } from 'vitest'
import { BagType } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { addToBag, bagOf } from '../../server/features/bag'
import { sendMail } from '../../server/features/mailbox'
import type { Player } from '../../server/Player'
import type { Client } from '../support/client'
import { enterGame, findPlayerId } from '../support/login'
import { playOn } from '../support/playOn'
import { TestServer } from '../support/TestServer'

const server = await TestServer.start()
afterAll(() => server.close())

async function edit(work: (player: Player) => void): Promise<void> {
  await server.edit(await findPlayerId(), work)
}

async function openMailbox(client: Client): Promise<void> {
  // The buttons of the hall show that the login is over, and only then is the mailbox opened.
  await client.until(() => client.find('btnMore'), 'the buttons')
  client.open('MailUI')
  client.run(0.5)
}

const letter = { title: 'old', brief: 'brief', content: 'c'.repeat(50) }
/**
 * Matches whole texts only, so neither the brief nor a button is counted. Its length is the number
 * of rows on the screen that bear one of these four titles.
 */
const titles = (client: Client) => client.texts().filter((text) => /^(old|new|gift|card)$/.test(text))

test('a mail is read, emptied and thrown away, and the newest unread one stands first', async () => {
  const client = await enterGame(server, { account: '1' })
  await openMailbox(client)
  expect([client.find('empty') !== null, client.find('btn_get_all')]).toEqual([true, null])
  await edit((player) => {
    sendMail(player, { ...letter, title: 'gift', items: [item(ItemTypeId.COIN, 5)] })
    sendMail(player, letter)
    sendMail(player, { ...letter, title: 'new' })
  })
  await client.until(() => titles(client).length === 3, 'the mails')
  const { MailData } = await import('../../src/lobby/mail/MailData')
  const order = () => MailData.GetInstance().getMailList().map(({ mailData }) => mailData.title)
  // Sent as gift, old, new and listed the other way round.
  expect(order()).toEqual(['new', 'old', 'gift'])

  client.tap('btn_read_all')
  await client.until(() => !MailData.GetInstance().getRedPoint())
  client.tap('btn_delete_all')
  await client.until(() => titles(client).length === 1)
  // The two plain letters go once they are read. The gift was read too but stays, as its coins
  // have not been taken.
  expect(order()).toEqual(['gift'])
  client.tap('btn_open')
  client.run(0.5)
  // On a list, toContain asks for an equal entry and not for a part of one. So the 50 letters have
  // to be broken into lines, one of them exactly 23 long.
  expect(client.texts()).toContain('c'.repeat(23))
  client.tap('btn_get')
  await client.until(() => client.screen('RewardUI'), 'the award')
  expect(client.texts()).toContain('已领取')
})

test('a mail lies under the rewards: two quick taps close them, and it stays', async () => {
  const client = await enterGame(server, { account: '5' })
  await openMailbox(client)
  await edit((player) => sendMail(player, letter))
  await client.until(() => titles(client).length === 1, 'the mail')
  client.tap('btn_read_all')
  await client.until(() => client.find('btn_delete'), 'the button')
  client.open('RewardUI', [item(ItemTypeId.COIN, 1)], 3)
  client.run(1)
  client.hurriedTap('btn_delete')
  const left = []
  // The first tap closes the rewards. The repeat after 0.45 s falls on btn_delete below and must
  // do nothing, so one mail is left; the last, 1.5 s after that, is meant and deletes it.
  for (const pause of [0.45, 1]) {
    await playOn(client, pause)
    client.tapAgain()
    await playOn(client, 0.5)
    left.push(titles(client).length)
  }
  expect([client.screen('RewardUI'), left]).toEqual([null, [1, 0]])
})

test('a mail that was deleted on another device goes when the line comes back, and can only be closed where it is open', async () => {
  const client = await enterGame(server, { account: '4' })
  await edit((player) => sendMail(player, { ...letter, title: 'gift', items: [item(ItemTypeId.COIN, 5)] }))
  await openMailbox(client)
  await client.until(() => titles(client).length === 1, 'the mail')
  client.tap('btn_open')
  client.run(0.5)
  const { MailNetMsg } = await import('../../src/lobby/mail/MailNetMsg')
  // Given to the client directly, as an answer with no mails in it. The server itself still has
  // the gift.
  MailNetMsg.GetInstance().onAllMails({ mails: [] })
  expect(client.find('btn_get')).toBeNull()
  // The list below the letter is looked at only after this closing, and has to be empty then.
  client.screen('MailInfoUI')!.closeSelf(false)
  expect([titles(client), client.find('empty') !== null]).toEqual([[], true])
})

test('a mail whose cards do not fit stays, and the others are taken', async () => {
  const client = await enterGame(server, { account: '2' })
  await edit((player) => {
    // Fills the cards up to 300, whatever he has already: with 5 of them, 295 are added. The one
    // card in the mail then finds no room, while the coins still do.
    addToBag(player, [item(10000011, 300 - bagOf(player).getItemList(BagType.TYPE_CARD).length)])
    sendMail(player, { ...letter, title: 'gift', items: [item(ItemTypeId.COIN, 5)] })
    sendMail(player, { ...letter, title: 'card', items: [item(10000011, 1)] })
  })
  await openMailbox(client)
  await client.until(() => titles(client).length === 2)
  client.tap('btn_get_all')
  expect(client.texts()).toContain('卡牌容量达到上限，请先进行分解')
  const { MailData } = await import('../../src/lobby/mail/MailData')
  // Two mails could be emptied before; when one is left, the coins have been taken.
  await client.until(() => MailData.GetInstance().getCanGetIDlist().length === 1)
  // The gift has gone to state 2, and the card that found no room is still at 0, ready to be taken
  // later.
  expect(MailData.GetInstance().getMailList().map(({ mailData: { title, state } }) => [title, state])).toEqual([['card', 0], ['gift', 2]])
})

test('a mailbox of 500 opens at once and makes rows only for what is seen', async () => {
  const client = await enterGame(server, { account: '3' })
  await edit((player) => {
    for (let i = 0; i < 500; i++) sendMail(player, { ...letter, items: [item(ItemTypeId.COIN, 5)] })
  })
  const { MailData } = await import('../../src/lobby/mail/MailData')
  await client.until(() => MailData.GetInstance().getMailList().length === 500, '500 mails')
  await openMailbox(client)
  const { ScrollView } = await import('../../src/engine/ScrollView')
  const { ListViewItem } = await import('../../src/framework/lists/ListViewItem')
  const view = client.get('MailUI').getBelow(ScrollView)!
  view.scrollToBottom()
  client.run(0.5)
  // A row for each mail would make 500 children here, also after scrolling through to the end.
  expect(view.content.children.length).toBeLessThan(12)
  // Indexes begin at 0, so 499 is the last of the 500: the few rows really stand for the end of
  // the list.
  expect(Math.max(...view.content.children.map((row) => row.get(ListViewItem)!.index))).toBe(499)
})
