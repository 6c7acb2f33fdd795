// The server as it is started for players, who never run out of energy and coins here. It also tells what it takes of the machine.
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { addToBag } from '../../server/features/bag'
import { launch } from '../../server/launch'

export interface Usage {
  /** Megabytes that it holds. */
  memory: number
  /** Milliseconds of processor time since its start. */
  time: number
}

const { ENERGY, DIAMOND, COIN, SUNNY } = ItemTypeId
const riches: Feature = {
  name: 'riches',
  create: (player) => void addToBag(player, [ENERGY, DIAMOND, COIN, SUNNY].map((typeId) => item(typeId, 1e7))),
}

await launch({ client: (_request, response) => void response.writeHead(404).end(), features: [...features, riches] })
process.on('message', () => {
  const { user, system } = process.cpuUsage()
  process.send!({ memory: process.memoryUsage().rss / 2 ** 20, time: (user + system) / 1000 } satisfies Usage)
})
