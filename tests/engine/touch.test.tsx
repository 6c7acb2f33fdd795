/*
 * Drives the touch functions with made-up fingers and checks which nodes, buttons, toggles and
 * lists answer. Trees are put on the stage around the point 0, 0, so a node of width 40 at x 100
 * reaches from 80 to 120. Handlers write to one shared log, which logged returns and empties; it
 * also runs before each test, so nothing is carried over. Where a test needs time to pass, it
 * calls run between the start and the end of a touch.
 */
import { beforeEach, expect, test } from 'vitest'
import { Button, TouchBlock } from '../../src/engine/Button'
import { part } from '../../src/engine/jsxRuntime'
import { Layout } from '../../src/engine/Layout'
import type { Node } from '../../src/engine/Node'
import { ScrollView } from '../../src/engine/ScrollView'
import { Toggle, ToggleGroup } from '../../src/engine/Toggle'
import { listenTouch, touchEnd, touchMove, touchStart } from '../../src/engine/touch'
import { tween } from '../../src/engine/tween'
import { Mask, Sprite } from '../../src/engine/visuals'
import { dressButton, PrimaryButton, SoundButton } from '../../src/ui'
import { run, stage } from '../support/stage'

const log: string[] = []
const logged = () => log.splice(0)
beforeEach(logged)

/** Logs every event of a node. */
function listen(name: string, options?: Parameters<typeof listenTouch>[2]): (node: Node) => void {
  // Gives a handler for one phase; void keeps the number that push returns from becoming the
  // handler's result.
  const write = (phase: string) => () => void log.push(`${name} ${phase}`)
  return (node) => {
    listenTouch(node, { start: write('start'), move: write('move'), end: write('end'), cancel: write('cancel') }, options)
  }
}

function tap(x: number, y: number): void {
  touchStart(x, y)
  touchEnd(x, y)
}

test('a touch stays with the node that took its start, and is heard around it', () => {
  stage(
    <node w={100} h={100} ref={listen('all', { early: true })}>
      <node w={50} h={50} ref={listen('below')} />
      <node w={50} h={50} ref={listen('outer')}>
        <node w={20} h={20} ref={listen('inner')} />
      </node>
    </node>,
  )
  // The node below has the same place as outer but comes before it in the tree, so it lies under
  // it and hears nothing. The early listener is told before the inner ones.
  touchStart(0, 0)
  expect(logged()).toEqual(['all start', 'inner start', 'outer start'])
  // At 15 the finger has left inner, which reaches to 10, but the touch still belongs to it. The
  // second finger that starts next is not heard at all.
  touchMove(15, 0)
  touchStart(5, 5, 1)
  // The point 40 is inside the large node, which reaches to 50, yet that one is told cancel too:
  // what counts is that the touch ended outside inner, which took it.
  touchEnd(40, 0)
  expect(logged()).toEqual(['all move', 'inner move', 'outer move', 'all cancel', 'inner cancel', 'outer cancel'])
  tap(45, 45)
  expect(logged()).toEqual(['all start', 'all end'])
})

test('a filter above the screens lets a touch pass or keeps it, and hears the end either way', () => {
  let isOpen = true
  const filter = listen('filter', { isOpenAt: () => isOpen })
  stage(
    <node>
      <Button w={50} h={50} onClick={() => log.push('click')} />
      <node w={100} h={100} ref={filter} />
    </node>,
  )
  // While the filter is open, both it and the button under it hear the touch. Once closed it keeps
  // the touch from the button, but still gets its own start and end.
  tap(0, 0)
  isOpen = false
  tap(0, 0)
  expect(logged()).toEqual(['filter start', 'filter end', 'click', 'filter start', 'filter end'])
})

test('buttons act where they can be seen and touched', () => {
  const clicks = (name: string) => ({ name, w: 40, h: 40, onClick: () => log.push(name) })
  const root = stage(
    <node>
      <Button {...clicks('covered')} />
      <node w={100} h={100} parts={[new TouchBlock()]} />
      <node x={100} w={40} h={40} parts={[new Mask()]}>
        <Button {...clicks('clipped')} x={30} />
      </node>
      <Button {...clicks('cell')} x={200}>
        <Button {...clicks('tap off')} interactable={false} />
      </Button>
    </node>,
  )
  tap(0, 0)
  // The clipped button reaches from 110 to 150, but its mask ends at 120, so 130 is cut off and
  // 115 in the next tap is not.
  tap(130, 0)
  expect(logged()).toEqual([])
  tap(115, 0)
  // The inner button takes no taps and lets this one through to the button that encloses it.
  tap(200, 0)
  expect(logged()).toEqual(['clipped', 'cell'])

  // A long press clicks as well, a release beside the button does not, and the button is as large as before.
  touchStart(200, 0)
  // Four seconds of holding do not spoil the click. The cell reaches from 180 to 220, so the
  // release at 205 counts and the one at 250 does not.
  run(4)
  touchEnd(205, 0)
  touchStart(200, 0)
  touchEnd(250, 0)
  expect(logged()).toEqual(['cell'])
  expect(root.children[0].child('cell')!.scaleX).toBe(1)

  // A wall takes all touches that reach its layer, wherever they are.
  root.children[0].child('covered')!.isTouchWall = true
  // This wall lies under the clipped button, which is met first and still clicks.
  tap(115, 0)
  expect(logged()).toEqual(['clipped'])
  root.children[0].child('cell')!.isTouchWall = true
  // The cell comes last and so lies on top. As a wall it stops touches far outside its own area,
  // and at 200 it no longer clicks either.
  tap(115, 0)
  tap(200, 0)
  expect(logged()).toEqual([])
})

test('a small button is met a little beside it, unless something else lies there', () => {
  const clicks = (name: string, x: number, size: number) => ({ name, x, w: size, h: size, onClick: () => log.push(name) })
  stage(
    <node>
      <node w={400} h={400} parts={[new TouchBlock()]} />
      <Button {...clicks('card', 0, 200)}>
        <Button {...clicks('plus', 0, 40)} />
        <Button {...clicks('minus', 50, 20)} />
        <Button {...clicks('off', 0, 0)} />
      </Button>
      <Button {...clicks('behind', 130, 20)} />
      <node x={130} w={60} h={60} parts={[new TouchBlock()]} />
    </node>,
  )
  // The plus reaches to 20 from its middle. A touch 43 away on both axes still meets it, one 45
  // away goes to the card beneath.
  tap(-43, 43)
  tap(-45, 0)
  // At 28 the edge of plus is 8 away and that of minus 12, so plus wins although the middle of
  // minus is nearer. At 31 the distances are 11 and 9, and minus wins. The button without size
  // lies there too but is never met.
  tap(28, 0)
  tap(31, 0)
  tap(95, 0)
  // The block over this button ends at 160. At 170 there is just the ground, so the button is met
  // beside its own place, although that place is covered.
  tap(170, 0)
  expect(logged()).toEqual(['plus', 'card', 'plus', 'minus', 'card', 'behind'])
})

test('a button that is pressed while it still grows becomes as large as it should', () => {
  const button = <Button w={100} h={100} scale={0.5} />
  stage(button)
  tween(button, { to: { scaleX: 1, scaleY: 1 }, time: 0.2 })
  touchStart(0, 0)
  // Longer than the tween of 0.2, so the growing ends while the finger is down. Restoring the size
  // found at the start of the press would leave the button too small.
  run(0.5)
  touchEnd(0, 0)
  expect([button.scaleX, button.scaleY]).toEqual([1, 1])
})

test('a button that is used up while a finger is on it looks like that afterwards', () => {
  const button = <PrimaryButton />
  stage(button)
  touchStart(0, 0)
  // The picture changes during the press, and the release must not bring back the one from before.
  dressButton(button.get(SoundButton)!, 'disabled')
  touchEnd(0, 0)
  expect(button.get(Sprite)!.frame).toBe('ui/button/disabled')
})

test('a row stays as it is while one of its buttons is pressed', () => {
  const buttons = [0.5, 1, 1].map((scale) => <Button w={100} h={100} scale={scale} />)
  stage(<Layout>{buttons}</Layout>)
  run(0.1)
  const row = () => [...buttons.map(({ x }) => x), buttons[0].toWorld(50).x]
  // The scaled widths 50, 100 and 100 make a row of 250 that begins at -125, which puts the
  // middles at -100, -25 and 75. The last number is the right edge of the first button: -100 + 50
  // * 0.5 = -75.
  expect(row()).toEqual([-100, -25, 75, -75])
  touchStart(-100, 0)
  run(0.1)
  // The pressed button shrinks from 0.5 to 0.47, which moves its edge to -76.5. The layout must
  // not take this for a new width, or the neighbours would shift under the finger.
  expect(row()).toEqual([-100, -25, 75, -76.5])
  touchEnd(-100, 0)
  expect(row()).toEqual([-100, -25, 75, -75])
})

test('one toggle of a group is on, and only taps call handlers', () => {
  const group = new ToggleGroup()
  const toggles = [0, 1].map((index) => part(Toggle, { group, onToggle: (isOn) => log.push(`${index} ${isOn}`) }))
  stage(<node>{toggles.map((toggle, index) => <node x={index * 50} w={40} h={40} parts={[toggle]} />)}</node>)
  // Set by code, so no handler runs.
  toggles[0].checked = true
  expect(logged()).toEqual([])
  tap(50, 0)
  tap(50, 0)
  // The tap turns the first toggle off without calling its handler, and a second tap on the chosen
  // one changes nothing.
  expect(logged()).toEqual(['1 true'])
  expect(toggles.map(({ checked }) => checked)).toEqual([false, true])
})

test('a finger whose release was lost does not keep the next one out', () => {
  stage(<Button w={50} h={50} onClick={() => log.push('click')} />)
  touchStart(0, 0, 1)
  // Finger 1 still holds the button, so this one is refused and its release clicks nothing.
  touchStart(0, 0, 2)
  touchEnd(0, 0, 2)
  expect(logged()).toEqual([])
  // With true as the last argument the start drops whatever is still held, here finger 1, whose
  // end never came.
  touchStart(0, 0, 3, true)
  touchEnd(0, 0, 3)
  expect(logged()).toEqual(['click'])
})

test('a finger that only rests keeps no other one out, and nothing is pressed by both', () => {
  stage(
    <node>
      <Button w={3000} h={4000} onClick={() => log.push('ground')} />
      <Button w={50} h={50} onClick={() => log.push('click')} />
      <ScrollView x={200} w={50} h={50}>
        <node w={50} h={50} />
      </ScrollView>
    </node>,
  )
  // Finger 1 rests at x and moves by 5, while finger 2 taps the small button in the middle.
  const tapWhileHolding = (x: number) => {
    touchStart(x, 0, 1)
    touchStart(0, 0, 2)
    touchMove(x + 5, 0, 1)
    touchEnd(0, 0, 2)
    touchEnd(x, 0, 1)
    return logged()
  }
  // Resting on the ground or on the button itself leaves one click, that of the second finger; the
  // resting one adds none. A finger on the list keeps the other one out.
  expect({ ground: tapWhileHolding(100), button: tapWhileHolding(0), list: tapWhileHolding(200) }).toEqual({ ground: ['click'], button: ['click'], list: [] })
})
