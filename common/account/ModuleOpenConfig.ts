import { makeTable } from '../table'

export interface ModuleOpenRow {
  /** The feature's id. */
  readonly id: number
  readonly name: string
  /** The lowest player level. */
  readonly level?: number
  /** How many main stages must be unlocked. */
  readonly stage?: number
}

type Conditions = Pick<ModuleOpenRow, 'level' | 'stage'>

/** The features by rising id, from 1 on. */
const features: readonly (readonly [name: string, conditions?: Conditions])[] = [
  ['农场'],
  ['卡牌'],
  ['商店'],
  ['领主挑战', { stage: 5 }],
  ['资源副本', { stage: 4 }],
  ['七日签到'],
  ['七日任务'],
  ['通行证', { stage: 2 }],
  ['通行证'],
  ['通行证'],
  ['月卡', { level: 2 }],
  ['挂机奖励', { stage: 3 }],
  ['背包'],
  ['任务'],
  ['更多'],
  ['周活动', { level: 2 }],
  ['月活动', { level: 2 }],
  ['金币试练'],
  ['阳光瓶试练'],
  ['金粉试练'],
  ['体力'],
  ['地牢迷宫'],
  ['排行榜', { stage: 3 }],
  ['成就'],
  ['魔物试练'],
  ['领主入侵'],
  ['在线奖励'],
  ['首充礼包'],
  ['每日充值'],
  ['存钱罐'],
  ['神庙'],
  ['英雄', { stage: 2 }],
  ['水果机', { level: 2 }],
]

const rows = features.map(([name, conditions], index): ModuleOpenRow => ({ id: index + 1, name, ...conditions }))

/** When each feature opens. */
export const ModuleOpenConfig = makeTable('ModuleOpenConfig', rows, 'Common')
