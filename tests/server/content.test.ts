/*
 * Checks how texts that people edit by hand are read when something has gone wrong in them. The
 * readers get damaged bytes and have to save what is readable and name the fault, while EditedText
 * watches one file through a series of good and bad states. Errors on the console go to a spy, so
 * that their number can be checked.
 */
import { mkdtempSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest'
import { EditedText } from '../../server/EditedText'
import { readNotices } from '../../server/readNotices'
import { readText } from '../../server/readText'

const folder = mkdtempSync(join(tmpdir(), 'content-'))
const file = join(folder, 'text.dat')
afterAll(() => rmSync(folder, { recursive: true }))

const log = vi.fn()
beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(log))
afterEach(() => vi.restoreAllMocks())

/** As it was saved a while ago. */
function save(content: string | Buffer): void {
  writeFileSync(file, content)
  utimesSync(file, 1e9, 1e9)
}

const list = `{
  "notice_list": [
    { "title": "一", "time": "2026-01-01 10:00:00" },
    { "title": "二{昵称}", "time": "2026-01-02 10:00:00" },
    { "title": "三", "time": "2026-01-03 10:00:00" }
  ]
}`
/**
 * The first character stands for the whole title. Parsing also demands that the mended text is
 * sound JSON, even when no notice is left.
 */
const titlesIn = (text: string) => (JSON.parse(text) as { notice_list: { title: string }[] }).notice_list.map(({ title }) => title[0]).join('')

it.each([
  ['a comma between two', list.replace('},', '}'), 'line 4: ', '一二三'],
  ['a comma in one', list.replace('一",', '一"'), 'line 3: ', '二三'],
  ['other quotes', list.replace('"三"', '“三”'), 'line 5: ', '一二'],
  ['the end of a text', list.replace('昵称}"', '昵称}'), 'line 4: ', '一三'],
  ['the second half', Buffer.from(list).subarray(0, Buffer.from(list).indexOf('三') + 2), 'line 5: ', '一二'],
  ['the name of the list', list.replace('notice_list', 'notices'), 'notice_list', '一二三'],
  ['the encoding', Buffer.from(`\uFEFF${list}`, 'utf16le'), 'UTF-8', '一二三'],
  ['a conflict', list.replace('    { "title": "三"', '<<<<<<< Updated upstream\n=======\n>>>>>>> Stashed changes\n    { "title": "三"'), 'line 5: ', '一二三'],
  ['everything', '', 'empty', ''],
])('a slip in the notices takes only those away that cannot be read, and is told with its place: %s', (_, slip, fault, readable) => {
  const reading = readNotices(Buffer.from(slip))
  expect([reading.fault, titlesIn(reading.text)]).toEqual([expect.stringContaining(fault), readable])
})

it('players get the last sound state of a text until it is mended, and the log has each slip once', async () => {
  const text = new EditedText(file, readText)
  expect(await text.get()).toBe('')
  save('old\n<<<<<<< Updated upstream\n1\n=======\n2\n>>>>>>> Stashed changes\nend')
  // No sound state was known yet, so both sides of the conflict are given without the marks. Once
  // there is one, as below, it is preferred to such a remainder.
  expect(await text.get()).toBe('old\n1\n2\nend')
  save('sound')
  expect(await text.get()).toBe('sound')
  expect(log).toHaveBeenCalledTimes(2)
  for (const spoil of [() => save('<<<<<<< HEAD\nnew'), () => save(''), () => rmSync(file)]) {
    spoil()
    // Asked twice, to see that the second question brings no second line in the log.
    expect([await text.get(), await text.get()]).toEqual(['sound', 'sound'])
  }
  // An empty file and none are the same.
  expect(log).toHaveBeenCalledTimes(4)
  expect(log).toHaveBeenLastCalledWith(expect.stringContaining(file))
  save('\uFEFFmended')
  expect(await text.get()).toBe('mended')
  // Half of it is there when somebody asks.
  writeFileSync(file, 'first ')
  const answer = text.get()
  // The file is fresh when asked for, so the answer has to wait until the writing has come to
  // rest.
  setTimeout(() => writeFileSync(file, 'and second', { flag: 'a' }), 100)
  expect(await answer).toBe('first and second')
  expect(log).toHaveBeenCalledTimes(4)
})

it('tells which notices will not open as their dates say', () => {
  const doubt = (time: string) => readNotices(Buffer.from(list.replace('2026-01-03 10:00:00', time))).doubt
  expect([doubt('2072-01-03'), doubt('31.1.2026'), doubt('')]).toEqual([expect.stringContaining('still to come'), expect.stringContaining('no date'), ''])
  for (const name of ['PrivacyPolicy', 'UserAgreement']) expect(readText(readFileSync(`server/content/${name}.dat`)).fault).toBeUndefined()
})
