/*
 * Builds the missions of both weekly activities as one table. Each tuple joins a shared kind,
 * which brings type, text and link, with its own condition and awards, and its place in the list
 * gives the index. `WeeklyActivityConfig` picks its missions by these indexes: 80001 to 80005 for
 * the boxes, 80006 to 80015 for the fruit machine.
 */
import { RoleQuality } from '../battle/FighterConst'
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { LotteryBoxLevel } from '../shop/MallConst'
import { makeTable } from '../table'
import { TaskType } from './TaskConst'
import type { TaskRow } from './taskRow'

const { DIAMOND, SUNNY, GOLDEN_POWDER, KEY_04, FRUIT_MACHINE_COIN, FRUIT_MACHINE_SCORE } = ItemTypeId

/**
 * With the condition [LotteryBoxLevel.Limit, 10], %V1% stands for the box level and %V2% for the
 * count of 10.
 */
const openBoxes = { task_type: TaskType.OpenOneBox, desc: '开启%V1%宝箱%V2%次。', jump_id: 3 }
const watchAdverts = { task_type: TaskType.WatchAd, desc: '累计观看%V1%次广告。', jump_id: 3 }
const win = { task_type: TaskType.FightWin, desc: '累计胜利%V1%关。', jump_id: 1 }
const kill = { task_type: TaskType.KillMonster, desc: '累计消灭%V1%个敌人。', jump_id: 1 }
const spend = { task_type: TaskType.CostItem, desc: '消耗%V1%%V2%。', jump_id: 33 }

type Kind = Pick<TaskRow, 'task_type' | 'desc' | 'jump_id'>
type Award = Readonly<ItemRecord>

/**
 * A mission put in the middle shifts the indexes behind it, and the activities' lists would then
 * name other missions. The eight that pay FRUIT_MACHINE_COIN bring 60 in all; the last two pay
 * diamonds for spending that coin.
 */
const tasks: readonly (readonly [kind: Kind, condition: number[], award: Award[]])[] = [
  [openBoxes, [LotteryBoxLevel.Limit, 10], [item(KEY_04, 5), item(SUNNY, 200)]],
  [openBoxes, [LotteryBoxLevel.Limit, 30], [item(KEY_04, 10), item(SUNNY, 500)]],
  [openBoxes, [LotteryBoxLevel.Limit, 50], [item(KEY_04, 10), item(GOLDEN_POWDER, 100)]],
  [openBoxes, [LotteryBoxLevel.Limit, 100], [item(KEY_04, 10), item(GOLDEN_POWDER, 200)]],
  [openBoxes, [LotteryBoxLevel.Limit, 300], [item(KEY_04, 10), item(10000030, 1, RoleQuality.Elite)]],
  // The weeks of the fruit machine begin here.
  [watchAdverts, [10], [item(FRUIT_MACHINE_COIN, 5)]],
  [watchAdverts, [20], [item(FRUIT_MACHINE_COIN, 10)]],
  [win, [5], [item(FRUIT_MACHINE_COIN, 5)]],
  [win, [10], [item(FRUIT_MACHINE_COIN, 10)]],
  [kill, [5000], [item(FRUIT_MACHINE_COIN, 5)]],
  [kill, [10000], [item(FRUIT_MACHINE_COIN, 10)]],
  [spend, [FRUIT_MACHINE_SCORE, 50], [item(FRUIT_MACHINE_COIN, 5)]],
  [spend, [FRUIT_MACHINE_SCORE, 500], [item(FRUIT_MACHINE_COIN, 10)]],
  [spend, [FRUIT_MACHINE_COIN, 10], [item(DIAMOND, 100)]],
  [spend, [FRUIT_MACHINE_COIN, 100], [item(DIAMOND, 1000)]],
]

/** The missions of the weeks; which of them run, the week's activity says. */
export const WeeklyTaskIDConfig = makeTable<TaskRow>(
  'WeeklyTaskIDConfig',
  tasks.map(([kind, condition, award], position) => ({ index: 80001 + position, ...kind, condition, award })),
)
