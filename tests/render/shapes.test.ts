/*
 * Checks the geometry of pictures that are stretched, partly filled, bordered or repeated. Each
 * shape is a list of corners with places in the texture, and triangles that point into it by
 * index. The tests compare covered area, single corners and texture places with numbers worked out
 * for one box of 100 by 40, whose area is 4000.
 */
import { expect, test } from 'vitest'
import type { FillMode } from '../../src/engine/visuals'
import { bordered, filled, type Shape, stretched, tiled } from '../../src/render/shapes'

const box = { x: -50, y: -20, width: 100, height: 40 }
const picture = { width: 40, height: 40, borders: [10, 10, 10, 10] } as const
/**
 * The picture takes up only a part of its texture: u runs from 0.5 to 0.9 and v from 0.25 to 0.45.
 * Mixing up the whole texture with this part would show in the numbers below.
 */
const cutout = { x: 0, y: 0, width: 40, height: 40, u: 0.5, v: 0.25, uWidth: 0.4, vHeight: 0.2 }

/** The triangles of a shape as lists of corners. */
function triangles({ positions, indices }: Shape): [number, number][][] {
  const corners = indices.map((index): [number, number] => [positions[index * 2], positions[index * 2 + 1]])
  return Array.from({ length: indices.length / 3 }, (_, at) => corners.slice(at * 3, at * 3 + 3))
}

function area(shape: Shape): number {
  // Half the cross product of two sides is the area of a triangle; its sign is dropped, so the
  // order of the corners does not matter.
  return triangles(shape).reduce((sum, [a, b, c]) => {
    return sum + Math.abs((b![0] - a![0]) * (c![1] - a![1]) - (c![0] - a![0]) * (b![1] - a![1])) / 2
  }, 0)
}

// Each row gives the mode, the share asked for, the share that must be seen, and a corner that
// must be part of it. A share of 1.5 counts as 1, and a share of 0 covers nothing.
test.each<[FillMode, number, number, [number, number] | null]>([
  ['horizontal', 0.3, 0.3, [-50, -20]],
  ['vertical', 0.25, 0.25, [-50, 20]],
  ['radial', 0.25, 0.25, [50, -20]],
  ['radial', 0.75, 0.75, [-50, 20]],
  ['radial', 0, 0, null],
  ['horizontal', 1.5, 1, [50, 20]],
])('a picture filled %s by %f shows that share of it, from the right side', (mode, share, shown, corner) => {
  const shape = filled(stretched(cutout, picture, box), box, mode, share)
  expect(area(shape)).toBeCloseTo(shown * 4000)
  if (corner) expect(triangles(shape).flat()).toContainEqual(corner)
  // What is left of the picture stays where it was.
  for (let at = 0; at < shape.uvs.length; at += 2) {
    // Filling cuts and does not squeeze. Where 0.3 of the width is shown, the cut lies at x = -20,
    // and u there is 0.5 + 0.4 * 30 / 100 = 0.62.
    expect(shape.uvs[at]).toBeCloseTo(0.5 + (0.4 * (shape.positions[at] + 50)) / 100)
    expect(shape.uvs[at + 1]).toBeCloseTo(0.25 + (0.2 * (shape.positions[at + 1] + 20)) / 40)
  }
})

test('borders keep their size in a large box, and shrink with the picture in a small one', () => {
  const columns = (width: number) => bordered(cutout, picture, { ...box, width }).positions.filter((_, index) => index % 2 === 0).slice(0, 4)
  expect(columns(100)).toEqual([-50, -40, 40, 50])
  // The box is half as wide as the picture, so the borders of 10 shrink to 5 and leave 10 for the
  // middle.
  expect(columns(20)).toEqual([-50, -45, -35, -30])
})

test('a repeated picture fills its box, whole in the middle and cut at the edges', () => {
  const shape = tiled(cutout, picture, box)
  expect(area(shape)).toBeCloseTo(4000)
  const xs = shape.positions.filter((_, at) => at % 2 === 0)
  // One copy, 40 wide, lies around the middle from -20 to 20. That leaves 30 on either side, three
  // quarters of a copy.
  expect([...new Set(xs)].sort((a, b) => a - b)).toEqual([-50, -20, 20, 50])
  // The last quarter of the picture is missing on the right, the first one on the left.
  const us = (x: number) => [...new Set(shape.uvs.filter((_, at) => at % 2 === 0 && shape.positions[at] === x))].map((u) => Number(u.toFixed(3)))
  // A quarter of the picture is 0.1 in u: the left edge starts at 0.5 + 0.1, the right one ends at
  // 0.9 - 0.1.
  expect([us(-50), us(50)]).toEqual([[0.6], [0.8]])
})
