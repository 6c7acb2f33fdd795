/*
 * Checks when timers fire, in which order, and what removal, reset, pause and jump do to them.
 * clock() ties a TimerSystemMs to a counter of whole steps, so that no real time is involved. The
 * callbacks from note() write into one shared list, and each test compares that list with the
 * expected firings.
 */
import { describe, expect, it } from 'vitest'
import { TimerSystemMs } from '../../src/battle/field/TimerSystemMs'

const TICK = 1 / 60

/** Timers of a clock in whole steps. */
function clock() {
  let steps = 0
  const timers = new TimerSystemMs({ getTime: () => steps * TICK }, TICK)
  const fired: string[] = []
  return {
    timers,
    fired,
    /** Notes a firing as its name, its step, and a mark for the last one. */
    note: (name: string) => (_params: object, time: number, isLast: boolean) => {
      fired.push(`${name}${Math.round(time / TICK)}${isLast ? '!' : ''}`)
    },
    run(count: number) {
      // The counter goes up before the update, so getTime already agrees with the time handed over
      // when a callback asks for it or makes a new timer.
      for (const end = steps + count; steps < end; ) timers.realUpdate(++steps * TICK)
    },
  }
}

describe('timers', () => {
  it('fire at the exact step, however the time was summed up', () => {
    for (const seconds of [0.5, 1.5, 2, 3, 5]) {
      const { timers, fired, note, run } = clock()
      // Starting at step 7 and not at zero makes the due time a sum of fractions that are not
      // exact in binary. For 0.5 s the timer has to fire at step 7 + 30 = 37, neither one earlier
      // nor one later.
      run(7)
      timers.newTimer(false, seconds, 1, note(''))
      run(400)
      expect(fired).toEqual([`${7 + seconds * 60}!`])
    }
  })

  it('repeat as often as they should, and not at all once they are removed', () => {
    const { timers, fired, note, run } = clock()
    timers.newTimer(0, 0.05, 3, note('a'))
    const endless = timers.newTimer(false, 0.1, 0, note('b'))
    // A repeat count of 0 means without end, so this timer would fire at each step if it did not
    // remove itself from within its own callback.
    const own = timers.newTimer(0, 0, 0, () => timers.delTimer(own))
    run(13)
    timers.delTimer(endless)
    timers.delTimer(99)
    run(20)
    // With 0 as first argument a timer fires at the next step and then after each interval: 0.05 s
    // is 3 steps, hence 1, 4 and 7. With false it waits for one interval first, hence 6 and 12.
    // The removal after step 13 prevents a firing at 18, and the unknown id 99 does no harm.
    expect(fired).toEqual(['a1', 'a4', 'b6', 'a7!', 'b12'])
  })

  it('made by a timer count from its tick and come after those of the same tick', () => {
    const { timers, fired, note, run } = clock()
    timers.newTimer(0, 0, 1, () => timers.newTimer(0, 0, 1, note('late')))
    timers.newTimer(0, 0, 1, note('same'))
    run(3)
    expect(fired).toEqual(['same1!', 'late2!'])
  })

  it('begin at one again after a reset, and nothing old remains', () => {
    const { timers, fired, note, run } = clock()
    timers.newTimer(0, 0, 0, note('old'))
    timers.reset()
    expect(timers.newTimer(604_800_001, 1, 1, note('never'))).toBe(1)
    run(5)
    expect(fired).toEqual([])
  })

  it('can stop in the middle of a tick and go on from there, or jump', () => {
    const { timers, fired, note } = clock()
    timers.newTimer(0, 0, 1, () => timers.pause())
    timers.newTimer(0, 0, 0, note('a'))
    // The first timer pauses the system in tick 1, before the second has had its turn. After
    // resume the second one still gets its firing for tick 1.
    timers.pauseUpdate(3 * TICK)
    expect(fired).toEqual([])
    timers.resume()
    timers.pauseUpdate(2 * TICK)
    expect(fired).toEqual(['a1', 'a2'])
    // A jump does not make up for what lies between: the timer fires once at step 9 and not for
    // steps 3 to 8.
    timers.jumpUpdate(9 * TICK)
    expect(fired).toEqual(['a1', 'a2', 'a9'])
  })
})
