/*
 * Checks which callbacks a frame runs and when timers count. Components on a stage note their
 * calls in arrays or mocks while stepFrame or run moves time on, so order and number can be
 * compared.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Component } from '../../src/engine/Component'
import { stepFrame } from '../../src/engine/frame'
import { Node } from '../../src/engine/Node'
import { tween } from '../../src/engine/tween'
import { run, stage } from '../support/stage'

afterEach(() => { vi.restoreAllMocks() })

class Worker extends Component {
  constructor(readonly work: () => void) { super() }
  override update() { this.work() }
}

test('a frame calls what is added during its walk, not what is removed, and survives what throws', () => {
  const root = stage()
  const calls: string[] = []
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const last = new Worker(() => calls.push('last'))
  const self: Worker = new Worker(() => {
    calls.push('self')
    root.remove(self)
    // It stands later in the walk, and is gone before its turn comes.
    root.remove(last)
    root.add(new Worker(() => calls.push('added')))
  })
  const blinking = new Worker(() => {
    calls.push('blinking')
    // Off and on again within its own update must not give it a second turn in this frame.
    blinking.enabled = false
    blinking.enabled = true
  })
  root.add(new Worker(() => { throw new Error('broken') }))
  for (const worker of [self, blinking, last]) root.add(worker)
  stepFrame(0.1)
  expect(calls).toEqual(['self', 'blinking', 'added'])
  expect(error).toHaveBeenCalledTimes(1)
})

test('timers of a component tick after each full interval, pause while it is not active, and do not double', () => {
  const node = new Node()
  stage(node)
  const component = node.add(new Component())
  const tick = vi.fn()
  const once = vi.fn()
  component.schedule(tick, 1)
  // The same function again does not make a second timer.
  component.schedule(tick, 1)
  component.scheduleOnce(once)
  stepFrame(1 / 60)
  expect(once).toHaveBeenCalledTimes(1)
  run(1 - 1 / 60)
  expect(tick).toHaveBeenCalledTimes(1)
  node.active = false
  run(3)
  node.active = true
  run(2)
  expect(tick).toHaveBeenCalledTimes(3)
  // One long frame brings a single tick, not ten.
  stepFrame(10)
  expect(tick).toHaveBeenCalledTimes(4)
  component.unscheduleAll()
  run(2)
  expect(tick).toHaveBeenCalledTimes(4)
})

test('a timer that is set during a frame begins with the next one', () => {
  const calls: string[] = []
  class Late extends Component {
    override start() { this.scheduleOnce(() => calls.push('start')) }
  }
  const component = new Late()
  stage().add(component)
  tween(component, { call: () => component.schedule(() => calls.push('second'), 1, 1) })
  // Both timers are set within this frame, so its full second does not count for them; otherwise
  // 'second' would be due already.
  stepFrame(1)
  expect(calls).toEqual([])
  stepFrame(1)
  expect(calls).toEqual(['start', 'second'])
})
