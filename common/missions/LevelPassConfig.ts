/*
 * Defines the pass that follows the player's level, with 25 steps of a free and a gold task each.
 * `passRows` turns the plan into levels and tasks, whose indexes run from 30001 to 30050, and the
 * tables at the end publish them beside the shared box. At 4 points a task, the 25 tasks of one
 * side reach the 100 points of that box.
 */
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { type PassBaseRow, passBox, passRows } from './passRow'
import { TaskType } from './TaskConst'

const { DIAMOND, COIN, SUNNY, KEY_01, KEY_02, KEY_03, KEY_04 } = ItemTypeId
const LAST = 25

const free = [item(COIN, 500), item(DIAMOND, 50), item(KEY_01, 1), item(KEY_02, 1)]
const gold = [item(COIN, 1000), item(DIAMOND, 100), item(SUNNY, 500), item(KEY_03, 5), item(KEY_04, 2)]

const { levels, tasks } = passRows({
  base: 30000,
  levels: LAST,
  task: { task_type: TaskType.UserLevel, active_point: 4 },
  // Step 1 asks for level 2 and step 25 for level 50.
  threshold: (level) => 2 * level,
  free: (level) => (level === LAST ? item(KEY_03, 10) : free[(level - 1) % free.length]),
  // The last two steps leave the cycle. Step 23 still takes 22 % 5 = 2, the SUNNY award.
  gold: (level) => (level === LAST ? item(KEY_04, 10) : level === LAST - 1 ? item(KEY_04, 2) : gold[(level - 1) % gold.length]),
})

export const LevelPassBaseConfig = makeTable<PassBaseRow>(
  'LevelPassBaseConfig',
  [{ title: '等级通行证', desc: '提升玩家等级，领取丰厚资源！', duration: 30, recharge_item_index: 10007 }],
  'BattlePassConfig',
)
export const LevelPassConfig = makeTable('LevelPassConfig', [passBox], 'BattlePassConfig')
export const LevelPassTaskConfig = makeTable('LevelPassTaskConfig', levels, 'BattlePassConfig')
export const LevelPassTaskIDConfig = makeTable('LevelPassTaskIDConfig', tasks, 'BattlePassConfig')
