/*
 * Drives a real client through the maze by taps and frames, and looks into the client's own maze
 * data to see when a step has taken effect. A cell goes from UNOPEN to OPEN to COMPLETED: one tap
 * opens it, and a second tap on the same cell takes its content or enters its fight. Between the
 * steps the methods wait for a state or a node, since the server's answer comes later than the
 * tap. They share `client`, which a reload replaces.
 */
import type { ItemTypeId } from '../../../common/inventory/ItemConst'
import { MazeGridState, type MazeGridType } from '../../../common/stages/maze/MazeStageConst'
import { MazeStageDBData } from '../../../common/stages/maze/MazeStageDBData'
import type { Player } from '../../../server/Player'
import type { Client } from '../client'
import { enterGame } from '../login'
import type { TestServer } from '../TestServer'
import { enterHub } from './hub'
import { leaveResult } from './leaveResult'

const { UNOPEN, OPEN, COMPLETED } = MazeGridState

/** Plays the maze on the game's screens. */
export class MazePlayer {
  private constructor(
    private readonly server: TestServer,
    public client: Client,
    private readonly account: string,
    readonly amountOf: (typeId: ItemTypeId) => Promise<number>,
    /** Changes the player on the server. */
    readonly edit: (work: (player: Player) => void) => Promise<void>,
  ) {}

  /** A new player, at the gates. */
  static async enter(server: TestServer): Promise<MazePlayer> {
    const { client, account, amountOf, edit } = await enterHub(server)
    client.tap('mode_6')
    client.run(0.5)
    return new MazePlayer(server, client, account, amountOf, edit)
  }

  /** The same on the first floor of a run. */
  static async start(server: TestServer): Promise<MazePlayer> {
    const player = await MazePlayer.enter(server)
    player.client.tap('btn_fight')
    await player.reach('board')
    return player
  }

  async reach(name: string): Promise<void> {
    await this.client.until(() => this.client.find(name), name)
    this.client.run(1)
  }

  /** Begins the page anew, and taps on the answers to what the hall asks. */
  async reload(...answers: readonly string[]): Promise<void> {
    // The storage goes along, so the device still holds what it had saved. A client that a test
    // took from here earlier is stale afterwards.
    this.client = await enterGame(this.server, { account: this.account }, { storage: this.client.storage, utcOffset: 0 })
    for (const answer of answers) {
      await this.reach(answer)
      this.client.tap(answer)
    }
    this.client.run(1)
  }

  /** Waits until requests arrive again. */
  async comeBack(): Promise<void> {
    const { GameNetWork } = await import('../../../src/net/GameNetWork')
    await this.client.until(() => GameNetWork.GetInstance().checkInGame(false), 'the way back')
    this.client.run(1)
  }

  // The floor

  private async data() {
    const { MazeStageData } = await import('../../../src/stages/maze/MazeStageData')
    return MazeStageData.GetInstance()
  }

  /** As the client knows it. */
  async run() {
    // A deep copy, so that a test can compare it with a later one while the client's own data
    // moves on.
    return structuredClone((await this.data()).getMazeData())
  }

  /** Cells whose content is still there. */
  async cells(type: MazeGridType): Promise<number[]> {
    return (await this.data()).getGrids().flatMap(({ id, state }, cell) => {
      return state !== COMPLETED && MazeStageDBData.GetMazeGridConfigById(id)?.type === type ? [cell] : []
    })
  }

  /** Touches one of several things that are called alike. */
  tapChild(parent: string, index: number): void {
    const child = this.client.get(parent).children[index]
    // Taps go by name, and the siblings share theirs. So child 7 of `cells` becomes "cells 7", and
    // keeps that name.
    child.name = `${parent} ${index}`
    this.client.tap(child.name)
  }

  async until(cell: number, state: MazeGridState): Promise<void> {
    const data = await this.data()
    await this.client.until(() => data.getGrids()[cell]?.state === state, `state ${state} of cell ${cell}`)
  }

  async open(cell: number): Promise<void> {
    // A cell that is already open gets no tap, since that would act on its content. A completed
    // one gets none either, and the wait below cannot be met.
    if ((await this.data()).getGrids()[cell]?.state === UNOPEN) this.tapChild('cells', cell)
    await this.until(cell, OPEN)
    // Its content pops up.
    this.client.run(0.4)
  }

  async take(cell: number): Promise<void> {
    await this.open(cell)
    this.tapChild('cells', cell)
    await this.until(cell, COMPLETED)
    await this.closeRewards()
  }

  async closeRewards(): Promise<void> {
    await this.client.until(() => this.client.screen('RewardUI'), 'what was found')
    this.client.screen('RewardUI')!.closeSelf(false)
  }

  /** What a box offers, in words. */
  async openBox(cell: number): Promise<string[]> {
    await this.open(cell)
    this.tapChild('cells', cell)
    await this.client.until(() => this.client.screen('PropSelectUI'), 'an offer')
    this.client.run(1)
    return ['item_01', 'item_02', 'item_03'].map((item) => this.client.read(item))
  }

  // Fights

  async enterFight(cell: number): Promise<void> {
    await this.open(cell)
    this.tapChild('cells', cell)
    await this.reach('BattleUI')
  }

  /** Ends the open fight as if it had been fought for some seconds. */
  async endFight(isWin: boolean, seconds = 600): Promise<void> {
    const { BattleFieldManager } = await import('../../../src/battle/field/BattleFieldManager')
    const field = BattleFieldManager.GetInstance().getCurShowBattleField()!
    // The clock moves before the field ends, so that the seconds have passed for the server when
    // the result reaches it.
    this.server.advance(seconds)
    if (isWin) field.endFight()
    else field.gameOver(false)
    this.client.run(1)
  }

  async leaveResult(next: string): Promise<void> {
    // The bare name is the imported function, not this method.
    await leaveResult(this.client)
    await this.reach(next)
  }

  async win(cell: number): Promise<void> {
    await this.enterFight(cell)
    await this.endFight(true)
    await this.leaveResult('board')
    await this.until(cell, COMPLETED)
  }

  async winAll(type: MazeGridType): Promise<void> {
    // The cells are listed once, before the first fight. They are won one by one, because each win
    // must be back on the board before the next cell can be tapped.
    for (const cell of await this.cells(type)) await this.win(cell)
  }
}
