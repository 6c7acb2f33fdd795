import type { GameAccess } from '../../../src/app/testAccess'
import type { SavedCell } from '../../../src/battle/board'
import type { BattleUI } from '../../../src/board/grid/BattleUI'
import { BoardModel } from '../../../src/board/model/BoardModel'
import { GridLayout } from '../../../src/board/model/GridLayout'
import { placeAt } from '../../../src/board/model/places'
import { bestMove } from '../board/player'
import type { BrowserGame } from './BrowserGame'

declare const client: GameAccess

/** Milliseconds for a whole battle. */
const LONGEST = 600_000
/** Pixels of the page by which a role without a good move is pulled off the board. */
const WAY_OUT = 40
/** The cell of the tables that doesn't exist. */
const HOLE = 1

/** Plays the open battle on the canvas, until it is over or its next days begin: makes good moves and takes the first of every offer. */
export async function playBattle(game: BrowserGame, days = Infinity): Promise<void> {
  for (const end = Date.now() + LONGEST; ;) {
    if (Date.now() > end) throw new Error(`The battle does not end. On the screen: ${(await game.texts()).join(' | ')}`)
    const turn = await waitForTurn(game, days)
    if (turn === 'over') return
    if (turn === 'pick') await takeFirst(game)
    else if (turn !== 'later') await makeMove(game, turn)
  }
}

/** What the player has to do next: the board when it is a move, or nothing within a second. */
function waitForTurn({ page }: BrowserGame, days: number): Promise<SavedCell[] | 'pick' | 'over' | 'later'> {
  return page.evaluate((lastDay) => {
    const field = client.battles.getCurShowBattleField()!
    const board = field.getBattleUI() as BattleUI
    for (let steps = 0; steps < 10; steps++) {
      if (field.getBattleGlobal().getCurDay() > lastDay || client.find('btn_ok')) return 'over'
      if (client.find('item_01')) return 'pick'
      if (board.flow.state === 0) return board.model.toSave()
      client.skip(0.1)
    }
    return 'later'
  }, days)
}

async function takeFirst(game: BrowserGame): Promise<void> {
  await game.skip(0.5)
  await game.tap('item_01')
  await game.skip(0.5)
}

async function makeMove(game: BrowserGame, cells: SavedCell[]): Promise<void> {
  const { from, to } = bestMove(boardOf(cells))
  const [start, end] = await game.page.evaluate(([first, second]) => {
    const { cells: views } = client.battles.getCurShowBattleField()!.getBattleUI() as BattleUI
    return [first, second].map((place) => client.placeOf(views.at(place!)!.node)!)
  }, [from, to ?? from])
  await game.swipe(start!, { x: end!.x - (to === null ? WAY_OUT : 0), y: end!.y })
}

function boardOf(cells: readonly SavedCell[]): BoardModel {
  const rows = Math.max(...cells.map(({ gridY }) => gridY)) + 1
  // What the save leaves out are holes.
  const holes = Array<number>(placeAt(rows, 0)).fill(HOLE)
  const model = new BoardModel(new GridLayout({ row: rows, grid_info_list: holes }))
  for (const { gridX, gridY, girdTypeData, fightTypeId, fightLevel } of cells) {
    const place = placeAt(gridY, gridX)
    if (girdTypeData) model.layout.set(place, girdTypeData)
    if (fightTypeId !== undefined) model.put(place, fightTypeId, fightLevel)
  }
  return model
}
