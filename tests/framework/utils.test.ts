/*
 * Checks the time, number, text and copy helpers of GameUtils against values worked out by hand or
 * taken from Intl. The day helpers learn the zone from platform.utcOffset, which gives minutes for
 * a time in milliseconds, while they themselves are called with seconds, except for GetWeekDay.
 * The tests swap that one function through usePlatform, and it is put back after each test so that
 * no zone leaks into the next.
 */
import { afterEach, expect, test } from 'vitest'
import { platform, usePlatform } from '../../src/engine/platform'
import { FormatLeftTimeType, GameUtils } from '../../src/framework/GameUtils'

const { utcOffset } = platform
afterEach(() => usePlatform({ utcOffset }))

test('remaining times', () => {
  const { D_H_M, H_M, H_M_S } = FormatLeftTimeType
  // 90,061 seconds are 86,400 + 3600 + 60 + 1. Without a field for days, the day goes into the
  // hours, hence 25.
  expect([D_H_M, H_M, H_M_S].map((type) => GameUtils.FormatLeftTime(90_061, type))).toEqual(['1天1时1分', '25时1分', '25时1分1秒'])
  expect([0, 59.9, 3725, 360_000].map((time) => GameUtils.FormatLeftTimeToHMS(time))).toEqual(['00:00:00', '00:00:59', '01:02:05', '100:00:00'])
})

test('days begin at the local midnight, also when the clocks change', () => {
  // Central Europe: an hour more from 26 March 2023, 01:00 UTC on.
  const change = Date.UTC(2023, 2, 26, 1)
  usePlatform({ utcOffset: (time) => (time < change ? 60 : 120) })
  const utc = (day: number, hour: number, minute = 0) => Date.UTC(2023, 2, day, hour, minute) / 1000
  // Midnight of the 26th lies before the change, so it needs the offset 60 although the given time
  // has 120: 23:00 UTC, not 22:00.
  expect(GameUtils.GetTargetTimeZeroTime(utc(26, 20))).toBe(utc(25, 23))
  expect(GameUtils.GetTargetTimeZeroTime(utc(27, 12))).toBe(utc(26, 22))
  expect(GameUtils.checkIsTheSameDay(utc(25, 23), utc(26, 21, 59))).toBe(true)
  expect(GameUtils.checkIsTheSameDay(utc(26, 21, 59), utc(26, 22))).toBe(false)
  // The day of the start counts as 1, and the count rises at local midnight, here 23:00 UTC, not
  // after 24 hours.
  expect([utc(20, 22, 59), utc(20, 23), utc(27, 12)].map((now) => GameUtils.GetCurDayByTwoTime(utc(20, 12), now))).toEqual([1, 2, 8])
  // Sunday in summer time, and a minute later Monday.
  expect([utc(26, 21, 59), utc(26, 22)].map((time) => GameUtils.GetWeekDay(time * 1000))).toEqual([7, 1])
})

test.each([
  'Europe/Berlin', 'America/New_York', 'Australia/Lord_Howe',
  // The clocks change at midnight itself: a day begins at 01:00, or has its last hour twice.
  'America/Santiago', 'Africa/Cairo',
])('each day ends when the next one begins in %s', (timeZone) => {
  const clock = new Intl.DateTimeFormat('en-CA', { timeZone, dateStyle: 'short', timeStyle: 'medium', hourCycle: 'h23' })
  // Reads the zone's wall clock as if it were UTC; the distance to the real time is the offset.
  // Noon UTC shown as 13:00 gives 60.
  usePlatform({ utcOffset: (time) => (Date.parse(`${clock.format(time).replace(', ', 'T')}Z`) - time) / 60_000 })
  const dateAt = (time: number) => clock.format(time * 1000).slice(0, 10)
  const first = Date.UTC(2026, 0, 1, 12) / 1000
  const ends = Array.from({ length: 365 }, (_, days) => GameUtils.GetTargetTimeAfterDayEndTime(first, days + 1))
  const dates = Array.from({ length: 366 }, (_, days) => new Date((first + days * 86_400) * 1000).toISOString().slice(0, 10))
  expect(ends.map((end) => [dateAt(end - 1), dateAt(end)])).toEqual(ends.map((_, days) => [dates[days], dates[days + 1]]))
  expect(ends.map((end) => GameUtils.GetTargetTimeZeroTime(end + 3600))).toEqual(ends)
})

// Digits are cut off, not rounded: 999,999 stays below 1000K. T is the last unit, so larger values
// grow in front of it.
test.each([
  [-5000, '-5000'], [999, '999'], [1000, '1K'], [1050, '1K'], [1500, '1.5K'], [12_345, '12.3K'], [999_999, '999.9K'],
  [1_250_000, '1.2M'], [2e9, '2B'], [1e15, '1000T'],
])('%d is written %s', (value, text) => {
  expect(GameUtils.FormatNumber(value)).toBe(text)
})

test('names, loose records, bits and copies', () => {
  expect(['abc', '名字', '^', '😀'].map((text) => GameUtils.GetByteLength(text))).toEqual([3, 4, 2, 4])
  const record = { zero: 0, none: null, list: [1] }
  expect(['zero', 'none', 'list', 'gone'].map((key) => GameUtils.GetJsonValueToString(record, key, '-'))).toEqual(['0', 'null', '[1]', '-'])
  expect([GameUtils.GetJsonValue(record, 'none', 1), GameUtils.GetJsonValue(record, 'gone', 1), GameUtils.GetJsonValue(null, 'gone', 1)]).toEqual([null, 1, undefined])
  expect([undefined, 0, 5, 6].map((bits) => GameUtils.BitNumToList(bits))).toEqual([[], [], [1, 0, 1], [0, 1, 1]])

  // Writing to a frozen object throws here, so a copy that shared a level would fail at once.
  // Freezing does not protect a map's entries, hence the check of the original's 5.
  const row = Object.freeze({ props: new Map([[1002, 5]]), levels: Object.freeze([Object.freeze({ skill_id: 1 })]), none: null })
  const copy = GameUtils.DeepClone(row)
  copy.props.set(1002, 6)
  Object.assign(copy.levels[0], { skill_id: 2 })
  expect([row.props.get(1002), row.levels[0].skill_id, copy]).toEqual([5, 1, { props: new Map([[1002, 6]]), levels: [{ skill_id: 2 }], none: null }])
  expect(GameUtils.objectToNumberMap(GameUtils.mapToObject(copy.props))).toEqual(copy.props)
})
