import type { RequestListener } from 'node:http'
import type { Feature } from '../../server/Feature'
import { features } from '../../server/features'
import { bagOf } from '../../server/features/bag'
import type { Player } from '../../server/Player'
import { redeemCodes } from '../../server/redeemCodes'
import type { GameSettings } from '../../server/settings'
import { startServer, type RunningServer } from '../../server/startServer'
import { MARK, MARK_ANSWER, TestClient, type LoginOptions } from './TestClient'

export { find, findAll, TestClient, type LoginOptions, type Received } from './TestClient'

const answersMark: Feature = {
  name: 'mark',
  requests: { [MARK]: (player) => player.send(MARK_ANSWER) },
  show: (player) => player.send(MARK_ANSWER),
}

const notFound: RequestListener = (_request, response) => void response.writeHead(404).end()

export interface TestOptions extends Partial<GameSettings> {
  /** Server time at the start. */
  now?: number
  features?: readonly Feature[]
  client?: RequestListener
  /** Where a server goes on that was closed. */
  storeFile?: string
}

/** A server for tests: on a free port, with its own store, in memory unless it gets a file, and a clock that stands still until it is moved. */
export class TestServer {
  private constructor(private readonly server: RunningServer, readonly settings: GameSettings, private time: { now: number }) {}

  static async start(options: TestOptions = {}): Promise<TestServer> {
    const { now = 1_700_000_000, features: own = features, client = notFound, storeFile = ':memory:', ...rest } = options
    const time = { now }
    const settings: GameSettings = { clock: () => time.now, random: Math.random, freePurchases: true, hallDelay: 0, weekRound: 0, worldBossHp: 1, redeemCodes, ...rest }
    const server = await startServer({
      port: 0,
      host: '127.0.0.1',
      storeFile,
      game: settings,
      client,
      features: [...own, answersMark],
    })
    return new TestServer(server, settings, time)
  }

  get port(): number {
    return this.server.port
  }

  get now(): number {
    return this.time.now
  }

  /** Lets seconds go by at once. */
  advance(seconds: number): void {
    this.time.now += seconds
    void this.server.game.tick(true)
  }

  /** All that the login brings, also after the hall is shown, lies in the client's inbox then. */
  async logIn(options?: LoginOptions): Promise<TestClient> {
    const client = await TestClient.logIn(this.port, options)
    client.inbox.splice(await client.until(MARK_ANSWER), 1)
    return client
  }

  /** Reads or changes a player; the features' own functions work here as in their requests. */
  edit<Result>(playerId: number, work: (player: Player) => Result): Promise<Result> {
    return this.server.game.edit(playerId, work)
  }

  /** The same for who is here, until he has heard of it: nothing of that comes among the answers to his next request. */
  async change<Result>(client: TestClient, work: (player: Player) => Result): Promise<Result> {
    const result = await this.edit(client.playerId, work)
    await client.takeAll()
    return result
  }

  /** How much of an item a player has. */
  amountOf(playerId: number, typeId: number): Promise<number> {
    return this.edit(playerId, (player) => bagOf(player).getItemCount(typeId))
  }

  close(): Promise<void> {
    return this.server.close()
  }
}
