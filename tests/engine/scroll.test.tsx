import { expect, test, vi } from 'vitest'
import { Button } from '../../src/engine/Button'
import { Layout } from '../../src/engine/Layout'
import { ScrollView } from '../../src/engine/ScrollView'
import { touchEnd, touchMove, touchStart } from '../../src/engine/touch'
import { Label } from '../../src/engine/visuals'
import { run, stage } from '../support/stage'

/** A view of 100 × 100 on a content ten times as high, with a button at its top. */
function makeView(onClick = () => {}) {
  let view!: ScrollView
  stage(
    <ScrollView w={100} h={100} ref={(made) => (view = made)}>
      <node w={100} h={1000} anchor={[0.5, 1]}>
        <Button name="button" y={-50} w={100} h={100} onClick={onClick} />
      </node>
    </ScrollView>,
  )
  return view
}

test('a scroll view tells of every movement, at most one visible area apart', () => {
  const view = makeView()
  const places: number[] = []
  view.scrolled.listen(() => places.push(Math.round(view.offset.y)))
  view.scrollTo(0, 250)
  expect(places.splice(0)).toEqual([83, 167, 250])
  view.scrollTo(0, 5000, 0.5)
  run(0.5)
  expect(places.at(-1)).toBe(900)
  expect(Math.max(...places.map((place, index) => place - (places[index - 1] ?? 250)))).toBeLessThanOrEqual(100)
  places.length = 0
  // Moved from outside, it tells in the next frame.
  view.content.y -= 150
  run(1 / 60)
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
  for (const y of [-20, -400]) touchMove(0, y)
  touchEnd(0, -400)
  expect(view.offset.y).toBeLessThan(0)
  run(1)
  expect(view.offset.y).toBeCloseTo(0)
  expect(click).not.toHaveBeenCalled()

  touchStart(0, 0)
  touchMove(2, 3)
  touchEnd(2, 3)
  expect(click).toHaveBeenCalledTimes(1)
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
  expect(layout.node.height).toBe(55)
  expect(places()).toEqual([[-30, 7.5], [20, 7.5], [-30, -17.5]])

  Object.assign(layout, { kind: 'row', fit: false, centered: true })
  layout.arrange()
  expect(places().map(([x]) => x)).toEqual([-50, 0, 50])

  const text = new Label()
  layout.node.children[0].add(text)
  Object.assign(layout, { kind: 'column', fit: true })
  text.text = '两行\n文字'
  layout.arrange()
  expect(layout.node.height).toBeGreaterThan(10 + 2 * 28 + 2 * 25)
})
