/*
 * Makes an effect's node at the first play and keeps it, so that later plays restart its animation
 * and particles, and hide only deactivates it.
 */
import { Animation } from '../../engine/Animation'
import { instantiate, type Prefab } from '../../engine/assets'
import type { Node } from '../../engine/Node'
import { Particles } from '../../engine/Particles'

/** An effect that is made when it is first seen and from then on plays again. */
export class ReplayedEffect {
  private node: Node | null = null
  private animation: Animation | null = null
  private particles: Particles[] = []

  constructor(private readonly parent: Node, private readonly prefab: Prefab) {}

  play(done?: () => void): void {
    const node = this.node ?? this.make()
    node.active = true
    for (const part of this.particles) part.restart()
    // Drops the listener of a play that was cut short; its `done` would otherwise run at the end
    // of this one.
    this.animation?.finished.clear()
    this.animation?.finished.once(() => {
      node.active = false
      done?.()
    })
    // If no animation starts, `done` runs at once and the node stays active until hide is called.
    if (!this.animation?.play()) done?.()
  }

  private make(): Node {
    const node = instantiate(this.prefab)
    this.parent.addChild(node)
    this.animation = node.getBelow(Animation)
    this.particles = [...node.walk()].flatMap(({ components }) => components).filter((part) => part instanceof Particles)
    return (this.node = node)
  }

  hide(): void {
    if (this.node) this.node.active = false
  }
}
