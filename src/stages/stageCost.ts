import { BagItemIdx } from '../../common/inventory/BagConst'
import type { Label, Sprite } from '../engine/visuals'
import { ItemGlobal } from '../inventory/ItemGlobal'
import { StageData } from './StageData'

/** Writes what one fight of a type takes, as the buttons tell it. */
export function showStageCost(stageType: number, icon: Sprite, label: Label, sign = '-'): void {
  const [cost] = StageData.GetInstance().getStageCost(stageType)
  if (!cost) return
  ItemGlobal.LoadItemIcon(icon, cost[BagItemIdx.type_id])
  label.text = `${sign}${cost[BagItemIdx.count]}`
}

/** Whether the bag holds what one fight takes. */
export function canPayStage(stageType: number): boolean {
  return ItemGlobal.CheckCost(StageData.GetInstance().getStageCost(stageType))
}
