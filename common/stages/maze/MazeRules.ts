import type { cl2gs_maze } from '../../../protocol/generated/schema'
import type { Item } from '../../inventory/Bag'
import type { KillBox } from './MazeBoxAwardConfig'
import { MazeGridLineNumber as LINE, MazeGridState, MazeGridType } from './MazeStageConst'
import { MazeStageDBData } from './MazeStageDBData'

// What client and server must agree on about the maze.

/** A cell of the current floor: its content and its state. Its place in the list is its number. */
export type MazeCell = cl2gs_maze.grid_data
type Cells = readonly Readonly<MazeCell>[]

/** The cells around one, to the sides, up and down and across corners. */
function neighbours(cells: Cells, cell: number): Cells {
  return cells.filter((_, other) => {
    const lines = Math.abs(Math.floor(other / LINE) - Math.floor(cell / LINE))
    const columns = Math.abs((other % LINE) - (cell % LINE))
    return other !== cell && lines <= 1 && columns <= 1
  })
}

function dayOf(cell: Readonly<MazeCell> | undefined): number {
  const content = MazeStageDBData.GetMazeGridConfigById(cell?.id ?? 0)
  return (content?.type === MazeGridType.MONSTER && content.day) || 0
}

/** The day that is fought at a monster's cell; 0 at all others. */
export function monsterDay(cells: Cells, cell: number): number {
  return dayOf(cells[cell])
}

/** Any closed cell can be opened, unless a monster in sight stands beside it. */
export function canOpen(cells: Cells, cell: number): boolean {
  const isClosed = cells[cell]?.state === MazeGridState.UNOPEN
  return isClosed && !neighbours(cells, cell).some((other) => other.state === MazeGridState.OPEN && dayOf(other) > 0)
}

/** How many monsters of the run must be beaten before the exit of a floor lets the player out. */
export function killsNeeded(stageId: number, floor: number): number {
  const floors = MazeStageDBData.GetMazeExtraConfigByStageId(stageId)?.floor_list ?? []
  return floors.slice(0, floor).reduce((sum, { monster_num }) => sum + monster_num, 0)
}

export function isLastFloor(stageId: number, floor: number): boolean {
  return floor >= (MazeStageDBData.GetMazeExtraConfigByStageId(stageId)?.floors ?? 0)
}

/** The awards of a run, in the order in which its kills reach them. */
export function killBoxes(stageId: number): readonly KillBox[] {
  const setId = MazeStageDBData.GetMazeExtraConfigByStageId(stageId)?.box_cfg_id ?? 0
  return MazeStageDBData.GetMazeBoxAwardConfig().get(setId)?.awards ?? []
}

export function mazeAward(awardId: number): readonly Item[] {
  return MazeStageDBData.GetMazeAwardData(awardId)?.awards ?? []
}

/** What the beaten monster of a day brings. */
export function fightAward(stageId: number, day: number): readonly Item[] {
  return mazeAward(MazeStageDBData.GetMazeDaysAwardConfig().get(stageId)?.day_awards[day - 1] ?? 0)
}
