/*
 * Times the engine without a browser, once for running frames and once for building. The frame
 * measurement makes its tree of nodes beforehand and times only the steps, while the list
 * measurement makes, stages and arranges a new list within each timed call.
 */
import { stepFrame } from '../../src/engine/frame'
import { Layout } from '../../src/engine/Layout'
import { Node } from '../../src/engine/Node'
import { tweenForever } from '../../src/engine/tween'
import { Label, Sprite } from '../../src/engine/visuals'
import { stage } from '../../tests/support/stage'
import { type Measurement, timeCall } from './measurement'

/** 2,000 nodes in groups of ten, of which 500 move by tweens. */
function measureFrame(): number {
  const root = stage()
  // Each group is a parent with nine children, so 200 groups make 2,000 nodes, not counting the
  // root.
  for (let group = 0; group < 200; group++) {
    const parent = new Node()
    root.addChild(parent)
    for (let index = 0; index < 9; index++) {
      const node = new Node()
      node.add(new Sprite()).frame = 'bench'
      parent.addChild(node)
      // Two children of each group move, which makes 400, and a third one in the first 100 groups
      // brings them to 500.
      if (index < 2 || (index === 2 && group < 100)) {
        tweenForever(node, { to: { x: 50, y: 30 }, time: 1, ease: 'smooth' }, { to: { x: 0, y: 0 }, time: 1 })
      }
    }
  }
  // 600 steps are ten seconds of game time. A tween needs two seconds to go and return, so the
  // median covers several full rounds of movement.
  return timeCall(600, () => stepFrame(1 / 60))
}

/** 100 rows of a ground, two pictures and two texts. */
function measureList(): number {
  return timeCall(50, () => {
    const list = new Node()
    const layout = list.add(new Layout())
    layout.kind = 'column'
    for (let index = 0; index < 100; index++) {
      const row = new Node()
      row.setSize(640, 120)
      for (let part = 0; part < 5; part++) {
        const node = new Node()
        // Parts 0 to 2 are pictures, the ground among them, and parts 3 and 4 are texts.
        row.addChild(node)
        if (part < 3) node.add(new Sprite()).frame = 'bench'
        else node.add(new Label()).text = `第 ${index} 行`
      }
      list.addChild(row)
    }
    stage(list)
    layout.arrange()
  })
}

export async function benchEngine(): Promise<Measurement[]> {
  return [
    { name: 'engine step, 2,000 nodes of which 500 move', value: measureFrame(), unit: 'ms', target: 1 },
    { name: 'a list of 100 rows with 5 parts each, made and laid out', value: measureList(), unit: 'ms', target: 8 },
  ]
}
