/*
 * Sends notifications through the single AppFacade and logs who hears them. send returns and
 * empties the shared log, so a check covers just the notification it sent. Mediators listen from
 * construction to release, sub-views from init to the destruction of their node. What they release
 * matters, since the facade is shared by both tests.
 */
import { expect, test } from 'vitest'
import { Node } from '../../src/engine/Node'
import { AppFacade } from '../../src/framework/AppFacade'
import { MediatorBase } from '../../src/framework/MediatorBase'
import { ViewBase } from '../../src/framework/ViewBase'
import { stage } from '../support/stage'

/**
 * Adds the test's names to the type that lists the notifications, so that sendNotification accepts
 * them. This has no effect at run time.
 */
declare module '../../src/framework/AppFacade' {
  interface NotificationBodies { A: unknown; B: unknown; C: unknown }
}

const log: string[] = []
const send = (name: 'A' | 'B' | 'C', body?: unknown) => {
  AppFacade.ins.sendNotification(name, body)
  return log.splice(0)
}

class Listener extends MediatorBase {
  /**
   * B is listed but has no handler, C has a handler but is not listed. Neither is heard: both
   * steps are needed.
   */
  override listNotificationInterests() { return ['A', 'B'] }
  override onRegister() {
    this._notifiMap.set('A', this.onA)
    this._notifiMap.set('C', this.onA)
  }
  /**
   * The method is put into the map unbound, so it relies on being called with the mediator as
   * this. The class name in the log tells which registration answered.
   */
  onA(body: unknown) { log.push(`${this.constructor.name} ${body}`) }
}
class Other extends Listener {}

test('a mediator hears what it has listed and mapped, from its making to its release', () => {
  const first = new Listener()
  const twin = new Listener()
  const other = new Other()
  // Two listeners of one class give a single entry, while the derived class counts as its own.
  expect(send('A', 1)).toEqual(['Listener 1', 'Other 1'])
  expect(send('A')).toEqual(['Listener undefined', 'Other undefined'])
  expect([...send('B'), ...send('C')]).toEqual([])
  // All of a class share one registration.
  twin.release()
  first.release()
  expect(send('A', 2)).toEqual(['Other 2'])
  other.release()
  expect(send('A', 3)).toEqual([])
})

class View extends ViewBase<string> {
  override listNotificationInterests() { return ['A'] }
  override onRegister() { this._notifiMap.set('A', (body: unknown) => log.push(`view ${body}`)) }
  override initView(data?: string) { log.push(`data ${data}`) }
}

test('a sub-view hears from its first data until its node is destroyed, also while hidden', () => {
  const node = new Node()
  stage(node)
  const view = node.add(new View())
  expect(send('A', 1)).toEqual([])
  view.init('screen', 'x')
  // A second init passes its data on but does not register again: 'view 2' appears once.
  view.init('another', 'y')
  node.active = false
  expect(send('A', 2)).toEqual(['data x', 'data y', 'view 2'])
  node.destroy()
  expect(send('A', 3)).toEqual([])
})
