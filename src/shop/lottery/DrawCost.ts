/*
 * Fills an icon and two labels with what a draw costs. With at least one key in the bag, the count
 * held stands against the count needed; with none, keyPrice turns the cost into a price and that
 * is shown instead. Both ways end in write, which sets both labels each time, so no text of an
 * earlier state stays behind.
 */
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import { keyPrice } from '../../../common/shop/LotteryRules'
import { Component } from '../../engine/Component'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { BagData } from '../../inventory/BagData'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { colors } from '../../ui'

const { type_id, count } = BagItemIdx

/** What opens a box: the player's keys, or their price when he has none. */
export class DrawCost extends Component {
  icon!: Sprite
  /** How much he has, or has to pay. */
  curNumTxt!: Label
  /** How many keys are needed. */
  costTxt!: Label

  show(cost: Item): void {
    const held = BagData.GetInstance().getItemCount(cost[type_id])
    if (held === 0) {
      this.showPrice(keyPrice(cost[type_id], cost[count]))
      return
    }
    this.showIcon(cost[type_id])
    // With 3 keys held and 10 needed the count takes the danger colour; exactly 10 is enough.
    this.write(GameUtils.FormatNumber(held), held >= cost[count], `/${GameUtils.FormatNumber(cost[count])}`)
  }

  showPrice(price: Item): void {
    this.showIcon(price[type_id])
    this.write(GameUtils.FormatNumber(price[count]), ItemGlobal.CheckCost([price]))
  }

  showIcon(typeId: number): void {
    ItemGlobal.LoadItemIcon(this.icon, typeId)
  }

  write(held: string, isEnough = true, needed = ''): void {
    this.curNumTxt.text = held
    this.curNumTxt.color = isEnough ? colors.white : colors.danger
    this.costTxt.text = needed
  }
}
