/*
 * Checks what clips, tweens and figures do to their nodes over time and when they report an end.
 * Nodes are put on the stage first, run() then moves time on, and mocks count the calls. An end
 * counts only when the thing ran through: replacing, stopping or hiding it stays silent.
 */
import { expect, test, vi } from 'vitest'
import { Animation, type Clip } from '../../src/engine/Animation'
import { Figure } from '../../src/engine/Figure'
import { part } from '../../src/engine/jsxRuntime'
import { Node } from '../../src/engine/Node'
import { stopTweens, tween, tweenForever } from '../../src/engine/tween'
import { Sprite } from '../../src/engine/visuals'
import { run, stage } from '../support/stage'

/**
 * A key is a time and a value: x slides evenly and stands at 5 after half a second, while the
 * picture jumps to 'on' there.
 */
const slide: Clip = {
  name: 'slide',
  duration: 1,
  tracks: [
    { field: 'x', keys: [[0, 0], [1, 10]] },
    { node: 'lamp', on: Sprite, field: 'frame', keys: [[0, 'off'], [0.5, 'on']] },
  ],
}
const turn: Clip = { name: 'turn', duration: 1, wrap: 'loop', tracks: [{ field: 'angle', keys: [[0, 0], [1, 360]] }] }

test('a clip tells its natural end once, and no other end', () => {
  const node = new Node()
  const lamp = new Node('lamp')
  const sprite = lamp.add(new Sprite())
  node.addChild(lamp)
  stage(node)
  const animation = node.add(part(Animation, { clips: [slide, turn] }))
  const ended = vi.fn()
  animation.finished.listen(ended)

  animation.play('slide')
  run(0.5)
  expect([node.x, sprite.frame]).toEqual([expect.closeTo(5), 'on'])
  // Cuts the slide off halfway; the loop that follows has no end of its own.
  animation.play('turn')
  run(3)
  animation.stop()
  animation.play('slide')
  node.active = false
  run(2)
  expect(ended).not.toHaveBeenCalled()
  node.active = true
  run(2)
  expect(ended).toHaveBeenCalledTimes(1)
  expect(animation.play('nothing')).toBe(false)

  // A pose without playing.
  const state = animation.getState(0)!
  state.time = 0.2
  state.sample()
  expect([node.x, animation.isPlaying]).toEqual([2, false])
})

test('tweens start each step from the current value, and a stopped one leaves it without a call', () => {
  const node = new Node()
  stage(node)
  const ended = vi.fn()
  // After 1.5 s the second step is halfway from 20 to 0, at 10; starting from the 10 of the first
  // step it would be at 5.
  tween(node, { to: { x: 10 }, time: 1 }, { call: () => { node.x = 20 } }, { to: { x: 0 }, time: 1 }, { call: ended })
  tweenForever(node, { by: { angle: 90 }, time: 0.5, ease: 'smooth' }, { wait: 0.5 })
  run(1.5)
  expect([node.x, node.angle]).toEqual([expect.closeTo(10), expect.closeTo(180, 0)])
  stopTweens(node)
  run(2)
  expect(node.x).toBeCloseTo(10)
  expect(ended).not.toHaveBeenCalled()
})

test('a figure plays its clips by name for one listener at a time', () => {
  const node = new Node()
  stage(node)
  const figure = node.add(new Figure())
  const first = vi.fn()
  const second = vi.fn()
  figure.onComplete = first
  figure.play('Attack')
  figure.onComplete = second
  figure.timeScale = 2
  run(figure.durationOf('Attack') / 2)
  // An unknown name changes nothing: its duration is 0 and 'Attack' stays the one playing.
  figure.play('Swim')
  run(5)
  expect(first).not.toHaveBeenCalled()
  expect(second.mock.calls).toEqual([['Attack']])
  expect([figure.durationOf('Attack'), figure.durationOf('Swim'), figure.playing]).toEqual([1, 0, 'Attack'])
})
