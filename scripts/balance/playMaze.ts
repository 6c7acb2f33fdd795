/*
 * Simulates a maze run floor by floor and reports how far one line-up gets. On each floor it opens
 * what can be opened, collects picks from the boxes, and fights the weakest monster in sight until
 * none is left or a fight is lost. Picks and the state that a battle hands over are kept in Run
 * and go into the next battle. One seed decides both the boxes and the fights, so a run can be
 * repeated.
 */
import { UserPropIds } from '../../common/account/UserConst'
import { BattlePropEffectType } from '../../common/battle/BattleConst'
import { randomFrom, type Random } from '../../common/battle/random'
import { drawOffer, offerOf, pickOf, type MazePick } from '../../common/stages/maze/MazeBoxRules'
import { MazeFloorConfig } from '../../common/stages/maze/MazeFloorConfig'
import { canOpen, monsterDay, type MazeCell } from '../../common/stages/maze/MazeRules'
import { MazeGridState, MazeGridType } from '../../common/stages/maze/MazeStageConst'
import { MazeStageDBData } from '../../common/stages/maze/MazeStageDBData'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { UserData } from '../../src/account/UserData'
import type { MazeCarryOver } from '../../src/battle/records'
import { battleServices } from '../../src/battle/services'
import type { BoardPlayer } from '../../tests/support/board/battle'
import { equip } from './equip'
import type { LineUp } from './lineUps'
import { getPlayer } from './player'

const { UNOPEN, OPEN, COMPLETED } = MazeGridState
/** The longest fight that is worth waiting for, in seconds. */
const PATIENCE = 1000

export interface MazeAttempt extends LineUp {
  readonly stage: number
  readonly seed: number
}

export interface MazeRun {
  readonly isWon: boolean
  /** Monsters' cells beaten. */
  readonly kills: number
  /** Seconds of the fights and the moves before them. */
  readonly time: number
}

/** Plays a whole run of the maze: takes every box before the next fight, and leaves the strongest monster for the end. */
export async function playMaze({ stage, seed, ...lineUp }: MazeAttempt): Promise<MazeRun> {
  const player = await getPlayer()
  // Nothing is awaited from here on. Run replaces the bag and a battle service that are shared, so
  // two runs must not interleave.
  return new Run(player, stage, lineUp, randomFrom(seed)).play(seed)
}

class Run {
  private readonly picks: MazePick[] = []
  private carried: MazeCarryOver | null = null
  private kills = 0
  private time = 0

  constructor(private readonly player: BoardPlayer, private readonly stage: number, private readonly lineUp: LineUp, private readonly random: Random) {
    equip(lineUp)
    battleServices.maze.setBattleFieldData = (data) => { this.carried = data }
    // The hero falls for good.
    UserData.GetInstance().updateUserInfoById(UserPropIds.revive_times, 1)
  }

  play(seed: number): MazeRun {
    const floors = MazeStageDBData.GetMazeExtraConfigByStageId(this.stage)!.floor_list
    // Stops at the first floor that is lost; kills and time then still hold what was reached, the
    // lost fight's seconds included.
    const isWon = floors.every(({ floor_id }) => {
      const { grids } = MazeFloorConfig.config.find((row) => row.floor_id === floor_id)!
      return this.playFloor(grids.map((id) => ({ id, state: UNOPEN })), seed)
    })
    return { isWon, kills: this.kills, time: this.time }
  }

  private playFloor(cells: MazeCell[], seed: number): boolean {
    for (;;) {
      // Whether a cell can open is asked one by one, so each answer takes in the cells that this
      // pass has opened already.
      for (const [index, cell] of cells.entries()) if (canOpen(cells, index)) this.open(cell)
      const inSight = [...cells.keys()].filter((index) => monsterDay(cells, index) > 0 && cells[index].state === OPEN)
      const [weakest] = inSight.toSorted((a, b) => strength(cells, a) - strength(cells, b))
      if (weakest === undefined) return true
      // The kills so far shift the seed, so that fights differ and yet repeat: with seed 7, the
      // third fight gets 9.
      if (!this.fight(monsterDay(cells, weakest), seed + this.kills)) return false
      this.kills += 1
      // Takes the monster out of the next search, which looks for OPEN cells only; otherwise it
      // would be fought again.
      cells[weakest].state = COMPLETED
    }
  }

  private open(cell: MazeCell): void {
    cell.state = OPEN
    const content = MazeStageDBData.GetMazeGridConfigById(cell.id)!
    if (content.type !== MazeGridType.BOX) return
    const [item] = drawOffer(content, { roles: this.lineUp.roles, heroSkills: [] }, this.picks, this.random)
    if (!item) return
    this.picks.push(pickOf(item))
    // Healing has to go into the state carried to the next battle, as no battle is running now.
    // With 80 of 100 hit points, 30 more give 100. Before the first fight nothing is carried, so
    // there is nothing to heal.
    if (this.carried && !item.isSkill && item.effect_type === BattlePropEffectType.Recover_Hero_HP) {
      this.carried.heroHp = Math.min(this.carried.heroMaxHp, this.carried.heroHp + item.propValue)
    }
  }

  private fight(days: number, seed: number): boolean {
    const { player, lineUp, carried } = this
    player.start({
      stageType: StageType.Maze,
      stageId: this.stage,
      days,
      heroTypeId: lineUp.hero,
      roleTypeIdList: [...lineUp.roles],
      studyPropList: this.picks.map(offerOf).filter((item) => item !== undefined),
      mazeStageData: carried,
      seed,
    })
    player.playUntil(() => {
      // Each check counts as one frame of a sixtieth of a second, so the time covers the whole
      // battle and not just its fighting.
      this.time += 1 / 60
      return player.result !== null
    }, PATIENCE)
    return player.result!.result === FightResult.WIN
  }
}

/** The boss of a floor is the last one. */
function strength(cells: readonly MazeCell[], index: number): number {
  const day = monsterDay(cells, index)
  // Day 10 or 20 counts as 100 and day 12 stays 12, so a boss comes after ordinary monsters even
  // if their day is later.
  return day % 10 === 0 ? 100 : day
}
