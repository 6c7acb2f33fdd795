/*
 * Builds a component's tree with JSX, puts it under a live root and follows it to its end. The
 * component writes its life-cycle calls to its own log. Building alone must trigger none of them;
 * they begin when the tree joins the root and frames are stepped.
 */
import { expect, test } from 'vitest'
import { Component } from '../../src/engine/Component'
import { stepFrame } from '../../src/engine/frame'
import { part } from '../../src/engine/jsxRuntime'
import { Node } from '../../src/engine/Node'
import { tween } from '../../src/engine/tween'
import { Label, Sprite } from '../../src/engine/visuals'

test('a screen written as a tree fills the fields of its component and lives when it joins the live tree', () => {
  class Screen extends Component {
    title!: Label
    log: string[] = []
    override onLoad() { this.log.push('load') }
    override start() { this.log.push('start') }
    override update(dt: number) { this.log.push(`update ${dt}`) }
    override onDestroy() { this.log.push('destroy') }
  }
  // Made before the tree, because the ref of the label writes into it while the tree is being
  // built.
  const screen = new Screen()
  const tree = (
    <node name="root" parts={[screen]}>
      <Sprite frame="panel" w={100} h={50} parts={[part(Label, { text: 'x' })]} />
      <Label ref={(label) => (screen.title = label)} text="hello" x={3} />
    </node>
  )
  expect(screen.title.text).toBe('hello')
  expect(screen.title.node.x).toBe(3)
  expect(screen.log).toEqual([])

  const root = new Node('live')
  root.becomeRoot()
  root.addChild(tree)
  tween(tree, { to: { x: 10 }, time: 1 })
  stepFrame(0.5)
  // Half of a tween of one second from 0 to 10.
  expect(tree.x).toBe(5)
  tree.destroy()
  stepFrame(0.5)
  // The step after destroy adds no second update.
  expect(screen.log).toEqual(['load', 'start', 'update 0.5', 'destroy'])
})
