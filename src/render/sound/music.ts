/*
 * Turns a written song into one channel of samples. makeMusic first lays out the sections of the
 * form to learn the total length, then walks them again, adding players and drums to one shared
 * mix at a place counted in eighths. Room, fade and loudness follow on the finished mix, in that
 * order.
 */
import { drumLevels, drums, type DrumName } from './drums'
import { addRoom, addSound, setLoudness } from './mix'
import type { Song } from './songs'
import { makeNote, type VoiceName, voices } from './voices'

const major = [0, 2, 4, 5, 7, 9, 11]
const minor = [0, 2, 3, 5, 7, 8, 10]
const middleC = 261.63
/** Seconds in which the last notes fade. */
const tail = 2

/** One note of a written line, in eighths. */
interface Written {
  start: number
  length: number
  /** Steps of the scale, from 0 on. */
  steps: number[]
}

/**
 * A mark's position is its time, so rests and holds count too: "5 - 3 ." gives step 4 at 0 for two
 * eighths, step 2 at 2 for one, and a length of 4.
 */
export function readLine(line: string): { notes: Written[]; length: number } {
  const marks = line.replaceAll('|', ' ').trim().split(/\s+/)
  const notes: Written[] = []
  marks.forEach((mark, start) => {
    if (mark === '-') {
      const last = notes.at(-1)
      // Only a note that reaches right up to the hold grows; after a rest the hold just takes up
      // its eighth.
      if (last && last.start + last.length === start) last.length += 1
    } else if (mark !== '.') {
      // Splitting gives one part more than there are signs, and the extra ones cancel out: "5,"
      // gives 7 * (1 - 2) = -7, so its step is 4 - 7 = -3.
      const shift = 7 * (mark.split("'").length - mark.split(',').length)
      const digits = mark.replace(/[',]/g, '')
      notes.push({ start, length: 1, steps: [...digits].map((digit) => Number(digit) - 1 + shift) })
    }
  })
  return { notes, length: marks.length }
}

/** Plays a song from its notes; makes each different note once and adds it wherever it is played. */
export function makeMusic(song: Song, loudness: number, rate: number): Float32Array {
  const eighth = 30 / song.tempo
  const scale = song.minor ? minor : major
  const sections = [...song.form].map((name) => {
    const { melody, chords } = song.sections[name]
    const roots = chords.split(' ').map((root) => Number(root) - 1)
    const written = readLine(melody)
    return { name, roots, melody: written, bar: written.length / roots.length }
  })
  const total = sections.reduce((sum, { melody }) => sum + melody.length, 0)
  const mix = new Float32Array(Math.ceil((total * eighth + tail) * rate))
  const made = new Map<string, Float32Array>()

  const play = (voice: VoiceName, step: number, octave: number, start: number, length: number, level: number) => {
    // Steps may be negative, hence the double remainder: -3 finds scale[4] = 7, one octave down,
    // so 7 - 12 = -5 semitones.
    const tone = scale[((step % 7) + 7) % 7] + 12 * (Math.floor(step / 7) + octave) + song.key
    // Length is part of the key only for voices with a release; the others share one sound per
    // tone.
    const key = `${voice} ${tone} ${'release' in voices[voice] ? length : 0}`
    let note = made.get(key)
    if (!note) made.set(key, note = makeNote(voices[voice], middleC * 2 ** (tone / 12), length * eighth * 0.96, rate))
    // The first beat of four eighths is a little stronger.
    addSound(mix, note, start * eighth, level * (start % 4 === 0 ? 1 : 0.86), rate)
  }

  let place = 0
  for (const { name, roots, melody, bar } of sections) {
    for (const { melody: own, bar: repeated, voice, level, octave = 0 } of song.players) {
      if (own?.includes(name)) {
        for (const { start, length, steps } of melody.notes) for (const step of steps) play(voice, step, octave, place + start, length, level)
      }
      if (!repeated) continue
      const { notes } = readLine(repeated)
      const isLast = place + melody.length === total && roots.length === 1
      roots.forEach((root, index) => {
        // In the very last bar everybody plays one long note.
        for (const { start, length, steps } of isLast ? notes.slice(0, 1) : notes) {
          // Chords stay near their first one instead of climbing with it.
          for (const step of steps) play(voice, step + (root > 4 ? root - 7 : root), octave, place + index * bar + (isLast ? 0 : start), isLast ? bar : length, level)
        }
      })
    }
    if (name !== 'Z') beat(song, mix, place, melody.length, eighth, rate)
    place += melody.length
  }
  addRoom(mix, song.room ?? 0.16, rate)
  // The last sample becomes 0, and the fade reaches back one second, half of the tail.
  for (let index = 0; index < rate; index++) mix[mix.length - 1 - index] *= index / rate
  setLoudness(mix, loudness, rate)
  return mix
}

/**
 * Marks are counted from the start of the section, so each section begins with the bar's first
 * mark.
 */
function beat({ drums: bars = {} }: Song, mix: Float32Array, place: number, length: number, eighth: number, rate: number): void {
  for (const [name, bar] of Object.entries(bars) as [DrumName, string][]) {
    const sound = drums[name](rate)
    const marks = bar.split(' ')
    for (let index = 0; index < length; index++) {
      const mark = marks[index % marks.length]
      if (mark !== '.') addSound(mix, sound, (place + index) * eighth, drumLevels[name] * (mark === 'x' ? 1 : 0.55), rate)
    }
  }
}
