/*
 * Adds price and purchase to the step popup: showStep keeps the step and its costs when the popup
 * opens, and onClickOk uses both for the request.
 */
import { stepCost } from '../../../common/cards/TempleRules'
import type { Item } from '../../../common/inventory/Bag'
import { BagItemIdx } from '../../../common/inventory/BagConst'
import type { Label, Sprite } from '../../engine/visuals'
import { GameUtils } from '../../framework/GameUtils'
import { ItemGlobal } from '../../inventory/ItemGlobal'
import { TempleNetMsg } from '../TempleNetMsg'
import { StepPopup } from './StepPopup'
import type { TempleStepData } from './TempleListItem'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { TempleUpdateUI: TempleStepData }
}

/** Offers a step for its price. */
export class TempleUpdateUI extends StepPopup {
  costNumTxt!: Label
  costItemIcon!: Sprite
  private data!: TempleStepData
  private costs: readonly Item[] = []

  protected override showStep(data: TempleStepData): void {
    this.data = data
    this.costs = stepCost(data.skillType, data.config)
    // Only the first cost is displayed, while onClickOk checks the whole list.
    const [cost] = this.costs
    if (!cost) return
    this.costNumTxt.text = `x${GameUtils.FormatNumber(cost[BagItemIdx.count])}`
    ItemGlobal.LoadItemIcon(this.costItemIcon, cost[BagItemIdx.type_id])
  }

  onClickOk(): void {
    // The order matters: nothing is sent if the costs are not met, and the popup stays open unless
    // the request was really sent.
    if (ItemGlobal.CheckCost(this.costs, true) && TempleNetMsg.GetInstance().sendUpTempleSkillLevel(this.data.skillType)) this.closeSelf()
  }
}
