import { setTimeout as wait } from 'node:timers/promises'
import type { FightResultRecord } from '../../../src/battle/records'
import type { BattleUI } from '../../../src/board/grid/BattleUI'
import { HandleState } from '../../../src/board/grid/BoardFlow'
import { columnOf, rowOf } from '../../../src/board/model/places'
import { bestMove } from '../board/player'
import type { Client } from '../client'
import type { TestServer } from '../TestServer'

/** A swipe from one cell to the next, in units of the screen. */
const SWIPE = 80
/** Seconds of play after which server and client hear of each other. */
const NEWS_TIME = 20

/** Plays the open battle to its end, or until something is so: makes good moves and takes the first of every offer. */
export async function playBattle(client: Client, server: TestServer, isSo = () => false): Promise<FightResultRecord | null> {
  const { battleServices } = await import('../../../src/battle/services')
  const { touchStart, touchMove, touchEnd } = await import('../../../src/engine/touch')
  const ui = client.screen<BattleUI>('BattleUI')!
  const results: FightResultRecord[] = []
  const { stages } = battleServices
  battleServices.stages = {
    ...stages,
    endFight(record) {
      results.push(record)
      stages.endFight(record)
    },
  }
  const makeMove = () => {
    const { from, to } = bestMove(ui.model)
    const { posX, posY } = ui.getGrideInfo(columnOf(from), rowOf(from))
    const { x, y } = ui.gridRootNode.toWorld(posX, posY)
    // Without a good move the first role leaves the board.
    const [columns, rows] = to === null ? [-1, 0] : [columnOf(to) - columnOf(from), rowOf(from) - rowOf(to)]
    touchStart(x, y)
    touchMove(x + columns * SWIPE, y + rows * SWIPE)
    touchEnd(x + columns * SWIPE, y + rows * SWIPE)
  }
  for (let frames = 1; results.length === 0 && !isSo(); frames++) {
    if (client.screen('PropSelectUI')) client.tap('item_01')
    else if (ui.flow.state === HandleState.None) makeMove()
    client.frame()
    if (frames % (NEWS_TIME * 60) > 0) continue
    server.advance(NEWS_TIME)
    await wait(5)
    if (frames > 1000 * 60) throw new Error(`The battle does not end. On the screen: ${client.texts().join(' | ')}`)
  }
  battleServices.stages = stages
  return results[0] ?? null
}
