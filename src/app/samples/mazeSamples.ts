/*
 * Shows the maze's list of gates or one of its floors. A player's progress is written into the
 * data singletons first, then the screen opens without arguments and has to find it there.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { MazeGridState } from '../../../common/stages/maze/MazeStageConst'
import { StageType } from '../../../common/stages/StageConst'
import { UserData } from '../../account/UserData'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { MazeStageData } from '../../stages/maze/MazeStageData'
import { openStages } from './player'

const { popUIType } = UIContainerType
const { UNOPEN, OPEN, COMPLETED } = MazeGridState

/** The gates of a player to whom so many have opened. */
function gates(unlocked: number): void {
  openStages(StageType.Maze, unlocked)
  UIManager.open(ModuleDefine.MazeStageUI, popUIType)
}

/** A floor with the contents of some cells open, by the cell, and some cells finished. */
function floor(stageID: number, number: number, killCount: number, open: Readonly<Record<number, number>>, finished: readonly number[] = []): void {
  // Builds 30 cells, numbered from 0. A cell in `open` wins over one in `finished`, and a cell in
  // neither stays unopened with id 1. In `mazeFloor` cell 1 is open with id 12, cell 0 is
  // completed and cell 2 unopened. Contents must not be 0, which would count as not open.
  const grids = Array.from({ length: 30 }, (_, cell) => ({ id: open[cell] ?? 1, state: open[cell] ? OPEN : finished.includes(cell) ? COMPLETED : UNOPEN }))
  UserData.GetInstance().updateUserInfoById(UserPropIds.stage_type, StageType.Maze)
  UserData.GetInstance().updateUserInfoById(UserPropIds.stage_id, stageID)
  // More than 5 kills bring the first day award: 6 kills give `[1]`, 0 kills an empty list.
  MazeStageData.GetInstance().setMazeData({ stageID, floor: number, grids, killCount, skillData: [], dayAwards: killCount > 5 ? [1] : [], runID: 1 })
  UIManager.open(ModuleDefine.MazeStageFloorUI, popUIType)
}

/** The list of the maze's gates, and its floors. */
export const mazeSamples: Readonly<Record<string, () => void>> = {
  mazeGates: () => gates(12),
  mazeNewGates: () => gates(1),
  mazePassed: () => gates(31),
  mazeFloor: () => floor(10, 2, 6, { 1: 12, 5: 22, 8: 34, 13: 6, 18: 4, 19: 24, 25: 26 }, [0, 3, 6, 7, 17, 22]),
  mazeNewFloor: () => floor(1, 1, 0, {}),
  // A floor with most of its first cells finished and 15 kills.
  mazeExit: () => floor(3, 3, 15, { 2: 21, 7: 23, 12: 24, 14: 17, 20: 99, 21: 3, 22: 5 }, [0, 1, 3, 4, 5, 6, 8, 9, 10, 11, 13]),
}
