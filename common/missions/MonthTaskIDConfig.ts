/*
 * Builds the six missions of the month, which ask for cards of rising quality and pay each time.
 * Their indexes, 90001 to 90006, come from the place in the list and are named again in the
 * `task_list` of `MonthActivityConfig`, so the two must change together.
 */
import { RoleQuality } from '../battle/FighterConst'
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { TaskType } from './TaskConst'
import type { TaskRow } from './taskRow'

const { DIAMOND, COIN, SUNNY, GOLDEN_POWDER, KEY_03, KEY_04 } = ItemTypeId
const { Rare_Plus, Elite, Elite_Plus, Epic, Epic_Plus, Myth, Myth_Plus } = RoleQuality
const card = item(10000030, 1, Elite)

/**
 * Here `times` is how often a mission can be repeated, not its target. The target stays 1, the
 * last number of the condition: the first row pays for one Rare_Plus card, up to 50 times.
 */
const tasks: readonly (readonly [quality: RoleQuality, times: number, award: Readonly<ItemRecord>[]])[] = [
  [Rare_Plus, 50, [item(COIN, 2000), item(KEY_03, 1)]],
  [Elite_Plus, 30, [item(SUNNY, 200), item(KEY_03, 1)]],
  [Epic, 20, [item(GOLDEN_POWDER, 200), item(KEY_04, 1)]],
  [Epic_Plus, 10, [item(DIAMOND, 100), item(KEY_04, 2)]],
  [Myth, 2, [item(KEY_04, 5), card]],
  [Myth_Plus, 1, [item(DIAMOND, 500), card]],
]

/** The missions of the months: to raise cards, again and again. */
export const MonthTaskIDConfig = makeTable<TaskRow>(
  'MonthTaskIDConfig',
  tasks.map(([quality, loop_times, award], position) => ({
    index: 90001 + position,
    task_type: TaskType.GetRole,
    award,
    condition: [quality, 1],
    desc: '获得%V2%个%V1%角色/英雄。',
    jump_id: 2,
    loop_times,
  })),
)
