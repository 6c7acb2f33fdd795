import { fadeIn, fadeOut } from './voices'

// Sounds without a pitch that stays: gliding tones and rushes of air, of which drums and shots are made.

/** A tone that glides from one frequency to another. */
export interface Glide {
  readonly from: number
  readonly to: number
  /** Seconds. */
  readonly time: number
  readonly attack?: number
}

/** Air, muffled above a frequency that may move. */
export interface Rush {
  readonly from: number
  readonly to: number
  readonly time: number
  readonly attack?: number
  /** Leaves out what is deeper, for hisses. */
  readonly thin?: boolean
}

export function makeGlide({ from, to, time, attack = 0.004 }: Glide, rate: number): Float32Array {
  const samples = new Float32Array(Math.ceil(time * rate))
  const step = (to / from) ** (1 / samples.length)
  let turn = (2 * Math.PI * from) / rate
  let phase = 0
  for (let index = 0; index < samples.length; index++) {
    const rest = 1 - index / samples.length
    samples[index] = Math.sin(phase) * rest * rest
    phase += turn
    turn *= step
  }
  fadeIn(samples, attack * rate)
  return samples
}

export function makeRush({ from, to, time, attack = 0.01, thin = false }: Rush, rate: number): Float32Array {
  const samples = new Float32Array(Math.ceil(time * rate))
  let [low, lower, base] = [0, 0, 0]
  let seed = 1
  for (let index = 0; index < samples.length; index++) {
    const share = index / samples.length
    const open = 1 - Math.exp((-2 * Math.PI * from * (to / from) ** share) / rate)
    seed = (seed * 16807) % 2147483647
    low += (seed / 1073741823.5 - 1 - low) * open
    lower += (low - lower) * open
    base += (lower - base) * open * 0.3
    samples[index] = (thin ? lower - base : lower) * (1 - share) ** 2 * 2
  }
  fadeIn(samples, attack * rate)
  fadeOut(samples, 0.01 * rate)
  return samples
}
