import type { Component } from './Component'
import { guarded } from './guard'
import { stepTimers } from './timers'

// Sets keep their order, skip what is removed during a walk, and still visit what is added during it.
const starting = new Set<Component>()
const updating = new Set<Component>()
const lateUpdating = new Set<Component>()
const started = new WeakSet<Component>()

/** Steps that run in every frame before the components: loads, tweens, clips. */
const earlySteps: ((dt: number) => void)[] = []
export function onEveryFrame(step: (dt: number) => void): void {
  earlySteps.push(step)
}

export function enterFrame(component: Component): void {
  if (!started.has(component)) starting.add(component)
  if (component.update) updating.add(component)
  if (component.lateUpdate) lateUpdating.add(component)
}

export function dropFromFrame(component: Component): void {
  starting.delete(component)
  updating.delete(component)
  lateUpdating.delete(component)
}

function startComponents(): void {
  for (const component of starting) {
    starting.delete(component)
    started.add(component)
    guarded(() => component.start())
  }
}

/** One frame of the whole tree: `dt` seconds have passed. */
export function stepFrame(dt: number): void {
  startComponents()
  for (const step of earlySteps) guarded(step, dt)
  stepTimers(dt)
  for (const component of updating) {
    if (starting.size > 0) startComponents()
    guarded((time: number) => component.update?.(time), dt)
  }
  for (const component of lateUpdating) guarded((time: number) => component.lateUpdate?.(time), dt)
}
