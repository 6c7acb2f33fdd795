import { guarded } from '../engine/guard'
import { platform } from '../engine/platform'

const frameTime = 1 / 60

/**
 * Screens of 120 frames a second and more skip some: the game needs 60. Those of 90 and 100 keep them all, half would be too few.
 * It lies in the middle between the frames of 100 and 120, whose times tremble.
 */
const shortestFrame = frameTime * 0.55

/** Seconds. A device may sleep with the game in view: the fight would make up for all that time. */
const longestFrame = 1

/** Seconds without a frame after which nobody can see the game, hidden or not: its page may lie in another that was scrolled on. */
const longestGap = 2
let lastFrame = Infinity

/** Whether the browser asks for no frames any more. */
export function lacksFrames(): boolean {
  return performance.now() - lastFrame > longestGap * 1000
}

/** Ticks once a second also while the page is hidden, when the page's own timers are held back. */
const clockProgram = 'setInterval(() => postMessage(0), 1000)'

/**
 * Calls `frame` with the seconds that have passed, and `stepHidden` while nobody can see it; `onSleep` hears of seconds that no
 * frame was told. The result ends the loop.
 */
export function runFrames(frame: (dt: number) => void, stepHidden = frame, onSleep: (seconds: number) => void = () => {}): () => void {
  let last = lastFrame = performance.now()
  let request = requestAnimationFrame(next)

  /** Scripts of others that count the frames may keep the time to themselves. */
  function next(now = performance.now()): void {
    request = requestAnimationFrame(next)
    lastFrame = now
    const passed = (now - last) / 1000
    if (passed < shortestFrame || platform.isHidden()) return
    last = now
    if (passed > longestFrame) guarded(onSleep, passed - longestFrame)
    guarded(frame, evenOut(Math.min(passed, longestFrame)))
  }

  /** The time away does not count, but for `onSleep`. */
  function skip(stepped = 0): void {
    const now = performance.now()
    guarded(onSleep, (now - last) / 1000 - stepped)
    last = now
  }
  const onVisibilityChange = () => skip()
  document.addEventListener('visibilitychange', onVisibilityChange)

  // Hidden, the game keeps answering messages, but its own time stands still.
  const clock = new Worker(URL.createObjectURL(new Blob([clockProgram])))
  clock.addEventListener('message', () => {
    if (!platform.isHidden()) return
    skip(frameTime)
    guarded(stepHidden, frameTime)
  })

  return () => {
    cancelAnimationFrame(request)
    clock.terminate()
    document.removeEventListener('visibilitychange', onVisibilityChange)
  }
}

/**
 * Browsers tell 16.6 or 16.7 ms, and screens are a little faster or slower than they say. A fight moves in whole sixtieths: of
 * such times, some frames would bring it none and others two.
 */
function evenOut(seconds: number): number {
  const frames = Math.round(seconds / frameTime)
  return Math.abs(seconds / frameTime - frames) < 0.1 ? frames * frameTime : seconds
}
