import { BattlePropEffectType } from '../../../common/battle/BattleConst'
import type { Item } from '../../../common/inventory/Bag'
import { type MazePick, offerOf } from '../../../common/stages/maze/MazeBoxRules'
import type { MazeGridRow } from '../../../common/stages/maze/MazeGridConfig'
import { canOpen, fightAward, killsNeeded, type MazeCell, monsterDay } from '../../../common/stages/maze/MazeRules'
import { MazeGridState } from '../../../common/stages/maze/MazeStageConst'
import { MazeStageDBData } from '../../../common/stages/maze/MazeStageDBData'
import type { Message, MsgDef } from '../../../protocol/messages'
import type { MazeCarryOver } from '../../battle/records'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { PlayerData } from '../../framework/PlayerData'

type MazeRun = Message<typeof MsgDef.cl2gs.sc_maze_data>
type CellReply = Message<typeof MsgDef.cl2gs.sc_finish_maze_ret>

/** As it is stored: it knows how many picks the run had when the fight ended. */
interface StoredCarryOver extends MazeCarryOver {
  readonly pickCount: number
}

/** The run through the maze, as the server last told of it, and what one fight leaves for the next. */
export class MazeStageData extends PlayerData {
  /** Cells that the player has seen in chains. */
  readonly chained = new Set<number>()
  private run: MazeRun | null = null

  reset(): void {
    this.run = null
    this.chained.clear()
  }

  // The run

  setMazeData(run: MazeRun): void {
    if (run.stageID !== this.run?.stageID || run.floor !== this.run.floor) this.chained.clear()
    this.run = run
  }

  getMazeData(): MazeRun | null {
    return this.run
  }

  /** Told twice, a pick counts once. */
  updateMazeGridState({ gridID, state, skillData }: CellReply): void {
    const cell = this.run?.grids[gridID]
    const isNews = cell?.state !== state
    if (cell) cell.state = state
    if (isNews && skillData && skillData.id > 0) this.run?.skillData.push(skillData)
  }

  updateMazeBoxAwards({ dayAwards }: Message<typeof MsgDef.cl2gs.sc_maze_day_award_ret>): void {
    if (this.run) this.run.dayAwards = dayAwards
  }

  getRunId(): number {
    return this.run?.runID ?? 0
  }

  /** Whether something that this device has kept is of this run: the player may have begun another one elsewhere. */
  checkIsRun(runId = 0): boolean {
    return runId === this.getRunId()
  }

  getCurFloor(): number {
    return this.run?.floor ?? 1
  }

  getGrids(): readonly MazeCell[] {
    return this.run?.grids ?? []
  }

  /** The picks from skill boxes, the first one first. */
  getPicks(): readonly MazePick[] {
    return this.run?.skillData ?? []
  }

  /** What a cell holds. */
  getGridConfig(cell: number): MazeGridRow | undefined {
    return MazeStageDBData.GetMazeGridConfigById(this.getGrids()[cell]?.id ?? 0)
  }

  /** Monster cells beaten in this run. */
  getKillCount(): number {
    return this.run?.killCount ?? 0
  }

  /** The first box is 1. */
  checkBoxRewardReceived(box: number): boolean {
    return this.run?.dayAwards.includes(box) ?? false
  }

  /** Whether the player has just come and opened nothing yet. */
  checkUntouched(): boolean {
    return this.getCurFloor() === 1 && this.getGrids().every(({ state }) => state === MazeGridState.UNOPEN)
  }

  checkGridCanOpen(cell: number): boolean {
    return canOpen(this.getGrids(), cell)
  }

  /** Whether a cell is an open monster, to be fought on this day of the stage. */
  checkMonsterWaits(cell: number, day: number): boolean {
    return this.getGrids()[cell]?.state === MazeGridState.OPEN && monsterDay(this.getGrids(), cell) === day
  }

  /** Whether enough monsters are beaten for the exit of this floor. */
  checkEnterNextFloor(): boolean {
    return this.run !== null && this.run.killCount >= killsNeeded(this.run.stageID, this.run.floor)
  }

  /** What a fight brings, besides what the server adds. */
  getSettlementAward(stageId: number, day: number, isWin: boolean): readonly Item[] {
    return isWin ? fightAward(stageId, day) : []
  }

  // From fight to fight

  setBattleFieldData(data: MazeCarryOver): void {
    const stored: StoredCarryOver = { ...data, pickCount: this.getPicks().length }
    LocalStorageHelper.SetObject(LocalStorageDefine.MAZE_BATTLE_DATA, stored)
  }

  /** Null before the first fight of a run. What the hero has picked since the last one has healed him. */
  getBattleFieldData(): MazeCarryOver | null {
    const stored = LocalStorageHelper.GetObject<StoredCarryOver>(LocalStorageDefine.MAZE_BATTLE_DATA)
    if (!stored || !this.checkIsRun(stored.mazeRunId)) return null
    const { pickCount, ...data } = stored
    const healed = this.getPicks().slice(pickCount).reduce((hp, pick) => hp + healOf(pick), data.heroHp)
    return { ...data, heroHp: Math.min(healed, data.heroMaxHp) }
  }

  /** A new run begins with nothing. */
  onBeforeStartMaze(): void {
    LocalStorageHelper.RemoveItme(LocalStorageDefine.MAZE_BATTLE_DATA)
    LocalStorageHelper.RemoveItme(LocalStorageDefine.MAZE_BOX_OFFERS)
  }

  /** The run is over. */
  clear(): void {
    this.reset()
    this.onBeforeStartMaze()
  }
}

/** Hit points that a pick gives at once. */
function healOf(pick: MazePick): number {
  const offer = offerOf(pick)
  return offer && !offer.isSkill && offer.effect_type === BattlePropEffectType.Recover_Hero_HP ? offer.propValue : 0
}
