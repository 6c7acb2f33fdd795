import { HeroAnimaNameDefine } from '../../../common/battle/BattleConst'
import { instantiate } from '../../engine/assets'
import { Figure } from '../../engine/Figure'
import type { Node } from '../../engine/Node'
import { CCHelper } from '../../framework/CCHelper'

/** Shows one fighter's figure below a node. Of several that are asked for, the last one counts. */
export class FigureSlot {
  /** Nothing while it is loading. */
  figure: Node | null = null
  private path = ''

  /** Answers false when this figure is there or on its way; `onShown` only gets a new one. Without a path there is none. */
  show(root: Node, path: string, onShown: (figure: Node) => void = () => {}): boolean {
    if (path === this.path) return false
    this.path = path
    this.figure?.destroy()
    this.figure = null
    if (path) CCHelper.LoadPrefab(path, (prefab) => {
      if (path !== this.path || !root.isValid) return
      root.destroyChildren()
      this.figure = instantiate(prefab)
      root.addChild(this.figure)
      onShown(this.figure)
    })
    return true
  }
}

/** Lets a hero stand still in the pose of his rest. */
export function standStill(hero: Node | null): void {
  const figure = hero?.getBelow(Figure)
  if (!figure) return
  figure.play(HeroAnimaNameDefine.Idle, true)
  figure.reset()
  figure.paused = true
}
