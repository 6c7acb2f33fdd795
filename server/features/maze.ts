/*
 * Leads a player through a maze of floors made of cells: a cell is lit up first, then finished,
 * and its content decides what that does. His part holds one run at most; the handlers check
 * requests against it and answer with the change or with the whole run. A monster takes two
 * requests: finishing its cell begins the fight, and the end request settles it. A loss, giving
 * up, a new start, the last exit and a fight elsewhere all pass through endRun, which pays out the
 * reached boxes before it drops the run.
 */
import { heroSkillOffers } from '../../common/battle/picks/SkillOfferRules'
import { TempleSkillType } from '../../common/cards/TempleConst'
import { activeSkills, replacingSkillId } from '../../common/cards/TempleRules'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { fightTypeIdOfCard } from '../../common/inventory/CardRules'
import { addItems } from '../../common/inventory/ItemRules'
import { acceptPick, type MazePick, type MazeTeam } from '../../common/stages/maze/MazeBoxRules'
import { MazeFloorConfig } from '../../common/stages/maze/MazeFloorConfig'
import { canOpen, fightAward, isLastFloor, killBoxes, killsNeeded, mazeAward, monsterDay, type MazeCell } from '../../common/stages/maze/MazeRules'
import { MazeGridState, MazeGridType } from '../../common/stages/maze/MazeStageConst'
import { MazeStageDBData } from '../../common/stages/maze/MazeStageDBData'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { stageCost } from '../../common/stages/StageRules'
import type { cl2gs_maze } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart, type Frozen } from '../Part'
import type { Player } from '../Player'
import { addToBag, bagOf, payItems, showItems } from './bag'
import { believedKills } from './fightLimits'
import { answerStart, canPlay, closeFight, DONE, isInFight, isRunDayOver, noteStart, REFUSED, tellEnd } from './fights'
import { getFormation } from './formation'
import { countFight, findStage, passedStages, sendStages, unlockNext } from './stageProgress'
import { templeLevel } from './temple'

const { cl2gs } = MsgDef
const { Maze } = StageType
const { UNOPEN, OPEN, COMPLETED } = MazeGridState

/** A run as the client knows it. */
type Run = cl2gs_maze.sc_maze_data

/**
 * Cells are named by their place in the grid, so 0 is a real cell and can't stand for none.
 */
const NOWHERE = -1
/**
 * The stage 0 marks that nothing was settled; the check for a repeated end asks for a stage above
 * it.
 */
const noFight = { stageID: 0, floor: 0, cell: NOWHERE, result: 0 }

const mazePart = definePart('maze', () => ({
  run: null as Run | null,
  /** Begun so far: the number of the last one tells it from all others. */
  runs: 0,
  /** The monster's cell of the open fight. */
  fightCell: NOWHERE,
  /** The last fight that was settled: its end may be told again by who has lost the answer. */
  settled: noFight,
}))

function sendRun(player: Player): void {
  const { run } = player.read(mazePart)
  if (run) player.send(cl2gs.sc_maze_data, run as Run)
}

/**
 * Floors count from 1, so floor 1 is the first entry of the list. An unknown stage or floor gives
 * no cells.
 */
function cellsOf(stageID: number, floor: number): MazeCell[] {
  const floorId = MazeStageDBData.GetMazeExtraConfigByStageId(stageID)?.floor_list[floor - 1]?.floor_id
  const { grids = [] } = MazeFloorConfig.config.find((row) => row.floor_id === floorId) ?? {}
  return grids.map((id) => ({ id, state: UNOPEN }))
}

function give(player: Player, items: readonly Item[]): void {
  if (items.length === 0) return
  addToBag(player, items)
  showItems(player, items)
}

// The end of a run

/** However a run ends, nobody loses the awards that he has reached. */
function giveBoxes(player: Player, { stageID, killCount, dayAwards }: Frozen<Run>): void {
  // Boxes are numbered from 1. With conditions 3, 6 and 9, seven kills and box 1 taken, only box 2
  // is paid here.
  const left = killBoxes(stageID).filter(({ condition }, index) => killCount >= condition && !dayAwards.includes(index + 1))
  const items: Item[] = []
  for (const { award_id } of left) addItems(items, mazeAward(award_id))
  give(player, items)
}

function endRun(player: Player): void {
  const { run } = player.read(mazePart)
  // Callers needn't know whether there is a run, and a second call pays nothing.
  if (!run) return
  giveBoxes(player, run)
  Object.assign(player.change(mazePart), { run: null, fightCell: NOWHERE })
}

/** Through the last exit. */
function passRun(player: Player, { stageID }: Frozen<Run>): void {
  endRun(player)
  unlockNext(player, Maze, stageID)
  sendStages(player, Maze, stageID, stageID + 1)
  closeFight(player)
  player.tell('stageWon', { stageType: Maze, stageID })
}

// What lies on a floor

function teamOf(player: Player): MazeTeam {
  // The first place of the formation is the hero's, all others are roles. Without a hero the group
  // is 0.
  const [hero, ...roles] = getFormation(player).map((itemId) => bagOf(player).getItem(itemId))
  const skills = activeSkills(templeLevel(player, TempleSkillType.Skill))
  const heroGroup = hero?.[BagItemIdx.group_id] ?? 0
  return { roles: roles.map(fightTypeIdOfCard), heroSkills: heroSkillOffers(skills, (baseId) => replacingSkillId(baseId, heroGroup)) }
}

/** Changes a cell of the floor and tells it. */
function finishCell(player: Player, gridID: number, state: MazeGridState, more: Partial<cl2gs_maze.sc_grid_op_ret> = {}): void {
  const { run } = player.change(mazePart)
  // After the last exit the run is already gone: there is no cell to change, but the answer still
  // goes out.
  const cell = run?.grids[gridID]
  if (cell) cell.state = state
  player.send(cl2gs.sc_finish_maze_ret, { gridID, state, ...more })
}

/** Does with an open cell what its content is there for, and answers whether that was allowed. */
const finish: Readonly<Record<MazeGridType, (player: Player, run: Frozen<Run>, gridID: number, pick: MazePick | null) => boolean>> = {
  [MazeGridType.NONE]: () => false,

  [MazeGridType.ITEM](player, { grids }, gridID) {
    give(player, MazeStageDBData.GetMazeGridConfigById(grids[gridID].id)!.award)
    // Only open cells can be finished, so completing this one keeps its award from being given
    // twice.
    finishCell(player, gridID, COMPLETED)
    return true
  },

  [MazeGridType.MONSTER](player, { grids }, gridID) {
    noteStart(player, monsterDay(grids, gridID))
    player.change(mazePart).fightCell = gridID
    // The cell stays open until the fight is won. Finishing it again before that begins the same
    // fight anew.
    finishCell(player, gridID, OPEN)
    return true
  },

  [MazeGridType.BOX](player, { grids, skillData }, gridID, pick) {
    const box = MazeStageDBData.GetMazeGridConfigById(grids[gridID].id)!
    // Judged against the skills picked so far in this run. No pick, or one that isn't accepted,
    // leaves the cell open for another try.
    const accepted = pick && acceptPick(box, teamOf(player), skillData, pick)
    if (!accepted) return false
    player.change(mazePart).run!.skillData.push(accepted)
    finishCell(player, gridID, COMPLETED, { skillData: accepted })
    return true
  },

  [MazeGridType.NEXT](player, run, gridID) {
    const { stageID, floor, killCount } = run
    if (killCount < killsNeeded(stageID, floor)) return false
    if (isLastFloor(stageID, floor)) {
      passRun(player, run)
      finishCell(player, gridID, COMPLETED, { isEnd: true })
      return true
    }
    // Has to come before the grid is replaced, or the cell with this number on the next floor
    // would be completed.
    finishCell(player, gridID, COMPLETED)
    const state = player.change(mazePart)
    // Kills, skills and taken boxes go along to the next floor; only the cells are new.
    Object.assign(state.run!, { floor: floor + 1, grids: cellsOf(stageID, floor + 1) })
    // There the cell's number means another one.
    state.fightCell = NOWHERE
    sendRun(player)
    return true
  },
}

// Fights

/** The client shows the award by itself; the answer would name only what comes on top of it. */
function answerFight(player: Player, returnCode: number, stageID: number): void {
  player.send(cl2gs.sc_end_fight_result, { returnCode, stageType: Maze, stageID })
}

function settleFight(player: Player, run: Frozen<Run>, gridID: number, result: number, killCount: number): void {
  const { stageID, floor, grids } = run
  const isWin = result === FightResult.WIN
  const day = monsterDay(grids, gridID)
  // From here on the fight is no longer open, so the same message sent again can't bring a second
  // award. It is answered from what is noted as settled.
  Object.assign(player.change(mazePart), { fightCell: NOWHERE, settled: { stageID, floor, cell: gridID, result } })
  if (isWin) {
    const open = player.change(mazePart).run!
    open.grids[gridID].state = COMPLETED
    // Counts the fights won in this run, on which exits and boxes depend. The parameter of the
    // same name is the client's count for this one fight.
    open.killCount += 1
    addToBag(player, fightAward(stageID, day))
  } else {
    endRun(player)
    closeFight(player)
  }
  tellEnd(player, { stageType: Maze, stageID, isWin, kills: believedKills(Maze, stageID, day, killCount) })
  answerFight(player, DONE, stageID)
  // After a loss no run is left and this sends nothing.
  sendRun(player)
}

/** What a run brings besides the finds on its floors. */
function sweepAward(stageID: number): Item[] {
  const { floor_list = [] } = MazeStageDBData.GetMazeExtraConfigByStageId(stageID) ?? {}
  const items: Item[] = []
  // The keys start at 0 and floors at 1, hence the step up below.
  for (const floor of floor_list.keys()) {
    const cells = cellsOf(stageID, floor + 1)
    for (const cell of cells.keys()) addItems(items, fightAward(stageID, monsterDay(cells, cell)))
  }
  for (const { award_id } of killBoxes(stageID)) addItems(items, mazeAward(award_id))
  return items
}

/** The maze: a run over three floors, whose fights are one day each. Who is refused gets the run as it stands. */
export const maze: Feature = {
  name: 'maze',
  requests: {
    [cl2gs.cs_start_maze](player, { stageID }) {
      const isThere = MazeStageDBData.GetMazeExtraConfigByStageId(stageID) !== undefined && findStage(player, Maze, stageID) !== undefined
      const isAllowed = isThere && canPlay(player, Maze)
      // Must precede the start, which puts the new run in the old one's place: its unpaid boxes
      // would be lost. A refused start leaves the old run alone.
      if (isAllowed) endRun(player)
      answerStart(player, Maze, stageID, isAllowed, () => {
        const state = player.change(mazePart)
        state.runs += 1
        state.run = { stageID, floor: 1, grids: cellsOf(stageID, 1), killCount: 0, skillData: [], dayAwards: [], runID: state.runs }
        // Otherwise a late message about the former run could match a cell of the same number in
        // this one.
        state.settled = noFight
        sendRun(player)
      })
    },

    [cl2gs.cs_light_up_maze](player, { gridID }) {
      const { run } = player.read(mazePart)
      if (!run || !canOpen(run.grids, gridID)) return sendRun(player)
      player.change(mazePart).run!.grids[gridID].state = OPEN
      player.send(cl2gs.sc_light_up_maze_ret, { gridID, state: OPEN })
    },

    [cl2gs.cs_finish_maze](player, { gridID, skillData }) {
      const { run } = player.read(mazePart)
      const cell = run?.grids[gridID]
      // A cell that is missing, unopened or completed is looked up as 0, which must not be the id
      // of any content.
      const content = MazeStageDBData.GetMazeGridConfigById(cell?.state === OPEN ? cell.id : 0)
      if (!run || !content || !finish[content.type](player, run, gridID, skillData)) sendRun(player)
    },

    [cl2gs.cs_end_maze_fight](player, { result, gridID, killCount }) {
      const { run, fightCell, settled } = player.read(mazePart)
      // A loss is taken at any time, a win only once the day has run its length.
      const isEnd = result === FightResult.FAIL || (result === FightResult.WIN && isRunDayOver(player))
      // Without an open fight, fightCell is NOWHERE too, so a client naming that cell has to be
      // kept out.
      if (run && gridID !== NOWHERE && gridID === fightCell && isEnd) return settleFight(player, run, gridID, result, killCount)
      // Cell numbers repeat on each floor, so the floor has to match as well. After a loss there
      // is no run to compare with.
      const isHere = !run || run.floor === settled.floor
      const isSettled = settled.stageID > 0 && isHere && settled.cell === gridID && settled.result === result
      answerFight(player, isSettled ? DONE : REFUSED, run?.stageID ?? settled.stageID)
    },

    [cl2gs.cs_give_up_maze](player) {
      if (!player.read(mazePart).run) return
      endRun(player)
      closeFight(player)
    },

    [cl2gs.cs_maze_day_award](player, { boxIndex }) {
      const { run } = player.read(mazePart)
      // The client counts boxes from 1; 0 or a number past the last finds none and is refused.
      const box = run && killBoxes(run.stageID)[boxIndex - 1]
      if (!box || run.killCount < box.condition || run.dayAwards.includes(boxIndex)) return sendRun(player)
      give(player, mazeAward(box.award_id))
      const { dayAwards } = player.change(mazePart).run!
      dayAwards.push(boxIndex)
      player.send(cl2gs.sc_maze_day_award_ret, { dayAwards })
    },

    [cl2gs.cs_maze_quick_pass](player, { stageID }) {
      const isPassed = findStage(player, Maze, stageID) !== undefined && stageID <= passedStages(player, Maze)
      if (isPassed && canPlay(player, Maze)) {
        payItems(player, stageCost(Maze))
        countFight(player, Maze)
        give(player, sweepAward(stageID))
        player.tell('stageWon', { stageType: Maze, stageID })
      }
      // Sent after a refusal too, so the client gets the stages as they stand.
      sendStages(player, Maze)
    },
  },

  enter: sendRun,

  /** A fight of another mode takes the place of the run. */
  settle(player) {
    const { run } = player.read(mazePart)
    if (run && !isInFight(player, Maze, run.stageID)) endRun(player)
  },
}
