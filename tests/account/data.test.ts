/*
 * Checks the client's account data without a server: the player's values, the experience bar, the
 * chosen server and the server list, the cutting of long texts, and the notices. Most tests feed
 * an object by hand and read it back. The one for notices replaces fetch and the opening of
 * screens, and its steps build on each other, since what was shown is remembered from one read to
 * the next.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { packValues } from '../../protocol/values'
import { LoginManager } from '../../src/account/login/LoginManager'
import { SelectServerData } from '../../src/account/servers/SelectServerData'
import { serverState } from '../../src/account/servers/SelectServerConst'
import { NoticeData } from '../../src/account/texts/NoticeData'
import { NoticeItem } from '../../src/account/texts/NoticeItem'
import { textLines } from '../../src/account/texts/textLines'
import { UserData } from '../../src/account/UserData'
import { platform } from '../../src/engine/platform'
import { GameUtils } from '../../src/framework/GameUtils'
import { ModuleDefine } from '../../src/framework/ModuleDefine'
import { UIManager } from '../../src/framework/UIManager'
import { BagData } from '../../src/inventory/BagData'
import { putProps, stack } from '../support/items'

const role = (values: Record<number, number>, name = '小明') => ({ name, serverID: 2, serverName: '星落原', values: packValues(values) })

test('a whole set of values replaces the last one, a partial one changes it', () => {
  const user = new UserData()
  expect([user.getUserName(), user.getUserHeaderId(), user.getUserServerId()]).toEqual(['', 101, 1])
  user.setUserInfo(role({ 20107: 3, 20121: 10000011 }))
  user.updateUserInfo(role({ 20107: 4 }, ''))
  // The partial set has an empty name, which leaves the old one, and says nothing of 20121, which
  // therefore stays.
  expect([user.getUserName(), user.getUserPropValue(20107), user.getUserHeaderId()]).toEqual(['小明', 4, 10000011])
  user.setUserInfo(role({ 20107: 5 }))
  // The whole set has no 20121, so the header falls back to 101. A value that is not there gives
  // the default that was passed, here 7.
  expect([user.getUserPropValue(20107), user.getUserHeaderId(), user.getUserPropValue(20118, 7)]).toEqual([5, 101, 7])
})

test('the experience bar is never more than full', () => {
  const user = new UserData()
  const bag = BagData.GetInstance()
  putProps(bag, stack(1, ItemTypeId.EXP, 9))
  const barAt = (level: number) => {
    user.updateUserInfoById(20107, level)
    return user.getCurExp()
  }
  // The bag holds 9, but level 1 needs 5, so the bar stops at 5 of 5. Level 2 needs 38 and shows
  // the 9 as they are.
  expect(barAt(1)).toEqual({ curExp: 5, maxExp: 5 })
  expect(barAt(2)).toEqual({ curExp: 9, maxExp: 38 })
  // A level this high still gives a full bar, 1 of 1, and no zero to divide by.
  expect(barAt(200)).toEqual({ curExp: 1, maxExp: 1 })
})

const server = (serverID: number, state = 1, recommend = 1) => ({ serverID, serverName: `${serverID}`, state, recommend })

test('there is always a chosen server when there is one', () => {
  // Puts the manager into a state by hand, hands it a list as the login server would, and returns
  // the id it then has chosen.
  const choose = (chosen: number | null, lastGsID: number, ...gsInfos: ReturnType<typeof server>[]) => {
    const manager = LoginManager.GetInstance()
    manager.curSelectGSInfo = chosen === null ? null : server(chosen)
    manager.onGSListRet({ lastGsID, gsInfos })
    return manager.curSelectGSInfo?.serverID
  }
  expect(choose(null, 0, server(1))).toBe(1)
  expect(choose(5, 1, server(1))).toBe(1)
  // The last server is not in the list, so the earlier choice stays.
  expect(choose(5, 2, server(1))).toBe(5)
  expect(choose(5, 2, server(1), server(2))).toBe(5)
  // With nothing chosen yet, the server played last is taken.
  expect(choose(null, 2, server(1), server(2))).toBe(2)
  // Without a last server, the first one with a state other than 0 is taken; if all have 0, as in
  // the next case, it is simply the first.
  expect(choose(null, 0, server(1, 0), server(2))).toBe(2)
  expect(choose(null, 0, server(1, 0), server(2, 0))).toBe(1)
  expect(choose(null, 0)).toBeUndefined()
})

test('the server list shows what the channel may see, with its state', () => {
  const servers = new SelectServerData()
  servers.onGSListRet({ gsInfos: [server(2, 1, 2), server(11)] })
  servers.onUpdateGDListRet({ gsInfos: [server(1), server(1001, 0, 2)] })
  // The second answer adds to the first. Server 11 is in neither this list nor the next one.
  expect(servers.getGSList(0)).toEqual([1001, 1, 2].map((serverId) => ({ serverId })))
  expect(servers.getGSList(1)).toEqual([])
  // State 0 gives Maintenance, and so does an unknown id like 3; with state 1 it is recommend that
  // tells New (2) from Normal (1).
  expect([2, 1, 1001, 3].map((id) => servers.getServerState(id))).toEqual([
    serverState.New, serverState.Normal, serverState.Maintenance, serverState.Maintenance,
  ])
})

test('long texts are cut where a line is full and at their own ends', () => {
  // A Chinese character counts as 2 bytes, so a line is full at 46 / 2 = 23 of them, and 50 are
  // cut into 23, 23 and 4.
  const cut = (text: string) => textLines(text, (line) => GameUtils.GetByteLength(line) >= 46).map((line) => line?.txt)
  expect(cut('字'.repeat(50)).map((line) => line?.length)).toEqual([23, 23, 4])
  // The line is cut for being full and again at its own end, which leaves an empty one between;
  // the last line break leaves another.
  expect(cut(`${'字'.repeat(23)}\r\nab\n`)).toEqual(['字'.repeat(23), '', 'ab', ''])
})

afterEach(() => vi.restoreAllMocks())

test('notices open by themselves only when there is a new one, and never stop the login', async () => {
  const opened = vi.spyOn(UIManager, 'open').mockImplementation(() => {})
  const answer = vi.spyOn(globalThis, 'fetch')
  const { AppFacade } = await import('../../src/framework/AppFacade')
  const told = vi.spyOn(AppFacade.ins, 'sendNotification')
  // Answers one request with the given text and tells whether the notices opened. Each read must
  // end in exactly one call, either an opened screen or a notification, so the poll would also
  // catch a read that gets stuck.
  const read = async (text: string, status = 200) => {
    // Calls of the read before would otherwise be counted in this one.
    opened.mockClear()
    told.mockClear()
    answer.mockResolvedValueOnce(new Response(text, { status }))
    NoticeData.GetInstance().reqNotice()
    await expect.poll(() => opened.mock.calls.length + told.mock.calls.length).toBe(1)
    return opened.mock.calls[0]?.[0] === ModuleDefine.NoticeUI
  }
  const login = LoginManager.GetInstance()
  const notices = (...times: unknown[]) => JSON.stringify({ notice_list: times.map((time) => ({ title: 'a', time })) })
  // Who is past the login screen is not disturbed, and reads it the next time.
  login.isInLoginUI = false
  expect(await read(notices('2024-01-01 00:00:00'))).toBe(false)
  login.isInLoginUI = true
  // The same notice as before opens now, as it was not marked as read outside the login screen. A
  // time that is no date does not get in its way.
  expect(await read(notices('someday', '2024-01-01 00:00:00'))).toBe(true)
  expect(await read(notices('2024-01-01 00:00:00', '2023-01-01 00:00:00'))).toBe(false)
  expect(await read(notices('2024-01-02 00:00:00'))).toBe(true)
  // Empty, broken or oddly shaped answers open nothing, but still end in the one notification that
  // lets the login go on.
  for (const text of ['', 'null', '{}', '{"notice_list":[null,5]}', '{"notice_list":7}']) expect(await read(text)).toBe(false)
  // The notice would be newer than all before it, but the status of the answer rules it out.
  expect(await read(notices('2030-01-01'), 404)).toBe(false)

  // A slip in a date hides none that come later, also on devices that have read it long ago.
  const today = vi.spyOn(platform, 'now')
  // Sets the device's clock to the given day before it reads.
  const readOn = (date: string, ...times: string[]) => {
    today.mockReturnValue(Date.parse(date))
    return read(notices(...times))
  }
  const [slip, tenth, twelfth, sixteenth] = ['2072-01-10', '2027-01-10', '2027-01-12', '2027-01-16']
  // The slip lies decades ahead. The notice of the day before opens on the first visit and not on
  // the second, and the next line repeats this with a later one.
  for (let visit = 1; visit <= 2; visit++) expect(await readOn('2027-01-11', slip, tenth)).toBe(visit === 1)
  for (let visit = 1; visit <= 2; visit++) expect(await readOn('2027-01-13', slip, tenth, twelfth)).toBe(visit === 1)
  // A notice that was taken back leaves nothing new to show.
  expect(await readOn('2027-01-14', slip, tenth)).toBe(false)
  // As the releases before have kept it.
  platform.storage.remove('SHOWN_NOTICE_TIMES')
  // One single time in seconds, here that of the slip, as if it had been read.
  platform.storage.set('LAST_NOTICE_TIME', String(Date.parse(slip) / 1000))
  expect(await readOn('2027-01-15', tenth, twelfth)).toBe(false)
  // The two older notices stay closed on such a device, but the stored time far ahead does not
  // hide this newer one.
  expect(await readOn('2027-01-17', tenth, twelfth, sixteenth)).toBe(true)
})

test('a notice may have numbers for texts, or nothing', () => {
  const item = new NoticeItem()
  // Plain objects are enough for the labels, as the view is only asked to set their text.
  Object.assign(item, { titleTxt: {}, timeTxt: {}, contentTxt: {} })
  item.initView({ title: 2027, time: null })
  // A number becomes its digits; null and a content that is not there at all both become an empty
  // text.
  expect([item.titleTxt.text, item.timeTxt.text, item.contentTxt.text]).toEqual(['2027', '', ''])
})
