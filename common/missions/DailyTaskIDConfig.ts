/*
 * Turns a short list of tuples into the rows of the daily missions. The map step numbers each
 * tuple by its place and wraps its single award in the list that `TaskRow` expects. The points add
 * up to 120 while the daily box opens at 100, so missions worth 20 points can be left undone.
 */
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { TaskType } from './TaskConst'
import type { TaskRow } from './taskRow'

const { DIAMOND, COIN, ENERGY, SUNNY, GOLDEN_POWDER } = ItemTypeId

type Task = readonly [type: TaskType, condition: number[], point: number, award: Readonly<Record<number, number>>, jump: number, desc: string]

/**
 * The place here makes the index, 10001 for the first row and 10008 for the last, so a row put in
 * the middle renumbers those behind it.
 */
const tasks: readonly Task[] = [
  [TaskType.GetItem, [COIN, 10000], 20, item(GOLDEN_POWDER, 50), 1, '获得%V1%%V2%个。'],
  [TaskType.CostItem, [COIN, 5000], 10, item(SUNNY, 500), 3, '消耗%V1%%V2%。'],
  [TaskType.OpenBox, [1], 10, item(COIN, 1000), 3, '开启任意商城宝箱%V1%次。'],
  [TaskType.KillMonster, [2000], 20, item(DIAMOND, 20), 1, '消灭%V1%个敌人。'],
  [TaskType.UpgradeRole, [10], 20, item(DIAMOND, 20), 2, '升级%V1%次角色/英雄。'],
  [TaskType.CostItem, [ENERGY, 30], 20, item(DIAMOND, 20), 1, '消耗%V1%%V2%点。'],
  // This link leads nowhere: adverts are watched all over the game.
  [TaskType.WatchAd, [1], 10, item(COIN, 500), 99, '观看%V1%次广告。'],
  [TaskType.FightWin, [1], 10, item(COIN, 1000), 1, '通关任意%V1%关。'],
]

/** The missions of each day. */
export const DailyTaskIDConfig = makeTable<TaskRow>(
  'DailyTaskIDConfig',
  tasks.map(([task_type, condition, active_point, award, jump_id, desc], position) => ({
    index: 10001 + position,
    task_type,
    award: [award],
    active_point,
    condition,
    desc,
    jump_id,
  })),
  'TaskConfig',
)
