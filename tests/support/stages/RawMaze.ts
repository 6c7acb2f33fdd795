/*
 * Speaks the maze's protocol to the server through a bare test client. The maze requests all go
 * through `ask`, which keeps `run` in step with the answers; `cells`, `survive` and `offer` read
 * the floor from there. `edit` goes past the protocol and works on the player in the server. A run
 * must be started before a cell can be touched, and a cell is opened before it is finished.
 * `story` turns received messages into a few words that a test can compare.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { fightTypeIdOfCard } from '../../../common/inventory/CardRules'
import type { ItemTypeId } from '../../../common/inventory/ItemConst'
import { drawOffer, pickOf } from '../../../common/stages/maze/MazeBoxRules'
import { canOpen, monsterDay } from '../../../common/stages/maze/MazeRules'
import { MazeGridState, MazeGridType } from '../../../common/stages/maze/MazeStageConst'
import { MazeStageDBData } from '../../../common/stages/maze/MazeStageDBData'
import { FightResult, StageType } from '../../../common/stages/StageConst'
import { MsgDef, type MessageDraft, type MsgId } from '../../../protocol/messages'
import { bagOf } from '../../../server/features/bag'
import { getFormation } from '../../../server/features/formation'
import { getValue } from '../../../server/features/playerValues'
import type { Player } from '../../../server/Player'
import { find, type LoginOptions, type Received, type TestClient, type TestServer } from '../TestServer'
import { passStages } from './passStages'

const { cl2gs } = MsgDef
const { Maze } = StageType
const { ITEM, MONSTER, BOX, NEXT } = MazeGridType

/**
 * Counted up before use, so the first player gets 9001 and no two of one process share an account.
 */
let account = 9000

/** A player of the maze without a game around him. He knows the run as the server last told it. */
export class RawMaze {
  /**
   * Undefined until maze data has arrived. Then it is the object from the last such message, which
   * `ask` changes in place.
   */
  run: NonNullable<ReturnType<typeof findRun>> | undefined

  private constructor(private readonly server: TestServer, private client: TestClient, private readonly login: LoginOptions) {}

  /** A new player who has come far enough for the maze. */
  static async enter(server: TestServer, prepare: (player: Player) => void = () => {}): Promise<RawMaze> {
    const login = { account: String(++account), utcOffset: 0 }
    const maze = new RawMaze(server, await server.logIn(login), login)
    await maze.edit((player) => {
      passStages(player, 4)
      prepare(player)
    })
    return maze
  }

  /** Loses the connection and comes back. */
  async reconnect(): Promise<Received[]> {
    this.client.socket.terminate()
    await this.client.closed
    this.client = await this.server.logIn(this.login)
    // Unlike in `ask`, the old run is not kept: when the login brings no maze data, this becomes
    // undefined.
    this.run = findRun(this.client.inbox)
    return this.client.inbox
  }

  edit<Result>(work: (player: Player) => Result): Promise<Result> {
    return this.server.change(this.client, work)
  }

  amountOf(typeId: ItemTypeId): Promise<number> {
    return this.edit((player) => bagOf(player).getItemCount(typeId))
  }

  /** Stage type and stage of the fight that the server holds open. */
  openFight(): Promise<number[]> {
    return this.edit((player) => [UserPropIds.stage_type, UserPropIds.stage_id].map((id) => getValue(player, id)))
  }

  async ask<Id extends MsgId>(id: Id, message: MessageDraft<Id> = {}): Promise<Received[]> {
    const answers = await this.client.ask(id, message)
    this.run = findRun(answers) ?? this.run
    const reply = find(answers, cl2gs.sc_light_up_maze_ret) ?? find(answers, cl2gs.sc_finish_maze_ret)
    // Fresh maze data stands as the server sent it. A single reply is applied only to the older
    // run, so that its skill is not added to data that has just come.
    if (!this.run || !reply || findRun(answers)) return answers
    this.run.grids[reply.gridID].state = reply.state
    if (reply.skillData) this.run.skillData.push(reply.skillData)
    return answers
  }

  /** Cells with such a content that still have it. */
  cells(type: MazeGridType): number[] {
    return (this.run?.grids ?? []).flatMap(({ id, state }, cell) => {
      return state !== MazeGridState.COMPLETED && MazeStageDBData.GetMazeGridConfigById(id)?.type === type ? [cell] : []
    })
  }

  start(stageID = 1) {
    return this.ask(cl2gs.cs_start_maze, { stageID })
  }

  open(gridID: number) {
    return this.ask(cl2gs.cs_light_up_maze, { gridID })
  }

  finish(gridID: number, skillData: MessageDraft<typeof cl2gs.cs_finish_maze>['skillData'] = null) {
    return this.ask(cl2gs.cs_finish_maze, { gridID, skillData })
  }

  /** Tells that the day of a cell is over, after so many seconds of fighting. */
  async survive(gridID: number, seconds = 300): Promise<void> {
    this.server.advance(seconds)
    // The wave is worked out from the grids as last told, so the run must be there. The clock has
    // moved first, so the server gets the message after the fighting time.
    await this.ask(cl2gs.cs_one_wave_end, { stageType: Maze, stageID: this.run!.stageID, wave: monsterDay(this.run!.grids, gridID) })
  }

  end(gridID: number, result: FightResult, killCount = 0) {
    return this.ask(cl2gs.cs_end_maze_fight, { gridID, result, killCount })
  }

  /** Opens a monster's cell and fights it. */
  async fight(gridID: number, result: FightResult = FightResult.WIN): Promise<Received[]> {
    await this.open(gridID)
    await this.finish(gridID)
    // Only a won fight reports its day as over; any other result is sent at once, with no time
    // passed on the clock.
    if (result === FightResult.WIN) await this.survive(gridID)
    return this.end(gridID, result)
  }

  /** What a box offers him. */
  offer(gridID: number) {
    return this.edit((player) => {
      // The first place of the formation is left out; the cards in the others give the roles for
      // the draw.
      const roles = getFormation(player).slice(1).map((id) => fightTypeIdOfCard(bagOf(player).getItem(id)))
      const box = MazeStageDBData.GetMazeGridConfigById(this.run!.grids[gridID].id)!
      // Drawn with `Math.random`, so two calls for the same cell can give different offers.
      return drawOffer(box, { roles, heroSkills: [] }, this.run!.skillData, Math.random).map(pickOf)
    })
  }

  /** Opens and takes all that a floor holds; the exit stays. */
  async clearFloor(): Promise<void> {
    for (const cell of this.cells(MONSTER)) await this.fight(cell)
    // Listed only after the monsters are beaten, from the run as it is by then. Whatever is still
    // closed at its turn stops the test with the cell's number.
    for (const cell of [...this.cells(ITEM), ...this.cells(BOX)]) {
      if (!canOpen(this.run!.grids, cell)) throw new Error(`Cell ${cell} is closed`)
      await this.open(cell)
      // An opened box is still among `cells(BOX)`, since only completed cells drop out. It is
      // finished with the first pick of the offer, an item with null.
      await this.finish(cell, this.cells(BOX).includes(cell) ? (await this.offer(cell))[0] : null)
    }
  }

  /** Leaves by the exit. */
  async leave(): Promise<Received[]> {
    // Needs a run whose exit is not yet completed; otherwise the list is empty and the cast hides
    // that.
    const [exit] = this.cells(NEXT) as [number]
    await this.open(exit)
    return this.finish(exit)
  }
}

function findRun(received: readonly Received[]) {
  return find(received, cl2gs.sc_maze_data)
}

/**
 * The three bag messages share one word, so a story does not depend on which of them the server
 * chose.
 */
const told = {
  [cl2gs.sc_update_bag_item]: 'bag',
  [cl2gs.sc_update_bag_item_values]: 'bag',
  [cl2gs.sc_clear_bag_item]: 'bag',
  [cl2gs.sc_send_board_items]: 'items shown',
  [cl2gs.sc_fight_data]: 'stages',
  [cl2gs.sc_update_role_values]: 'values',
  [cl2gs.sc_start_fight_result]: 'start',
  [cl2gs.sc_end_fight_result]: 'end',
  [cl2gs.sc_maze_data]: 'run',
  [cl2gs.sc_light_up_maze_ret]: 'opened',
  [cl2gs.sc_finish_maze_ret]: 'finished',
  [cl2gs.sc_maze_day_award_ret]: 'boxes',
} as Readonly<Record<number, string | undefined>>

/** What the player is told of the maze, in its order. */
export function story(received: readonly Received[]): string[] {
  // Ids without a word drop out first, then a word equal to the one before it: bag, bag, end, bag
  // becomes bag, end, bag. So an untold message between two equal words does not part them.
  return received.flatMap(({ id }) => told[id] ?? []).filter((name, index, all) => name !== all[index - 1])
}
