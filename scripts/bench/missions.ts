/*
 * Times how long the missions take to digest a burst of events for one player on a test server.
 * Every round tells him 1000 events and then settles his missions within one server edit, and the
 * median of the later rounds is reported.
 */
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { missions } from '../../server/features/missions'
import type { Player } from '../../server/Player'
import { TestServer } from '../../tests/support/TestServer'
import { median, type Measurement } from './measurement'

const EVENTS = 1000
const ROUNDS = 300

const coins = [item(ItemTypeId.COIN, 1)]
const card = { [BagItemIdx.quality]: 4 }
/**
 * Told in rotation: with 1000 events and eight kinds, each kind is heard 125 times a round.
 */
const events: readonly ((player: Player) => void)[] = [
  (player) => player.tell('itemsGot', { items: coins }),
  (player) => player.tell('itemsSpent', { items: coins }),
  (player) => player.tell('cardGot', { card }),
  (player) => player.tell('cardLevelUp', { card }),
  (player) => player.tell('boxesOpened', { boxLevel: 4, count: 1 }),
  (player) => player.tell('advertWatched', { scene: 1 }),
  (player) => player.tell('stageWon', { stageType: 1, stageID: 1 }),
  (player) => player.tell('fightEnded', { stageType: 2, stageID: 1, isWin: true, kills: 1, formation: [], damage: new Map() }),
]

/** What missions cost a request in which very much happens. */
export async function benchMissions(): Promise<Measurement[]> {
  const server = await TestServer.start()
  const { playerId } = await server.logIn()
  const times: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    await server.edit(playerId, (player) => {
      // The clock runs inside the edit, so what the server does around this callback is not
      // counted. Of the 300 times, the first 100 are dropped before the median is taken.
      const start = performance.now()
      for (let index = 0; index < EVENTS; index++) events[index % events.length](player)
      missions.settle!(player)
      times.push(performance.now() - start)
    })
  }
  await server.close()
  // The first ones find the code cold.
  return [{ name: `All missions hearing of ${EVENTS} events`, value: median(times.slice(ROUNDS / 3)), unit: 'ms', target: 2 }]
}
