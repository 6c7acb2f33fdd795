import { BattleGridType } from '../../../common/battle/BattleConst'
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

const gridFolder = 'RawAssets/UI/Module/BattleUI/Prefab/Grid/'
const effectFolder = 'ArtAssets/Effect/chessboard/Jiemian_213_Skill/'

export const blockerLooks: Readonly<Record<number, Look | undefined>> = {
  [BattleGridType.STONE]: { path: `${gridFolder}Grid_Stone` },
  [BattleGridType.SNOW_BALL]: { path: `${gridFolder}Grid_SnowBall`, breaking: `${effectFolder}Jiemian_213_04_05` },
  [BattleGridType.ICE_CAKE]: { path: `${effectFolder}Jiemian_213_04_02_01`, breaking: `${effectFolder}Jiemian_213_04_02_02` },
  [BattleGridType.BLACK_HOLE]: { path: `${gridFolder}Grid_BlackHole` },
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
