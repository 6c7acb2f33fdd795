import { BattleConfig, BattleProperties } from '../../../common/battle/BattleConst'
import { RoleProperties } from '../../../common/battle/FighterConst'
import { getRolePrefabPath } from '../../../common/prefabPaths'
import type { BattleField } from '../../../src/battle/field/BattleField'
import type { Role } from '../../../src/battle/fighters/Role'
import type { FightResultRecord, FightStartRecord } from '../../../src/battle/records'
import type { BattleUI } from '../../../src/board/grid/BattleUI'
import { HandleState } from '../../../src/board/grid/BoardFlow'
import { BoardModel } from '../../../src/board/model/BoardModel'
import { columnOf, rowOf } from '../../../src/board/model/places'
import type { Node } from '../../../src/engine/Node'
import { startRecord } from '../battle/stages'
import type { Client } from '../client'
import { board, textOf, types } from './boards'
import { bestMove } from './player'

/** A swipe from one cell to the next, in units of the screen. */
const SWIPE = 80

async function loadBattles() {
  return {
    ...(await import('../../../src/battle/field/BattleFieldManager')),
    ...(await import('../../../src/battle/services')),
    ...(await import('../../../src/engine/touch')),
  }
}

/** What the player needs of the game around the battle. */
export type GameInFront = Pick<Client, 'frame' | 'settle' | 'screen' | 'tap'>

/** A player in battles, in the whole game without a picture. */
export class BoardPlayer<Game extends GameInFront = GameInFront> {
  field!: BattleField
  ui!: BattleUI
  /** Of the battle, once it is over. */
  result: FightResultRecord | null = null
  /** Days of which the server was told. */
  wonDays: number[] = []
  /** How the player decides. */
  think = bestMove
  private finger = { x: 0, y: 0 }

  private constructor(readonly client: Game, private readonly game: Awaited<ReturnType<typeof loadBattles>>, goesOn: boolean) {
    const stages = goesOn ? game.battleServices.stages : null
    game.battleServices.stages = {
      endFight: (result) => {
        this.result = result
        stages?.endFight(result)
      },
      keepEnd: (result) => stages?.keepEnd(result),
      sendOneWaveEnd: (type, id, day) => {
        this.wonDays.push(day)
        stages?.sendOneWaveEnd(type, id, day)
      },
    }
  }

  /** His battles stop at their end, for the next one to begin, unless the game `goesOn` to what follows: the server, the result, the hall. */
  static async create<Game extends GameInFront>(client: Game, { goesOn = false } = {}): Promise<BoardPlayer<Game>> {
    return new BoardPlayer(client, await loadBattles(), goesOn)
  }

  /** Opens a battle on the first day of the first stage, unless the record says otherwise; `rows` as in `board`. */
  start({ rows, seed = 1, ...changes }: Partial<FightStartRecord> & { rows?: string[]; seed?: number } = {}): void {
    const manager = this.game.BattleFieldManager.GetInstance()
    manager.getCurShowBattleField()?.onExitBattleField()
    this.result = null
    this.wonDays = []
    const roleTypeIdList = [...startRecord().roleTypeIdList, types['o']]
    const mazeStageData = rows && { fightRoleList: board(...rows).toSave(), heroHp: 0, heroMaxHp: 0 }
    manager.showBattleField({ ...startRecord({ roleTypeIdList, mazeStageData }), ...changes }, seed)
    this.client.settle()
    this.join()
  }

  /** Plays the battle that is open. */
  join(): void {
    this.field = this.game.BattleFieldManager.GetInstance().getCurShowBattleField()!
    this.ui = this.client.screen<BattleUI>('BattleUI')!
  }

  // Looking

  get steps(): number {
    return this.field.getBattleGlobal().getPropValue(BattleProperties.Step)
  }

  set steps(count: number) {
    this.field.getBattleGlobal().setPropValue(BattleProperties.Step, count)
  }

  get state(): HandleState {
    return this.ui.flow.state
  }

  get rows(): string[] {
    return textOf(this.ui.model)
  }

  /** The same as it is seen: the roles that stand still in their cells, in the figures of their levels. */
  get picture(): string[] {
    const seen = new BoardModel(this.ui.model.layout)
    for (const [place, { node, role, levelRootNode }] of this.ui.cells.all()) {
      const { posX, posY } = this.ui.cells.infoOf(place)
      const isStill = node.live && node.opacity === 255 && node.x === posX && node.y === posY
      if (isStill && role && hasFigure(levelRootNode, role)) seen.put(place, role.typeId, role.getPropValue(RoleProperties.fight_level))
    }
    return textOf(seen)
  }

  // Acting

  /** Puts a finger on the role of a place, and moves it by a way on the screen. */
  hold(place: number, dx = 0, dy = 0): void {
    const { posX, posY } = this.ui.getGrideInfo(columnOf(place), rowOf(place))
    const { x, y } = this.ui.gridRootNode.toWorld(posX, posY)
    this.game.touchStart(x, y)
    this.finger = { x: x + dx, y: y + dy }
    if (dx !== 0 || dy !== 0) this.game.touchMove(this.finger.x, this.finger.y)
  }

  release(): void {
    this.game.touchEnd(this.finger.x, this.finger.y)
  }

  /** The system takes the finger away, for instance for a call. */
  lose(): void {
    this.game.touchCancel()
  }

  drag(place: number, dx = 0, dy = 0): void {
    this.hold(place, dx, dy)
    this.release()
  }

  swap(from: number, to: number): void {
    this.drag(from, (columnOf(to) - columnOf(from)) * SWIPE, (rowOf(from) - rowOf(to)) * SWIPE)
  }

  /** Goes on until the board waits for a move, or something else is so. */
  until(isSo: () => boolean = () => this.state === HandleState.None, seconds = 30): void {
    for (let frames = seconds * 60; !isSo(); frames--) {
      if (frames < 0) throw new Error(`In vain for ${seconds} s: ${isSo}, in state ${this.state}`)
      this.client.frame()
    }
  }

  /** Gives up the steps that are left and waits for the fight. */
  enterFight(): void {
    this.until()
    this.steps = 0
    this.ui.startEnterFight()
    this.until(() => this.field.checkInFighting())
  }

  /** Goes on to the moves of the next day without a fight worth the name. */
  winDay(): void {
    this.enterFight()
    const day = this.field.getBattleGlobal().getCurDay()
    this.field.endFight()
    this.playUntil(() => this.field.getBattleGlobal().getCurDay() > day)
  }

  /** Makes good moves and takes the first of every offer, until something is so. */
  playUntil(isSo: () => boolean, seconds = 900): void {
    this.until(() => {
      this.takeTurn()
      return isSo()
    }, seconds)
  }

  /** Makes a good move or takes the first of an offer, if it is his turn. */
  takeTurn(): void {
    if (this.client.screen('PropSelectUI')) this.client.tap('item_01')
    else if (this.state === HandleState.None) this.makeMove()
  }

  private makeMove(): void {
    const { from, to } = this.think(this.ui.model)
    if (to === null) this.drag(from, -SWIPE)
    else this.swap(from, to)
  }
}

/** Whether a role is seen at its present level, and nothing else. */
function hasFigure({ children }: Node, role: Role): boolean {
  const group = role.typeId === BattleConfig.GOLD_BEAN_TYPE_ID ? BattleConfig.GOLD_BEAN_GROUP_ID : role.data.group_id
  const path = getRolePrefabPath(group, role.getPropValue(RoleProperties.fight_level))
  const [level] = children
  return children.length === 1 && level!.scaleX === 1 && path.endsWith(`/${level!.children[0]?.name}`)
}
