import { Component } from '../engine/Component'
import { guarded } from '../engine/guard'

type FrameCallback = (dt: number) => void
type Registry = Map<FrameCallback, object | undefined>

/** Calls functions in every frame, outside any screen, and keeps the run time. */
export class Timer extends Component {
  private _runTime = 0
  private readonly updates: Registry = new Map()
  private readonly lateUpdates: Registry = new Map()

  /** False when the callback is there already; its first target then stays. */
  registUpdate(callback: FrameCallback, target?: object): boolean {
    return add(this.updates, callback, target)
  }

  unregistUpdate(callback: FrameCallback): boolean {
    return this.updates.delete(callback)
  }

  registLateUpdate(callback: FrameCallback, target?: object): boolean {
    return add(this.lateUpdates, callback, target)
  }

  unregistLateUpdate(callback: FrameCallback): boolean {
    return this.lateUpdates.delete(callback)
  }

  /** Seconds of all frames so far: the clock of every guard against repeated taps. */
  getRunTime(): number {
    return this._runTime
  }

  override update(dt: number): void {
    this._runTime += dt
    walk(this.updates, dt)
  }

  override lateUpdate(dt: number): void {
    walk(this.lateUpdates, dt)
  }
}

function add(registry: Registry, callback: FrameCallback, target?: object): boolean {
  if (registry.has(callback)) return false
  registry.set(callback, target)
  return true
}

/** What is added during the walk still runs in it; what leaves and comes back runs once. */
function walk(registry: Registry, dt: number): void {
  const called = new Set<FrameCallback>()
  for (const [callback, target] of registry) {
    if (called.has(callback)) continue
    called.add(callback)
    guarded(() => callback.call(target, dt))
  }
}
