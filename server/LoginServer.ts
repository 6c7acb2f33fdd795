import { createHmac, randomBytes, randomInt } from 'node:crypto'
import { LoginResult } from '../common/account/LoginResult'
import { MsgDef, type Message } from '../protocol/messages'
import { asBytes, textOf } from './columnText'
import type { Connection, Listener } from './Connection'
import { findGameServer, gameServers } from './gameServers'
import { GuessPauses } from './GuessPauses'
import { checkPassword, hashPassword } from './password'
import type { Store } from './Store'
import type { Tickets } from './Tickets'
import { Turns } from './Turns'

const { cl2ls } = MsgDef

/** Milliseconds that a wrong password can cost. */
const LONGEST_PAUSE = 10_000
/** The slow hashes share their four threads with all reading of files. */
const HASHES_AT_ONCE = 2

/** A new one is nobody's until he enters a world with it: a slip in a number must not keep others out. */
interface Account {
  name: string
  /** Its hash. */
  password: string
  last_server: number
}

interface KnownAccount extends Account {
  id: number
}

/** Knows the accounts, lists the game servers and lets players into them. */
export class LoginServer {
  private readonly hashes = new Turns(HASHES_AT_ONCE)
  /** By account and address: who comes from elsewhere to the same account is not kept waiting. */
  private readonly pauses = new GuessPauses(LONGEST_PAUSE)
  /** The passwords of those who have proven theirs since the start, as quick digests that mean nothing elsewhere. */
  private readonly proven = new Map<number, string>()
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
    }
  }

  private async authenticate(
    connection: Connection,
    { accountName, accountPWD }: Message<typeof cl2ls.cs_login_authenticate>,
  ): Promise<{ result: number, found?: Account }> {
    if (!/^\d{1,20}$/.test(accountName) || accountPWD.length < 1 || accountPWD.length > 64) return { result: LoginResult.BAD_ACCOUNT }
    const known = this.findAccount(accountName)
    if (!known) {
      const password = await this.hashes.run(connection.address, false, async () => connection.isOpen && hashPassword(accountPWD))
      return password ? { result: LoginResult.OK, found: { name: accountName, password, last_server: 0 } } : { result: LoginResult.WRONG_PASSWORD }
    }
    const isRight = await this.pauses.guess(`${accountName} ${connection.address}`, () => this.checkAccount(connection, known, accountPWD))
    if (!isRight || !connection.isOpen) return { result: LoginResult.WRONG_PASSWORD }
    return { result: LoginResult.OK, found: this.findAccount(accountName) }
  }

  /** Whether the password is the account's; left open when nobody waits for that. */
  private async checkAccount(connection: Connection, account: KnownAccount, password: string): Promise<boolean | undefined> {
    if (!connection.isOpen) return undefined
    const digest = createHmac('sha256', this.digestKey).update(password).digest('base64')
    const proven = this.proven.get(account.id)
    if (proven) return proven === digest
    return this.hashes.run(connection.address, true, async () => {
      if (!connection.isOpen) return undefined
      if (!(await checkPassword(account.name, password, account.password))) return false
      this.proven.set(account.id, digest)
      return true
    })
  }

  private findAccount(name: string): KnownAccount | undefined {
    const row = this.store.sql(`SELECT id, name, ${asBytes('password')}, last_server FROM accounts WHERE name = ?`).get(name)
    const account = row as (Omit<KnownAccount, 'password'> & { password: Buffer }) | undefined
    return account && { ...account, password: textOf(account.password) }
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
    let id: number | undefined
    await this.store.run(() => { id = this.enrol(account, serverID) })
    if (id === undefined) return connection.send(cl2ls.sc_login_authenticate_ret, { result: LoginResult.WRONG_PASSWORD })
    connection.send(cl2ls.sc_select_gs_ret, {
      accountID: id,
      seed: this.tickets.issue(connection, id, serverID),
      publicIP: connection.origin.host,
      listenPort: connection.origin.port,
    })
  }

  /**
   * Gives the account a player on that server, if it has none, and remembers the choice. Of two new players with the same
   * number it belongs to him who enters first; the other one gets nothing.
   */
  private enrol({ name, password }: Account, server: number): number | undefined {
    if (!this.findAccount(name)) this.store.sql('INSERT INTO accounts (name, password) VALUES (?, ?)').run(name, password)
    const account = this.findAccount(name)
    if (account?.password !== password) return undefined
    const find = this.store.sql('SELECT id FROM players WHERE account = ? AND server = ?')
    const insert = this.store.sql('INSERT INTO players (account, server, name) VALUES (?, ?, ?) ON CONFLICT DO NOTHING')
    while (!find.get(account.id, server)) insert.run(account.id, server, `玩家${randomInt(1e6, 1e7)}`)
    this.store.sql('UPDATE accounts SET last_server = ? WHERE id = ?').run(server, account.id)
    return account.id
  }
}
