/*
 * Builds the 21 tasks of the boss stages and numbers them from 50001 by their position. The order
 * is a contract with BossStageTaskConfig, which reckons its task numbers from the stage id: first
 * the plain win, then ten tasks about the line-up, then ten about damage.
 */
import type { ItemRecord } from '../inventory/BagConst'
import { ItemTypeId } from '../inventory/ItemConst'
import { item } from '../items'
import { range } from '../range'
import { makeTable } from '../table'

/** One task of the boss stage. */
export interface BossStageTaskIDRow {
  readonly index: number
  /** The mission type. */
  readonly task_type: number
  /** An element (`RoleSpecialAttackType`), then a share of the damage; empty for a plain win. */
  readonly condition: readonly number[]
  readonly award: readonly Readonly<ItemRecord>[]
  /** %V1% and %V2% stand for the conditions. */
  readonly desc: string
}

const STAGE_WIN = 14
const WIN_WITH_ELEMENT = 15
const WIN_WITH_ELEMENT_DAMAGE = 16
const WIN_WITHOUT_ELEMENT = 17
/**
 * Percent: the description puts its own percent sign after %V2%.
 */
const DAMAGE_SHARE = 50

const { COIN, DIAMOND, GOLDEN_POWDER, KEY_01, KEY_02, KEY_03 } = ItemTypeId
/**
 * One array serves all ten line-up tasks, so changing it changes the award of each of them.
 */
const formationAward = [item(GOLDEN_POWDER, 100), item(KEY_02, 1)]
const damageAward = [item(DIAMOND, 20), item(KEY_03, 1)]

/**
 * Stage 7 takes 50008 and 50018, positions 7 and 17 here: win without element 1, and win with
 * element 1 dealing the damage. Inserting a task anywhere but at the end shifts those pairs.
 */
const tasks: Omit<BossStageTaskIDRow, 'index'>[] = [
  { task_type: STAGE_WIN, condition: [], award: [item(COIN, 1000), item(KEY_01, 1)], desc: '通关领主挑战关卡。' },
  ...range(1, 6).map((element) => ({
    task_type: WIN_WITH_ELEMENT,
    condition: [element],
    award: formationAward,
    desc: '使用含有%V1%属性的角色阵容挑战并通关。',
  })),
  ...range(1, 4).map((element) => ({
    task_type: WIN_WITHOUT_ELEMENT,
    condition: [element],
    award: formationAward,
    desc: '角色阵容中不使用%V1%属性的角色挑战并通关。',
  })),
  ...[...range(1, 6), ...range(1, 4)].map((element) => ({
    task_type: WIN_WITH_ELEMENT_DAMAGE,
    condition: [element, DAMAGE_SHARE],
    award: damageAward,
    desc: '通关时挑战阵容中%V1%属性的角色造成伤害大于%V2%%。',
  })),
]

export const BossStageTaskIDConfig = makeTable<BossStageTaskIDRow>(
  'BossStageTaskIDConfig',
  tasks.map((task, position) => ({ index: 50001 + position, ...task })),
)
