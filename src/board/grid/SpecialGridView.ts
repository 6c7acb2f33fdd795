/*
 * Draws one blocker from its cell data and plays the breaking effect when that data changes. A
 * change stores the new cell at once, loads the effect for the old type, and draws the stored cell
 * when the effect has ended.
 */
import { BlockerSpriteConfig } from '../../../common/battle/BattleConst'
import type { GridTypeData } from '../../battle/board'
import { Animation } from '../../engine/Animation'
import { loadPrefab } from '../../engine/assets'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { Sprite } from '../../engine/visuals'
import { breakingPaths } from './boardEffects'

const pictures: Readonly<Record<number, string | undefined>> = BlockerSpriteConfig

/** On the picture of a blocker: shows how far it has worn down. */
export class SpecialGridView extends Component {
  private cell!: GridTypeData
  private isBreaking = false

  init(cell: GridTypeData): void {
    this.cell = cell
    this.showBlocker()
  }

  private showBlocker(): void {
    const picture = pictures[this.cell.gridType]
    this.node.active = picture !== undefined
    this.node.get(Sprite)!.frame = picture ?? ''
  }

  /** Breaks, then shows what is left. */
  handleDelBlockGrid(cell: GridTypeData): void {
    // Read before the cell is replaced: the effect belongs to what breaks, not to what is left.
    const path = breakingPaths[this.cell.gridType]
    this.cell = cell
    // A second hit during the effect starts no other one; its cell is stored already, and the
    // running effect ends by drawing it.
    if (this.isBreaking || !path) return
    this.isBreaking = true
    loadPrefab(path, (_error, prefab) => {
      // The view may have been destroyed while the effect was loading.
      if (!this.isValid) return
      this.node.get(Sprite)!.frame = ''
      this.playBreaking(prefab?.() ?? null)
    })
  }

  private playBreaking(effect: Node | null): void {
    const end = () => {
      effect?.destroy()
      this.isBreaking = false
      this.showBlocker()
    }
    if (effect) this.node.addChild(effect)
    const animation = effect?.getBelow(Animation)
    // Without an effect or a clip that plays, the end comes at once, or isBreaking would stay set
    // and block later effects.
    if (animation?.play()) animation.finished.once(end)
    else end()
  }
}
