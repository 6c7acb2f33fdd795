import { guarded } from '../engine/guard'
import { platform } from '../engine/platform'

const frameTime = 1 / 60

/** Screens of 120 frames a second and more skip some: the game needs 60. Those of 90 keep them all, half would be too few. */
const shortestFrame = frameTime * 0.6

/** Ticks once a second also while the page is hidden, when the page's own timers are held back. */
const clockProgram = 'setInterval(() => postMessage(0), 1000)'

/** Calls `frame` with the seconds that have passed, and `stepHidden` while nobody can see it; the result ends the loop. */
export function runFrames(frame: (dt: number) => void, stepHidden = frame): () => void {
  let last = performance.now()
  let request = requestAnimationFrame(next)

  function next(now: number): void {
    request = requestAnimationFrame(next)
    const passed = (now - last) / 1000
    if (passed < shortestFrame) return
    last = now
    if (!platform.isHidden()) guarded(frame, passed)
  }

  // The time away does not count.
  const restart = () => (last = performance.now())
  document.addEventListener('visibilitychange', restart)

  // Hidden, the game keeps answering messages, but its own time stands still.
  const clock = new Worker(URL.createObjectURL(new Blob([clockProgram])))
  clock.addEventListener('message', () => {
    if (platform.isHidden()) guarded(stepHidden, frameTime)
  })

  return () => {
    cancelAnimationFrame(request)
    clock.terminate()
    document.removeEventListener('visibilitychange', restart)
  }
}
