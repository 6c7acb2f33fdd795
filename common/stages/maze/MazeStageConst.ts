/** Cells in one line of a floor; they are counted from 0, line by line. */
export const MazeGridLineNumber = 5

/** What a cell holds. */
export const MazeGridType = {
  NONE: 0,
  ITEM: 1,
  MONSTER: 2,
  /** A pick for the rest of the run. */
  BOX: 3,
  /** The way to the next floor. */
  NEXT: 4,
} as const
export type MazeGridType = (typeof MazeGridType)[keyof typeof MazeGridType]

export const MazeGridState = {
  UNOPEN: 0,
  /** Its content is there to be taken, beaten or left by. */
  OPEN: 1,
  COMPLETED: 2,
} as const
export type MazeGridState = (typeof MazeGridState)[keyof typeof MazeGridState]

export const MazeDataRetCode = { PUSH: 0, Success: 1, Failed: 2 } as const

/** Where the entries to its stages lie. */
export const MazeStageImagePath = 'RawAssets/UI/Module/MazeStageUI/Image/'
