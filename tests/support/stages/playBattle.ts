import { setTimeout as wait } from 'node:timers/promises'
import type { FightResultRecord } from '../../../src/battle/records'
import { BoardPlayer } from '../board/battle'
import type { Client } from '../client'
import type { TestServer } from '../TestServer'

/** Seconds of play after which server and client hear of each other. */
const NEWS_TIME = 20

/** Plays the open battle to its end, or until something is so: makes good moves and takes the first of every offer. */
export async function playBattle(client: Client, server: TestServer, isSo = () => false): Promise<FightResultRecord | null> {
  const player = await BoardPlayer.create(client, { goesOn: true })
  player.join()
  for (let frames = 1; !player.result && !isSo(); frames++) {
    player.takeTurn()
    client.frame()
    if (frames % (NEWS_TIME * 60) > 0) continue
    server.advance(NEWS_TIME)
    await wait(5)
    if (frames > 1000 * 60) throw new Error(`The battle does not end. On the screen: ${client.texts().join(' | ')}`)
  }
  return player.result
}
