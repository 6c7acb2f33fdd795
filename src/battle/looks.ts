import type { Node, Point } from '../engine/Node'

/** A visual effect that is being shown. */
export interface ShownEffect {
  readonly node: Node
  /** Ends it; further calls do nothing. */
  recover(): void
}

/** What fights show. The simulation never reads anything back from it. */
export interface FightLooks {
  /** Puts the figure of a prefab into a node as soon as it has loaded; `done` follows. */
  addFigure(parent: Node, prefabPath: string, done?: (figure: Node) => void): void
  /** Puts the shadow of such a figure into a node, below everything else. */
  addShadow(parent: Node, prefabPath: string): void
  /** Plays an effect of the effect table on a node, or at a world position. */
  createEffect(effectId: number, parent: Node, worldPosition?: Point): ShownEffect | null
}

/** Shows nothing until the app plugs in what draws: fights run without a picture. */
export const looks: FightLooks = {
  addFigure() {},
  addShadow() {},
  createEffect: () => null,
}
