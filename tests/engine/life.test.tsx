/*
 * Checks the life of nodes and components, from joining the live tree to destruction, and the
 * turning of points between world and node. Loggers write their hooks into one log shared by the
 * module, and logged() empties it as it reads, so an expectation sees only what came after the
 * previous one. A test that leaves entries behind would spoil the next.
 */
import { expect, test, vi } from 'vitest'
import { Animation } from '../../src/engine/Animation'
import { Component } from '../../src/engine/Component'
import { stepFrame } from '../../src/engine/frame'
import { part } from '../../src/engine/jsxRuntime'
import { Node } from '../../src/engine/Node'
import { listenTouch, touchStart } from '../../src/engine/touch'
import { tween } from '../../src/engine/tween'
import { run, stage } from '../support/stage'

const log: string[] = []

class Logger extends Component {
  label = ''
  override onLoad() { log.push(`${this.label} load`) }
  override onEnable() { log.push(`${this.label} enable`) }
  override start() { log.push(`${this.label} start`) }
  override update() { log.push(`${this.label} update`) }
  override onDisable() { log.push(`${this.label} disable`) }
  /**
   * Notes whether the node still counts as valid while the hook runs.
   */
  override onDestroy() { log.push(`${this.label} destroy ${this.node.isValid}`) }
}

/** What has been logged since the last call. */
const logged = () => log.splice(0)

test('a subtree loads at once when it joins the live tree, and hears of every later come and go', () => {
  const root = stage()
  const tree = (
    <node parts={[part(Logger, { label: 'outer' })]}>
      <node parts={[part(Logger, { label: 'inner' })]} />
      <node name="hidden" active={false} parts={[part(Logger, { label: 'hidden' })]} />
    </node>
  )
  expect(logged()).toEqual([])
  root.addChild(tree)
  // The whole subtree is loaded before any of it is enabled, parents first, and the hidden node is
  // left out.
  expect(logged()).toEqual(['outer load', 'inner load', 'outer enable', 'inner enable'])
  stepFrame(0.1)
  expect(logged()).toEqual(['outer start', 'inner start', 'outer update', 'inner update'])

  tree.detach()
  expect(logged()).toEqual(['outer disable', 'inner disable'])
  stepFrame(0.1)
  root.addChild(tree)
  // No second load, and nothing was logged by the frame that passed while the tree was detached.
  expect(logged()).toEqual(['outer enable', 'inner enable'])

  // From one parent to another the life goes on.
  const other = new Node()
  root.addChild(other)
  other.addChild(tree)
  expect(logged()).toEqual([])

  tree.child('hidden')!.active = true
  expect(logged()).toEqual(['hidden load', 'hidden enable'])
})

test('a destroyed node is invalid when its components hear of it, and nothing of it runs any more', () => {
  const late = vi.fn()
  const clip = { name: 'move', duration: 0.1, tracks: [{ field: 'x', keys: [[0, 0], [0.1, 5]] }] } as const
  const animation = part(Animation, { clips: [clip] })
  const logger = part(Logger, { label: 'it' })
  const node = new Node()
  node.setSize(10, 10)
  stage(node)
  node.add(animation)
  node.add(logger)
  animation.finished.listen(late)
  animation.play(0)
  logger.scheduleOnce(late, 0.1)
  tween(node, { to: { y: 3 }, time: 0.1 }, { call: late })
  listenTouch(node, { start: late })
  // Drops the entries of load and enable.
  logged()

  node.destroy()
  expect(logged()).toEqual(['it disable', 'it destroy false'])
  expect(logger.isValid).toBe(false)
  // Would hit the node at the origin, and the run after it lasts longer than timer, tween and
  // clip.
  touchStart(0, 0)
  run(0.5)
  expect(late).not.toHaveBeenCalled()
  expect(logged()).toEqual([])
})

test('points are turned between the world and a node through scale, mirror, angle and anchor', () => {
  const inner = new Node()
  stage(
    <node x={100} y={50} scaleX={-2} scaleY={2} angle={90}>
      <node x={10} ref={(node) => node.addChild(inner)} />
    </node>,
  )
  inner.setPosition(0, 5)
  // The point (1, 2) is (1, 7) in the middle node and (11, 7) in the outer one; scaled (-22, 14),
  // turned by 90 degrees (-14, -22), and moved by (100, 50) it ends at (86, 28).
  const world = inner.toWorld(1, 2)
  expect(world.x).toBeCloseTo(100 - 14)
  expect(world.y).toBeCloseTo(50 - 22)
  const back = inner.toLocal(world.x, world.y)
  expect(back.x).toBeCloseTo(1)
  expect(back.y).toBeCloseTo(2)

  // The box follows the anchor.
  inner.setSize(10, 10)
  inner.setAnchor(0, 0)
  expect(inner.contains(world.x, world.y)).toBe(true)
  inner.setAnchor(1, 1)
  expect(inner.contains(world.x, world.y)).toBe(false)
})
