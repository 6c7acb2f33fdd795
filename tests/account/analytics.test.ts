/*
 * Starts the launch controller on a bare node and checks what it does with a platform that has
 * analytics: it starts them with the build's id and address, gives them the device's id, and
 * brings up the main node by the next frame.
 */
import { expect, test, vi } from 'vitest'
import { LaunchController } from '../../src/app/LaunchController'
import { stepFrame } from '../../src/engine/frame'
import { liveRoot, Node } from '../../src/engine/Node'
import { usePlatform } from '../../src/engine/platform'
import { GameVars } from '../../src/framework/GameVars'

vi.spyOn(console, 'log').mockImplementation(() => {})

test('a measured build starts the analytics under its id, and then the game', () => {
  const analytics = { start: vi.fn(), getDeviceId: () => 'phone', setDistinctId: vi.fn() }
  usePlatform({ analytics })
  const node = new Node()
  // Set before the node becomes the root, as the analytics are expected to have started with these
  // values right after that.
  Object.assign(node.add(new LaunchController()), { appId: 'mine', serverUrl: 'https://records.example' })
  node.becomeRoot()
  expect(analytics.start).toHaveBeenCalledWith({ appId: 'mine', serverUrl: 'https://records.example', autoTrack: { appShow: true, appHide: true } })
  expect(analytics.setDistinctId).toHaveBeenCalledWith('phone')
  stepFrame(1 / 60)
  expect([liveRoot?.find('MainApp')?.live, GameVars.isTestEnv]).toEqual([true, true])
})
