import { ModuleId } from '../account/ModuleId'

/** The kind of a stage; keys every stage table. */
export const StageType = {
  None: 0,
  Main: 1,
  Boss: 2,
  Coin: 3,
  Sunny: 4,
  GoldenPowder: 5,
  Maze: 6,
  Tower: 7,
  WorldBoss: 8,
  /** Bound of loops over the types; no stage has it. */
  Max_Type: 9,
} as const
export type StageType = (typeof StageType)[keyof typeof StageType]

/** The types that have stages. What each of them needs says so by `satisfies Record<StageKind, …>`. */
export type StageKind = Exclude<StageType, typeof StageType.None | typeof StageType.Max_Type>
/** All but the main stages: they must be unlocked, and have a light of their own. */
export type SideStageKind = Exclude<StageKind, typeof StageType.Main>

export const FightResult = { WIN: 1, FAIL: 2 } as const
export type FightResult = (typeof FightResult)[keyof typeof FightResult]

/** The server's answers when the fallen hero's life is asked for. */
export const ReviveResult = {
  OK: 0,
  NONE_LEFT: 1,
  NOT_PAID: 2,
  /** He falls for good. */
  NO_FIGHT: 3,
} as const

/** The feature that must be unlocked before a stage type can be played; main stages always can. */
export const StageTypeOfMoudleId: Readonly<Record<number, ModuleId | undefined>> = {
  [StageType.Boss]: ModuleId.Boss,
  [StageType.Coin]: ModuleId.CoinStage,
  [StageType.Sunny]: ModuleId.SunnyStage,
  [StageType.GoldenPowder]: ModuleId.GoldenPowderStage,
  [StageType.Maze]: ModuleId.MazeStage,
  [StageType.Tower]: ModuleId.Tower,
  [StageType.WorldBoss]: ModuleId.WorldBoss,
} satisfies Record<SideStageKind, ModuleId>

/** Nobody fights with an empty slot. */
export const INCOMPLETE_FORMATION = '上阵数量角色不足，上阵必须为1个英雄，4个角色。'

export const StageMapImagePath = 'RawAssets/UI/Stage/Map/'
export const StageMapGridImagePath = 'RawAssets/UI/Stage/Grid/'
export const StageIconImagePath = 'RawAssets/UI/Stage/Icon/'

/** The images of a stage without a map row. */
export const StageDefaultMapImageConfig = {
  map: 'map_01',
  grid1: 'map_01_01',
  grid2: 'map_01_02',
  icon: 'icon_stage_01',
} as const

export interface SpecialStageShowMonster {
  readonly stageType: StageType
  readonly prefabName: string
  readonly position: { readonly x: number; readonly y: number }
  readonly scale: { readonly x: number; readonly y: number }
}

/** The monster on each card of the special-stage hub: it stands on the card's hill. */
export const SpecialStageShowMonsterConfig: Readonly<Record<number, SpecialStageShowMonster | undefined>> = {
  [StageType.Coin]: showMonster(StageType.Coin, 'B027', 42, -5, 0.74),
  [StageType.Sunny]: showMonster(StageType.Sunny, 'B025', 46, -5, 0.74),
  [StageType.GoldenPowder]: showMonster(StageType.GoldenPowder, 'B023', 44, -5, 0.69),
  [StageType.Maze]: showMonster(StageType.Maze, 'B019', 46, 0, 0.82),
  [StageType.Tower]: showMonster(StageType.Tower, 'B024', 56, -18, 0.95),
  [StageType.WorldBoss]: showMonster(StageType.WorldBoss, 'B028', 46, 8, 0.82),
} satisfies Record<Exclude<SideStageKind, typeof StageType.Boss>, SpecialStageShowMonster>

function showMonster(
  stageType: StageType,
  prefabName: string,
  x: number,
  y: number,
  scale: number,
): SpecialStageShowMonster {
  return { stageType, prefabName, position: { x, y }, scale: { x: scale, y: scale } }
}
