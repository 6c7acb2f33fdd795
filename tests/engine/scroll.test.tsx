/*
 * Checks how a scroll view follows, flings, springs back and reports, and how a layout places its
 * cells. makeView puts a view on a new stage, flick plays a finger frame by frame, and the tests
 * then read the offset after some time. The offset grows as the content moves up; with the default
 * content it goes from 0 to 1000 - 100 = 900, and beyond either end for a moment.
 */
import { expect, test, vi } from 'vitest'
import { Button } from '../../src/engine/Button'
import { stepFrame } from '../../src/engine/frame'
import { isSeen } from '../../src/engine/lastChange'
import { Layout } from '../../src/engine/Layout'
import { ScrollView } from '../../src/engine/ScrollView'
import { touchEnd, touchMove, touchStart } from '../../src/engine/touch'
import { Label } from '../../src/engine/visuals'
import { run, stage } from '../support/stage'

/** A view of 100 × 100 on a higher content, with a button at its top or all over it. */
function makeView(onClick = () => {}, { height = 1000, buttonHeight = 100 } = {}) {
  let view!: ScrollView
  stage(
    <ScrollView w={100} h={100} ref={(made) => (view = made)}>
      <node w={100} h={height} anchor={[0.5, 1]}>
        <Button name="button" y={-buttonHeight / 2} w={100} h={buttonHeight} onClick={onClick} />
      </node>
    </ScrollView>,
  )
  return view
}

/** Drags upwards by these ways, one after each frame, and lets go. */
function flick(...ways: number[]): void {
  let y = 0
  touchStart(0, y)
  for (const way of ways) {
    touchMove(0, (y += way))
    run(1 / 60)
  }
  touchEnd(0, y)
}

test('a scroll view tells of every movement, at most one visible area apart', () => {
  const view = makeView()
  const places: number[] = []
  view.scrolled.listen(() => places.push(Math.round(view.offset.y)))
  view.scrollTo(0, 250)
  // 250 is more than two views of 100, so it is cut into three equal steps.
  expect(places.splice(0)).toEqual([83, 167, 250])
  view.scrollTo(0, 5000, 0.5)
  run(0.5)
  expect(places.at(-1)).toBe(900)
  // The list was emptied before, so the first place is measured from 250, where the view stood.
  expect(Math.max(...places.map((place, index) => place - (places[index - 1] ?? 250)))).toBeLessThanOrEqual(100)
  places.length = 0
  // Moved from outside, it tells in the next frame.
  view.content.y -= 150
  run(1 / 60)
  // From 900 to 750 in two steps of 75.
  expect(places.splice(0)).toEqual([825, 750])
  view.scrollToFraction(0, 0.5)
  expect(view.offset.y).toBe(450)
  view.scrollToBottom()
  view.scrollToTop()
  expect(view.offset).toEqual({ x: 0, y: 0 })
})

test('a drag that starts on a button scrolls on, comes back from beyond the end, and does not click', () => {
  const click = vi.fn()
  const view = makeView(click)
  touchStart(0, 0)
  for (let y = 10; y <= 40; y += 10) {
    touchMove(0, y)
    run(1 / 60)
  }
  touchEnd(0, 40)
  expect(view.offset.y).toBeGreaterThan(25)
  const released = view.offset.y
  run(0.1)
  expect(view.offset.y).toBeGreaterThan(released)
  view.stop()

  touchStart(0, 0)
  // Pulls the content below its top edge, so that it has to spring back.
  for (const y of [-20, -400]) touchMove(0, y)
  touchEnd(0, -400)
  expect(view.offset.y).toBeLessThan(0)
  run(1)
  expect(view.offset.y).toBeCloseTo(0)
  expect(click).not.toHaveBeenCalled()

  // A finger rolls a little as it taps.
  touchStart(0, 0)
  touchMove(2, 14)
  touchEnd(2, 14)
  expect(click).toHaveBeenCalledTimes(1)
})

test.each([1 / 60, 0.2])('what is flung to its end runs softly over it and comes back once, in frames of %f s', (frame) => {
  const view = makeView()
  flick(50, 50, 50, 50)
  const places: number[] = []
  for (let time = 0; time < 2; time += frame) {
    stepFrame(frame)
    places.push(view.offset.y)
  }
  const furthest = Math.max(...places)
  expect(furthest).toBeGreaterThan(900)
  expect(furthest).toBeLessThan(1000)
  const turn = places.indexOf(furthest)
  // Rising up to the furthest place and falling after it, each part equals its sorted copy; a
  // second swing would break the order.
  expect(places).toEqual([...places.slice(0, turn).sort((a, b) => a - b), ...places.slice(turn).sort((a, b) => b - a)])
  expect(places.at(-1)).toBeCloseTo(900)
})

test('where a finger has drawn something, that has to be seen before it can be paid for', () => {
  makeView()
  // A point outside the view, which reaches only to x = 50.
  const beside = { startX: 80, startY: 0, target: null }
  run(1)
  expect(isSeen(beside)).toBe(true)
  // It rests at last, so that nothing rolls on.
  flick(20, 20, 20, 0, 0, 0, 0, 0)
  run(0.1)
  expect(isSeen(beside)).toBe(false)
  run(0.3)
  expect(isSeen(beside)).toBe(true)
})

test('a finger stops what rolls and presses nothing, and the next one presses', () => {
  const click = vi.fn()
  // The button covers the whole content, so a tap meets it wherever the list has rolled to.
  const view = makeView(click, { buttonHeight: 1000 })
  flick(20, 20, 20, 20)
  run(0.1)
  const { y } = view.offset
  const tap = () => {
    touchStart(0, 0)
    run(0.1)
    touchEnd(0, 0)
    run(0.1)
  }
  tap()
  expect([click.mock.calls.length, view.offset.y]).toEqual([0, y])
  tap()
  expect(click).toHaveBeenCalledTimes(1)

  // What the game itself scrolls arrives all the same.
  view.scrollTo(0, 500, 0.3)
  run(0.1)
  tap()
  run(0.2)
  expect([click.mock.calls.length, view.offset.y]).toEqual([1, 500])

  // Caught on its way back from beyond the end, it stays under the finger and goes on from there.
  view.scrollTo(0, 0)
  flick(-40, -40, -40, 0, 0, 0, 0)
  run(0.1)
  const caught = view.offset.y
  expect(caught).toBeLessThan(-10)
  touchStart(0, 0)
  run(0.1)
  touchMove(0, -20)
  run(0.1)
  // Beyond the end the content follows at half the way: 20 of the finger give 10.
  expect(view.offset.y).toBeCloseTo(caught - 10)
  touchEnd(0, -20)
  run(1 / 60)
  expect(Math.abs(view.offset.y - caught + 10)).toBeLessThan(5)
  run(1)
  expect(view.offset.y).toBeCloseTo(0)
})

test('equal flicks roll equally far, however the moves of the finger fall into frames, and a finger that rests lets nothing roll', () => {
  const rollAfter = (...ways: number[]) => {
    // High enough that the roll does not meet the end, which would shorten it.
    const view = makeView(undefined, { height: 10_000 })
    flick(...ways)
    const { y } = view.offset
    run(4)
    return view.offset.y - y
  }
  const roll = rollAfter(80, 80, 80, 80, 80, 80)
  // As far as other lists on a phone.
  expect(roll).toBeGreaterThan(1900)
  expect(roll).toBeLessThan(2300)
  // Six frames and 480 in sum like the first flick; only the spread differs.
  for (const ways of [[80, 80, 80, 80, 160, 0], [80, 80, 80, 80, 0, 160], [80, 80, 160, 0, 80, 80]]) {
    expect(Math.abs(rollAfter(...ways) / roll - 1), String(ways)).toBeLessThan(0.1)
  }
  expect(rollAfter(80, 80, 80, 0, 0, 0, 0, 0)).toBe(0)
})

test('a layout places what is active and can be measured at once, as a row or as a grid', () => {
  let layout!: Layout
  const cell = (active = true) => <node w={40} h={20} active={active} />
  stage(
    <Layout kind="grid" gapX={10} gapY={5} padTop={10} w={100} h={0} ref={(made) => (layout = made)}>
      {[cell(), cell(false), cell(), cell()]}
    </Layout>,
  )
  const places = () => layout.node.children.filter(({ active }) => active).map(({ x, y }) => [x, y])
  layout.arrange()
  // Two cells with their gap take 90 of 100, so three make two rows: 10 + 20 + 5 + 20.
  expect(layout.node.height).toBe(55)
  // The top lies at 27.5; less the padding and half a cell the first row is at 7.5, the next 25
  // lower.
  expect(places()).toEqual([[-30, 7.5], [20, 7.5], [-30, -17.5]])

  Object.assign(layout, { kind: 'row', fit: false, centered: true })
  layout.arrange()
  // Together 140 wide, and centred although the node has only 100.
  expect(places().map(([x]) => x)).toEqual([-50, 0, 50])

  const text = new Label()
  layout.node.children[0].add(text)
  Object.assign(layout, { kind: 'column', fit: true })
  text.text = '两行\n文字'
  layout.arrange()
  // Padding, two lines of at least 28, and the two other cells with a gap each.
  expect(layout.node.height).toBeGreaterThan(10 + 2 * 28 + 2 * 25)
})
