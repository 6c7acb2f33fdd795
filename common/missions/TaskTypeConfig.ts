/*
 * Lists a general text and link for each of the 17 values of `TaskType`, written here as plain
 * numbers.
 */
import { makeTable } from '../table'

/** What missions of each kind say and where they lead. Nothing reads it: each mission's own row says both. */
export interface TaskTypeRow {
  readonly task_type: number
  readonly desc: string
  /**
   * Left out for adverts and for the four kinds that describe a single fight.
   */
  readonly jump_id?: number
}

/**
 * These values can differ from those of a mission: type 2 leads to 3 here, while the daily mission
 * that spends ENERGY leads to 1. In the text of type 16, the second sign after %V2% is a literal
 * per cent sign.
 */
export const TaskTypeConfig = makeTable<TaskTypeRow>(
  'TaskTypeConfig',
  [
    { task_type: 1, desc: '获得%V1%%V2%个。', jump_id: 1 },
    { task_type: 2, desc: '消耗%V1%%V2%。', jump_id: 3 },
    { task_type: 3, desc: '开启任意商城抽卡宝箱%V1%次。', jump_id: 3 },
    { task_type: 4, desc: '开启%V1%宝箱%V2%次。', jump_id: 3 },
    { task_type: 5, desc: '获得%V2%个%V1%的角色。', jump_id: 3 },
    { task_type: 6, desc: '累计胜利%V1%关。', jump_id: 1 },
    { task_type: 7, desc: '累计消灭%V1%个敌人。', jump_id: 1 },
    { task_type: 8, desc: '拥有%V1%个英雄。', jump_id: 3 },
    { task_type: 9, desc: '拥有%V1%个角色。', jump_id: 3 },
    { task_type: 10, desc: '累计升级%V1%次角色。', jump_id: 2 },
    { task_type: 11, desc: '累计观看%V1%次广告。' },
    { task_type: 12, desc: '通关%V1%关。', jump_id: 1 },
    { task_type: 13, desc: '玩家等级达到%V1%级。', jump_id: 1 },
    { task_type: 14, desc: '通关领主挑战关卡。' },
    { task_type: 15, desc: '使用含有%V1%属性的角色阵容挑战并通关。' },
    { task_type: 16, desc: '通关时挑战阵容中%V1%属性的角色造成伤害大于%V2%%。' },
    { task_type: 17, desc: '角色阵容中不使用%V1%属性的角色挑战并通关。' },
  ],
  'Common',
)
