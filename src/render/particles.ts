/*
 * Advances and draws thrown particles and the band behind a moving node, adding the results as
 * pieces to the node's view. Particles are aged, moved and dropped first, then new ones are thrown
 * out, then all are drawn; a trail ages and drops its old places before it records the present
 * one. What lasts between calls sits in two weak maps keyed by component, and a changed `rounds`
 * starts it anew. Coordinates here grow upwards and are turned over only when corners are written,
 * since shapes grow downwards.
 */
import type { Node, Point } from '../engine/Node'
import type { ParticleLook, Particles, Trail } from '../engine/Particles'
import { platform } from '../engine/platform'
import type { NodeView } from './NodeView'
import { softEdge } from './holeShape'
import { findPicture } from './pictures'
import { stretched, type Shape } from './shapes'

/**
 * Place and speed are relative to the node, so what flies moves along with it. `angle` and `spin`
 * are in degrees, counterclockwise.
 */
interface Particle {
  frame: string
  x: number
  y: number
  speedX: number
  speedY: number
  angle: number
  spin: number
  age: number
  life: number
}

/** What one component has in the air. */
interface Flight {
  rounds: number
  elapsed: number
  /**
   * Counts all particles of the round, also those that have ended, so it must not be derived from
   * `particles`.
   */
  thrown: number
  particles: Particle[]
}

const flights = new WeakMap<Particles, Flight>()

function between([from, to]: readonly [number, number]): number {
  return from + (to - from) * platform.random()
}

/** Moves what flies by `dt` seconds, throws out what is due, and draws it. */
export function paintParticles(component: Particles, view: NodeView, dt: number): void {
  const { look } = component
  if (!look) return
  let flight = flights.get(component)
  // A new round drops whatever is still in the air and counts from zero.
  if (!flight || flight.rounds !== component.rounds) {
    flight = { rounds: component.rounds, elapsed: 0, thrown: 0, particles: [] }
    flights.set(component, flight)
  }
  flight.elapsed += dt
  for (const particle of flight.particles) move(particle, look, dt)
  // Comes before throwing out, so new particles are drawn once at age 0, where they start.
  flight.particles = flight.particles.filter(({ age, life }) => age < life)
  if (component.emitting) throwOut(flight, look)
  for (const particle of flight.particles) draw(particle, look, view)
}

function throwOut(flight: Flight, look: ParticleLook): void {
  const share = look.time > 0 ? Math.min(1, flight.elapsed / look.time) : 1
  // Endless: `count` per second. Otherwise `count` is spread over `time`: 10 over 2 seconds gives
  // 2.5 after half a second, so two are out. A `time` of 0 throws all at once.
  const due = look.endless ? flight.elapsed * look.count : share * look.count
  // Comparing totals lets fractions carry over from frame to frame, and a long frame throws
  // several.
  while (flight.thrown < Math.floor(due)) {
    flight.thrown += 1
    const direction = (between(look.angle) * Math.PI) / 180
    const speed = between(look.speed)
    const place = platform.random() * 2 * Math.PI
    // The root spreads them evenly over the disc: half the radius holds a quarter of the area, so
    // 0.25 must give 0.5.
    const distance = (look.radius ?? 0) * Math.sqrt(platform.random())
    flight.particles.push({
      frame: look.frames[Math.floor(platform.random() * look.frames.length)] ?? '',
      x: Math.cos(place) * distance,
      y: Math.sin(place) * distance,
      speedX: Math.cos(direction) * speed,
      speedY: Math.sin(direction) * speed,
      angle: look.spin ? platform.random() * 360 : 0,
      spin: look.spin ? between(look.spin) : 0,
      age: 0,
      life: between(look.life),
    })
  }
}

function move(particle: Particle, look: ParticleLook, dt: number): void {
  particle.age += dt
  particle.speedY += (look.gravity ?? 0) * dt
  particle.x += particle.speedX * dt
  particle.y += particle.speedY * dt
  particle.angle += particle.spin * dt
}

function draw(particle: Particle, look: ParticleLook, view: NodeView): void {
  const picture = findPicture(particle.frame)
  if (!picture) return
  const share = particle.age / particle.life
  const height = look.size[0] + (look.size[1] - look.size[0]) * share
  const width = (height * picture.width) / picture.height
  for (const { texture, cutout } of picture.layers) {
    const piece = view.addPiece(texture)
    // The box is centred on zero because `turned` rotates around that point before it moves the
    // corners to the particle.
    piece.setShape(turned(stretched(cutout, picture, { x: -width / 2, y: -height / 2, width, height }), particle))
    piece.tint = look.color ?? 0xffffff
    piece.alpha = look.alpha ? look.alpha[0] + (look.alpha[1] - look.alpha[0]) * share : 1
    piece.additive = look.glow ?? false
  }
}

function turned(shape: Shape, { x, y, angle }: Particle): Shape {
  // Negated because a positive turn runs clockwise where y grows downwards. The corners are
  // changed in place, so the shape must be a fresh one.
  const turn = (-angle * Math.PI) / 180
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)]
  const { positions } = shape
  for (let at = 0; at < positions.length; at += 2) {
    const [px, py] = [positions[at], positions[at + 1]]
    positions[at] = px * cos - py * sin + x
    positions[at + 1] = px * sin + py * cos - y
  }
  return shape
}

/** Where a trail's node has been, newest first. */
interface Way {
  rounds: number
  places: (Point & { age: number })[]
}

const ways = new WeakMap<Trail, Way>()

/** Draws the fading band behind a node. */
export function paintTrail(trail: Trail, view: NodeView, dt: number): void {
  const { node } = trail
  let way = ways.get(trail)
  if (!way || way.rounds !== trail.rounds) {
    way = { rounds: trail.rounds, places: [] }
    ways.set(trail, way)
  }
  for (const place of way.places) place.age += dt
  // Ages grow towards the end of the list, so looking at the last place is enough.
  while (way.places.length > 0 && way.places.at(-1)!.age >= trail.time) way.places.pop()
  // Kept in world coordinates, so old places stay behind when the node moves on.
  way.places.unshift({ ...node.toWorld(), age: 0 })
  if (way.places.length < 2) return
  const piece = view.addPiece(softEdge())
  piece.setShape(band(way.places, trail, node))
  piece.tint = trail.color
}

/** A band that grows thinner and fainter with age. */
function band(places: Way['places'], { width, time }: Trail, node: Node): Shape {
  const shape: Shape = { positions: [], uvs: [], indices: [] }
  const points = toLocal(places, node)
  points.forEach((point, index) => {
    const before = points[Math.max(0, index - 1)]
    const after = points[Math.min(points.length - 1, index + 1)]
    // Neighbours coincide while the node stands still; 1 then avoids dividing by zero, and the
    // band has no width there.
    const length = Math.hypot(after.x - before.x, after.y - before.y) || 1
    const share = Math.max(0, 1 - places[index].age / time)
    // Width 20 and time 0.5 at age 0.25 give a share of 0.5, so 5 to each side.
    const half = (width / 2) * share
    const sideX = ((before.y - after.y) / length) * half
    const sideY = ((after.x - before.x) / length) * half
    shape.positions.push(point.x + sideX, -(point.y + sideY), point.x - sideX, -(point.y - sideY))
    shape.uvs.push(share, 0.5, share, 0.5)
    if (index > 0) shape.indices.push(index * 2 - 2, index * 2 - 1, index * 2, index * 2 - 1, index * 2 + 1, index * 2)
  })
  return shape
}

/** The places relative to a node. Three points tell how all others lie: each of them asks the whole way up the tree. */
function toLocal(places: readonly Point[], node: Node): Point[] {
  // With origin (5, 5), right (7, 5) and up (5, 7), the place (3, 1) becomes (11, 7).
  const origin = node.toLocal(0, 0)
  const right = node.toLocal(1, 0)
  const up = node.toLocal(0, 1)
  return places.map(({ x, y }) => ({
    x: origin.x + (right.x - origin.x) * x + (up.x - origin.x) * y,
    y: origin.y + (right.y - origin.y) * x + (up.y - origin.y) * y,
  }))
}
