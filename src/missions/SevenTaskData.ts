/*
 * Picks out the missions of an account's first seven days by day and tells when they end and which
 * days have an award waiting. Days are counted from the account's creation time against the
 * server's clock. The missions themselves come from the base class; the day of each is in its
 * PageIndex.
 */
import { ModuleId } from '../../common/account/ModuleId'
import { UserPropIds } from '../../common/account/UserConst'
import { SevenDayConfig } from '../../common/missions/SevenDayConfig'
import { SevenTaskDBData } from '../../common/missions/SevenTaskDBData'
import { TaskModule, TaskProperty } from '../../common/missions/TaskConst'
import { UserData } from '../account/UserData'
import { GameUtils } from '../framework/GameUtils'
import { ModuleData } from '../framework/ModuleData'
import { services } from '../framework/services'
import { awardWaits, type TaskInfo } from './TaskData'
import { TaskModuleData, type TaskListItemData } from './TaskModuleData'

/**
 * Its length also sets how long the missions run, in getEndTime.
 */
export const SEVEN_DAYS = [1, 2, 3, 4, 5, 6, 7] as const

/** The missions of an account's first seven days. */
export class SevenTaskData extends TaskModuleData {
  override readonly boxes = SevenDayConfig.config

  constructor() {
    super(TaskModule.SevenTask)
  }

  /** 1 on the day on which the account was created. */
  getCurDay(): number {
    return GameUtils.GetCurDayByTwoTime(this.createTime, services.serverTime())
  }

  getEndTime(): number {
    return GameUtils.GetTargetTimeAfterDayEndTime(this.createTime, SEVEN_DAYS.length)
  }

  /**
   * The module must be open and the seven days not over; the end second itself still counts.
   */
  checkIsOpen(isTipShown = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.SevenTask, isTipShown) && services.serverTime() <= this.getEndTime()
  }

  getDataList(day: number): TaskListItemData[] {
    return this.listOf(this.tasksOf(day), SevenTaskDBData.GetSevenDayTaskIDConfig())
  }

  /** The days to come call nobody yet. */
  getRedPointByIndex(day: number): boolean {
    // On day 3 a finished mission of day 4 gives no red point, though its award waits already.
    return day <= this.getCurDay() && this.tasksOf(day).some(awardWaits)
  }

  protected override hasRedPoint(): boolean {
    return SEVEN_DAYS.some((day) => this.getRedPointByIndex(day))
  }

  private tasksOf(day: number): TaskInfo[] {
    return this.tasks.filter((task) => task[TaskProperty.PageIndex] === day)
  }

  /**
   * Read afresh each time, so it follows the user data when that arrives or changes.
   */
  private get createTime(): number {
    return UserData.GetInstance().getUserPropValue(UserPropIds.create_time)
  }
}
