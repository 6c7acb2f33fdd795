import { effects, type Effect } from './effects'
import { addRoom, addSound, setLoudness } from './mix'
import { makeMusic } from './music'
import { makeGlide, makeRush } from './noises'
import { songs } from './songs'
import { makeNote, voices } from './voices'

// Every sound of the game is computed from a few numbers when it is first needed.

const musicFolder = 'RawAssets/Audio/Music/'
const effectFolder = 'RawAssets/Audio/Effect/'
const middleC = 261.63
/** By the middle of a track's name: soft during battles, where many small sounds want to be heard, and a feast when they end. */
const musicLoudness: Readonly<Record<string, number>> = { hall: 0.13, battle: 0.085, game: 0.26 }

/** The paths of all sounds there are. */
export const soundPaths: readonly string[] = [
  ...Object.keys(songs).map((name) => musicFolder + name),
  ...Object.keys(effects).map((name) => effectFolder + name),
]

export function isMusic(path: string): boolean {
  return path.startsWith(musicFolder)
}

/** Samples of a sound in a second: music is soft and needs no highest tones. */
export function rateOf(path: string): number {
  return isMusic(path) ? 32_000 : 44_100
}

/** The samples of a sound, one channel between -1 and 1; null for a path without a sound. */
export function makeSound(path: string): Float32Array | null {
  const rate = rateOf(path)
  const song = isMusic(path) && songs[path.slice(musicFolder.length)]
  if (song) return makeMusic(song, musicLoudness[path.split('_')[1]], rate)
  const effect = path.startsWith(effectFolder) && effects[path.slice(effectFolder.length)]
  return effect ? makeEffect(effect, rate) : null
}

/** Whether the music steps back for an effect. */
export function isLeading(path: string): boolean {
  return effects[path.slice(effectFolder.length)]?.leads ?? false
}

/** How fast to play an effect, so that its notes belong to the key of a track. */
export function rateBeside(path: string, track = ''): number {
  const song = songs[track.slice(musicFolder.length)]
  if (!song || !effects[path.slice(effectFolder.length)]?.isTuned) return 1
  // A minor key has the notes of the major one three semitones above. The shorter way there is at most half an octave.
  const shift = song.key + (song.minor ? 3 : 0)
  return 2 ** ((((shift + 18) % 12) - 6) / 12)
}

function makeEffect({ pieces, loudness, room = 0 }: Effect, rate: number): Float32Array {
  const sounds = pieces.map((piece) => {
    if ('glide' in piece) return makeGlide(piece.glide, rate)
    if ('rush' in piece) return makeRush(piece.rush, rate)
    const voice = piece.time ? { release: 0.02, ...voices[piece.voice] } : voices[piece.voice]
    return makeNote(voice, middleC * 2 ** (piece.note / 12), piece.time ?? 0.2, rate)
  })
  const ends = pieces.map(({ at = 0 }, index) => at * rate + sounds[index].length)
  const mix = new Float32Array(Math.ceil(Math.max(...ends) + room * rate))
  pieces.forEach(({ at = 0, level = 1 }, index) => addSound(mix, sounds[index], at, level, rate))
  if (room > 0) addRoom(mix, room * 0.6, rate)
  setLoudness(mix, loudness, rate)
  return trimmed(mix, rate)
}

/** Without what can hardly be heard at the end, and faded to nothing. */
function trimmed(mix: Float32Array, rate: number): Float32Array {
  const faint = mix.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0) / 100
  let length = mix.length
  while (length > 1 && Math.abs(mix[length - 1]) < faint) length -= 1
  const sound = mix.slice(0, length)
  const fade = Math.min(length, Math.round(0.008 * rate))
  for (let index = 0; index < fade; index++) sound[length - 1 - index] *= index / fade
  return sound
}
