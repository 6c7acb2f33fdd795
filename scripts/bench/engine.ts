import { stepFrame } from '../../src/engine/frame'
import { Layout } from '../../src/engine/Layout'
import { liveRoot, Node } from '../../src/engine/Node'
import { tweenForever } from '../../src/engine/tween'
import { Label, Sprite } from '../../src/engine/visuals'
import type { Measurement } from './measurement'

/** Milliseconds that a call takes, as the median of many. */
function time(rounds: number, call: () => void): number {
  const times: number[] = []
  for (let round = 0; round < rounds; round++) {
    const start = performance.now()
    call()
    times.push(performance.now() - start)
  }
  return times.toSorted((a, b) => a - b)[Math.floor(rounds / 2)]!
}

function newRoot(): Node {
  liveRoot?.destroy()
  const root = new Node()
  root.becomeRoot()
  return root
}

/** 2,000 nodes in groups of ten, of which 500 move by tweens. */
function measureFrame(): number {
  const root = newRoot()
  for (let group = 0; group < 200; group++) {
    const parent = new Node()
    root.addChild(parent)
    for (let index = 0; index < 9; index++) {
      const node = new Node()
      node.add(new Sprite()).frame = 'bench'
      parent.addChild(node)
      if (index < 2 || (index === 2 && group < 100)) {
        tweenForever(node, { to: { x: 50, y: 30 }, time: 1, ease: 'smooth' }, { to: { x: 0, y: 0 }, time: 1 })
      }
    }
  }
  return time(600, () => stepFrame(1 / 60))
}

/** 100 rows of a ground, two pictures and two texts. */
function measureList(): number {
  return time(50, () => {
    const list = new Node()
    const layout = list.add(new Layout())
    layout.kind = 'column'
    for (let index = 0; index < 100; index++) {
      const row = new Node()
      row.setSize(640, 120)
      for (let part = 0; part < 5; part++) {
        const node = new Node()
        row.addChild(node)
        if (part < 3) node.add(new Sprite()).frame = 'bench'
        else node.add(new Label()).text = `第 ${index} 行`
      }
      list.addChild(row)
    }
    newRoot().addChild(list)
    layout.arrange()
  })
}

export async function benchEngine(): Promise<Measurement[]> {
  return [
    { name: 'engine step, 2,000 nodes of which 500 move', value: measureFrame(), unit: 'ms', target: 1 },
    { name: 'a list of 100 rows with 5 parts each, made and laid out', value: measureList(), unit: 'ms', target: 8 },
  ]
}
