// How instruments sound. A tone is a sum of pure tones, each with its own strength and end.

/** Multiple of the note's frequency, strength, and seconds until it has faded to a third. */
type Partial = readonly [ratio: number, level: number, fade: number]

export interface Voice {
  readonly partials: readonly Partial[]
  /** Seconds until a note has its full strength. */
  readonly attack: number
  /** Seconds that a note goes on after its end; without it, a note rings until it has faded. */
  readonly release?: number
}

/** For tones that last as long as their note. */
const held = 1000

export const voices = {
  kalimba: { attack: 0.004, partials: [[1, 1, 0.42], [2, 0.16, 0.2], [5.4, 0.07, 0.06]] },
  marimba: { attack: 0.003, partials: [[1, 1, 0.22], [4, 0.2, 0.07], [9.2, 0.04, 0.02]] },
  musicBox: { attack: 0.003, partials: [[1, 1, 0.6], [3, 0.2, 0.25], [5.2, 0.1, 0.12]] },
  harp: { attack: 0.004, partials: [[1, 1, 0.5], [2, 0.5, 0.32], [3, 0.28, 0.2], [4, 0.14, 0.14], [5, 0.07, 0.1]] },
  strum: { attack: 0.004, partials: [[1, 1, 0.26], [2, 0.6, 0.2], [3, 0.35, 0.15], [4, 0.2, 0.1], [5, 0.1, 0.08]] },
  bell: { attack: 0.003, partials: [[1, 1, 0.5], [2, 0.5, 0.4], [3, 0.28, 0.25], [4.2, 0.16, 0.2], [5.4, 0.1, 0.14]] },
  bass: { attack: 0.008, release: 0.06, partials: [[1, 1, 0.6], [2, 0.4, 0.35], [3, 0.14, 0.2]] },
  flute: { attack: 0.05, release: 0.12, partials: [[1, 1, held], [1.004, 0.3, held], [2, 0.22, held], [3, 0.07, held]] },
  pad: { attack: 0.3, release: 0.4, partials: [[1, 0.7, held], [1.005, 0.7, held], [2, 0.2, held], [2.011, 0.16, held], [3, 0.05, held]] },
  strings: { attack: 0.05, release: 0.14, partials: [[1, 0.8, held], [1.006, 0.6, held], [2, 0.42, held], [3, 0.28, held], [4, 0.16, held], [5, 0.09, held]] },
  reed: { attack: 0.015, release: 0.07, partials: [[1, 1, held], [1.003, 0.3, held], [2, 0.22, held], [3, 0.3, held], [5, 0.12, held], [7, 0.05, held]] },
} as const satisfies Record<string, Voice>
export type VoiceName = keyof typeof voices

/** One note as samples. */
export function makeNote(voice: Voice, frequency: number, seconds: number, rate: number): Float32Array {
  // High strings fade sooner than low ones.
  const haste = Math.sqrt(Math.max(frequency, 110) / 440)
  const longest = Math.max(...voice.partials.map(([, , fade]) => fade)) / haste
  const duration = voice.release === undefined ? longest * 5 : seconds + voice.release
  const samples = new Float32Array(Math.ceil(duration * rate))
  for (const [ratio, level, fade] of voice.partials) {
    const turn = (2 * Math.PI * frequency * ratio) / rate
    if (turn > Math.PI * 0.9) continue
    addFadingTone(samples, turn, level, Math.exp(-haste / (fade * rate)))
  }
  fadeIn(samples, voice.attack * rate)
  fadeOut(samples, (voice.release ?? 0.03) * rate)
  return samples
}

/** A sine by its recurrence, a few operations to a sample; it stops when it can no longer be heard. */
function addFadingTone(samples: Float32Array, turn: number, level: number, decay: number): void {
  const length = decay < 0.9999999 ? Math.min(samples.length, Math.ceil(Math.log(0.002) / Math.log(decay))) : samples.length
  const next = 2 * decay * Math.cos(turn)
  const last = decay * decay
  let before = 0
  let now = level * decay * Math.sin(turn)
  for (let index = 1; index < length; index++) {
    samples[index] += now
    const after = next * now - last * before
    before = now
    now = after
  }
}

export function fadeIn(samples: Float32Array, length: number): void {
  const end = Math.min(length, samples.length)
  for (let index = 0; index < end; index++) samples[index] *= 0.5 - 0.5 * Math.cos((Math.PI * index) / end)
}

export function fadeOut(samples: Float32Array, length: number): void {
  const end = Math.min(length, samples.length)
  for (let index = 0; index < end; index++) samples[samples.length - 1 - index] *= 0.5 - 0.5 * Math.cos((Math.PI * index) / end)
}
