/*
 * Checks which nodes a Mirror paints at each update, and which it leaves for later. The painter
 * handed to it only notes what it is given, so the tests read the order and number of paintings
 * from a list. They empty that list after the first update, which paints everything that is new,
 * and so count only what their own change brings about.
 */
import { expect, test, vi } from 'vitest'
import { Node } from '../../src/engine/Node'
import { stage } from '../support/stage'

// The library looks at the browser as soon as it is loaded.
vi.stubGlobal('navigator', { userAgent: '' })
const { Mirror } = await import('../../src/render/Mirror')
type Painter = ConstructorParameters<typeof Mirror>[1]

/** A hundred nodes of one name. */
function crowd(name: string): Node {
  // The others are children of the first, so hiding that one hides all hundred.
  const node = new Node(name)
  for (let i = 0; i < 99; i++) node.addChild(new Node(name))
  return node
}

test('new letters are drawn at once where they are seen, and elsewhere little by little or when it is shown', () => {
  const [hidden, next] = [crowd('hidden'), crowd('next')]
  const root = stage(crowd('seen'), hidden, next)
  let painted: string[] = []
  const mirror = new Mirror(root, ({ name }) => painted.push(name), () => {}, () => {})
  const count = (wanted: string) => painted.filter((name) => name === wanted).length
  hidden.active = next.active = false
  mirror.update()

  painted = []
  mirror.repaint()
  mirror.update()
  expect(count('seen')).toBe(100)
  // One update may paint only a few of the 200 hidden nodes, so that new letters do not hold up a
  // frame.
  expect(count('hidden') + count('next')).toBeLessThan(50)
  next.active = true
  mirror.update()
  expect(count('next')).toBe(100)
  // With the two updates before, the hidden nodes get 22 to be finished in, without ever being
  // shown.
  for (let i = 0; i < 20; i++) mirror.update()
  expect(count('hidden')).toBe(100)
  mirror.end()
})

test('a node that cannot be drawn keeps nothing else from the screen', () => {
  const listener = vi.spyOn(console, 'error').mockImplementation(() => {})
  const nodes = ['one', 'broken', 'other'].map((name) => new Node(name))
  const painted: string[] = []
  let isBroken = false
  const mirror = new Mirror(stage(...nodes), ({ name }) => {
    if (isBroken && name === 'broken') throw new Error('It cannot be drawn')
    painted.push(name)
  }, () => {}, () => {})
  // Alters each node, so that all need painting again. It hands out the same list every time: look
  // at the result before the next call empties it.
  const change = () => {
    painted.length = 0
    for (const node of nodes) node.width += 1
    mirror.update()
    return painted
  }
  isBroken = true
  expect(change()).toEqual(['one', 'other'])
  expect(listener).toHaveBeenCalledOnce()
  isBroken = false
  // A node that failed once is not given up: its next change has it painted again.
  expect(change()).toEqual(['one', 'broken', 'other'])
  mirror.end()
})

test('texts out of sight make room for others, and are drawn anew when they are shown', () => {
  const [seen, hidden] = [new Node(), new Node()]
  hidden.addChild(new Node())
  const painted: Node[] = []
  const write: Painter = (node, view) => {
    painted.push(node)
    // The view needs a text to its name, or there would be nothing to drop; the last callback of
    // the mirror takes it away again.
    view.texts = [{} as (typeof view.texts)[number]]
  }
  const mirror = new Mirror(stage(seen, hidden), write, () => {}, (view) => { view.texts = [] })
  hidden.active = false
  mirror.update()

  painted.length = 0
  mirror.dropHiddenTexts()
  mirror.update()
  // Dropping the texts must not by itself lead to painting, which would fill the room again at
  // once.
  expect(painted).toEqual([])
  hidden.active = true
  mirror.update()
  expect(new Set(painted)).toEqual(new Set([hidden, hidden.children[0]]))
  mirror.end()
})
