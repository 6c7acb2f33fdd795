import type { AudioOutput } from '../engine/platform'
import { effectRate, isLeading, musicRate } from './sound'
import type { SoundReply, SoundRequest } from './soundWorker'

/** An effect that is ready later than this is not heard at all. */
const longestDelay = 0.25
/** The same effect is heard once within this time, however many ask for it. */
const shortestRepeat = 0.04
/** How the music steps back for an effect: its share, and seconds of the way there and back. */
const retreat = { share: 0.4, there: 0.03, back: 0.5 } as const
/** Tracks of music that stay in memory. */
const keptTracks = 2

/** Plays computed sounds: one track of music, and effects over it. */
export class BrowserAudio implements AudioOutput {
  private opened: AudioContext | null = null
  private readonly worker = new Worker(new URL('./soundWorker.ts', import.meta.url), { type: 'module' })
  private readonly buffers = new Map<string, Promise<AudioBuffer | null>>()
  private readonly arrivals = new Map<string, (reply: SoundReply) => void>()
  private readonly lastPlayed = new Map<string, number>()
  private readonly tracks: string[] = []
  private isUnlocked = false
  private music: AudioBufferSourceNode | null = null
  private musicLoudness: GainNode | null = null
  private musicVolume = 1
  /** Grows with every change of the music, so that a track that arrives late is not played. */
  private wish = 0

  constructor() {
    this.worker.addEventListener('message', ({ data }: MessageEvent<SoundReply>) => {
      this.arrivals.get(data.path)?.(data)
      this.arrivals.delete(data.path)
    })
    // Browsers allow sound from the first touch on; music that was started before then begins.
    const unlock = () => {
      this.isUnlocked = true
      void this.context.resume()
    }
    addEventListener('pointerup', unlock, { capture: true })
    addEventListener('keydown', unlock, { capture: true })
    document.addEventListener('visibilitychange', () => void (document.hidden ? this.opened?.suspend() : this.opened?.resume()))
  }

  /** Opening it can take the browser a third of a second: that begins with the first sound, not before the first picture. */
  private get context(): AudioContext {
    return (this.opened ??= new AudioContext())
  }

  playMusic(path: string, { loop, volume, onEnd }: { loop: boolean; volume: number; onEnd: () => void }): void {
    this.stopMusic()
    const wish = this.wish
    void this.load(path, true).then((buffer) => {
      if (!buffer || wish !== this.wish) return
      const loudness = new GainNode(this.context, { gain: volume })
      loudness.connect(this.context.destination)
      this.musicLoudness = loudness
      this.musicVolume = volume
      this.music = new AudioBufferSourceNode(this.context, { buffer, loop })
      this.music.connect(loudness)
      this.music.addEventListener('ended', () => {
        if (wish === this.wish) onEnd()
      })
      this.music.start()
    })
  }

  stopMusic(): void {
    this.wish += 1
    this.music?.stop()
    this.music = null
  }

  playEffect(path: string): void {
    const asked = performance.now() / 1000
    if (!this.isUnlocked || document.hidden || asked - (this.lastPlayed.get(path) ?? -1) < shortestRepeat) return
    this.lastPlayed.set(path, asked)
    void this.load(path, false).then((buffer) => {
      if (!buffer || performance.now() / 1000 - asked > longestDelay) return
      const source = new AudioBufferSourceNode(this.context, { buffer })
      source.connect(this.context.destination)
      source.start()
      if (isLeading(path)) this.softenMusic()
    })
  }

  private softenMusic(): void {
    const gain = this.musicLoudness?.gain
    if (!gain) return
    const now = this.context.currentTime
    gain.cancelScheduledValues(now)
    gain.setTargetAtTime(this.musicVolume * retreat.share, now, retreat.there)
    gain.setTargetAtTime(this.musicVolume, now + retreat.there * 5, retreat.back / 3)
  }

  private load(path: string, isMusic: boolean): Promise<AudioBuffer | null> {
    if (isMusic) this.keepTrack(path)
    const known = this.buffers.get(path)
    if (known) return known
    const loaded = new Promise<AudioBuffer | null>((done) => {
      this.arrivals.set(path, ({ samples }) => done(samples && this.toBuffer(samples, isMusic ? musicRate : effectRate)))
    })
    this.buffers.set(path, loaded)
    this.worker.postMessage({ path, isMusic } satisfies SoundRequest, [])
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
