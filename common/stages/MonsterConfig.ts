export const MonsterQualityType = { Normal: 1, Rare: 2, BOSS: 3 } as const
export type MonsterQualityType = (typeof MonsterQualityType)[keyof typeof MonsterQualityType]

/** How a monster kind moves, before the side it enters from is known. */
export const MonsterPathType = {
  StraightLine: 1,
  Slash: 2,
  OutLine: 3,
  InsideLine: 4,
  InsideArc: 5,
  MoveRepeat: 6,
} as const
export type MonsterPathType = (typeof MonsterPathType)[keyof typeof MonsterPathType]

/** The concrete path of one spawned monster. */
export const MonsterMovePathType = {
  StraightLine: 1,
  Slash: 2,
  LeftOut: 3,
  RightOut: 4,
  LeftInside: 5,
  RightInside: 6,
  LeftInsideArc: 7,
  RightInsideArc: 8,
  MoveRepeat: 9,
} as const
export type MonsterMovePathType = (typeof MonsterMovePathType)[keyof typeof MonsterMovePathType]

/** The kind of one segment of a path. */
export const MonsterMoveType = { Line: 1, Arc: 2 } as const
export type MonsterMoveType = (typeof MonsterMoveType)[keyof typeof MonsterMoveType]

/** How a spawn group releases its monsters: at once in different columns, one after another, or scattered. */
export const MonsterBrushType = { SameTime: 1, UniformSpeed: 2, RandomPos: 3 } as const
export type MonsterBrushType = (typeof MonsterBrushType)[keyof typeof MonsterBrushType]

/** Seconds between the monsters of a `UniformSpeed` group. */
export const MonsterBrushInterval = 0.5

/** Seconds that each monster of a `RandomPos` group adds to the group's end. */
export const MonsterRandomBrushInterval = 0.2

/**
 * The slots a kind may spawn in. Slot v stands for 70v + 35: the x of a column for kinds that enter from the top,
 * the depth below the board's top edge for kinds that enter from the side.
 */
export const MonsterBrushColumnIndexList: Readonly<Record<MonsterPathType, readonly number[]>> = {
  [MonsterPathType.StraightLine]: [0, 1, 2, 3, 4, 5],
  [MonsterPathType.Slash]: [0, 1, 2, 3, 4, 5],
  [MonsterPathType.OutLine]: [0, 1, 2, 3, 4, 5],
  [MonsterPathType.InsideLine]: [5, 4, 3, 2, 1, 0],
  [MonsterPathType.InsideArc]: [3, 2, 1, 0, -1, -2, -3, -4, -5, -6],
  [MonsterPathType.MoveRepeat]: [0, 1, 2, 3, 4, 5],
}

/** The hit-point bar that a boss carries. */
export const BOSSHPBarPrefabPath = 'RawAssets/UI/Module/BattleUI/Prefab/Monster/BossHP'
