/*
 * Adapts the common mission row to activities whose missions give several awards, some of them
 * repeatable. Drawing still runs through initView() of the base, which calls the overrides here
 * for progress and awards; a claim goes through claim() in the same way.
 */
import { BagSubType, BagType } from '../../../common/inventory/BagConst'
import { TaskType } from '../../../common/missions/TaskConst'
import type { Label } from '../../engine/visuals'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { BagData } from '../../inventory/BagData'
import type { Reward } from '../../inventory/rewards/RewardItem'
import type { TaskListItemData } from '../TaskModuleData'
import { TaskNetMsg } from '../TaskNetMsg'
import { TaskListBaseItem } from './TaskListBaseItem'

/** A mission that shows all of its awards. */
export class WeekListItem extends TaskListBaseItem {
  awardList!: CustomLayout<Reward>

  protected override showAwards(awards: readonly Reward[]): void {
    this.awardList.setDataList(awards)
  }

  /** How many cards he has the client knows itself. */
  protected override processOf(task: TaskListItemData): number {
    // Counts the entries in the bag, and initView() caps the result: 12 hero cards for a target of
    // 10 show as 10/10. Only text and bar follow this count, since the button goes by taskState.
    const cards = (kind: BagSubType) => BagData.GetInstance().getSubTypeItemList(BagType.TYPE_CARD, kind).length
    if (task.taskIdConfig?.task_type === TaskType.GetTotalHero) return cards(BagSubType.HERO_CARD)
    if (task.taskIdConfig?.task_type === TaskType.GetTotalRole) return cards(BagSubType.ROLE_CARD)
    return super.processOf(task)
  }
}

/** A mission that can be done again, up to a limit. */
export class MonthListItem extends WeekListItem {
  limitNumLbl!: Label

  override initView(task: TaskListItemData): void {
    super.initView(task)
    this.limitNumLbl.text = `${task.curLimit ?? 0}/${task.taskIdConfig?.loop_times ?? 1}`
  }

  protected override claim({ moduleType, taskID }: TaskListItemData): void {
    // Replaces the base claim without calling it, so a repeatable mission sends this request
    // alone.
    TaskNetMsg.GetInstance().sendGetLoopTaskAward(moduleType, taskID)
  }
}
