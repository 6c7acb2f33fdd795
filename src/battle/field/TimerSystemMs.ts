import { guarded } from '../../engine/guard'

/** Called with the timer's own parameters, the time of its tick, and whether this is its last firing. */
export type TimerCallback<Params extends object> = (params: Params, time: number, isLast: boolean) => void

/** A timer that would have to wait longer never fires. */
const LONGEST_DELAY = 604_800_000

/** Times may lie this part of a tick beside the tick that they mean. */
const TOLERANCE = 1e-6

interface Timer {
  readonly id: number
  /** The time until the first firing; null: one interval. */
  start: number | null
  readonly interval: number
  /** Firings left; 0 is no limit. */
  cycle: number
  readonly callback: TimerCallback<never>
  readonly params: object
  /** The time from which the delay counts. */
  base: number
  /** The tick at which it is due; -1 while it waits for its place. */
  tick: number
}

/**
 * Calls back after delays of its owner's own time. Time is cut into ticks and all timers of one tick lie together, so
 * that an advance looks at the ticks that it passes and at nothing else.
 */
export class TimerSystemMs {
  private lastId = 0
  private readonly timers = new Map<number, Timer>()
  /** Made since the end of the last tick, which gives timers their places. */
  private waiting: Timer[] = []
  private readonly byTick = new Map<number, Set<Timer>>()
  private lastTick = 0
  /** Time of the tick that is running; 0 between ticks. */
  private tickTime = 0
  private isPaused = false

  constructor(
    private readonly owner: { getTime(): number },
    private readonly tickLength: number,
  ) {}

  /** Back to the beginning of time, without any timer. */
  reset(): void {
    this.delAllTimer()
    this.lastId = 0
    this.lastTick = 0
    this.tickTime = 0
    this.isPaused = false
  }

  /**
   * The result is the timer's id. `start` is the time until the first firing, or false for one interval. `cycle` is the
   * number of firings; 0 is no limit.
   */
  newTimer<Params extends object>(
    start: number | false,
    interval: number,
    cycle: number,
    callback: TimerCallback<Params>,
    params = {} as Params,
  ): number {
    const timer: Timer = {
      id: ++this.lastId,
      start: start === false ? null : Math.max(start, this.tickLength),
      interval: Math.max(interval, this.tickLength),
      cycle,
      callback,
      params,
      base: this.tickTime || this.owner.getTime(),
      tick: -1,
    }
    this.timers.set(timer.id, timer)
    this.waiting.push(timer)
    return timer.id
  }

  delTimer(id: number): void {
    const timer = this.timers.get(id)
    if (!timer) return
    this.timers.delete(id)
    const sameTick = this.byTick.get(timer.tick)
    sameTick?.delete(timer)
    if (sameTick?.size === 0) this.byTick.delete(timer.tick)
  }

  delAllTimer(): void {
    this.timers.clear()
    this.waiting = []
    for (const timers of this.byTick.values()) timers.clear()
    this.byTick.clear()
  }

  /** Advances to a time. Whatever is due on the way fires, each at the time of its own tick. */
  realUpdate(time: number): void {
    const target = this.tickAt(time)
    if (this.lastTick >= target) return
    for (let tick = this.lastTick; tick <= target; tick++) this.runTick(tick, tick * this.tickLength)
    this.lastTick = target
    this.tickTime = 0
  }

  /** Only `pauseUpdate` heeds a pause: it stops at once, and goes on where it stopped. */
  pause(): void {
    this.isPaused = true
  }

  resume(): void {
    this.isPaused = false
  }

  pauseUpdate(time: number): void {
    const target = this.tickAt(time)
    for (let tick = this.lastTick; tick <= target && !this.isPaused; tick++) {
      this.lastTick = tick
      this.runTick(tick, tick * this.tickLength, true)
    }
    this.tickTime = 0
  }

  /** Jumps to a time: whatever is due on the way fires once, at that time. */
  jumpUpdate(time: number): void {
    const target = this.tickAt(time)
    for (let tick = this.lastTick; tick <= target; tick++) this.runTick(tick, time)
    this.lastTick = target
    this.tickTime = 0
  }

  private tickAt(time: number): number {
    return Math.ceil(time / this.tickLength - TOLERANCE)
  }

  private runTick(tick: number, time: number, heedsPause = false): void {
    this.tickTime = time
    const due = this.byTick.get(tick)
    for (const timer of due ?? []) {
      due!.delete(timer)
      this.fire(timer, time)
      if (heedsPause && this.isPaused) return
    }
    this.byTick.delete(tick)
    for (const timer of this.waiting) if (this.timers.has(timer.id)) this.place(timer)
    this.waiting = []
  }

  /** A repeating timer has its next place before it calls back: the callback may remove it. */
  private fire(timer: Timer, time: number): void {
    const isLast = timer.cycle === 1
    if (isLast) {
      this.timers.delete(timer.id)
    } else {
      if (timer.cycle > 0) timer.cycle -= 1
      timer.start = null
      timer.base = time
      this.place(timer)
    }
    guarded(timer.callback, timer.params as never, time, isLast)
  }

  private place(timer: Timer): void {
    const delay = timer.start ?? timer.interval
    if (delay > LONGEST_DELAY) {
      this.timers.delete(timer.id)
      return
    }
    timer.tick = this.tickAt(timer.base + delay)
    const sameTick = this.byTick.get(timer.tick)
    if (sameTick) sameTick.add(timer)
    else this.byTick.set(timer.tick, new Set([timer]))
  }
}
