/*
 * Shows one kind of special cell in a list. A tap changes nothing here: it sends the item's place
 * in the list, not its kind, and `StageInfoUI` answers by moving the selection.
 */
import type { Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { FarmNotification } from '../FarmNotification'
import { showCellKind } from './GridShowItem'

/** One of the kinds of special cells on a board. */
export class GridTipItem extends CustomLayoutItem<number> {
  gridSprite!: Sprite
  gridPropSprite!: Sprite

  override initView(tipType: number): void {
    showCellKind(this, tipType)
  }

  onClickItem(): void {
    AppFacade.ins.sendNotification(FarmNotification.STAGE_INFO_SELECT_GRID_TIP, this.index)
  }
}
