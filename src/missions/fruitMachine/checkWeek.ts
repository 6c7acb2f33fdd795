import { GameUtils } from '../../framework/GameUtils'
import { FruitMachineData } from './FruitMachineData'

/** Whether the week still runs; the player is told when it does not. */
export function checkWeek(): boolean {
  const isOpen = FruitMachineData.GetInstance().checkIsOpen()
  if (!isOpen) GameUtils.PopCenterTips('当前活动已经结束')
  return isOpen
}
