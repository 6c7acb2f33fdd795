/*
 * Defines the pass that follows cleared stages, with 50 steps and task indexes from 40001 to
 * 40100. Step n asks for n, and each gold task pays 200 diamonds, which makes the 10000 that the
 * description promises. One side's 50 tasks of 2 points reach the 100 of the shared box.
 */
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { makeTable } from '../table'
import { type PassBaseRow, passBox, passRows } from './passRow'
import { TaskType } from './TaskConst'

const { DIAMOND, COIN, SUNNY, GOLDEN_POWDER } = ItemTypeId

const cycle = [item(DIAMOND, 50), item(GOLDEN_POWDER, 100), item(SUNNY, 500), item(COIN, 1000)]
/** The cycle begins anew here. */
const SECOND_ROUND = 12
const last: Readonly<Record<number, number>> = { 48: 100, 49: 150, 50: 200 }

const { levels, tasks } = passRows({
  base: 40000,
  levels: 50,
  task: { task_type: TaskType.ClearStage, active_point: 2 },
  threshold: (level) => level,
  // Step 11 takes 10 % 4 = 2, SUNNY; step 12 starts again at 0 with diamonds, so COIN is passed
  // over there. Steps 48 to 50 pay from `last`.
  free: (level) => (last[level] ? item(DIAMOND, last[level]) : cycle[(level - (level < SECOND_ROUND ? 1 : SECOND_ROUND)) % cycle.length]),
  gold: () => item(DIAMOND, 200),
})

export const StagePassBaseConfig = makeTable<PassBaseRow>(
  'StagePassBaseConfig',
  [{ title: '关卡通行证', desc: '挑战关卡，领取一万钻石！', duration: 30, recharge_item_index: 10008 }],
  'BattlePassConfig',
)
export const StagePassConfig = makeTable('StagePassConfig', [passBox], 'BattlePassConfig')
export const StagePassTaskConfig = makeTable('StagePassTaskConfig', levels, 'BattlePassConfig')
export const StagePassTaskIDConfig = makeTable('StagePassTaskIDConfig', tasks, 'BattlePassConfig')
