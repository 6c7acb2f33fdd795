import type { GameAccess } from '../../src/app/testAccess'
import type { SavedCell } from '../../src/battle/board'
import type { BattleUI } from '../../src/board/grid/BattleUI'
import { BoardModel } from '../../src/board/model/BoardModel'
import { GridLayout } from '../../src/board/model/GridLayout'
import { placeAt } from '../../src/board/model/places'
import { bestMove } from '../board/player'
import type { BrowserGame } from './BrowserGame'

declare const client: GameAccess

/** Milliseconds for a whole battle. */
const PATIENCE = 60_000
/** Pixels of the page by which a role without a good move is pulled off the board. */
const WAY_OUT = 40

/** Plays the open battle on the canvas, until it is over or its next days begin: makes good moves and takes the first of every offer. */
export async function playBattle(game: BrowserGame, days = Infinity): Promise<void> {
  const isPlaying = (lastDay: number) => {
    const day = client.battles.getCurShowBattleField()?.getBattleGlobal().getCurDay() ?? 0
    return day <= lastDay && !client.find('btn_ok')
  }
  for (const end = Date.now() + PATIENCE; await game.page.evaluate(isPlaying, days);) {
    if (Date.now() > end) throw new Error(`The battle does not end. On the screen: ${(await game.texts()).join(' | ')}`)
    const cells = await waitForTurn(game)
    if (cells) await makeMove(game, cells)
    else if (await game.has('item_01')) await game.tap('item_01')
  }
}

/** The board as soon as it waits for a move; null when something else has come up, or nothing within a second. */
function waitForTurn(game: BrowserGame): Promise<SavedCell[] | null> {
  return game.page.evaluate(() => {
    const board = client.battles.getCurShowBattleField()!.getBattleUI() as BattleUI
    for (let steps = 0; steps < 10; steps++) {
      if (client.find('item_01')) break
      if (board.flow.state === 0) return board.model.toSave()
      client.skip(0.1)
    }
    return null
  })
}

async function makeMove({ page }: BrowserGame, cells: SavedCell[]): Promise<void> {
  const { from, to } = bestMove(boardOf(cells))
  const [start, end] = await page.evaluate(([first, second]) => {
    const { cells: views } = client.battles.getCurShowBattleField()!.getBattleUI() as BattleUI
    return [first, second].map((place) => client.placeOf(views.at(place!)!.node)!)
  }, [from, to ?? from])
  await page.mouse.move(start!.x, start!.y)
  await page.mouse.down()
  await page.mouse.move(end!.x - (to === null ? WAY_OUT : 0), end!.y)
  await page.mouse.up()
}

function boardOf(cells: readonly SavedCell[]): BoardModel {
  const rows = Math.max(...cells.map(({ gridY }) => gridY)) + 1
  const model = new BoardModel(new GridLayout({ row: rows, grid_info_list: [] }))
  for (const { gridX, gridY, girdTypeData, fightTypeId, fightLevel } of cells) {
    const place = placeAt(gridY, gridX)
    if (girdTypeData) model.layout.set(place, girdTypeData)
    if (fightTypeId !== undefined) model.put(place, fightTypeId, fightLevel)
  }
  return model
}
