/*
 * Builds each drum as fresh samples from short glides, rushes of air and one struck note, at the
 * rate the caller passes. Nothing is kept between calls, and drumLevels is not part of the
 * samples: whoever mixes a drum has to apply it.
 */
import { addSound } from './mix'
import { makeGlide, makeRush } from './noises'
import { makeNote, voices } from './voices'

/**
 * The mix is as long as its longest sound, so none is cut: the snare lasts the 0.16 s of its rush,
 * while its glide ends after 0.09 s.
 */
function layered(rate: number, ...sounds: readonly (readonly [sound: Float32Array, level: number])[]): Float32Array {
  const mix = new Float32Array(Math.max(...sounds.map(([sound]) => sound.length)))
  for (const [sound, level] of sounds) addSound(mix, sound, 0, level, rate)
  return mix
}

const hiss = (time: number) => ({ from: 9000, to: 7000, time, attack: 0.002, thin: true })

export const drums = {
  kick: (rate: number) => makeGlide({ from: 130, to: 44, time: 0.22 }, rate),
  snare: (rate: number) => layered(rate, [makeRush({ from: 5200, to: 2600, time: 0.16, attack: 0.002 }, rate), 0.5], [makeGlide({ from: 230, to: 160, time: 0.09 }, rate), 0.35]),
  clap: (rate: number) => makeRush({ from: 2600, to: 1700, time: 0.12, attack: 0.004, thin: true }, rate),
  hat: (rate: number) => makeRush(hiss(0.05), rate),
  shaker: (rate: number) => makeRush({ ...hiss(0.08), attack: 0.02 }, rate),
  wood: (rate: number) => makeNote(voices.marimba, 880, 0.1, rate),
} as const
export type DrumName = keyof typeof drums

/** How loud each drum is beside the instruments. */
export const drumLevels: Record<DrumName, number> = { kick: 0.85, snare: 0.42, clap: 0.3, hat: 0.12, shaker: 0.11, wood: 0.11 }
