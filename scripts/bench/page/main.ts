/*
 * Measures how long a browser takes to step and draw a tree of sprites, a quarter of them moving.
 * Once the tree is on the screen, `measure` runs in 240 animation frames, and then `frameTimes`
 * appears on the window, which also tells that the run is over.
 */
import { stepFrame } from '../../../src/engine/frame'
import { Node } from '../../../src/engine/Node'
import { tweenForever } from '../../../src/engine/tween'
import { Sprite } from '../../../src/engine/visuals'
import { loadRest, openScreen } from '../../../src/render/browser'

/** 2,000 nodes in groups of ten, all in sight; every fourth one moves in every frame. */
function makeTree(): Node {
  const root = new Node()
  for (let group = 0; group < 200; group++) {
    const parent = new Node()
    parent.setPosition(36 + (group % 10) * 72, 36 + Math.floor(group / 10) * 72)
    root.addChild(parent)
    for (let index = 0; index < 9; index++) {
      const node = new Node()
      node.setSize(40, 40)
      node.add(new Sprite()).frame = 'ui/star'
      parent.addChild(node)
      // Two in each of the 200 groups and a third in every other one: 400 + 100 = 500 of 2,000.
      const isMoving = index < 2 || (index === 2 && group % 2 === 0)
      if (isMoving) tweenForever(node, { to: { x: 20, y: 12, angle: 90 }, time: 1 }, { to: { x: 0, y: 0, angle: 0 }, time: 1 })
    }
  }
  return root
}

const screen = await openScreen(document.getElementById('game')!)
await loadRest(screen)
const root = makeTree()
root.becomeRoot()
screen.show(root)

const times: number[] = []
function measure(): void {
  const start = performance.now()
  stepFrame(1 / 60)
  screen.draw(1 / 60)
  times.push(performance.now() - start)
  // The first 40 times are left out, so 200 remain.
  if (times.length < 240) requestAnimationFrame(measure)
  else Object.assign(window, { frameTimes: times.slice(40) })
}
requestAnimationFrame(measure)
