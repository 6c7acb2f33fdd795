import { setTimeout as wait } from 'node:timers/promises'
import { GameLoginResult } from '../common/account/LoginResult'
import { encodeFrame } from '../protocol/frame'
import { type Message, messageType, MsgDef } from '../protocol/messages'
import type { Connection } from './Connection'
import type { GameServer } from './GameServer'
import type { Player } from './Player'
import { runRequest, settle } from './runRequest'

const { cl2gs, common } = MsgDef
const PING_INTERVAL = 30
/** Milliseconds on this machine's own clock after which a client that answers no ping is gone. */
const MAX_SILENCE = 3 * PING_INTERVAL * 1000

/** One player's stay on the game server, from his login to the end of his connection. */
export class Session {
  private lastPing: number
  private lastHeard = performance.now()
  private hallTimer: NodeJS.Timeout | undefined
  private hasEnded = false
  /** Of the next request; 0 when the client has sent none ahead of it. */
  private requestNumber = 0

  constructor(
    private readonly server: GameServer,
    readonly connection: Connection,
    readonly player: Player,
    /** The number of his login: later ones have higher numbers. */
    readonly login: number,
  ) {
    // The first ping follows what the hall is built from.
    this.lastPing = player.now
  }

  /** The hall opens with what is sent here; the rest follows when it is shown. */
  enter(): void {
    const { features, settings } = this.player
    const entered = this.run((player) => {
      settle(player)
      // Whatever has been sent by now, for the new day or the time gone by, is part of what follows.
      player.takeFrames()
      player.send(cl2gs.sc_login_authenticate_ret, { result: GameLoginResult.OK })
      player.send(cl2gs.sc_role_before_enter_game, { nowtime: player.now })
      for (const feature of features) feature.enter?.(player)
    })
    entered.then(() => {
      if (this.hasEnded) return
      this.ping()
      this.hallTimer = setTimeout(() => void this.showHall(), settings.hallDelay)
    }, (error) => {
      console.error(`Player ${this.player.id} cannot enter:`, error)
      this.connection.drop()
    })
  }

  private async showHall(): Promise<void> {
    const { features } = this.player
    const isShown = await this.request((player) => {
      player.isHallShown = true
      for (const feature of features) feature.show?.(player)
    })
    if (isShown || this.hasEnded) return
    // One by one, so that only the data of what fails is missing.
    for (const feature of features) void this.request((player) => feature.show?.(player))
  }

  receive(id: number, message: unknown): void {
    if (this.hasEnded) return
    this.lastHeard = performance.now()
    if (id === cl2gs.cs_logout_game) {
      void this.request((player) => player.send(cl2gs.sc_logout_game_ret, { result: GameLoginResult.OK })).then(() => this.connection.close())
      return
    }
    // An answer bears the time of its ping. Without one it is a question: the client does not know whether its line still holds.
    const isQuestion = id === common.cs_heart_beat_pone && (message as Message<typeof common.cs_heart_beat_pone>).time === 0
    if (isQuestion) this.ping()
    if (id === common.cs_request_number) {
      this.requestNumber = (message as Message<typeof common.cs_request_number>).number
      return
    }
    const handle = this.server.requests.get(id)
    if (!handle) return
    const end = this.requestNumber > 0 ? [encodeFrame(common.sc_request_done, messageType(common.sc_request_done), { number: this.requestNumber })] : []
    this.requestNumber = 0
    const done = this.server.guesses.has(id)
      ? this.guess((player) => handle(player, message) === true, end)
      : this.request((player) => void handle(player, message), end)
    // Nothing has come of it: he may try again.
    void done.then((isDone) => isDone || this.connection.sendFrames(end))
  }

  /** Runs when the pause after his last wrong guess is over. Of many that wait for that some are left unheard: the answer is whether it was heard. */
  private async guess(isRight: (player: Player) => boolean, end: readonly Uint8Array[]): Promise<boolean> {
    let isHeard = false
    await this.server.pauses.guess(String(this.player.id), async () => {
      let result: boolean | undefined
      if (!this.hasEnded) isHeard = await this.request((player) => void (result = isRight(player)), end)
      return result
    })
    return isHeard
  }

  tick(): void {
    const now = this.player.settings.clock()
    // A clock that was set back changes all that he waits for. The request tells from his last second by how much.
    if (now >= this.player.wakeTime || now < this.player.now) void this.request(() => {})
    else this.player.now = Math.floor(now)
    // Also when the clock was set back.
    if (Math.abs(now - this.lastPing) >= PING_INTERVAL) this.ping()
    if (performance.now() > this.lastHeard + MAX_SILENCE) this.connection.drop()
  }

  /** Asks the client for a sign of life, and tells after so many milliseconds whether there was one. */
  async isAnswering(patience: number): Promise<boolean> {
    const askedAt = performance.now()
    this.ping()
    await wait(patience, undefined, { ref: false })
    return !this.hasEnded && this.lastHeard >= askedAt
  }

  /** Sets the client's clock; one that hears none for three intervals logs in anew. */
  private ping(): void {
    this.lastPing = this.player.settings.clock()
    const now = Math.floor(this.lastPing)
    this.connection.send(common.sc_heart_beat_ping, { time1: now, time2: now })
  }

  leave(): void {
    clearTimeout(this.hallTimer)
    void this.request((player) => {
      for (const feature of player.features) feature.leave?.(player)
    })
    this.hasEnded = true
  }

  /** Does something as a request of the player, and sends him what comes of it, with the given frames behind it. */
  async run(work: (player: Player) => void, end: readonly Uint8Array[] = []): Promise<void> {
    const frames = await runRequest(this.player, work)
    this.connection.sendFrames([...frames, ...end])
  }

  /** The same where nobody else waits for it: what fails is told here. The answer is whether it was done. */
  private async request(work: (player: Player) => void, end?: readonly Uint8Array[]): Promise<boolean> {
    try {
      await this.run(work, end)
      return true
    } catch (error) {
      console.error(`Player ${this.player.id}:`, error)
      return false
    }
  }
}
