/*
 * Spreads ten kinds of mission over seven days and so makes 70 rows. A kind keeps its award,
 * points, text and link, while its condition changes from day to day. The rows come out day by
 * day, with the kinds in the same order within each day, and `SevenDayTaskConfig` relies on that
 * when it cuts them into days. One day brings 150 points.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { TaskType } from './TaskConst'
import type { TaskRow } from './taskRow'

const { DIAMOND, COIN, ENERGY, SUNNY, KEY_03 } = ItemTypeId

/** One of the ten missions of each day, with what it asks for from day to day. */
interface Place {
  readonly task_type: TaskType
  readonly award: Readonly<ItemRecord>
  readonly active_point: number
  /**
   * One entry for each day: a bare number where the target is the whole condition, or a list where
   * an item type or a quality comes before it.
   */
  readonly days: readonly (number | readonly number[])[]
  readonly desc: string
  readonly jump_id?: number
}

/**
 * Puts the same item type before each day's count: of(COIN, 2000, 5000) gives [[COIN, 2000],
 * [COIN, 5000]].
 */
const of = (typeId: number, ...counts: number[]) => counts.map((count) => [typeId, count])

const places: readonly Place[] = [
  {
    task_type: TaskType.GetItem,
    days: of(COIN, 2000, 5000, 10000, 15000, 20000, 30000, 50000),
    award: item(COIN, 500),
    active_point: 5,
    desc: '获得%V1%%V2%个。',
    jump_id: 1,
  },
  {
    task_type: TaskType.GetRole,
    days: [[4, 1], [4, 5], [4, 10], [5, 1], [5, 5], [5, 10], [7, 1]],
    award: item(KEY_03, 1),
    active_point: 25,
    desc: '获得%V2%个%V1%的角色/英雄。',
    jump_id: 3,
  },
  {
    task_type: TaskType.FightWin,
    days: [1, 5, 8, 10, 15, 20, 30],
    award: item(SUNNY, 200),
    active_point: 10,
    desc: '累计胜利%V1%关。',
    jump_id: 1,
  },
  {
    task_type: TaskType.KillMonster,
    days: [200, 500, 1000, 2000, 3000, 5000, 8000],
    award: item(DIAMOND, 50),
    active_point: 15,
    desc: '累计消灭%V1%个敌人。',
    jump_id: 1,
  },
  {
    task_type: TaskType.UpgradeRole,
    days: [10, 20, 50, 80, 100, 150, 200],
    award: item(COIN, 500),
    active_point: 5,
    desc: '累计升级%V1%次角色。',
    jump_id: 2,
  },
  {
    task_type: TaskType.CostItem,
    days: of(ENERGY, 30, 50, 100, 130, 150, 200, 300),
    award: item(SUNNY, 200),
    active_point: 10,
    desc: '消耗%V1%%V2%。',
    jump_id: 1,
  },
  {
    task_type: TaskType.ClearStage,
    days: [2, 5, 10, 12, 15, 18, 20],
    award: item(KEY_03, 1),
    active_point: 25,
    desc: '通关%V1%关。',
    jump_id: 1,
  },
  {
    task_type: TaskType.OpenBox,
    days: [10, 20, 50, 80, 100, 150, 200],
    award: item(KEY_03, 1),
    active_point: 25,
    desc: '开启任意商城宝箱%V1%次。',
    jump_id: 3,
  },
  {
    task_type: TaskType.GetTotalRole,
    days: [10, 20, 50, 80, 100, 150, 200],
    award: item(KEY_03, 1),
    active_point: 25,
    desc: '拥有%V1%个角色。',
    jump_id: 3,
  },
  {
    task_type: TaskType.WatchAd,
    days: [5, 10, 20, 30, 40, 50, 60],
    award: item(COIN, 500),
    active_point: 5,
    desc: '累计观看%V1%次广告。',
  },
]

/**
 * The first kind sets the number of days, so the other kinds need as many entries. `flat` makes a
 * list of a bare number and leaves a pair as it is. For day = 2 and position = 4 the index is
 * 70001 + 20 + 4 = 70025, with the condition [50].
 */
const rows = places[0].days.flatMap((_, day) => places.map(({ days, award, ...place }, position): TaskRow => ({
  index: 70001 + day * places.length + position,
  ...place,
  award: [award],
  condition: [days[day]].flat(),
})))

/** The missions of an account's first seven days, day by day. */
export const SevenDayTaskIDConfig = makeTable('SevenDayTaskIDConfig', rows)
