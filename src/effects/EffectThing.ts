import { Animation } from '../engine/Animation'
import { findPrefab, instantiate } from '../engine/assets'
import { Component } from '../engine/Component'
import type { Node, Point } from '../engine/Node'
import { Particles, Trail } from '../engine/Particles'

const ShowState = {
  /** Seen from the end of this frame on: until then its maker places and changes it. */
  WAIT_SHOW: 0,
  SHOWING: 1,
  /** Its life is over; it is handed back in the next frame. */
  WAIT_RECOVER: 2,
  /** Handed back. */
  DISPOSE: 3,
} as const
type ShowState = (typeof ShowState)[keyof typeof ShowState]

/** One visual effect: lives as long as its art moves, and hands itself back. */
export class EffectThing extends Component {
  /** Names its art and its pool. */
  prefabPath = ''
  /** The art. It is used again: who changes it does so for every showing. */
  effNode: Node | null = null
  /** Below 1 its pictures move in slow motion. */
  speed = 1
  private state: ShowState = ShowState.WAIT_SHOW
  /** Counts how often it was shown again. */
  private showing = 0
  private effWorldPosition: Point | null = null
  private lifeTime = 0
  /** Seconds; -1 for a life without an end, 0 until it is known. */
  private maxLifeTime = 0
  private particles: Particles[] = []
  private animations: Animation[] = []
  private trails: Trail[] = []

  constructor(private readonly onRecover: (thing: EffectThing) => void) {
    super()
  }

  init(path: string): void {
    this.prefabPath = path
  }

  /** Fixes the life in seconds, whatever the art says. */
  setMaxLife(time: number): void {
    this.maxLifeTime = time
  }

  /** Lives until its owner hands it back. */
  get isLoop(): boolean {
    return this.maxLifeTime < 0
  }

  /** Makes the art when there is none yet. */
  play(): void {
    if (this.effNode) return
    const prefab = findPrefab(this.prefabPath)
    if (prefab) this.takeArt(instantiate(prefab))
    this.hide()
  }

  private takeArt(art: Node): void {
    this.effNode = art
    this.node.addChild(art)
    const parts = [...art.walk()].flatMap(({ components }) => components)
    this.particles = parts.filter((part) => part instanceof Particles)
    this.animations = parts.filter((part) => part instanceof Animation)
    this.trails = parts.filter((part) => part instanceof Trail)
    if (this.maxLifeTime === 0) this.measureLife()
  }

  /** The longest of what moves; without an end as soon as one part has none. */
  private measureLife(): void {
    const clips = this.animations.flatMap((animation) => animation.getState() ?? [])
    const isEndless = this.particles.some((part) => part.endless) || clips.some((clip) => clip.isEndless)
    const longest = Math.max(0, ...[...this.particles, ...clips].map(({ duration }) => duration))
    this.maxLifeTime = isEndless || longest === 0 ? -1 : longest
  }

  /** Where the effect appears; afterwards it moves with its parent. */
  updateEffectWorldPosition(position: Point): void {
    this.effWorldPosition = position
  }

  private show(): void {
    this.state = ShowState.SHOWING
    this.lifeTime = 0
    for (const part of this.particles) part.restart()
    for (const animation of this.animations) {
      const state = animation.getState()
      if (state) state.speed = this.speed
      animation.play()
    }
    for (const trail of this.trails) trail.clear()
    this.node.opacity = 255
    const { node, effWorldPosition } = this
    if (!effWorldPosition || !node.parent) return
    const { x, y } = node.parent.toLocal(effWorldPosition.x, effWorldPosition.y)
    node.setPosition(x, y)
  }

  override lateUpdate(dt: number): void {
    if (this.state === ShowState.WAIT_SHOW) this.show()
    else if (this.state === ShowState.WAIT_RECOVER) this.recover()
    else if (this.state === ShowState.SHOWING && !this.isLoop) this.live(dt)
  }

  private live(dt: number): void {
    this.lifeTime += dt * this.speed
    if (this.lifeTime < this.maxLifeTime) return
    this.state = ShowState.WAIT_RECOVER
    this.hide()
  }

  private hide(): void {
    this.node.opacity = 0
    for (const part of this.particles) part.stop()
  }

  /** Ends the effect; further calls do nothing. */
  recover(): void {
    if (this.state === ShowState.DISPOSE || !this.isValid) return
    this.state = ShowState.DISPOSE
    this.effWorldPosition = null
    this.hide()
    this.onRecover(this)
  }

  /** Ends the present showing, but none for somebody else who has the effect when this one is over. */
  get ending(): () => void {
    const { showing } = this
    return () => {
      if (showing === this.showing) this.recover()
    }
  }

  /** Begins a new showing. */
  reuse(): void {
    this.showing += 1
    this.state = ShowState.WAIT_SHOW
    this.speed = 1
  }
}
