import type { AudioOutput } from '../engine/platform'
import { isLeading, isMusic, rateBeside, rateOf } from './sound'
import { SoundMaker } from './SoundMaker'

/** An effect that is ready later than this is not heard at all. */
const longestDelay = 0.25
/** The same effect is heard once within this time, however many ask for it. */
const shortestRepeat = 0.04
/** How the music steps back for an effect: its share, and seconds of the way there and back. */
const retreat = { share: 0.4, there: 0.03, back: 0.5 } as const
/** Seconds in which a track ends that is not played to its own end. */
const fadeTime = 0.05
/** Tracks of music that stay in memory. */
const keptTracks = 2

/** What is heard, and the way out for all of it. */
interface Output {
  readonly context: AudioContext
  readonly entry: AudioNode
}

/** Many blows at once are louder than a phone can play: they are held back together instead of being cut off. */
function openOutput(): Output {
  const context = new AudioContext()
  const entry = new DynamicsCompressorNode(context, { threshold: -3, knee: 0, ratio: 20, attack: 0.001, release: 0.1 })
  // It makes everything a little louder by itself; what needs no holding back leaves as it came.
  entry.connect(new GainNode(context, { gain: 0.82 })).connect(context.destination)
  // A page may have been opened in the background.
  if (document.hidden) void context.suspend()
  return { context, entry }
}

interface Track {
  readonly path: string
  readonly volume: number
  readonly source: AudioBufferSourceNode
  readonly loudness: GainNode
}

/** Plays computed sounds: one track of music, and effects over it. */
export class BrowserAudio implements AudioOutput {
  private opened: Output | null = null
  /** A track takes long to make: effects don't wait for it. */
  private readonly makers = { music: new SoundMaker(), effects: new SoundMaker() }
  private readonly buffers = new Map<string, Promise<AudioBuffer | null>>()
  private readonly lastPlayed = new Map<string, number>()
  private readonly tracks: string[] = []
  private isUnlocked = false
  private music: Track | null = null
  /** Grows with every change of the music, so that a track that arrives late is not played. */
  private wish = 0

  constructor() {
    // Browsers allow sound from the first touch on; music that was started before then begins.
    const unlock = () => {
      this.isUnlocked = true
      void this.output.context.resume()
    }
    addEventListener('pointerup', unlock, { capture: true })
    addEventListener('keydown', unlock, { capture: true })
    document.addEventListener('visibilitychange', () => void (document.hidden ? this.opened?.context.suspend() : this.opened?.context.resume()))
  }

  /** Opening it can take the browser a third of a second: that begins with the first sound, not before the first picture. */
  private get output(): Output {
    return (this.opened ??= openOutput())
  }

  /** What plays goes on until the new track can begin: that may take long to be made. */
  playMusic(path: string, { loop, volume, onEnd }: { loop: boolean; volume: number; onEnd: () => void }): void {
    this.wish += 1
    const { wish } = this
    void this.load(path).then((buffer) => {
      if (!buffer || wish !== this.wish) return
      this.endTrack()
      const { context, entry } = this.output
      const loudness = new GainNode(context, { gain: volume })
      const source = new AudioBufferSourceNode(context, { buffer, loop })
      source.connect(loudness).connect(entry)
      source.addEventListener('ended', () => {
        if (wish === this.wish) onEnd()
      })
      source.start()
      this.music = { path, volume, source, loudness }
    })
  }

  /** Also what is on its way. */
  stopMusic(): void {
    this.wish += 1
    this.endTrack()
  }

  private endTrack(): void {
    if (!this.music) return
    const { source, loudness: { gain, context: { currentTime } } } = this.music
    gain.cancelScheduledValues(currentTime)
    gain.setTargetAtTime(0, currentTime, fadeTime / 5)
    source.stop(currentTime + fadeTime)
    this.music = null
  }

  playEffect(path: string): void {
    const asked = performance.now() / 1000
    if (!this.isUnlocked || document.hidden || asked - (this.lastPlayed.get(path) ?? -1) < shortestRepeat) return
    this.lastPlayed.set(path, asked)
    const { context, entry } = this.output
    // At the first touch it takes a moment until the device sounds. During a call that comes too late: all effects would sound together.
    void Promise.all([this.load(path), context.resume()]).then(([buffer]) => {
      if (!buffer || performance.now() / 1000 - asked > longestDelay) return
      const source = new AudioBufferSourceNode(context, { buffer, playbackRate: rateBeside(path, this.music?.path) })
      source.connect(entry)
      source.start()
      if (isLeading(path)) this.softenMusic()
    })
  }

  private softenMusic(): void {
    if (!this.music) return
    const { volume, loudness: { gain, context: { currentTime: now } } } = this.music
    gain.cancelScheduledValues(now)
    gain.setTargetAtTime(volume * retreat.share, now, retreat.there)
    gain.setTargetAtTime(volume, now + retreat.there * 5, retreat.back / 3)
  }

  private load(path: string): Promise<AudioBuffer | null> {
    if (isMusic(path)) this.keepTrack(path)
    const known = this.buffers.get(path)
    if (known) return known
    const made = this.makers[isMusic(path) ? 'music' : 'effects'].make(path)
    const loaded = made.then((samples) => samples && this.toBuffer(samples, rateOf(path)))
    this.buffers.set(path, loaded)
    return loaded
  }

  private toBuffer(samples: Float32Array<ArrayBuffer>, sampleRate: number): AudioBuffer {
    const buffer = new AudioBuffer({ length: samples.length, sampleRate })
    buffer.copyToChannel(samples, 0)
    return buffer
  }

  private keepTrack(path: string): void {
    if (this.tracks.includes(path)) return
    this.tracks.push(path)
    if (this.tracks.length > keptTracks) this.buffers.delete(this.tracks.shift()!)
  }
}
