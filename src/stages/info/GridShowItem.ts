import { GridTipPropSpriteConfig, GridTipSpriteConfig } from '../../../common/battle/BattleConst'
import type { BattleGridInfoRow } from '../../../common/stages/BattleGridInfoConfig'
import { Component } from '../../engine/Component'
import type { Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'

/** A cell of a board that is only looked at. */
export class GridShowItem extends Component {
  gridSprite!: Sprite
  /** What the cell does to the role on it. */
  gridPropSprite!: Sprite

  init({ tip_type }: BattleGridInfoRow): void {
    showCellKind(this, tip_type)
  }
}

/** The picture of a kind of cell, and its sign when it has one. */
export function showCellKind(cell: { gridSprite: Sprite; gridPropSprite: Sprite }, tipType: number): void {
  CCHelper.LoadSpriteFrame(cell.gridSprite, GridTipSpriteConfig[tipType] ?? '')
  const sign = GridTipPropSpriteConfig[tipType]
  cell.gridPropSprite.node.active = sign !== undefined
  if (sign) CCHelper.LoadSpriteFrame(cell.gridPropSprite, sign)
}
