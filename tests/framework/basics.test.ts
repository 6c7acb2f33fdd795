/*
 * Tests small parts that much of the framework rests on: the timer, stored values, the safe area
 * and the content addresses. Several tests replace functions of the shared services object,
 * through which the tested code gets the player's id and the channel, so a changed answer counts
 * from the next call on.
 */
import { expect, test } from 'vitest'
import { stepFrame } from '../../src/engine/frame'
import { Node } from '../../src/engine/Node'
import { type CoveredEdges, resizeWindow } from '../../src/engine/view'
import { GameVars } from '../../src/framework/GameVars'
import { LocalStorageHelper } from '../../src/framework/LocalStorageHelper'
import { services } from '../../src/framework/services'
import { Timer } from '../../src/framework/Timer'
import { UISafeArea } from '../../src/framework/UISafeArea'
import { stage } from '../support/stage'

test('the timer calls what is registered in order, once, and keeps the run time', () => {
  const node = new Node()
  stage(node)
  const timer = node.add(new Timer())
  const calls: string[] = []
  const added = () => { calls.push('added') }
  // Takes its name from the target given at registration. It removes itself and adds another
  // function while the timer is going through its list, which must neither skip nor repeat a call.
  function once(this: { name: string }) {
    calls.push(this.name)
    timer.unregistUpdate(once)
    timer.registUpdate(added)
  }
  expect(timer.registUpdate(once, { name: 'first' })).toBe(true)
  // The same function is refused even with another target, and the first registration stays.
  expect(timer.registUpdate(once, { name: 'second' })).toBe(false)
  timer.registUpdate((dt) => calls.push(`${timer.getRunTime()} ${dt}`))
  timer.registLateUpdate(() => calls.push('late'))
  stepFrame(0.5)
  // The function added during the frame is still called in it, after those that were there before.
  // The run time already includes the current step.
  expect(calls.splice(0)).toEqual(['first', '0.5 0.5', 'added', 'late'])
  stepFrame(0.25)
  expect(calls).toEqual(['0.75 0.25', 'added', 'late'])
  expect([timer.unregistUpdate(added), timer.unregistUpdate(added)]).toEqual([true, false])
})

test('stored values belong to one player or to all, and a broken one counts as absent', () => {
  let playerId = 1001
  services.playerId = () => playerId
  LocalStorageHelper.SetNumber('A', 12.5)
  // The last argument false stores the value for all players.
  LocalStorageHelper.SetBoolean('B', true, false)
  LocalStorageHelper.SetItem('C', 'abc')
  expect(LocalStorageHelper.GetNumber('A')).toBe(12.5)
  expect(LocalStorageHelper.GetItem('B', false)).toBe('true')
  // 'abc' is no number, so the default 7 is used. As a boolean it is present but not 'true', which
  // gives false despite the default true.
  expect([LocalStorageHelper.GetNumber('C', 7), LocalStorageHelper.GetBoolean('C', true)]).toEqual([7, false])
  expect(LocalStorageHelper.GetObject('C')).toBeNull()
  playerId = 1002
  // The second player does not see A and gets the default, but does see the shared B.
  expect([LocalStorageHelper.GetNumber('A', 3), LocalStorageHelper.GetBoolean('B', false, false)]).toEqual([3, true])
})

// The width is scaled to 720 and the height with it. A window of 600 by 1300 becomes 1560 high,
// loses 80 at the top and moves down by 40. At 360 by 780 the scale is 2, so the covered edges 40
// and 20 become 80 and 40: 1560 - 120 = 1440, moved by (40 - 80) / 2 = -20. Less tall windows keep
// 1440.
test.each([
  ['2 : 1', 1080, 2160, 1440, 0],
  ['less tall', 1080, 1920, 1440, 0],
  ['2.1 : 1', 1000, 2100, 1512, 0],
  ['taller, with a cut-out', 600, 1300, 1480, -40],
  ['taller, of a device that tells what it covers', 360, 780, 1440, -20, { top: 40, bottom: 20 }],
])('the safe area of a window of %s', (_, width, height, areaHeight, y, covered?: CoveredEdges) => {
  const node = new Node()
  stage(node)
  node.add(new UISafeArea())
  resizeWindow(width, height, covered)
  expect([node.width, node.height, node.x, node.y]).toEqual([720, expect.closeTo(areaHeight), 0, y])
})

test('the addresses on the content server follow its root and the channel', () => {
  GameVars.cdnRoot = 'https://content/vexo/Android/'
  services.mainChannel = () => 'taptap'
  // The channel is part of the root address but not of the address of the version file.
  expect(GameVars.rootUrl).toBe('https://content/vexo/Android/taptap/')
  expect(GameVars.resourcesVersionUrl).toBe('https://content/vexo/Android/ResourcesVersion.dat')
})
