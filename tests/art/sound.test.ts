/*
 * Measures the samples that makeSound computes and reads the notes of songs and effects, so that
 * no one has to listen. Samples are checked for peak, average strength, length and quiet ends, and
 * for how well effects stand out from the music on a phone. Notes are checked against the scale of
 * each song, and bars for equal length.
 */
import { expect, test } from 'vitest'
import { isMusic, makeSound, rateBeside, rateOf, soundPaths } from '../../src/render/sound'
import { effects } from '../../src/render/sound/effects'
import { readLine } from '../../src/render/sound/music'
import { songs } from '../../src/render/sound/songs'

test('every sound is heard, does not clip, and begins and ends without a click', () => {
  for (const path of soundPaths) {
    const sound = makeSound(path)!
    let [peak, sum] = [0, 0]
    for (const sample of sound) {
      peak = Math.max(peak, Math.abs(sample))
      sum += sample * sample
    }
    const seconds = sound.length / rateOf(path)
    expect(peak, path).toBeGreaterThan(0.03)
    expect(peak, path).toBeLessThan(0.95)
    expect(Math.sqrt(sum / sound.length), path).toBeGreaterThan(0.005)
    expect(Math.abs(sound[0]) + Math.abs(sound.at(-1)!), path).toBeLessThan(0.01)
    if (/hall|battle_\d/.test(path)) expect(seconds, path).toBeGreaterThan(40)
    expect(seconds, path).toBeLessThan(isMusic(path) ? 61 : 4)
  }
  expect(makeSound('RawAssets/Audio/Music/nothing')).toBeNull()
})

/** How loud a phone plays the loudest 0.4 s of a sound, in decibels: its loudspeaker gives little below 450 Hz. */
function loudnessOnPhone(name: string): number {
  const path = `RawAssets/Audio/${name.startsWith('music') ? 'Music' : 'Effect'}/${name}`
  const rate = rateOf(path)
  // The part of the way that the low-pass filter moves towards each sample; at 44,100 samples a
  // second it would be about 0.062. Taking off what the filter follows, twice in a row, leaves
  // mainly what lies above 450 Hz.
  const share = 1 - Math.exp((-2 * Math.PI * 450) / rate)
  const part = 0.4 * rate
  const heard: number[] = []
  let [deep, deeper, sum, loudest] = [0, 0, 0, 0]
  for (const sample of makeSound(path)!) {
    deep += (sample - deep) * share
    deeper += (sample - deep - deeper) * share
    heard.push((sample - deep - deeper) ** 2)
    // A running sum: the newest value comes in, the one that leaves the window of 0.4 s is taken
    // off. A shorter sound is still divided by the whole window, so 0.1 s of even noise counts
    // about 6 dB less than 0.4 s of it.
    sum += heard.at(-1)! - (heard.at(-1 - part) ?? 0)
    loudest = Math.max(loudest, sum)
  }
  return 10 * Math.log10(loudest / part)
}

test('on a phone the music of a battle drowns none of its sounds, and a victory is louder than a merge', () => {
  const music = loudnessOnPhone('music_battle_1')
  for (const name of Object.keys(effects)) {
    if (/hit|kill|fire_r/.test(name)) expect(loudnessOnPhone(name), name).toBeGreaterThan(music - 8)
    if (/hurt|wasted/.test(name)) expect(loudnessOnPhone(name), name).toBeGreaterThan(music - 1)
    if (/mix/.test(name)) expect(loudnessOnPhone(name), name).toBeLessThan(loudnessOnPhone('music_game_win') - 3)
  }
})

test('merges sound in the key of the music', () => {
  for (const [track, { key, minor }] of Object.entries(songs)) {
    const scale = minor ? [0, 2, 3, 5, 7, 8, 10] : [0, 2, 4, 5, 7, 9, 11]
    for (const [name, { isTuned, pieces }] of Object.entries(effects)) {
      // Turns a playback rate into semitones, where a doubled rate is 12 up, and puts the keynote
      // of the song at 0.
      const shift = 12 * Math.log2(rateBeside(`RawAssets/Audio/Effect/${name}`, `RawAssets/Audio/Music/${track}`)) - key
      // The + 24 keeps notes up to two octaves below the keynote from leaving a negative
      // remainder: -1 becomes 23 and then 11.
      const steps = isTuned ? pieces.flatMap((piece) => ('note' in piece ? (Math.round(piece.note + shift) + 24) % 12 : [])) : []
      expect(scale, `${name} beside ${track}`).toEqual(expect.arrayContaining(steps))
    }
  }
})

test('every bar of a song has as many beats as its neighbours', () => {
  for (const [name, { sections, players, drums = {} }] of Object.entries(songs)) {
    const bars = Object.values(sections).map(({ chords, melody }) => readLine(melody).length / chords.split(' ').length)
    // The marks x and o become 1 so that readLine can count them like notes. Each chord stands for
    // one bar, so a melody of 32 beats over 8 chords has 4 to a bar.
    const others = [...players.flatMap(({ bar }) => bar ?? []), ...Object.values(drums)].map((bar) => readLine(bar.replace(/[xo]/g, '1')).length)
    expect(new Set([...bars, ...others]).size, name).toBe(1)
  }
})
