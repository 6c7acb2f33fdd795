import { BattleGridType, BlockerSpriteConfig } from '../../../common/battle/BattleConst'
import type { GridTypeData } from '../../battle/board'
import { Animation } from '../../engine/Animation'
import { instantiate, loadPrefab } from '../../engine/assets'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import { CCHelper } from '../../framework/CCHelper'

interface Look {
  readonly path: string
  /** Played when it wears down. */
  readonly breaking?: string
}

const { STONE, SNOW_BALL, ICE_CAKE, BLACK_HOLE } = BattleGridType
const effectFolder = 'ArtAssets/Effect/chessboard/Jiemian_213_Skill/'

export const blockerLooks: Readonly<Record<number, Look | undefined>> = {
  [STONE]: { path: BlockerSpriteConfig[STONE] },
  [SNOW_BALL]: { path: BlockerSpriteConfig[SNOW_BALL], breaking: `${effectFolder}Jiemian_213_04_05` },
  [ICE_CAKE]: { path: BlockerSpriteConfig[ICE_CAKE], breaking: `${effectFolder}Jiemian_213_04_02_02` },
  [BLACK_HOLE]: { path: BlockerSpriteConfig[BLACK_HOLE] },
}

/** A cell with a blocker. */
export class SpecialGridView extends Component {
  private cell!: GridTypeData
  private visual: Node | null = null
  private isBreaking = false

  init(cell: GridTypeData): void {
    this.cell = cell
    this.showBlocker()
  }

  private showBlocker(): void {
    this.visual?.destroy()
    this.visual = null
    const { cell } = this
    const look = blockerLooks[cell.gridType]
    this.node.active = look !== undefined
    if (!look) return
    CCHelper.LoadPrefab(look.path, (prefab) => {
      if (!this.isValid || this.cell !== cell || this.isBreaking) return
      this.visual = instantiate(prefab)
      this.node.addChild(this.visual)
    })
  }

  /** Breaks, then shows what is left. */
  handleDelBlockGrid(cell: GridTypeData): void {
    const path = blockerLooks[this.cell.gridType]?.breaking
    this.cell = cell
    if (this.isBreaking || !path) return
    this.isBreaking = true
    loadPrefab(path, (_error, prefab) => {
      if (!this.isValid) return
      this.visual?.destroy()
      this.visual = null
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
    if (animation?.play()) animation.finished.once(end)
    else end()
  }
}
