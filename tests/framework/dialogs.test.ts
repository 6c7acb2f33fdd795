import { expect, test } from 'vitest'
import { createClient } from '../support/client'

test('the game starts on its first screen, also after a reload', async () => {
  const client = await createClient()
  expect(client.screen('LoginUI')).not.toBeNull()
  const again = await createClient({ storage: client.storage })
  expect(again.screen('LoginUI')).not.toBeNull()
  expect(again.find('LoginUI')).not.toBe(client.find('LoginUI'))
})

test('a later tip replaces the text and starts its time anew', async () => {
  const client = await createClient()
  for (const tipsTxt of ['一', '二', '三']) {
    client.open('CenterTipsUI', { tipsTxt })
    client.run(0.5)
  }
  expect(client.read('CenterTipsUI')).toBe('三')
  client.run(0.9)
  expect(client.screen('CenterTipsUI')).not.toBeNull()
  client.run(0.2)
  expect(client.screen('CenterTipsUI')).toBeNull()
})

test('a confirm dialog keeps texts only while it is open, and its answer may ask the next question', async () => {
  const client = await createClient()
  const answers: string[] = []
  client.open('CommonTipsUI', { title: '第一', tipsTxt: '问一', isHideCancelBtn: true })
  expect(client.find('取 消')).toBeNull()
  client.open('CommonTipsUI', {
    tipsTxt: '问二',
    sureCallback: () => {
      answers.push('sure')
      client.open('CommonTipsUI', { tipsTxt: '问三', cancelBtnText: '不', cancelCallback: () => answers.push('no') })
    },
  })
  expect(client.texts()).toEqual(expect.arrayContaining(['第一', '问二', '确 定', '取 消']))
  client.tap('确 定')
  expect(client.read('title')).toBe('提 示')
  client.tap('不')
  expect(answers).toEqual(['sure', 'no'])
  expect(client.screen('CommonTipsUI')).toBeNull()
})
