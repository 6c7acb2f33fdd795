import { instantiate, type Prefab } from '../../engine/assets'
import type { Node, Point } from '../../engine/Node'
import { tween } from '../../engine/tween'

/** Shows an effect once: it goes after so many seconds. */
export function showEffect(prefab: Prefab, layer: Node, { x, y }: Point, seconds: number): void {
  const effect = instantiate(prefab)
  layer.addChild(effect)
  effect.setPosition(x, y)
  tween(effect, { wait: seconds }, { call: () => effect.destroy() })
}
