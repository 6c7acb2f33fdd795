/** The boards. */
export const RankType = { MainStage: 1, Level: 2, TowerStage: 3, WorldBoss: 4 } as const
export type RankType = (typeof RankType)[keyof typeof RankType]

/** Which field of a board's entries tells their score. */
export const rankScoreFields: Readonly<Record<number, 'mainStageID' | 'level' | 'towerStageID' | 'worldBossDamage'>> = {
  [RankType.MainStage]: 'mainStageID',
  [RankType.Level]: 'level',
  [RankType.TowerStage]: 'towerStageID',
  [RankType.WorldBoss]: 'worldBossDamage',
}

/** How the daily box of a board stands. */
export const RankAwardBoxState = { CanNotGet: 1, CanGet: 2, Geted: 3 } as const
export type RankAwardBoxState = (typeof RankAwardBoxState)[keyof typeof RankAwardBoxState]

/** Title of each board, and the unit of its scores. */
export const RankStaticConfig: Readonly<Record<number, { readonly name: string; readonly scoreTips: string } | undefined>> = {
  [RankType.MainStage]: { name: '关卡排行榜', scoreTips: '关' },
  [RankType.Level]: { name: '等级排行榜', scoreTips: '级' },
  [RankType.TowerStage]: { name: '魔塔排行榜', scoreTips: '层' },
  [RankType.WorldBoss]: { name: '领主入侵', scoreTips: '' },
}
