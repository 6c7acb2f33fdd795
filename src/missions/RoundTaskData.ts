import type { ModuleId } from '../../common/account/ModuleId'
import type { ActivityRow } from '../../common/missions/activityRow'
import type { RoundActiveModuleType } from '../../common/missions/RoundActiveConst'
import type { TaskModule } from '../../common/missions/TaskConst'
import type { TaskRow } from '../../common/missions/taskRow'
import { ModuleData } from '../framework/ModuleData'
import { SeenToday } from '../framework/SeenToday'
import { GiftData } from '../shop/GiftData'
import { RoundActiveData, roundEnd } from './RoundActiveData'
import { TaskModuleData, type TaskListItemData } from './TaskModuleData'

/** The activity of the week or the month: its missions and its gifts. */
export abstract class RoundTaskData extends TaskModuleData {
  private readonly opening = new SeenToday()

  constructor(taskModule: TaskModule, protected readonly roundType: RoundActiveModuleType, protected readonly feature: ModuleId) {
    super(taskModule)
  }

  protected abstract getActivities(): ReadonlyMap<number, ActivityRow>
  protected abstract getTaskRows(): ReadonlyMap<number, TaskRow>

  override reset(): void {
    super.reset()
    this.setIsFirst(true)
  }

  checkIsOpen(isTipShown = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(this.feature, isTipShown)
  }

  /** In server seconds; 0 when nothing runs here. */
  getEndTime(): number {
    const { record, activity } = this
    return record && activity ? roundEnd(record, activity.duration) : 0
  }

  getTitle(): string {
    return this.activity?.title ?? ''
  }

  getDesc(): string {
    return this.activity?.desc ?? ''
  }

  getGiftTagName(): string {
    return this.activity?.tag_name ?? ''
  }

  getDataList(): TaskListItemData[] {
    return this.listOf(this.tasks, this.getTaskRows())
  }

  /** Products on offer; those that are sold out stay in the list, unless purchases count. */
  getGiftList(arePurchasesCounted = false): { index: number }[] {
    const gifts = this.activity?.gift_list ?? []
    return gifts.filter((index) => GiftData.GetInstance().checkGiftVisible(index, arePurchasesCounted)).map((index) => ({ index }))
  }

  /** Until the player has opened its screen that day. */
  getIsFirst(): boolean {
    return !this.opening.isSet
  }

  setIsFirst(isFirst: boolean): void {
    this.opening.set(!isFirst)
  }

  /** What runs for the first time is worth a look. */
  protected override hasRedPoint(): boolean {
    return this.checkIsOpen() && this.tasks.length > 0 && (this.getIsFirst() || super.hasRedPoint())
  }

  protected get record() {
    return RoundActiveData.GetInstance().getRoundActiveDataByModuleType(this.roundType)
  }

  protected get activity(): ActivityRow | undefined {
    return this.record && this.getActivities().get(this.record.index)
  }
}
