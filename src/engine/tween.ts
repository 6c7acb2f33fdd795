/*
 * Changes numeric fields of objects over time by working through lists of steps. Starting a tween
 * files it in a set of all running ones and in a map by target, and stopping takes it out of both.
 * The frame callback advances those whose node is live, or that have no node. When a node ends,
 * its tweens and those of its components stop, while tweens on plain objects go on until they
 * finish or are stopped.
 */
import { Component } from './Component'
import { onEveryFrame } from './frame'
import { guarded } from './guard'
import { Node, onNodeEnd } from './Node'
import { isReached } from './timers'

export const easings = {
  linear: (t: number) => t,
  smooth: (t: number) => t * t * (3 - 2 * t),
  /** Waits before it sets off. */
  late: (t: number) => (t < 0.35 ? 0 : easings.smooth((t - 0.35) / 0.65)),
  quadOut: (t: number) => t * (2 - t),
  // Overshoots: at t = 0.5 it gives about 1.09, so values pass their goal and come back.
  backOut: (t: number) => 1 + 2.70158 * (t - 1) ** 3 + 1.70158 * (t - 1) ** 2,
  elasticOut: (t: number) => (t === 0 || t === 1 ? t : 2 ** (-10 * t) * Math.sin(((t - 0.075) * 2 * Math.PI) / 0.3) + 1),
} as const
export type Easing = keyof typeof easings

type NumberFields<T> = { [K in keyof T as T[K] extends number ? K : never]?: number }

/** One step of a tween: move numbers, wait, or call. */
export type TweenStep<T> =
  | { to: NumberFields<T>; time: number; ease?: Easing }
  | { by: NumberFields<T>; time: number; ease?: Easing }
  | { wait: number }
  | { call: () => void }

interface Move {
  key: string
  from: number
  to: number
}

/** A running sequence of steps on one target. */
export class Tween {
  private index = 0
  private elapsed = 0
  /**
   * Start and goal of each field in the current step; null until its first move, so a repeated
   * `by` adds to where the last round ended.
   */
  private moves: Move[] | null = null
  done = false
  private readonly takesTime: boolean

  constructor(
    readonly target: object,
    private readonly steps: readonly TweenStep<never>[],
    private roundsLeft: number,
  ) {
    // Without a step longer than 0, an endless tween would never leave the loop in `step`.
    this.takesTime = steps.some((step) => ('wait' in step ? step.wait : 'time' in step ? step.time : 0) > 0)
  }

  stop(): void {
    this.done = true
    tweens.delete(this)
    const own = tweensOf.get(this.target)
    own?.delete(this)
    // The map holds its targets strongly, so an empty set must not stay behind.
    if (own?.size === 0) tweensOf.delete(this.target)
  }

  step(dt: number): void {
    this.elapsed += dt
    while (!this.done) {
      const step = this.steps[this.index]
      if (!step) {
        this.roundsLeft -= 1
        if (this.roundsLeft <= 0) return this.stop()
        this.index = 0
        // An endless sequence without any length runs once a frame.
        if (!this.takesTime) return
        continue
      }
      if ('call' in step) {
        this.index += 1
        // The callback may stop this very tween; the loop then ends before another step.
        guarded(step.call)
        continue
      }
      const time = 'wait' in step ? step.wait : step.time
      const isOver = isReached(this.elapsed, time)
      if (!('wait' in step)) this.move(step, isOver ? 1 : this.elapsed / time)
      if (!isOver) return
      // Time left over goes to the next step: with steps of 0.1 and 0.2 and a frame of 0.15, the
      // second starts with 0.05, a quarter done. The tolerance in `isReached` could leave a tiny
      // negative rest, hence the 0.
      this.elapsed = Math.max(0, this.elapsed - time)
      this.moves = null
      this.index += 1
    }
  }

  private move(step: Exclude<TweenStep<never>, { wait: number } | { call: () => void }>, progress: number): void {
    const values = this.target as Record<string, number>
    const isRelative = 'by' in step
    this.moves ??= Object.entries<number>(isRelative ? step.by : step.to).map(([key, value]) => {
      const from = values[key] ?? 0
      return { key, from, to: isRelative ? from + value : value }
    })
    const share = easings[step.ease ?? 'linear'](progress)
    for (const { key, from, to } of this.moves) {
      values[key] = isColor(key) ? mixColor(from, to, share) : progress === 1 ? to : from + (to - from) * share
    }
  }
}

const tweens = new Set<Tween>()
const tweensOf = new Map<object, Set<Tween>>()

/** Runs the steps one after another; several tweens may work on one target. */
export function tween<T extends object>(target: T, ...steps: TweenStep<T>[]): Tween {
  return start(target, steps, 1)
}

/** Runs the steps again and again until it is stopped or the target's node ends. */
export function tweenForever<T extends object>(target: T, ...steps: TweenStep<T>[]): Tween {
  return start(target, steps, Infinity)
}

function start<T extends object>(target: T, steps: TweenStep<T>[], rounds: number): Tween {
  const running = new Tween(target, steps as unknown as TweenStep<never>[], rounds)
  tweens.add(running)
  tweensOf.set(target, (tweensOf.get(target) ?? new Set()).add(running))
  return running
}

/** Stops every tween of a target where it stands; no call step follows. */
export function stopTweens(target: object): void {
  for (const running of tweensOf.get(target) ?? []) running.stop()
}

function nodeOf(target: object): Node | null {
  return target instanceof Node ? target : target instanceof Component ? target.node : null
}

onEveryFrame((dt) => {
  // Works on a copy, so tweens started by a callback wait for the next frame.
  for (const running of [...tweens]) {
    const node = nodeOf(running.target)
    if (!running.done && (!node || node.live)) running.step(dt)
  }
})

onNodeEnd((node) => {
  stopTweens(node)
  node.components.forEach(stopTweens)
})

export function isColor(key: string): boolean {
  return key.endsWith('olor')
}

/**
 * Mixes red, green and blue separately: 0x000000 to 0xff8800 at share 0.5 gives 0x804400.
 */
export function mixColor(from: number, to: number, share: number): number {
  const mix = (shift: number) => {
    const start = (from >> shift) & 255
    return Math.round(start + (((to >> shift) & 255) - start) * share) << shift
  }
  return mix(16) | mix(8) | mix(0)
}
