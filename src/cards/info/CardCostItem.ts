import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { Node, Point } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import { BagData } from '../../inventory/BagData'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { colors, type RollingNumber } from '../../ui'
import { flyPieces } from './flyPieces'

/** Part of what growth costs: how much the player has of it, and how much it takes. */
export class CardCostItem extends CustomLayoutItem<Item> {
  itemIcon!: Sprite
  curCountTxt!: Label
  curCountNumber!: RollingNumber
  costCountTxt!: Label

  override initView(cost: Item): void {
    const typeId = cost[BagItemIdx.type_id]
    const needed = cost[BagItemIdx.count]
    const held = BagData.GetInstance().getItemCount(typeId)
    this.curCountNumber.show(held)
    this.curCountTxt.color = held < needed ? colors.danger : colors.white
    this.costCountTxt.text = `/${GameUtils.FormatNumber(needed)}`
    ItemGlobal.LoadItemIcon(this.itemIcon, typeId)
  }

  /** Lets some of it fly to a world position. */
  spend(layer: Node, target: Point): void {
    flyPieces(layer, this.itemIcon.frame, this.itemIcon.node.toWorld(), target)
  }
}
