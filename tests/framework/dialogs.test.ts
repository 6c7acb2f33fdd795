/*
 * Opens dialogs in a whole client and reads what a player would see. Requests go in through open,
 * ask or a tap; run and settle let time and pending work pass before the screen is read. Besides
 * the start screen, the tests cover short tips, where a new one replaces the old, and questions,
 * which line up and are answered or withdrawn one by one.
 */
import { expect, test } from 'vitest'
import { createClient } from '../support/client'

test('the game starts on its first screen, also after a reload', async () => {
  const client = await createClient()
  expect(client.screen('LoginUI')).not.toBeNull()
  const again = await createClient({ storage: client.storage })
  expect(again.screen('LoginUI')).not.toBeNull()
  // The second client has a tree of its own, so its screen is another node although the storage is
  // shared.
  expect(again.find('LoginUI')).not.toBe(client.find('LoginUI'))
})

test('a later tip replaces the text and starts its time anew', async () => {
  const client = await createClient()
  for (const tipsTxt of ['一', '二', '三']) {
    client.open('CenterTipsUI', { tipsTxt })
    client.run(0.5)
  }
  expect(client.read('CenterTipsUI')).toBe('三')
  // The last tip is now 1.4 s old and the first 2.4 s. It is still there at 1.4 s and gone at 1.6
  // s, so its time counts from the last text.
  client.run(0.9)
  expect(client.screen('CenterTipsUI')).not.toBeNull()
  client.run(0.2)
  expect(client.screen('CenterTipsUI')).toBeNull()
})

test('a long tip fits a phone, and the next one is as large as ever', async () => {
  const client = await createClient()
  const { CARDS_COME_BY_MAIL } = await import('../../common/inventory/CardConst')
  const open = (tipsTxt: string) => {
    client.open('CenterTipsUI', { tipsTxt })
    client.run(0.1)
    return client.find('tips')!
  }
  expect(open(CARDS_COME_BY_MAIL).parent!.width).toBeLessThan(720)
  // A long text before it must not leave its smaller scale behind.
  expect(open('已经领取').scaleX).toBe(1)
})

test('questions wait for each other, each with its own texts and answers', async () => {
  const client = await createClient()
  const { CommonTipsUI } = await import('../../src/framework/CommonTipsUI')
  const answers: string[] = []
  const question = (tipsTxt: string, more: object = {}) => {
    return { tipsTxt, sureCallback: () => answers.push(`${tipsTxt} sure`), cancelCallback: () => answers.push(`${tipsTxt} no`), ...more }
  }
  const [second, third] = [question('问二'), question('问三')]
  client.open('CommonTipsUI', question('问一', { title: '第一', isHideCancelBtn: true }))
  client.open('CommonTipsUI', second)
  // The same object is opened twice, yet after it is withdrawn below, 问四 follows and 问二 does not
  // come again.
  client.open('CommonTipsUI', second)
  client.open('CommonTipsUI', third)
  client.open('CommonTipsUI', question('问四', { cancelBtnText: '不', cancelCallback: () => client.open('CommonTipsUI', question('问五')) }))
  expect([client.read('title'), client.read('content'), client.find('取 消')]).toEqual(['第一', '问一', null])

  // The second of two quick taps answers nothing.
  client.tap('确 定')
  // The next question may already be in place when this tap lands, and it must not be answered
  // unseen.
  client.tapAgain()
  client.run(0.5)
  // 问二 brings no title, so it shows the usual one and not that of the question before it.
  expect([client.read('title'), client.read('content'), answers]).toEqual(['提 示', '问二', ['问一 sure']])
  // One that waits is taken back, then the one that is shown.
  CommonTipsUI.withdraw(third)
  expect(client.read('content')).toBe('问二')
  CommonTipsUI.withdraw(second)
  client.run(0.5)
  expect(client.read('content')).toBe('问四')
  // The answer itself opens another question while this one is ending. That one must still appear,
  // and the next tap answers it.
  client.tap('不')
  client.tap('取 消')
  // The two withdrawn questions have called neither of their callbacks.
  expect([client.screen('CommonTipsUI'), answers]).toEqual([null, ['问一 sure', '问五 no']])
})

test('a question that is taken back at once never comes, unless it is asked again', async () => {
  const client = await createClient()
  const { netServices } = await import('../../src/net/netServices')
  const question = { tipsTxt: '问' }
  // A question is known by its object. Nothing settles between the calls, so the withdrawal must
  // also reach a question that is not shown yet, without blocking the same object when it is asked
  // again.
  for (const isAskedAgain of [false, true]) {
    netServices.ask(question)
    netServices.withdraw(question)
    if (isAskedAgain) netServices.ask(question)
    client.settle()
    expect(client.screen('CommonTipsUI') !== null).toBe(isAskedAgain)
  }
})

test('who presses a button as a question comes gets the question alone', async () => {
  const client = await createClient()
  client.run(1.5)
  const { GameVars } = await import('../../src/framework/GameVars')
  const press = () => {
    client.tap('用户协议', 0.2)
    return client.screen('PrivacyUI') !== null
  }
  // The question opens 0.1 s into a tap of 0.2 s, so the finger goes down on the link and comes up
  // with the question above it.
  GameVars.timer.scheduleOnce(() => client.open('CommonTipsUI', { tipsTxt: '问' }), 0.1)
  expect([press(), client.read('content')]).toEqual([false, '问'])
  client.tap('确 定')
  client.run(0.5)
  // With no question in the way the same tap opens the screen, which proves that the link itself
  // works.
  expect(press()).toBe(true)
})
