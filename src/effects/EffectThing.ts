import { Animation } from '../engine/Animation'
import { instantiate, loadPrefab, type Prefab } from '../engine/assets'
import { Component } from '../engine/Component'
import type { Node, Point } from '../engine/Node'
import { Particles, Trail } from '../engine/Particles'

const LoadState = {
  /** Nothing has been loaded yet, or it failed and may be tried again. */
  NONE: 0,
  LOADING: 1,
  /** Used again, and seen in a moment. */
  WAIT_SHOW: 2,
  SHOWING: 3,
  /** Its life is over; it is handed back in the next frame. */
  WAIT_RECOVER: 4,
  /** Handed back. */
  DISPOSE: 5,
} as const
type LoadState = (typeof LoadState)[keyof typeof LoadState]

/** Seconds before an effect that is used again appears at its new place. */
const delayShowTime = 0.02

/** One visual effect: loads its art, lives as long as that moves, and hands itself back. */
export class EffectThing extends Component {
  /** Names its art and its pool. */
  prefabPath = ''
  /** Lives until its owner hands it back. */
  isLoop = false
  /** The art, once it has loaded. */
  effNode: Node | null = null
  /** Below 1 its pictures move in slow motion. */
  speed = 1
  private loadState: LoadState = LoadState.NONE
  private isArtPending = false
  private dressing: ((art: Node) => void) | null = null
  private effWorldPosition: Point | null = null
  private lifeTime = 0
  private maxLifeTime = -1
  private hasLife = false
  private delayTime = 0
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
    this.hasLife = true
    this.isLoop = false
  }

  /** Loads the art when there is none yet. */
  play(): void {
    if (this.loadState !== LoadState.NONE) return
    this.loadState = LoadState.LOADING
    if (this.isArtPending) return
    this.isArtPending = true
    loadPrefab(this.prefabPath, (_error, prefab) => this.onLoaded(prefab))
  }

  private onLoaded(prefab: Prefab | null): void {
    this.isArtPending = false
    if (!this.isValid) return
    if (prefab) this.takeArt(instantiate(prefab))
    // Its owner may have handed it back meanwhile.
    if (this.loadState === LoadState.LOADING) this.show()
  }

  private takeArt(art: Node): void {
    this.effNode = art
    this.dressing?.(art)
    this.dressing = null
    this.node.addChild(art)
    const parts = [...art.walk()].flatMap(({ components }) => components)
    this.particles = parts.filter((part) => part instanceof Particles)
    this.animations = parts.filter((part) => part instanceof Animation)
    this.trails = parts.filter((part) => part instanceof Trail)
    if (!this.hasLife) this.measureLife()
  }

  /** The longest of what moves; without an end as soon as one part has none. */
  private measureLife(): void {
    const clips = this.animations.flatMap((animation) => animation.getState() ?? [])
    const isEndless = this.particles.some((part) => part.endless) || clips.some((clip) => clip.isEndless)
    const times = [...this.particles, ...clips].map(({ duration }) => duration)
    this.maxLifeTime = isEndless ? -1 : Math.max(-1, ...times)
    this.isLoop = this.maxLifeTime <= 0
    this.hasLife = true
  }

  /** Changes the art before it is seen, also when it has yet to load. Art is used again: every showing must be changed alike. */
  dress(change: (art: Node) => void): void {
    if (this.effNode) change(this.effNode)
    else this.dressing = change
  }

  /** Where the effect appears; afterwards it moves with its parent. */
  updateEffectWorldPosition(position: Point): void {
    this.effWorldPosition = position
  }

  private show(): void {
    this.loadState = LoadState.SHOWING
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
    if (this.loadState === LoadState.WAIT_RECOVER) {
      this.recover()
      return
    }
    if (this.loadState === LoadState.WAIT_SHOW) {
      this.delayTime += dt
      if (this.delayTime >= delayShowTime) this.show()
    } else if (this.loadState === LoadState.SHOWING && !this.isLoop) {
      this.lifeTime += dt * this.speed
      if (this.lifeTime < this.maxLifeTime) return
      this.loadState = LoadState.WAIT_RECOVER
      this.hide()
    }
  }

  private hide(): void {
    this.node.opacity = 0
    for (const part of this.particles) part.stop()
  }

  /** Ends the effect; further calls do nothing. */
  recover(): void {
    if (this.loadState === LoadState.DISPOSE || !this.isValid) return
    this.loadState = LoadState.DISPOSE
    this.effWorldPosition = null
    this.hide()
    this.onRecover(this)
  }

  /** Begins a new showing. Art that never came is asked for again by `play`. */
  reuse(): void {
    this.loadState = this.effNode ? LoadState.WAIT_SHOW : LoadState.NONE
    this.delayTime = 0
    this.speed = 1
  }
}
