import { Figure } from '../engine/Figure'
import type { Node } from '../engine/Node'
import { stopTweens, tweenForever } from '../engine/tween'
import { Sprite } from '../engine/visuals'

type MaybeNode = Node | null | undefined

/** Endless little movements, and the grey look of what the player does not have. Callers stop the tweens. */
export class UIEffectHelper {
  static FadeAndScale(node: Node, time = 1, lowScale = 0, highScale = 1, lowOpacity = 0, highOpacity = 255): void {
    UIEffectHelper.ZoomInAndOut(node, time, lowScale, highScale)
    UIEffectHelper.FadeInAndOut(node, time, lowOpacity, highOpacity)
  }

  static FadeInAndOut(node: Node, time = 1, lowOpacity = 0, highOpacity = 255): void {
    tweenForever(node, { to: { opacity: lowOpacity }, time }, { to: { opacity: highOpacity }, time })
  }

  static ZoomInAndOut(node: Node, time = 1, lowScale = 0, highScale = 1): void {
    tweenForever(
      node,
      { to: { scale: lowScale }, time },
      { to: { scale: highScale }, time },
    )
  }

  /** Turns to and fro, then rests; every other tween of the node ends. */
  static PlayShakeEffect(node: Node, time: number, angle: number, pause: number): void {
    stopTweens(node)
    const turns = [-angle, 0, angle, 0].map((to) => ({ to: { angle: to }, time }))
    tweenForever(node, ...turns, { wait: pause })
  }

  /** A box shakes as long as something can be taken from it. */
  static ShakeBox(box: Node, isFull: boolean, time = 0.1, angle = 30, pause = 0.5): void {
    stopTweens(box)
    box.angle = 0
    if (isFull) UIEffectHelper.PlayShakeEffect(box, time, angle, pause)
  }

  static SetSpineGray(node: MaybeNode, isGray: boolean): void {
    for (const part of partsBelow(node)) if (part instanceof Figure) part.gray = isGray
  }

  static SetSpriteGray(node: MaybeNode, isGray: boolean): void {
    for (const part of partsBelow(node)) if (part instanceof Sprite) part.gray = isGray
  }
}

function partsBelow(node: MaybeNode) {
  return node?.isValid ? [...node.walk()].flatMap(({ components }) => components) : []
}
