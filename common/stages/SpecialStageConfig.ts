/*
 * Lists the side stage types with their display names and opening days, keyed so that a reader can
 * test one weekday directly.
 */
import { makeTable } from '../table'
import { StageType } from './StageConst'

/** The weekdays on which a stage type is open. */
export interface SpecialStageRow {
  readonly stage_type: StageType
  readonly name: string
  /** 1 for each open weekday, by weekday from Monday as 1. */
  readonly open_days: Readonly<Record<number, 1 | undefined>>
}

/**
 * `openOn(5, 6, 7)` gives `{ 5: 1, 6: 1, 7: 1 }`; a closed day has no key, so reading it yields
 * undefined, not 0.
 */
function openOn(...weekdays: number[]): SpecialStageRow['open_days'] {
  return Object.fromEntries(weekdays.map((weekday) => [weekday, 1 as const]))
}

/**
 * The four rows that are open all week share this one object.
 */
const everyDay = openOn(1, 2, 3, 4, 5, 6, 7)

export const SpecialStageConfig = makeTable<SpecialStageRow>('SpecialStageConfig', [
  { stage_type: StageType.Boss, name: 'BOSS挑战', open_days: everyDay },
  { stage_type: StageType.Coin, name: '金币副本', open_days: openOn(1, 2, 6, 7) },
  { stage_type: StageType.Sunny, name: '阳光瓶副本', open_days: openOn(3, 4, 6, 7) },
  { stage_type: StageType.GoldenPowder, name: '金粉副本', open_days: openOn(5, 6, 7) },
  { stage_type: StageType.Maze, name: '地牢迷宫', open_days: everyDay },
  { stage_type: StageType.Tower, name: '魔塔试练', open_days: everyDay },
  { stage_type: StageType.WorldBoss, name: '世界boss', open_days: everyDay },
])
