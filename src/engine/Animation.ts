import { Component } from './Component'
import type { Node } from './Node'
import { Signal } from './Signal'
import { isReached } from './timers'
import { type Easing, easings, isColor, mixColor } from './tween'

type Value = number | string | boolean
type ComponentClass = abstract new () => Component

/** A value at a time in seconds; the easing leads from this key to the next. */
export type Key<V extends Value = Value> = readonly [time: number, value: V, ease?: Easing]

/** One field of a node, or of its component, over time. Texts and flags change at their keys. */
export interface Track {
  /** Path of child names from the animated node; the node itself when left out. */
  node?: string
  /** The component that holds the field; the node itself when left out. */
  on?: ComponentClass
  field: string
  keys: readonly Key[]
}

export type WrapMode = 'once' | 'reverse' | 'loop'

/** A movement as plain data, shared by all that play it. */
export interface Clip {
  readonly name: string
  /** Seconds. */
  readonly duration: number
  readonly wrap?: WrapMode
  readonly tracks: readonly Track[]
}

/** A clip on one node: where it stands, and how fast it plays. */
export class ClipState {
  speed = 1
  time = 0
  private targets: { values: Record<string, Value>; track: Track }[] | null = null

  constructor(private readonly root: Node, readonly clip: Clip) {}

  get duration(): number {
    return this.clip.duration
  }

  get isEndless(): boolean {
    return this.clip.wrap === 'loop'
  }

  /** Back to the first pose, with the nodes that are there now. */
  restart(): void {
    this.time = 0
    this.targets = null
    this.sample()
  }

  /** Puts the node into the pose of the current time. */
  sample(): void {
    this.targets ??= this.findTargets()
    const inClip = this.isEndless && this.duration > 0 ? this.time % this.duration : Math.min(this.time, this.duration)
    const time = this.clip.wrap === 'reverse' ? this.duration - inClip : inClip
    for (const { values, track } of this.targets) values[track.field] = valueAt(track, time)
  }

  private findTargets(): { values: Record<string, Value>; track: Track }[] {
    return this.clip.tracks.flatMap((track) => {
      const node = track.node ? this.root.find(track.node) : this.root
      const target = track.on ? node?.get(track.on) : node
      return target ? [{ values: target as unknown as Record<string, Value>, track }] : []
    })
  }
}

function valueAt({ field, keys }: Track, time: number): Value {
  let index = 0
  while (index < keys.length - 1 && isReached(time, keys[index + 1][0])) index += 1
  const [from, value, ease = 'linear'] = keys[index]
  const next = keys[index + 1]
  if (!next || typeof value !== 'number' || typeof next[1] !== 'number' || time <= from) return value
  const share = easings[ease]((time - from) / (next[0] - from))
  return isColor(field) ? mixColor(value, next[1], share) : value + (next[1] - value) * share
}

/** Plays clips on its node, one at a time. It pauses while the node is not active. */
export class Animation extends Component {
  clips: readonly Clip[] = []
  /** Played when no name is given. */
  defaultClip: Clip | null = null
  /** Starts the default clip as soon as the node is active. */
  playOnLoad = false
  /** A clip has played to its natural end; never after a stop, another clip, or the node's end. */
  readonly finished = new Signal<[Clip]>()
  private playing: ClipState | null = null
  private readonly states = new Map<Clip, ClipState>()

  /** The state of a clip by its name, its place in the list, or of the default clip. */
  getState(which?: string | number): ClipState | null {
    const clip = this.findClip(which)
    if (!clip) return null
    const state = this.states.get(clip) ?? new ClipState(this.node, clip)
    this.states.set(clip, state)
    return state
  }

  private findClip(which?: string | number): Clip | null {
    if (which === undefined || which === '') return this.defaultClip
    if (typeof which === 'number') return this.clips[which] ?? null
    return this.clips.find(({ name }) => name === which) ?? (this.defaultClip?.name === which ? this.defaultClip : null)
  }

  get isPlaying(): boolean {
    return this.playing !== null
  }

  /** Plays a clip from its start in place of the current one; false when there is no such clip. */
  play(which?: string | number): boolean {
    const state = this.getState(which)
    if (!state) return false
    this.playing = state
    state.restart()
    return true
  }

  /** Leaves the node as it stands. */
  stop(): void {
    this.playing = null
  }

  override onLoad(): void {
    if (this.playOnLoad && !this.playing) this.play()
  }

  override update(dt: number): void {
    const state = this.playing
    if (!state) return
    state.time += dt * state.speed
    state.sample()
    if (state.isEndless || !isReached(state.time, state.duration)) return
    this.playing = null
    this.finished.emit(state.clip)
  }

  override onDestroy(): void {
    this.stop()
    this.finished.clear()
  }
}
