import { createHmac, randomBytes, randomInt } from 'node:crypto'
import { isAccount, isPassword } from '../common/account/AccountRules'
import { LoginResult } from '../common/account/LoginResult'
import { MsgDef, type Message } from '../protocol/messages'
import { asBytes, textOf } from './columnText'
import type { Connection, Listener } from './Connection'
import { findGameServer, gameServers } from './gameServers'
import { GuessPauses } from './GuessPauses'
import { regionOf } from './origin'
import { checkPassword, hashPassword, plainPassword } from './password'
import type { Store } from './Store'
import type { Tickets } from './Tickets'
import { Turns } from './Turns'

const { cl2ls } = MsgDef

/** Milliseconds that a wrong password can cost. */
const LONGEST_PAUSE = 10_000
/** The slow hashes share their four threads with all reading of files. */
const HASHES_AT_ONCE = 2
/** Addresses at which no neighbour keeps a player waiting: a phone comes home each evening. */
const MOST_HOMES = 8

interface Account {
  name: string
  /** Its hash. */
  password: string
  last_server: number
}

/**
 * One with which nobody has entered a world yet. It goes with those who have logged in with it: a slip in a number or
 * in the very first password must keep nobody out for good.
 */
interface NewAccount extends Account {
  connections: Set<Connection>
}

/** Knows the accounts, lists the game servers and lets players into them. */
export class LoginServer {
  private readonly hashes = new Turns(HASHES_AT_ONCE)
  /** By account and region: who comes from elsewhere to the same account is not kept waiting. */
  private readonly pauses = new GuessPauses(LONGEST_PAUSE)
  /**
   * By account: the passwords of those who have proven theirs since the start, as quick digests that mean nothing
   * elsewhere, and from where they did so last.
   */
  private readonly proven = new Map<string, { digest: string, homes: readonly string[] }>()
  private readonly newAccounts = new Map<string, NewAccount>()
  private readonly digestKey = randomBytes(32)

  constructor(private readonly store: Store, private readonly tickets: Tickets) {}

  connect(connection: Connection): Listener {
    let account: Account | undefined
    let isChecking = false
    const logIn = async (message: Message<typeof cl2ls.cs_login_authenticate>): Promise<void> => {
      isChecking = true
      account = undefined
      const { result, found } = await this.authenticate(connection, message)
      isChecking = false
      account = found
      connection.send(cl2ls.sc_login_authenticate_ret, { result })
      if (found) this.sendLastServer(connection, found)
    }
    const fail = (error: unknown): void => {
      console.error('Login:', error)
      connection.drop()
    }
    return {
      receive: (id, message) => {
        if (id === cl2ls.cs_login_authenticate && !isChecking) {
          logIn(message as Message<typeof cl2ls.cs_login_authenticate>).catch(fail)
        } else if (account && id === cl2ls.cs_request_all_gs_list) {
          connection.send(cl2ls.sc_update_all_gs_list, { gsInfos: gameServers })
        } else if (account && id === cl2ls.cs_select_gs) {
          this.selectServer(connection, account, message as Message<typeof cl2ls.cs_select_gs>).catch(fail)
        }
      },
      closed: () => this.leave(connection),
    }
  }

  private async authenticate(
    connection: Connection,
    { accountName, accountPWD }: Message<typeof cl2ls.cs_login_authenticate>,
  ): Promise<{ result: number, found?: Account }> {
    if (!isAccount(accountName) || !isPassword(accountPWD)) return { result: LoginResult.BAD_ACCOUNT }
    // Networks in one region cost a guesser nothing. But no neighbour's guesses keep a player waiting where he was let in before.
    const isAtHome = this.proven.get(accountName)?.homes.includes(connection.address)
    const guesser = isAtHome ? connection.address : regionOf(connection.address)
    const isRight = await this.pauses.guess(`${accountName} ${guesser}`, () => this.checkAccount(connection, accountName, accountPWD))
    if (!isRight || !connection.isOpen) return { result: LoginResult.WRONG_PASSWORD }
    // One connection keeps one number from others, not all that it has tried.
    this.leave(connection, accountName)
    this.newAccounts.get(accountName)?.connections.add(connection)
    return { result: LoginResult.OK, found: this.findAccount(accountName) }
  }

  /** Whether the password is the account's; left open when nobody waits for that. An account comes into being with its first login. */
  private async checkAccount(connection: Connection, name: string, password: string): Promise<boolean | undefined> {
    if (!connection.isOpen) return undefined
    const digest = createHmac('sha256', this.digestKey).update(plainPassword(password)).digest('base64')
    const known = this.findAccount(name)
    const proven = known && this.proven.get(name)
    if (proven?.digest === digest) proven.homes = [...new Set([connection.address, ...proven.homes])].slice(0, MOST_HOMES)
    if (proven) return proven.digest === digest
    return this.hashes.run(connection.address, known !== undefined, async () => {
      // While a hash is made its connection may go, or the whole server.
      while (connection.isOpen) {
        const account = this.findAccount(name)
        const hash = account?.password ?? await hashPassword(password)
        if (account && !(await checkPassword(name, password, hash))) return false
        // Of two first logins at once, the earlier one's password counts. But a new account may have gone, and another one have come.
        if (!connection.isOpen || this.findAccount(name)?.password !== account?.password) continue
        if (!account) this.newAccounts.set(name, { name, password: hash, last_server: 0, connections: new Set([connection]) })
        this.proven.set(name, { digest, homes: [connection.address] })
        return true
      }
      return undefined
    })
  }

  private findAccount(name: string): Account | undefined {
    const row = this.store.sql(`SELECT name, ${asBytes('password')}, last_server FROM accounts WHERE name = ?`).get(name)
    const account = row as (Omit<Account, 'password'> & { password: Buffer }) | undefined
    if (account) return { ...account, password: textOf(account.password) }
    for (const connection of this.newAccounts.get(name)?.connections ?? []) if (!connection.isOpen) this.leave(connection)
    return this.newAccounts.get(name)
  }

  private leave(connection: Connection, kept?: string): void {
    for (const [name, { connections }] of this.newAccounts) {
      if (name === kept || !connections.delete(connection) || connections.size > 0) continue
      this.newAccounts.delete(name)
      this.proven.delete(name)
    }
  }

  /** Just one server, which the client then has selected: the player's last one, or else the newest. */
  private sendLastServer(connection: Connection, account: Account): void {
    const last = findGameServer(account.last_server)
    connection.send(cl2ls.sc_send_gs_list, { lastGsID: last?.serverID ?? 0, gsInfos: [last ?? gameServers.at(-1) ?? {}] })
  }

  private async selectServer(connection: Connection, account: Account, { serverID }: Message<typeof cl2ls.cs_select_gs>): Promise<void> {
    const server = findGameServer(serverID)
    if (!server || server.state <= 0) {
      // The client sees that this one is closed.
      connection.send(cl2ls.sc_update_all_gs_list, { gsInfos: gameServers })
      return
    }
    let id = 0
    await this.store.run(() => {
      // His line may have ended before he was heard, and the number be somebody else's by now.
      if (this.findAccount(account.name)?.password === account.password) id = this.enrol(account, serverID)
    })
    if (id === 0) {
      connection.drop()
      return
    }
    // From now on it is kept for good.
    this.newAccounts.delete(account.name)
    connection.send(cl2ls.sc_select_gs_ret, {
      accountID: id,
      seed: this.tickets.issue(connection, id, serverID),
      publicIP: connection.origin.host,
      listenPort: connection.origin.port,
    })
  }

  /** Gives the account a player on that server, if it has none, and remembers the choice. */
  private enrol({ name, password }: Account, server: number): number {
    this.store.sql('INSERT INTO accounts (name, password) VALUES (?, ?) ON CONFLICT DO NOTHING').run(name, password)
    const { id } = this.store.sql('SELECT id FROM accounts WHERE name = ?').get(name) as { id: number }
    const find = this.store.sql('SELECT id FROM players WHERE account = ? AND server = ?')
    const insert = this.store.sql('INSERT INTO players (account, server, name) VALUES (?, ?, ?) ON CONFLICT DO NOTHING')
    // Names of seven digits may all be taken.
    for (let end = 1e7; !find.get(id, server); end = 1e8) insert.run(id, server, `玩家${randomInt(1e6, end)}`)
    this.store.sql('UPDATE accounts SET last_server = ? WHERE id = ?').run(server, id)
    return id
  }
}
