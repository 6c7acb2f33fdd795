import { elementColors, elements } from '../../art/palette'
import type { ParticleLook } from '../engine/Particles'
import { parseColor } from '../engine/textLayout'

/** What an effect is made of, by the element and the habits of its fighter. */
export interface ElementLook {
  /** Holds the element's pictures. */
  folder: string
  /** The picture of what the fighter throws, if he throws anything. */
  shot: string
  /** What flies off where it strikes. */
  bit: string
  color: number
}

/** Bits of those who do not throw their mere element, by the beginning of their name. */
const ownBits: Readonly<Record<string, string>> = {
  R004: 'effect/shard_ice',
  R005: 'effect/shard_stone',
  R008: 'effect/bolt',
  R010: 'effect/bolt',
  R011: 'effect/leaf',
  R016: 'effect/shard_ice',
  R017: 'effect/leaf',
  R021: 'effect/flake',
  R022: 'effect/heart',
  R025: 'effect/shot/R025',
  R030: 'ui/star',
  R034: 'effect/shard_stone',
  R035: 'effect/shard_stone',
  H002: 'ui/star',
  H005: 'effect/leaf',
  DD_02: 'effect/shard_ice',
  BZ_02: 'effect/shard_ice',
  DD_04: 'effect/bolt',
  BZ_04: 'effect/bolt',
}

/**
 * Elements count from fire, 1, to light, 6; what has none is dark. The owner is a role (R001), a hero (H001)
 * or a spell that all heroes share (DD_02).
 */
export function elementLook(element: number | undefined, owner = ''): ElementLook {
  const name = elements[(element ?? 5) - 1] ?? 'dark'
  const folder = `effect/${name}/`
  return {
    folder,
    shot: `effect/shot/${owner}`,
    bit: ownBits[owner] ?? `${folder}bit`,
    color: parseColor(elementColors[name][0]),
  }
}

/** Small things that fly off in all directions and fall. */
export function splinters(bit: string, count: number, speed: number, size = 18): ParticleLook {
  return {
    frames: [bit],
    count,
    time: 0,
    life: [0.25, 0.4],
    angle: [0, 360],
    speed: [speed * 0.5, speed],
    gravity: -speed * 1.5,
    size: [size, size * 0.4],
    alpha: [1, 0.2],
    spin: [-360, 360],
  }
}
