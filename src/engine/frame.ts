import type { Component } from './Component'
import { guarded, tellFault } from './guard'
import { currentTimers, stepTimers } from './timers'

// Sets keep their order, skip what is removed during a walk, and still visit what is added during it.
const starting = new Set<Component>()
const updating = new Set<Component>()
const lateUpdating = new Set<Component>()
const started = new WeakSet<Component>()
let walks = 0

type Step = (dt: number) => void
const earlySteps: Step[] = []
const lastSteps: Step[] = []

/** Steps that run in every frame before the components: loads, tweens. */
export function onEveryFrame(step: Step): void {
  earlySteps.push(step)
}

/** Steps that run in every frame after the components, before it is drawn: sizes of texts, layouts. */
export function onFrameEnd(step: Step): void {
  lastSteps.push(step)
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

/** Calls a hook of every component once, also of one that leaves and comes back during the walk. */
function walk(components: Set<Component>, hook: 'update' | 'lateUpdate', dt: number): void {
  walks += 1
  for (const component of components) {
    if (component.lastWalk === walks) continue
    component.lastWalk = walks
    if (starting.size > 0) startComponents()
    try {
      component[hook]?.(dt)
    } catch (error) {
      tellFault(error)
    }
  }
}

/** One frame of the whole tree: `dt` seconds have passed. */
export function stepFrame(dt: number): void {
  // Timers that are set in this frame begin with the next.
  const timers = currentTimers()
  startComponents()
  for (const step of earlySteps) guarded(step, dt)
  stepTimers(timers, dt)
  walk(updating, 'update', dt)
  walk(lateUpdating, 'lateUpdate', dt)
  for (const step of lastSteps) guarded(step, dt)
}
