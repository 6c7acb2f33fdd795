import type { FillMode } from '../engine/visuals'

/** Corners and triangles in a node's own coordinates, y growing downwards; places within the texture run from 0 to 1. */
export interface Shape {
  positions: number[]
  uvs: number[]
  indices: number[]
}

/** A cut-out of a page, and where it is shown in its picture. The page's width and height count as 1. */
export interface Cutout extends Box {
  u: number
  v: number
  uWidth: number
  vHeight: number
}

/** Size of a whole picture in design units, and the left, top, right and bottom borders that keep theirs. */
export interface Format {
  width: number
  height: number
  borders: readonly [number, number, number, number] | null
}

/** Where something is drawn, y growing downwards. */
export interface Box {
  x: number
  y: number
  width: number
  height: number
}

/** Corners of a convex area: x, y, u, v. */
type Corner = readonly [number, number, number, number]
type Area = Corner[]

export function quad({ x, y, width, height }: Box, u0 = 0, v0 = 0, u1 = 1, v1 = 1): Shape {
  return {
    positions: [x, y, x + width, y, x + width, y + height, x, y + height],
    uvs: [u0, v0, u1, v0, u1, v1, u0, v1],
    indices: [0, 1, 2, 0, 2, 3],
  }
}

/** A picture's cut-out, the picture being stretched to a box. */
export function stretched(cutout: Cutout, picture: Format, box: Box): Shape {
  const scaleX = box.width / picture.width
  const scaleY = box.height / picture.height
  const place = {
    x: box.x + cutout.x * scaleX,
    y: box.y + cutout.y * scaleY,
    width: cutout.width * scaleX,
    height: cutout.height * scaleY,
  }
  return quad(place, cutout.u, cutout.v, cutout.u + cutout.uWidth, cutout.v + cutout.vHeight)
}

/** The same with borders that keep their size; in a box smaller than the picture they shrink with it. */
export function bordered(cutout: Cutout, picture: Format, box: Box): Shape {
  const [left, top, right, bottom] = picture.borders ?? [0, 0, 0, 0]
  const shrink = Math.min(1, box.width / picture.width, box.height / picture.height)
  const xs = [0, left * shrink, box.width - right * shrink, box.width]
  const ys = [0, top * shrink, box.height - bottom * shrink, box.height]
  const us = [0, left / picture.width, 1 - right / picture.width, 1]
  const vs = [0, top / picture.height, 1 - bottom / picture.height, 1]
  const shape: Shape = { positions: [], uvs: [], indices: [] }
  for (let row = 0; row < 4; row++) {
    for (let column = 0; column < 4; column++) {
      shape.positions.push(box.x + xs[column], box.y + ys[row])
      shape.uvs.push(cutout.u + us[column] * cutout.uWidth, cutout.v + vs[row] * cutout.vHeight)
      if (row === 3 || column === 3) continue
      const corner = row * 4 + column
      shape.indices.push(corner, corner + 1, corner + 5, corner, corner + 5, corner + 4)
    }
  }
  return shape
}

/** A picture side by side in its own size; the middle one stands in the box's middle. */
export function tiled(cutout: Cutout, picture: Format, box: Box): Shape {
  const rows = repeat(box.y, box.height, picture.height)
  return join(repeat(box.x, box.width, picture.width).flatMap(([left, right, u0, u1]) => rows.map(([top, bottom, v0, v1]) => {
    const [u, v] = [(share: number) => cutout.u + share * cutout.uWidth, (share: number) => cutout.v + share * cutout.vHeight]
    return quad({ x: left, y: top, width: right - left, height: bottom - top }, u(u0), v(v0), u(u1), v(v1))
  })))
}

/** Fills a length with pictures: where each begins and ends, and the part of it that is seen. */
function repeat(start: number, length: number, size: number): [from: number, to: number, first: number, last: number][] {
  const end = start + length
  const middle = start + length / 2 - size / 2
  const parts: ReturnType<typeof repeat> = []
  for (let at = middle - Math.ceil((middle - start) / size) * size; at < end; at += size) {
    const [from, to] = [Math.max(at, start), Math.min(at + size, end)]
    parts.push([from, to, (from - at) / size, (to - at) / size])
  }
  return parts
}

/** Several shapes of one texture, drawn in their order. */
export function join(shapes: readonly Shape[]): Shape {
  const all: Shape = { positions: [], uvs: [], indices: [] }
  for (const { positions, uvs, indices } of shapes) {
    const first = all.positions.length / 2
    all.positions.push(...positions)
    all.uvs.push(...uvs)
    all.indices.push(...indices.map((index) => first + index))
  }
  return all
}

/** What is left of a shape when only a share of its box is shown. */
export function filled(shape: Shape, box: Box, mode: FillMode, share: number): Shape {
  const fill = Math.max(0, Math.min(1, share))
  if (mode === 'none' || fill === 1) return shape
  const areas = toAreas(shape)
  if (mode === 'horizontal') return toShape(areas.map((area) => cut(area, 1, 0, box.x + box.width * fill)))
  if (mode === 'vertical') return toShape(areas.map((area) => cut(area, 0, -1, -(box.y + box.height * (1 - fill)))))

  // Clockwise from the top: the right half first, then the left one.
  const x = box.x + box.width / 2
  const y = box.y + box.height / 2
  const turn = fill * 2 * Math.PI
  const aheadX = Math.cos(turn)
  const aheadY = Math.sin(turn)
  const behindHand = (area: Area) => cut(area, aheadX, aheadY, aheadX * x + aheadY * y)
  const right = areas.map((area) => cut(area, -1, 0, -x))
  if (fill <= 0.5) return toShape(right.map(behindHand))
  const left = areas.map((area) => cut(area, 1, 0, x))
  return toShape([...right, ...left.map(behindHand)])
}

/** Keeps the part of an area where x * normalX + y * normalY is at most `limit`. */
function cut(area: Area, normalX: number, normalY: number, limit: number): Area {
  const kept: Area = []
  area.forEach((corner, index) => {
    const next = area[(index + 1) % area.length]
    const distance = corner[0] * normalX + corner[1] * normalY - limit
    const nextDistance = next[0] * normalX + next[1] * normalY - limit
    if (distance <= 0) kept.push(corner)
    if (distance < 0 !== nextDistance < 0 && distance !== nextDistance) {
      const share = distance / (distance - nextDistance)
      if (share > 0 && share < 1) kept.push(corner.map((value, axis) => value + (next[axis] - value) * share) as unknown as Corner)
    }
  })
  return kept
}

/** The four-cornered areas of a shape that consists of such. */
function toAreas({ positions, uvs, indices }: Shape): Area[] {
  const corner = (index: number): Corner => [positions[index * 2], positions[index * 2 + 1], uvs[index * 2], uvs[index * 2 + 1]]
  const areas: Area[] = []
  for (let at = 0; at < indices.length; at += 6) areas.push([0, 1, 2, 5].map((offset) => corner(indices[at + offset])))
  return areas
}

function toShape(areas: Area[]): Shape {
  const shape: Shape = { positions: [], uvs: [], indices: [] }
  for (const area of areas) {
    if (area.length < 3) continue
    const first = shape.positions.length / 2
    for (const [x, y, u, v] of area) {
      shape.positions.push(x, y)
      shape.uvs.push(u, v)
    }
    for (let index = 2; index < area.length; index++) shape.indices.push(first, first + index - 1, first + index)
  }
  return shape
}
