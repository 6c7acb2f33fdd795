/*
 * Checks where wheel turns go and when the mouse shows a hand over a button. Before each test a
 * fresh stage is built and its refs fill list and strip; turn() then rolls the wheel, lets time
 * pass and returns both offsets.
 */
import { beforeEach, expect, test } from 'vitest'
import { Button, TouchBlock } from '../../src/engine/Button'
import { isOverButton, turnWheel } from '../../src/engine/mouse'
import type { Node } from '../../src/engine/Node'
import { ScrollView } from '../../src/engine/ScrollView'
import { listenTouch, touchEnd, touchStart } from '../../src/engine/touch'
import { run, stage } from '../support/stage'

let list: ScrollView
let strip: ScrollView
let isOpen = true
/**
 * Has no handlers of its own; as the topmost node it lets touches through as long as isOpen is
 * true.
 */
const veil = (node: Node) => void listenTouch(node, {}, { isOpenAt: () => isOpen })

/** A column of 300 in a view of 100, with a row in it that goes sideways by 50, a button at its side, and a popup that covers the right half. */
beforeEach(() => {
  isOpen = true
  stage(
    <node>
      <ScrollView w={200} h={100} ref={(made) => (list = made)}>
        <node w={200} h={300} anchor={[0.5, 1]}>
          <ScrollView horizontal vertical={false} x={-60} y={-50} w={80} h={100} ref={(made) => (strip = made)}>
            <node w={130} h={100} anchor={[0, 0.5]} />
          </ScrollView>
          <Button x={-10} y={-50} w={20} h={100} />
        </node>
      </ScrollView>
      <node name="popup" x={60} w={80} h={100} parts={[new TouchBlock()]} />
      <node w={400} h={400} ref={veil} />
    </node>,
  )
})

function turn(x: number, dx: number, dy: number): number[] {
  turnWheel(x, 0, dx, dy)
  run(0.2)
  return [strip.offset.x, list.offset.y].map(Math.round)
}

test('the wheel moves the innermost list that still has a way to go', () => {
  // The strip can go 130 - 80 = 50 sideways: it takes 30, then the last 20, and the third turn
  // moves the list.
  expect(turn(-60, 0, 30)).toEqual([30, 0])
  expect(turn(-60, 0, 30)).toEqual([50, 0])
  expect(turn(-60, 0, 30)).toEqual([50, 30])
  expect(turn(-60, -40, 2)).toEqual([10, 30])
  // Quick turns add up, and end with the content.
  turnWheel(-10, 0, 0, 60)
  turnWheel(-10, 0, 0, 60)
  expect(turn(-10, 0, 0)).toEqual([10, 150])
  // The list ends at 300 - 100 = 200.
  expect(turn(-10, 0, 5000)).toEqual([10, 200])
  expect(turn(-10, 0, -5000)).toEqual([10, 0])
})

test('what takes no touches takes no wheel and shows no hand', () => {
  const both = () => [turn(-10, 0, 50)[1], isOverButton(-10, 0)]
  expect([turn(60, 0, 50)[1], isOverButton(60, 0)]).toEqual([0, false])
  isOpen = false
  expect(both()).toEqual([0, false])
  isOpen = true
  list.node.isTouchWall = true
  expect(both()).toEqual([0, false])
  list.node.isTouchWall = false
  touchStart(-10, 0)
  // While a finger is down, neither wheel nor hand works.
  expect(both()).toEqual([0, false])
  touchEnd(-10, 0)
  expect(isOverButton(-10, 0)).toBe(true)
  // Exactly 50, since none of the refused turns was kept for later.
  expect(both()[0]).toBe(50)
})
