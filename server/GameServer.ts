import { isUtf8 } from 'node:buffer'
import { setImmediate as othersTurn } from 'node:timers/promises'
import { GameLoginResult } from '../common/account/LoginResult'
import { MsgDef, type Message } from '../protocol/messages'
import { asBytes, textOf } from './columnText'
import type { Connection, Listener } from './Connection'
import type { Feature } from './Feature'
import { GuessPauses } from './GuessPauses'
import { Player, type PlayerRow } from './Player'
import { runRequest } from './runRequest'
import { Session } from './Session'
import type { GameSettings } from './settings'
import type { Store } from './Store'
import type { Tickets } from './Tickets'

const { cl2gs } = MsgDef

/** Milliseconds in which a client that is there answers a ping. */
const ANSWER_TIME = 2000
/** Milliseconds that a wrong guess can cost. */
const LONGEST_PAUSE = 5000
/** Milliseconds for which what happens by itself keeps everybody else waiting. */
const LONGEST_TICK = 20

/** Lets players in, one connection for each account, and keeps their time. */
export class GameServer {
  /** By message id. */
  readonly requests = new Map<number, (player: Player, message: unknown) => unknown>()
  /** The ids of those that tell whether a guess was right. */
  readonly guesses = new Set<number>()
  /** Between a player's guesses. */
  readonly pauses = new GuessPauses(LONGEST_PAUSE)
  /** By account. */
  private readonly sessions = new Map<number, Session>()
  /** How many there have been. */
  private logins = 0
  private isTicking = false

  constructor(
    private readonly store: Store,
    private readonly settings: GameSettings,
    private readonly features: readonly Feature[],
    private readonly tickets: Tickets,
  ) {
    for (const { requests, guesses = {}, tables } of features) {
      if (tables) store.addTables(tables)
      for (const id of Object.keys(guesses)) this.guesses.add(Number(id))
      for (const [id, handle] of Object.entries({ ...requests, ...guesses })) {
        if (this.requests.has(Number(id))) throw new Error(`Two features answer message ${id}`)
        this.requests.set(Number(id), handle as (player: Player, message: unknown) => unknown)
      }
    }
  }

  connect(connection: Connection): Listener {
    let account: number | undefined
    /** Looked up each time: a connection may outlast its session by far, and would keep the whole player in memory. */
    const findSession = (): Session | undefined => {
      const session = account === undefined ? undefined : this.sessions.get(account)
      return session?.connection === connection ? session : undefined
    }
    return {
      receive: (id, message) => {
        const session = findSession()
        if (session) session.receive(id, message)
        else if (id === cl2gs.cs_login_authenticate && account === undefined) {
          const login = message as Message<typeof cl2gs.cs_login_authenticate>
          account = login.accountID
          this.login(connection, login).catch((error) => {
            console.error('Login:', error)
            sendAway(connection, GameLoginResult.REFUSED)
          })
        }
      },
      closed: () => {
        const session = findSession()
        if (session) this.end(session)
      },
    }
  }

  /**
   * Once a second: what happens by itself. At midnight that is a new day for everybody, so others have their turns in between,
   * unless all is wanted at once. Who asks for something before his turn gets his day with that.
   */
  async tick(isAtOnce = false): Promise<void> {
    if (this.isTicking && !isAtOnce) return
    this.isTicking = true
    let start = performance.now()
    for (const session of this.sessions.values()) {
      session.tick()
      if (isAtOnce || performance.now() - start < LONGEST_TICK) continue
      await othersTurn()
      start = performance.now()
    }
    this.isTicking = false
  }

  /** Ends every player's stay; their connections are closed by whoever has opened them. */
  close(): void {
    for (const session of this.sessions.values()) this.end(session)
  }

  /** Reads or changes a player from outside, whether he is connected or not. */
  async edit<Result>(playerId: number, work: (player: Player) => Result): Promise<Result> {
    let result: Result | undefined
    const session = [...this.sessions.values()].find(({ player }) => player.id === playerId)
    if (session) {
      await session.run((player) => void (result = work(player)))
      return result as Result
    }
    const row = this.store.sql('SELECT id, account, server FROM players WHERE id = ?').get(playerId) as PlayerRow | undefined
    if (!row) throw new Error(`There is no player ${playerId}`)
    const player = this.load(row)
    await runRequest(player, () => void (result = work(player)))
    return result as Result
  }

  private async login(
    connection: Connection,
    { accountID, seed, utcOffset, reconnect }: Message<typeof cl2gs.cs_login_authenticate>,
  ): Promise<void> {
    const login = ++this.logins
    const server = this.tickets.redeem(seed, accountID)
    if (!server) {
      sendAway(connection, GameLoginResult.REFUSED)
      return
    }
    if (reconnect && (await this.isPlaying(accountID, login))) {
      sendAway(connection, GameLoginResult.OTHER_DEVICE)
      return
    }
    if (!connection.isOpen) return
    const older = this.sessions.get(accountID)
    if (older) {
      this.end(older)
      sendAway(older.connection, GameLoginResult.OTHER_DEVICE)
    }
    const row = this.store.sql('SELECT id, account, server FROM players WHERE account = ? AND server = ?').get(accountID, server) as PlayerRow
    const player = this.load(row)
    player.isOnOwnMachine = connection.isOwnMachine
    player.now = Math.floor(this.settings.clock())
    player.moveTo(utcOffset)
    const session = new Session(this, connection, player, login)
    this.sessions.set(accountID, session)
    session.enter()
  }

  /** Fails when a part of him is damaged: whoever read it would end the process. */
  private load(row: PlayerRow): Player {
    const parts = this.store.sql(`SELECT ${asBytes('name', 'state')} FROM parts WHERE player = ?`).all(row.id) as { name: ArrayBuffer, state: ArrayBuffer }[]
    const damaged = parts.find(({ state }) => !isUtf8(state))
    if (damaged) throw new Error(`The part "${textOf(damaged.name)}" of player ${row.id} is damaged: it is no UTF-8.`)
    return new Player(row, this.store, this.settings, this.features)
  }

  /**
   * Whether somebody plays on this account. A device that comes back by itself must not throw him out, while one that has
   * changed its network meets only its own dead connection, or several. Whoever has logged in later than it stays.
   */
  private async isPlaying(account: number, login: number): Promise<boolean> {
    let asked: Session | undefined
    for (let session = this.sessions.get(account); session && session !== asked; session = this.sessions.get(account)) {
      if (session.login > login || (await session.isAnswering(ANSWER_TIME))) return true
      asked = session
    }
    return false
  }

  private end(session: Session): void {
    if (this.sessions.get(session.player.row.account) !== session) return
    this.sessions.delete(session.player.row.account)
    session.leave()
  }
}

function sendAway(connection: Connection, result: number): void {
  connection.send(cl2gs.sc_login_authenticate_ret, { result })
  connection.close()
}
