import { expect, test } from 'vitest'
import { effectRate, makeSound, musicRate, soundPaths } from '../../src/render/sound'
import { readLine } from '../../src/render/sound/music'
import { songs } from '../../src/render/sound/songs'

test('every sound is heard, does not clip, and begins and ends without a click', () => {
  for (const path of soundPaths) {
    const isMusic = path.includes('/Music/')
    const rate = isMusic ? musicRate : effectRate
    const sound = makeSound(path, rate)!
    let [peak, sum] = [0, 0]
    for (const sample of sound) {
      peak = Math.max(peak, Math.abs(sample))
      sum += sample * sample
    }
    const seconds = sound.length / rate
    expect(peak, path).toBeGreaterThan(0.03)
    expect(peak, path).toBeLessThan(0.95)
    expect(Math.sqrt(sum / sound.length), path).toBeGreaterThan(0.005)
    expect(Math.abs(sound[0]!) + Math.abs(sound.at(-1)!), path).toBeLessThan(0.01)
    if (/hall|battle_\d/.test(path)) expect(seconds, path).toBeGreaterThan(40)
    expect(seconds, path).toBeLessThan(isMusic ? 61 : 4)
  }
  expect(makeSound('RawAssets/Audio/Music/nothing', musicRate)).toBeNull()
})

test('every bar of a song has as many beats as its neighbours', () => {
  for (const [name, { sections, players, drums = {} }] of Object.entries(songs)) {
    const bars = Object.values(sections).map(({ chords, melody }) => readLine(melody).length / chords.split(' ').length)
    const others = [...players.flatMap(({ bar }) => bar ?? []), ...Object.values(drums)].map((bar) => readLine(bar.replace(/[xo]/g, '1')).length)
    expect(new Set([...bars, ...others]).size, name).toBe(1)
  }
})
