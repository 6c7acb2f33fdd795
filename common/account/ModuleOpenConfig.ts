/*
 * Holds the name of each feature and the progress that opens it. `features` is checked against
 * `ModuleId`, then turned into table rows, which `ModuleDBData` indexes by id and
 * `moduleOpenState` tests against a player. A row with neither level nor stage is open from the
 * start.
 */
import { makeTable } from '../table'
import { ModuleId } from './ModuleId'

/**
 * Where both bounds are given, both must be met, and a missing level is reported first. With stage
 * 5, a player with 4 stages is refused and one with 5 gets in.
 */
export interface ModuleOpenRow {
  /** The feature's id. */
  readonly id: number
  /**
   * Not unique: three features are called 通行证, so look rows up by id.
   */
  readonly name: string
  /** The lowest player level. */
  readonly level?: number
  /** How many main stages must be unlocked. */
  readonly stage?: number
}

/** The name of each feature, and what opens it. */
const features = {
  [ModuleId.Farm]: { name: '农场' },
  [ModuleId.Card]: { name: '卡牌' },
  [ModuleId.Mall]: { name: '商店' },
  [ModuleId.Boss]: { name: '领主挑战', stage: 5 },
  [ModuleId.SpecialStage]: { name: '资源副本', stage: 4 },
  [ModuleId.SignSeven]: { name: '七日签到' },
  [ModuleId.SevenTask]: { name: '七日任务' },
  [ModuleId.StagePassPort]: { name: '通行证', stage: 2 },
  [ModuleId.LevelPassPort]: { name: '通行证' },
  [ModuleId.PointPassPort]: { name: '通行证' },
  [ModuleId.MonthCard]: { name: '月卡', level: 2 },
  [ModuleId.IdleAward]: { name: '挂机奖励', stage: 3 },
  [ModuleId.Bag]: { name: '背包' },
  [ModuleId.Task]: { name: '任务' },
  [ModuleId.More]: { name: '更多' },
  [ModuleId.WeekActivity]: { name: '周活动', level: 2 },
  [ModuleId.MonthActivity]: { name: '月活动', level: 2 },
  [ModuleId.CoinStage]: { name: '金币试练' },
  [ModuleId.SunnyStage]: { name: '阳光瓶副本' },
  [ModuleId.GoldenPowderStage]: { name: '金粉副本' },
  [ModuleId.BuyEnergy]: { name: '体力购买' },
  [ModuleId.MazeStage]: { name: '地牢迷宫' },
  [ModuleId.Rank]: { name: '排行榜', stage: 3 },
  [ModuleId.Achieve]: { name: '成就' },
  [ModuleId.Tower]: { name: '魔塔试练' },
  [ModuleId.WorldBoss]: { name: '领主入侵' },
  [ModuleId.OnlineAward]: { name: '在线奖励' },
  [ModuleId.FirstRecharge]: { name: '首充礼包' },
  [ModuleId.DailyRecharge]: { name: '每日充值' },
  [ModuleId.PiggyBank]: { name: '存钱罐' },
  [ModuleId.Temple]: { name: '神庙' },
  [ModuleId.HeroDevelop]: { name: '英雄', stage: 2 },
  [ModuleId.FruitMachine]: { name: '水果机', level: 2 },
} satisfies Record<ModuleId, Omit<ModuleOpenRow, 'id'>>

/**
 * `Object.entries` yields the keys as strings; without `Number`, a lookup by numeric id in the
 * indexed map would find nothing.
 */
const rows = Object.entries(features).map(([id, feature]): ModuleOpenRow => ({ id: Number(id), ...feature }))

/** When each feature opens. */
export const ModuleOpenConfig = makeTable('ModuleOpenConfig', rows, 'Common')
