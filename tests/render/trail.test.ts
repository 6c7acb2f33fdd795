/*
 * Moves a node along a curve while it and its parent turn, and checks that the painted trail still
 * runs through the places where the node was in the world. The band is drawn in the node's own
 * space, so earlier places have to be worked out anew whenever the node or its parent turns.
 */
import { expect, test, vi } from 'vitest'
import { Node } from '../../src/engine/Node'
import { Trail } from '../../src/engine/Particles'
import type { NodeView } from '../../src/render/NodeView'
import type { Shape } from '../../src/render/shapes'

// The library looks at the browser as soon as it is loaded.
vi.stubGlobal('navigator', { userAgent: '' })
vi.mock('../../src/render/holeShape', () => ({ softEdge: () => null }))
const { paintTrail } = await import('../../src/render/particles')

test('a trail lies where its node has been, however that and its parent are turned and scaled', () => {
  const [parent, node] = [new Node(), new Node()]
  parent.addChild(node)
  parent.setPosition(300, 700)
  parent.setScale(2, -0.5)
  node.setScale(0.5, 3)
  const trail = node.add(new Trail())
  let band: Shape = { positions: [], uvs: [], indices: [] }
  // Stands in for a view and keeps the shape that was set last, which is the band as the final
  // frame sees it.
  const view = { addPiece: () => ({ setShape: (shape: Shape) => { band = shape } }) } as unknown as NodeView
  const way = Array.from({ length: 5 }, (_, frame) => {
    node.setPosition(40 * frame, 30 * frame ** 2)
    parent.angle = 30 * frame
    node.angle = -70 * frame
    paintTrail(trail, view, 1 / 60)
    return node.toWorld()
  })
  // The band begins at the node and runs back in time, hence the reversed way. Each place has a
  // left and a right corner, four numbers in all.
  way.reverse().forEach((place, index) => {
    const [leftX, leftY, rightX, rightY] = band.positions.slice(4 * index)
    // The place lies halfway between the two corners. Shapes count y the other way round than
    // nodes do, hence the minus.
    const middle = node.toWorld((leftX + rightX) / 2, -(leftY + rightY) / 2)
    expect(middle.x).toBeCloseTo(place.x)
    expect(middle.y).toBeCloseTo(place.y)
  })
})
