/*
 * Counts the click sounds that one tap on various controls causes, with a mock in place of the
 * audio manager.
 */
import { expect, test, vi } from 'vitest'
import type { Node } from '../../src/engine/Node'
import { touchEnd, touchStart } from '../../src/engine/touch'
import { GameVars } from '../../src/framework/GameVars'
import { PrimaryButton, Shade, Switch, Tabs } from '../../src/ui'
import { run, stage } from '../support/stage'

// The tap goes to the middle of the stage. With three tabs that is the second, not the chosen
// first one; a single tab is already chosen and stays silent.
test.for<[string, () => Node, number]>([
  ['a button', () => <PrimaryButton />, 1],
  ['a switch', () => <Switch />, 1],
  ['another tab', () => <Tabs names={['a', 'b', 'c']} />, 1],
  ['the chosen tab', () => <Tabs names={['a']} />, 0],
  ['the ground beside a popup', () => <Shade onTap={() => {}} />, 1],
  ['the ground beside a popup that stays', () => <Shade />, 0],
])('a tap on %s is heard by itself', ([, make, clicks]) => {
  const playClickButtonEffect = vi.fn()
  Object.assign(GameVars, { audio: { playClickButtonEffect } })
  stage(make())
  run(1)
  touchStart(0, 0)
  touchEnd(0, 0)
  expect(playClickButtonEffect).toHaveBeenCalledTimes(clicks)
})
