/*
 * Checks how `runFrames` turns the moments at which a browser shows frames into the seconds that
 * the game is told to go on. `show` plays a list of such moments and collects what the game was
 * told; times go in as milliseconds and come out as seconds. The second half has no frames at all:
 * there a fake worker ticks once a second, and only the clocks of the game go on, while the rest
 * of the time is reported as sleep.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { usePlatform } from '../../src/engine/platform'
import { lacksFrames, runFrames } from '../../src/render/frameLoop'

afterEach(() => void vi.unstubAllGlobals())

/** Lets a screen show a frame at each of these times, in milliseconds, and gives the times that the game was told. */
function show(times: readonly number[], onSleep?: (seconds: number) => void): number[] {
  // Holds the callback that was asked for last. The loop has to ask again in each frame, or the
  // remaining times would go to the same old callback.
  let next = (_now: number): void => {}
  vi.stubGlobal('requestAnimationFrame', (callback: typeof next) => (next = callback, 1))
  vi.stubGlobal('cancelAnimationFrame', () => {})
  vi.stubGlobal('performance', { now: () => 0 })
  vi.stubGlobal('document', new EventTarget())
  vi.stubGlobal('Worker', class extends EventTarget { terminate(): void {} })
  const told: number[] = []
  const stop = runFrames((dt) => told.push(dt), undefined, onSleep)
  for (const time of times) next(time)
  stop()
  return told
}

/** Browsers tell tenths of a millisecond. */
const timesOf = (rate: number, seconds: number) => Array.from({ length: Math.round(rate * seconds) }, (_, frame) => Math.round(((frame + 1) * 10_000) / rate) / 10)

// The times are rounded and 59.94 Hz is not quite 60, yet the set must hold one exact value: each
// frame, the first included, is told as whole sixtieths of a second.
test.each([
  [60, 1], [59.94, 1], [120, 1], [30, 2],
])('a screen of %d Hz brings %d steps of the fight a frame', (rate, steps) => {
  const told = new Set(show(timesOf(rate, 60)))
  expect([...told]).toEqual([steps / 60])
})

test('other screens bring the time that passes', () => {
  // The sum may be off by less than 0.05 s after a minute, so no error may pile up from frame to
  // frame.
  for (const rate of [50, 75, 90, 144]) expect(show(timesOf(rate, 60)).reduce((sum, dt) => sum + dt)).toBeCloseTo(60, 1)
})

test.each([
  [75, 1], [90, 1], [100, 1], [120, 2], [144, 2], [165, 2], [240, 3],
])('on a screen of %d Hz all frames last equally long', (rate, pictures) => {
  // They come a little too early or too late.
  const times = timesOf(rate, 10).map((time, frame) => time + [0, 0.3, -0.2, -0.3, 0.2][frame % 5]!)
  // Counts for how many refreshes of the screen each step lasts. At 144 Hz a step of 1/72 s gives
  // 2, so the game moves on every other refresh.
  const told = show(times).map((dt) => Math.round(dt * rate))
  expect(new Set(told)).toEqual(new Set([pictures]))
})

test('a device that slept goes on where it was, and the sleep is told apart', () => {
  const slept = vi.fn()
  // The second gap lasts 20 s: the game is told 1 s of it and `onSleep` the other 19. The 17 ms
  // after that count as an ordinary frame again.
  expect(show([100, 20_100, 20_117], slept)).toEqual([0.1, 1, 1 / 60])
  expect(slept.mock.calls).toEqual([[19]])
})

describe('while nobody sees the game, only its clocks go on', () => {
  let [now, stepped, slept] = [0, 0, 0]
  let page: EventTarget
  let ticks: EventTarget

  /** Runs the game in a page without frames. */
  function run(isHidden: () => boolean): () => void {
    now = stepped = slept = 0
    page = new EventTarget()
    ticks = new EventTarget()
    vi.stubGlobal('requestAnimationFrame', () => 1)
    vi.stubGlobal('cancelAnimationFrame', () => {})
    vi.stubGlobal('performance', { now: () => now })
    vi.stubGlobal('document', page)
    // A function that returns an object makes `new` yield that object, so whoever starts a worker
    // listens to `ticks`. An arrow function could not be called with `new`.
    vi.stubGlobal('Worker', function Worker() { return Object.assign(ticks, { terminate() {} }) })
    // Stays in force after a test, as `unstubAllGlobals` knows nothing of it; each run sets its
    // own.
    usePlatform({ isHidden })
    return runFrames(() => {}, (dt) => { stepped += dt }, (seconds) => { slept += seconds })
  }

  function tickUntil(end: number): void {
    for (now = 1000; now <= end; now += 1000) ticks.dispatchEvent(new Event('message'))
  }

  test('in a hidden page', () => {
    let isHidden = false
    const stop = run(() => isHidden)
    isHidden = true
    page.dispatchEvent(new Event('visibilitychange'))
    tickUntil(5000)
    // The device has slept, too.
    now = 205_000
    isHidden = false
    page.dispatchEvent(new Event('visibilitychange'))
    stop()
    // Five ticks move the clocks by 1/60 s each. All else up to 205 s, including the 200 s without
    // a tick, must turn up as sleep, so that no time is lost.
    expect([stepped, stepped + slept]).toEqual([expect.closeTo(5 / 60), expect.closeTo(205)])
  })

  test('in one that was scrolled out of sight', () => {
    const stop = run(lacksFrames)
    tickUntil(180_000)
    stop()
    // Of 180 ticks the clocks move by only 178 sixtieths, but the sum of both still makes up the
    // full three minutes.
    expect([stepped, stepped + slept]).toEqual([expect.closeTo(178 / 60), expect.closeTo(180)])
  })
})
