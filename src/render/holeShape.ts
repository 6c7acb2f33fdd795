/*
 * Builds the mesh and the texture for darkness with a soft, rounded hole in it. `dimAround` lists
 * triangles whose u says how dark each point is, and `softEdge` makes the strip of opacity that u
 * looks up. The middle of the hole gets no triangles at all, so whatever lies beneath shows there
 * unchanged.
 */
import { CanvasSource, Texture } from 'pixi.js'
import type { HoleMask } from '../engine/visuals'
import type { Box, Shape } from './shapes'

/** Points on each rounded corner of the hole. */
const cornerPoints = 12

let edge: Texture | null = null

/** White that fades in from left to right; u runs from the hole's edge to full darkness. */
export function softEdge(): Texture {
  if (edge) return edge
  const canvas = document.createElement('canvas')
  canvas.width = 64
  canvas.height = 1
  // Kept by the page itself: it is drawn once, and has to outlive a graphics card that fails.
  const context = canvas.getContext('2d', { willReadFrequently: true })!
  const fade = context.createLinearGradient(0, 0, 64, 0)
  // Flat at both ends, so that no line shows where the fade meets the hole or the full dark: a
  // share of 0.25 gives an opacity of about 0.16, and 0.5 gives 0.5.
  for (let step = 0; step <= 8; step++) {
    const share = step / 8
    fade.addColorStop(share, `rgb(255 255 255 / ${share * share * (3 - 2 * share)})`)
  }
  context.fillStyle = fade
  context.fillRect(0, 0, 64, 1)
  edge = new Texture({ source: new CanvasSource({ resource: canvas, alphaMode: 'premultiply-alpha-on-upload' }) })
  return edge
}

/**
 * The centres of the first and last of the 64 pixels: sampling there mixes in nothing from beyond
 * the strip's ends.
 */
const clear = 0.5 / 64
const dark = 1 - clear

/** A dark box with a hole: four bars around the hole, its corners, and the soft edge between. */
export function dimAround(hole: HoleMask, box: Box): Shape {
  const shape: Shape = { positions: [], uvs: [], indices: [] }
  const addPoint = (x: number, y: number, u: number) => {
    shape.positions.push(x, y)
    shape.uvs.push(u, 0.5)
    return shape.positions.length / 2 - 1
  }
  const addBar = (left: number, top: number, right: number, bottom: number) => {
    if (right <= left || bottom <= top) return
    const first = addPoint(left, top, dark)
    addPoint(right, top, dark)
    addPoint(right, bottom, dark)
    addPoint(left, bottom, dark)
    shape.indices.push(first, first + 1, first + 2, first, first + 2, first + 3)
  }
  const right = box.x + box.width
  const bottom = box.y + box.height
  if (hole.holeWidth <= 0 || hole.holeHeight <= 0) {
    addBar(box.x, box.y, right, bottom)
    return shape
  }

  const { feather } = hole
  const halfWidth = hole.holeWidth / 2
  const halfHeight = hole.holeHeight / 2
  // A larger radius would make the corners overlap: a hole of 100 by 40 with `round` 30 gets 20.
  const round = Math.min(hole.round, halfWidth, halfHeight)
  const x = hole.holeX
  // The hole's y counts upward, the box's downward.
  const y = -hole.holeY
  const outer = { left: x - halfWidth - feather, top: y - halfHeight - feather, right: x + halfWidth + feather, bottom: y + halfHeight + feather }
  addBar(box.x, box.y, right, outer.top)
  addBar(box.x, outer.bottom, right, bottom)
  // Only between the upper and lower bars, which span the whole width: an overlap would be
  // darkened twice.
  addBar(box.x, Math.max(box.y, outer.top), outer.left, Math.min(bottom, outer.bottom))
  addBar(outer.right, Math.max(box.y, outer.top), right, Math.min(bottom, outer.bottom))

  const ring: { inner: number; outer: number }[] = []
  // Clockwise on the screen from the top, so that neighbours in `ring` also join along the
  // straight sides.
  for (const [sideX, sideY, from] of [[1, -1, -90], [1, 1, 0], [-1, 1, 90], [-1, -1, 180]] as const) {
    const centerX = x + sideX * (halfWidth - round)
    const centerY = y + sideY * (halfHeight - round)
    const corner = addPoint(sideX > 0 ? outer.right : outer.left, sideY > 0 ? outer.bottom : outer.top, dark)
    for (let step = 0; step <= cornerPoints; step++) {
      const angle = ((from + (90 * step) / cornerPoints) * Math.PI) / 180
      const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
      ring.push({
        inner: addPoint(centerX + cos * round, centerY + sin * round, clear),
        outer: addPoint(centerX + cos * (round + feather), centerY + sin * (round + feather), dark),
      })
      // A fan from the square corner fills what the arc leaves open. The first point of an arc has
      // no partner in its own corner yet.
      if (step > 0) shape.indices.push(corner, ring.at(-2)!.outer, ring.at(-1)!.outer)
    }
  }
  ring.forEach((point, index) => {
    // The last pair joins the first, which closes the ring.
    const next = ring[(index + 1) % ring.length]
    shape.indices.push(point.inner, point.outer, next.outer, point.inner, next.outer, next.inner)
  })
  return shape
}
