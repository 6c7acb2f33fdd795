import type { Component } from './Component'
import { guarded } from './guard'

interface Timer {
  owner: Component
  callback: () => void
  interval: number
  timesLeft: number
  elapsed: number
}

const timers = new Set<Timer>()
const timersOf = new WeakMap<Component, Map<() => void, Timer>>()

/** Those that run now; others wait for their component. */
export function countTimers(): number {
  return [...timers].filter(({ owner }) => owner.running).length
}

export function startTimer(owner: Component, callback: () => void, interval: number, times: number): void {
  cancelTimer(owner, callback)
  const timer: Timer = { owner, callback, interval, timesLeft: times, elapsed: 0 }
  timers.add(timer)
  const own = timersOf.get(owner) ?? new Map<() => void, Timer>()
  timersOf.set(owner, own.set(callback, timer))
}

export function cancelTimer(owner: Component, callback: () => void): void {
  const own = timersOf.get(owner)
  const timer = own?.get(callback)
  if (!own || !timer) return
  timers.delete(timer)
  own.delete(callback)
}

export function cancelTimers(owner: Component): void {
  timersOf.get(owner)?.forEach((timer) => timers.delete(timer))
  timersOf.delete(owner)
}

/** Whether a time has come; sums of frame times may fall short of it by a rounding error. */
export function isReached(elapsed: number, time: number): boolean {
  return elapsed + 1e-7 >= time
}

export function currentTimers(): Timer[] {
  return [...timers]
}

/** Advances those of the timers whose components run; each fires at most once a frame. */
export function stepTimers(waiting: readonly Timer[], dt: number): void {
  for (const timer of waiting) {
    if (!timers.has(timer) || !timer.owner.running) continue
    timer.elapsed += dt
    if (!isReached(timer.elapsed, timer.interval)) continue
    timer.elapsed = timer.elapsed > timer.interval && timer.interval > 0 ? timer.elapsed % timer.interval : 0
    timer.timesLeft -= 1
    if (timer.timesLeft <= 0) cancelTimer(timer.owner, timer.callback)
    guarded(timer.callback)
  }
}
