import { AttackPropStaticConfig, QualityStaticConfig } from '../../common/inventory/CardConst'
import { TaskType } from '../../common/missions/TaskConst'
import type { TaskRow } from '../../common/missions/taskRow'
import { LotteryBoxNameConfig } from '../../common/shop/MallConst'
import { ItemGlobal } from '../inventory/ItemGlobal'

const itemName = (typeId: number) => ItemGlobal.GetItemName(typeId)
const elementName = (element: number) => AttackPropStaticConfig[element]?.txt ?? ''

/** How the first condition is written, by the kind of mission; as a number where nothing else is said. */
const firstWords: Readonly<Record<number, (value: number) => string>> = {
  [TaskType.GetItem]: itemName,
  [TaskType.CostItem]: itemName,
  [TaskType.OpenOneBox]: (boxLevel) => LotteryBoxNameConfig[boxLevel] ?? '',
  [TaskType.GetRole]: (quality) => QualityStaticConfig[quality]?.name ?? '',
  [TaskType.Win_With_Role_1008]: elementName,
  [TaskType.Win_With_Role_1008_Damage]: elementName,
  [TaskType.Win_Without_Role_1008]: elementName,
}

export class TaskGlobal {
  /** What a mission asks for, in words. */
  static getTaskDesc(task: Pick<TaskRow, 'task_type' | 'condition' | 'desc'> | undefined): string {
    const [first = 0, second = 0] = task?.condition ?? []
    const word = task && firstWords[task.task_type]
    // A name may hold anything: it is no pattern.
    return (task?.desc ?? '')
      .replace('%V2%', () => (second ? String(second) : ''))
      .replace('%V1%', () => (first && word ? word(first) : first ? String(first) : ''))
  }
}
