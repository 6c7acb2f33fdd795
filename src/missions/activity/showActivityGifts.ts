import { ActivityTab } from '../../../common/missions/RoundActiveConst'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { MonthTaskData } from '../MonthTaskData'
import { WeekTaskData } from '../WeekTaskData'

/** Opens the gifts of the month, or else of the week; false when there are none. A locked activity tells the player why. */
export function showActivityGifts(): boolean {
  const [week, month] = [WeekTaskData.GetInstance(), MonthTaskData.GetInstance()]
  const hasMonthGifts = month.getGiftList(true).length > 0
  if (!hasMonthGifts && week.getGiftList(true).length === 0) return false
  if (week.checkIsOpen(true) || month.checkIsOpen(true)) {
    UIManager.open(ModuleDefine.WeekMonthActivityUI, UIContainerType.popUIType, { index: hasMonthGifts ? ActivityTab.MonthGifts : ActivityTab.WeekGifts })
  }
  return true
}
