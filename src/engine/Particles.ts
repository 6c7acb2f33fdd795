import { Component } from './Component'

/** How one kind of particle behaves; the drawing side moves them. Pairs are [from, to], drawn evenly. */
export interface ParticleLook {
  /** Pictures of which each particle takes one. */
  frames: readonly string[]
  /** How many are thrown out in all, or each second when `endless`. */
  count: number
  /** Seconds over which they are thrown out; 0 throws all at once. */
  time: number
  endless?: boolean
  /** Seconds that each one lives. */
  life: readonly [number, number]
  /** Direction in degrees, 0 to the right and 90 up. */
  angle: readonly [number, number]
  speed: readonly [number, number]
  /** Speed gained upwards each second; negative falls. */
  gravity?: number
  /** Largest distance from the node at the start. */
  radius?: number
  /** Height of a particle at its start and at its end. */
  size: readonly [number, number]
  /** 0 to 1, at the start and at the end of a life. */
  alpha?: readonly [number, number]
  /** Turn in degrees each second. */
  spin?: readonly [number, number]
  color?: number
  /** Adds its light to what lies below. */
  glow?: boolean
}

/** Throws out small pictures from its node. */
export class Particles extends Component {
  look: ParticleLook | null = null
  /** Grows at every restart; the drawing side then begins anew. */
  rounds = 0
  /** False once no new particles come; those that fly live on. */
  emitting = true

  /** Seconds until the last particle has gone; 0 for an endless look. */
  get duration(): number {
    const { look } = this
    return !look || look.endless ? 0 : look.time + look.life[1]
  }

  get endless(): boolean {
    return this.look?.endless ?? false
  }

  restart(): void {
    this.rounds += 1
    this.emitting = true
    this.redraw()
  }

  stop(): void {
    this.emitting = false
    this.redraw()
  }
}

/** Draws a fading band along the way that its node has taken. */
export class Trail extends Component {
  color = 0xffffff
  width = 10
  /** Seconds until a part of the band has faded. */
  time = 0.3
  /** Grows whenever the way so far is forgotten. */
  rounds = 0

  /** A node that was away has not flown here. */
  override onEnable(): void {
    this.clear()
  }

  /** Forgets the way so far, before the node appears at another place. */
  clear(): void {
    this.rounds += 1
    this.redraw()
  }
}
