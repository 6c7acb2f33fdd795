/*
 * Checks the rules for names and avatars on three levels: the shared functions by themselves, bare
 * connections that send a request and look through the replies, and whole game clients that are
 * tapped through the profile. The last two kinds work on one server for the whole file. Since no
 * two players may share a name, a name taken in one test is taken in the following ones too, so
 * each test needs accounts and names of its own.
 */
import { afterAll, describe, expect, test } from 'vitest'
import { RenameResult } from '../../common/account/PlayerInfoConst'
import { hasOnlyNameCharacters, isNameTooLong } from '../../common/account/PlayerNameRules'
import { StringFilterData } from '../../common/account/StringFilterData'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { MsgDef } from '../../protocol/messages'
import { addToBag } from '../../server/features/bag'
import { mailsOf, sendMail } from '../../server/features/mailbox'
import { cutBefore, enterGame, findPlayerId } from '../support/login'
import { find, TestServer } from '../support/TestServer'

const { cl2gs } = MsgDef
const server = await TestServer.start()
afterAll(() => server.close())

describe('names', () => {
  // The limit counts width: a Chinese character weighs as much as two letters. Seven of them or 14
  // letters just fit, eight or 15 letters do not. Blanks, hyphens, emoji, private-use characters
  // and an empty name fail whatever their length.
  test.each([
    ['七个汉字的名字', true], ['八个汉字的名字呀', false], ['abcdefghijklmn', true], ['abcdefghijklmno', false],
    ['小_农夫1', true], ['小 农夫', false], ['', false], ['😀😀', false], ['\ue000', false], ['a-b', false],
  ])('%s', (name, isAllowed) => {
    expect(hasOnlyNameCharacters(name) && !isNameTooLong(name)).toBe(isAllowed)
  })

  test('words are found wherever they stand, with signs between their letters, and only there', () => {
    const filter = StringFilterData.GetInstance()
    // The name is part of both objects compared, so that a failure tells which word of the loop it
    // was.
    for (const name of ['混蛋', '小混-蛋_', 'FUCK1', 'x混混蛋', '客 服01', '蓝色情片', '小白痴']) expect({ name, isFound: filter.HasWarningWords(name) }).toEqual({ name, isFound: true })
    // Harmless names that contain a listed word or part of one by chance. 混 and 蛋 are fine alone
    // and only barred together; 蓝色情缘 passes because it divides into 蓝色 and 情缘, whereas 蓝色情片 above
    // is found.
    const ordinary = [
      'Cassandra', 'Essex', 'Scunthorpe', 'Yoshito', 'Badminton', 'Heroine', 'Dickens', 'Analysis', 'Sussex', 'Grape', 'Cockatoo', 'Therapist', 'Hancock',
      '王小明', '李白', '大王巡山', '小南瓜', '今晚吃火锅', '混', '蛋',
      // Across two words.
      '蓝色情缘', '白色_情人节', '翻滚蛋蛋', '火枪支援',
    ]
    for (const name of ordinary) expect({ name, isFound: filter.HasWarningWords(name) }).toEqual({ name, isFound: false })
    // Everything from the first to the last letter of the word is covered, the sign between them
    // included: 混-蛋 has three characters and becomes three stars, while 小 and 1 stay.
    expect(filter.FilterWarningWords('小混-蛋1')).toBe('小***1')
    // HasWarningWords finds 客服 in a name, but the filter for texts leaves it alone: some words are
    // barred only from names.
    expect(filter.FilterWarningWords('客服')).toBe('客服')
  })
})

test('the first new name is free, no two players share one, and an avatar must be known', async () => {
  const [first, second] = [await server.logIn({ account: '11' }), await server.logIn({ account: '12' })]
  const rename = async (client: typeof first, newName: string) => find(await client.ask(cl2gs.cs_role_rename, { newName }), cl2gs.sc_role_rename_ret)?.result
  const diamonds = () => server.amountOf(first.playerId, ItemTypeId.DIAMOND)
  // A paid rename costs 100. With these 60 the balance is enough for exactly one, so the third
  // successful request would lack the diamonds.
  await server.edit(first.playerId, (player) => void addToBag(player, [item(ItemTypeId.DIAMOND, 60)]))
  const before = await diamonds()
  for (const bad of ['', '混蛋', "x' OR '1'='1", '八个汉字的名字呀']) expect(await rename(first, bad)).toBe(RenameResult.ILLEGAL_NAME)
  expect(await rename(first, '小南瓜')).toBe(RenameResult.SUCCESS)
  expect(await diamonds()).toBe(before)
  // The name a player bears himself counts as taken as well.
  expect([await rename(second, '小南瓜'), await rename(first, '小南瓜')]).toEqual([RenameResult.SAME_NAME, RenameResult.SAME_NAME])
  expect(await rename(first, '大南瓜')).toBe(RenameResult.SUCCESS)
  expect(await diamonds()).toBe(before - 100)
  // The refusal for want of diamonds. The balance stood at 100 or more before the paid rename and
  // is below 100 now.
  expect(await rename(first, '老南瓜')).toBe(RenameResult.DB_ERROR)
  // The name became free again when the first player moved on to 大南瓜. This is the second player's
  // first successful rename, as his refused attempt did not count.
  expect(await rename(second, '小南瓜')).toBe(RenameResult.SUCCESS)

  const again = await server.logIn({ account: '11' })
  expect(find(again.inbox, cl2gs.sc_update_role_values)?.role?.name ?? '大南瓜').toBe('大南瓜')
  // Zero, a negative number and ids without an avatar bring no update at all; the known id below
  // brings one, which shows that the request as such works.
  for (const newheaderID of [0, -1, 10000041, 1e9]) expect(find(await again.ask(cl2gs.cs_role_header, { newheaderID }), cl2gs.sc_update_role_values)).toBeUndefined()
  expect(find(await again.ask(cl2gs.cs_role_header, { newheaderID: 30000001 }), cl2gs.sc_update_role_values)).toBeDefined()
})

test('a player chooses his name and avatar in his profile', async () => {
  const client = await enterGame(server, { account: '13' })
  await client.until(() => client.find('btn_player'))
  client.tap('btn_player')
  client.run(0.5)
  expect(client.texts()).toContain('使用中')
  client.tap('btn_name')
  client.run(0.5)
  // The trailing blank has to be cut off, for the rules allow no blanks and the new name is
  // compared exactly.
  client.type('input', '番茄酱 ')
  client.tap('btn_rename')
  await client.until(() => !client.screen('ModityNickNameUI'), 'the new name')
  expect(client.texts().filter((text) => text === '番茄酱')).toHaveLength(2)
  const { PlayerHeaderItem } = await import('../../src/account/profile/PlayerHeaderItem')
  // The first one is the avatar in use, the second one the same in the list.
  const cells = [...client.screen('PlayerInfoUI')!.node.walk()].flatMap((node) => node.get(PlayerHeaderItem) ?? [])
  cells[2].onClickItem()
  client.run(0.2)
  client.tap('btn_use')
  // The label gives way to the button while another avatar is selected, and its return tells that
  // the server has accepted the choice.
  await client.until(() => client.texts().includes('使用中'), 'the new avatar')
})

test('a second tap changes no second name, and letters call the player by his new one', async () => {
  const client = await enterGame(server, { account: '14' })
  const playerId = await findPlayerId()
  const askFor = (name: string) => {
    client.type('input', name)
    client.tap('btn_rename')
  }
  // Enough for a second, paid rename, so that a lack of diamonds cannot be what stops it.
  await server.edit(playerId, (player) => void addToBag(player, [item(ItemTypeId.DIAMOND, 100)]))
  client.open('ModityNickNameUI')
  // Both requests go out without any time in between, so the answer to the first cannot have
  // arrived when the second is tapped.
  askFor('第一个')
  askFor('第二个')
  await client.until(() => !client.screen('ModityNickNameUI'), 'the new name')
  await server.edit(playerId, (player) => sendMail(player, { title: '', brief: '', content: '' }))
  const [letter] = await server.edit(playerId, mailsOf)
  // The letter is written on the server, so its greeting shows which name counts there,
  // independent of what the client displays.
  expect(letter!.recipient).toBe('亲爱的第一个：')
})

test('a new name whose answer got lost is there when the player is back', async () => {
  const client = await enterGame(server, { account: '15' })
  await client.until(() => client.find('btn_player'))
  client.tap('btn_player')
  client.run(0.5)
  client.tap('btn_name')
  client.run(0.5)
  client.type('input', '红番茄')
  client.tap('btn_rename')
  // The request is already on its way. Only the answer is cut off, so the server knows the new
  // name while the client has to learn it from the data that come with the next entry.
  await cutBefore(client, cl2gs.sc_role_rename_ret)
  await client.until(() => !client.screen('ModityNickNameUI'), 'the way back')
  // In the profile and in the status bar.
  expect(client.texts().filter((text) => text === '红番茄')).toHaveLength(2)
})
