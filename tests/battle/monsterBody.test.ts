/*
 * Drives a monster's body through blows on a staged node and checks the scale, height and struck
 * face that result.
 */
import { expect, test } from 'vitest'
import { MonsterBody } from '../../src/battle/fighters/MonsterBody'
import { Figure } from '../../src/engine/Figure'
import { Node } from '../../src/engine/Node'
import { run, stage } from '../support/stage'

test('a body struck while it comes out ends upright, and one that left in the middle of a blow comes back clean', () => {
  const root = stage()
  const node = new Node()
  const body = node.add(new MonsterBody(false))
  const pose = () => [node.scaleX, node.scaleY, node.y]
  root.addChild(node)
  body.comeOut()
  run(0.1)
  body.strike()
  run(0.05)
  // At 0.15 seconds the coming out and the blow overlap; half a second later neither may have left
  // a trace.
  expect(pose()).not.toEqual([1, 1, 0])
  run(0.5)
  expect(pose()).toEqual([1, 1, 0])
  body.strike()
  node.detach()
  // No frame runs after detaching, so the rest pose must be there at once.
  expect(pose()).toEqual([1, 1, 0])
})

test('a body under steady fire shows its face most of the time', () => {
  const root = stage()
  const node = new Node()
  const body = node.add(new MonsterBody(false))
  const figure = new Node()
  root.addChild(node)
  node.addChild(figure)
  const face = figure.add(new Figure())
  let white = 0
  for (let frame = 0; frame < 60; frame++) {
    body.strike()
    run(1 / 60)
    // With a blow before each of the 60 frames, the face may be hidden in at most 14 of them.
    if (face.struck) white += 1
  }
  expect(white).toBeGreaterThan(0)
  expect(white).toBeLessThan(60 / 4)
})
