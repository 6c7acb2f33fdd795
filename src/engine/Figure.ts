import { ClipState } from './Animation'
import { Component } from './Component'
import { figureClips } from './figureClips'
import { guarded } from './guard'
import { Node } from './Node'
import { hasPicture, pictureSize } from './pictures'
import { isReached } from './timers'
import { Sprite } from './visuals'

/** The picture of a figure as it is moved: `lift` raises it by parts of its height. */
class Body extends Node {
  private raised = 0
  private ground = 0

  get lift(): number {
    return this.raised
  }

  set lift(value: number) {
    this.raised = value
    this.y = this.ground + value * this.height
  }

  /** The setup pose: upright on the ground. */
  stand(ground: number): void {
    this.ground = ground
    this.angle = 0
    this.opacity = 255
    this.setScale(1)
    this.lift = 0
  }
}

/** A living figure: one picture with the clips "Stand", "Attack", "Die", "Run" and "Ide". */
export class Figure extends Component {
  /** Speed of all clips. */
  timeScale = 1
  /** The clip that it repeats until it is asked for another. */
  first = 'Stand'
  /** Holds the pose. */
  paused = false
  /** Called with the clip's name at its end, and at the end of each round of a looped one. */
  onComplete: ((name: string) => void) | null = null
  private path = ''
  private isGray = false
  private isStruck = false
  private body: Body | null = null
  private sprite: Sprite | null = null
  private state: ClipState | null = null
  private isLooped = false

  get picture(): string {
    return this.path
  }

  set picture(path: string) {
    this.path = path
    if (this.body) this.dress()
  }

  get gray(): boolean {
    return this.isGray
  }

  set gray(value: boolean) {
    this.isGray = value
    if (this.sprite) this.sprite.gray = value
  }

  /** Multiplied with the colours of its picture. */
  get color(): number {
    return this.sprite?.color ?? 0xffffff
  }

  set color(value: number) {
    if (this.sprite) this.sprite.color = value
  }

  /** Shows its picture as it looks at the moment of a blow, if there is one. */
  get struck(): boolean {
    return this.isStruck
  }

  set struck(value: boolean) {
    this.isStruck = value
    if (this.sprite) this.sprite.frame = this.frame
  }

  private get frame(): string {
    const blow = `${this.path}/struck`
    return this.isStruck && hasPicture(blow) ? blow : this.path
  }

  /** Name of the clip that plays, or played last. */
  get playing(): string {
    return this.state?.clip.name ?? ''
  }

  /** Plays a clip from its start in place of the current one; nothing happens when there is none of that name. */
  play(name: string, loop = false): void {
    const clip = figureClips.find((candidate) => candidate.name === name)
    if (!clip) return
    this.reset()
    this.state = new ClipState(this.getBody(), clip)
    this.isLooped = loop
    this.state.sample()
  }

  /** Seconds that a clip lasts at normal speed; 0 for one that does not exist. */
  durationOf(name: string): number {
    return figureClips.find((clip) => clip.name === name)?.duration ?? 0
  }

  /** Back to the pose that no clip has changed; the clip stays where it is. */
  reset(): void {
    const { node } = this
    this.getBody().stand(-node.anchorY * node.height)
  }

  override onLoad(): void {
    this.getBody()
    if (!this.state) this.play(this.first, true)
  }

  override update(dt: number): void {
    const { state } = this
    if (!state || this.paused) return
    const wasOver = isReached(state.time, state.duration)
    if (wasOver && !this.isLooped) return
    state.time += dt * this.timeScale
    const isOver = isReached(state.time, state.duration)
    if (isOver && this.isLooped) state.time %= state.duration
    state.sample()
    if (isOver && this.onComplete) guarded(this.onComplete, state.clip.name)
  }

  private getBody(): Body {
    if (this.body) return this.body
    const body = new Body('Body')
    body.setAnchor(0.5, 0)
    this.body = body
    this.sprite = body.add(new Sprite())
    this.node.insertChild(body, 0)
    this.dress()
    return body
  }

  private dress(): void {
    const { body, sprite, node } = this
    if (!body || !sprite) return
    const size = pictureSize(this.path)
    if (size && node.width === 0) node.setSize(size.width, size.height)
    body.setSize(node.width, node.height)
    sprite.frame = this.frame
    sprite.gray = this.isGray
    this.reset()
  }
}
