/*
 * Expands compact chains of missions into the flat table of one-time achievements. Each target of
 * a chain becomes one row, linked to the row of the target before it. Chains for items, boxes and
 * role qualities come from shared templates, and the order in which they are put into the list
 * settles the id of every row.
 */
import { RoleQuality } from '../battle/FighterConst'
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { TaskType } from './TaskConst'
import type { TaskRow } from './taskRow'

type Award = Readonly<ItemRecord>

/** Missions of one kind with rising targets: each is shown once the award of the one before it was taken. */
interface Chain {
  readonly task_type: TaskType
  /** Stands before the target in the condition. */
  readonly of?: number
  readonly targets: readonly number[]
  /** One for each target, or one for all. */
  readonly awards: readonly Award[] | Award
  readonly jump_id: number
  readonly desc: string
}

const { DIAMOND, COIN, ENERGY, SUNNY, GOLDEN_POWDER, KEY_01, KEY_02, KEY_03, KEY_04 } = ItemTypeId
const coins = (counts: number[]) => counts.map((count) => item(COIN, count))
const diamonds = (counts: number[]) => counts.map((count) => item(DIAMOND, count))

/**
 * Matched by position to the five targets of a chain. A chain with more targets has to bring its
 * own awards, as the one for spent energy does with its nine.
 */
const purseAwards = [item(SUNNY, 500), item(SUNNY, 1000), item(GOLDEN_POWDER, 50), item(GOLDEN_POWDER, 100), item(DIAMOND, 200)]
const gotItem = { task_type: TaskType.GetItem, awards: purseAwards, jump_id: 1, desc: '获得%V1%%V2%个。' }
/**
 * Chains spread this first, so that fields written after it win: the energy chain replaces both
 * the awards and the `jump_id`.
 */
const spentItem = { task_type: TaskType.CostItem, awards: purseAwards, jump_id: 3, desc: '消耗%V1%%V2%。' }

const boxes = [1, 2, 3, 4].map((boxLevel): Chain => ({
  task_type: TaskType.OpenOneBox,
  of: boxLevel,
  targets: [10, 20, 50, 100, 200],
  awards: [...diamonds([50, 50, 50]), item(KEY_03, 5), item(KEY_04, 5)],
  jump_id: 3,
  desc: '开启%V1%宝箱%V2%次。',
}))

const { Elite, Epic, Myth, Legend } = RoleQuality
const qualities = [Elite, Epic, Myth, Legend].map((quality): Chain => ({
  task_type: TaskType.GetRole,
  of: quality,
  targets: quality === Elite ? [10, 20, 30, 40] : [10, 15, 20, 30],
  awards: [KEY_01, KEY_02, KEY_03, KEY_04].map((key) => item(key, 10)),
  jump_id: 3,
  desc: '获得%V2%个%V1%的角色/英雄。',
}))

/** Accounts remember missions by their place in the table: what is new goes to the end, or old players get awards again. */
const chains: readonly Chain[] = [
  { ...gotItem, of: COIN, targets: [5000, 15000, 50000, 100000, 200000] },
  { ...spentItem, of: COIN, targets: [10000, 30000, 100000, 200000, 500000] },
  { ...gotItem, of: DIAMOND, targets: [500, 1500, 5000, 10000, 20000] },
  { ...spentItem, of: DIAMOND, targets: [1000, 3000, 10000, 20000, 50000] },
  { ...spentItem, of: ENERGY, targets: [50, 100, 200, 300, 500, 800, 1000, 1500, 2000], awards: item(DIAMOND, 50), jump_id: 1 },
  {
    task_type: TaskType.OpenBox,
    targets: [10, 20, 50, 80, 100, 200, 500, 800, 1000, 2000],
    awards: item(DIAMOND, 100),
    jump_id: 3,
    desc: '开启任意商城抽卡宝箱%V1%次。',
  },
  ...boxes,
  ...qualities,
  {
    task_type: TaskType.KillMonster,
    targets: [1000, 2000, 5000, 8000, 10000, 20000, 50000, 100000],
    awards: [...coins([1000, 2000, 5000, 8000, 10000, 20000]), ...diamonds([1000, 2000])],
    jump_id: 1,
    desc: '累计消灭%V1%个敌人。',
  },
  {
    task_type: TaskType.UpgradeRole,
    targets: [10, 50, 100, 200, 500, 1000, 2000],
    awards: [...coins([1000, 2000, 5000, 8000, 10000]), ...diamonds([500, 1000])],
    jump_id: 2,
    desc: '累计升级%V1%次角色/英雄。',
  },
  {
    task_type: TaskType.ClearStage,
    targets: [5, 10, 15, 20, 25, 30, 35, 40, 45, 50],
    awards: item(DIAMOND, 100),
    jump_id: 1,
    desc: '通关第%V1%关。',
  },
]

/**
 * Shared by all chains, because its length gives the next free index.
 */
const rows: TaskRow[] = []
for (const { task_type, of, targets, awards, jump_id, desc } of chains) {
  targets.forEach((target, step) => {
    // Read before the push, so the first row gets 20001. The five targets of the first chain take
    // 20001 to 20005, and the second chain starts at 20006.
    const index = 20001 + rows.length
    // A list of awards is read by step and must be as long as the targets, or a row would hold
    // `undefined`; a single award is repeated for every step. The condition is `[COIN, 5000]` for
    // the first coin mission, but just `[1000]` for the first monster mission, which has no `of`.
    // The first row of a chain has no `pre_task_id` key at all; the second, such as 20002, points
    // to 20001.
    rows.push({
      index,
      task_type,
      award: [Array.isArray(awards) ? (awards as readonly Award[])[step] : (awards as Award)],
      condition: of === undefined ? [target] : [of, target],
      ...(step > 0 && { pre_task_id: index - 1 }),
      desc,
      jump_id,
    })
  })
}

/** What is achieved once in the life of an account. */
export const AchieveTaskIDConfig = makeTable<TaskRow>('AchieveTaskIDConfig', rows, 'TaskConfig')
