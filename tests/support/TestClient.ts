import { WebSocket } from 'ws'
import { UserPropIds } from '../../common/account/UserConst'
import { encodeFrame, HEADER_LENGTH, readHeader } from '../../protocol/frame'
import { messageType, MsgDef, type Message, type MessageDraft, type MsgId } from '../../protocol/messages'
import { unpackValues } from '../../protocol/values'
import { patience } from './patience'

const { cl2gs, cl2ls } = MsgDef

export interface Received {
  id: number
  message: unknown
}

export interface LoginOptions {
  account?: string
  password?: string
  server?: number
  utcOffset?: number
}

/** A client of the protocol without a game around it. */
export class TestClient {
  /** Everything received and not yet taken. */
  inbox: Received[] = []
  /** Who has logged in here; 0 before that. */
  playerId = 0
  /** The code that the connection was closed with. */
  readonly closed: Promise<number>
  private wake = (): void => {}

  private constructor(readonly socket: WebSocket) {
    socket.on('message', (data: Buffer) => {
      const header = readHeader(data)
      if (!header || header.length !== data.length) throw new Error('The server sent no whole frame')
      const message = messageType(header.id as MsgId).decode(data.subarray(HEADER_LENGTH))
      this.inbox.push({ id: header.id, message })
      this.wake()
    })
    this.closed = new Promise((resolve) => socket.on('close', (code) => {
      resolve(code)
      this.wake()
    }))
  }

  static async connect(port: number, headers: Record<string, string> = {}): Promise<TestClient> {
    const socket = new WebSocket(`ws://127.0.0.1:${port}`, { headers })
    const client = new TestClient(socket)
    await new Promise((resolve, reject) => {
      socket.on('open', resolve)
      socket.on('error', reject)
    })
    return client
  }

  /** Passes the login server; the answer opens the way to the game server. */
  static async select(port: number, options: LoginOptions = {}): Promise<Message<typeof cl2ls.sc_select_gs_ret>> {
    const client = await TestClient.connect(port)
    client.send(cl2ls.cs_login_authenticate, { accountName: options.account ?? '1', accountPWD: options.password ?? 'secret' })
    const { result } = await client.next(cl2ls.sc_login_authenticate_ret)
    if (result !== 0) throw new Error(`The login server answers ${result}`)
    client.send(cl2ls.cs_select_gs, { serverID: options.server ?? 1 })
    const selected = await client.next(cl2ls.sc_select_gs_ret)
    client.socket.close(1000)
    return selected
  }

  /** Takes the whole road into the game. All that the hall is built from lies in the inbox then. */
  static async logIn(port: number, options: LoginOptions = {}): Promise<TestClient> {
    const { accountID, seed } = await TestClient.select(port, options)
    const client = await TestClient.connect(port)
    client.send(cl2gs.cs_login_authenticate, { accountID, seed, utcOffset: options.utcOffset })
    await client.until(cl2gs.sc_update_role_values)
    const { role } = find(client.inbox, cl2gs.sc_update_role_values) ?? {}
    client.playerId = unpackValues(role?.values ?? null)[UserPropIds.id]
    return client
  }

  send<Id extends MsgId>(id: Id, message: MessageDraft<Id> = {}): void {
    this.socket.send(encodeFrame(id, messageType(id), message))
  }

  /** The next message with this id; what came before it is passed over. */
  async next<Id extends MsgId>(id: Id): Promise<Message<Id>> {
    const index = await this.until(id)
    const message = this.inbox[index].message as Message<Id>
    this.inbox.splice(0, index + 1)
    return message
  }

  /**
   * Sends a request to a test server and gives all that is answered, in order; nothing for a refusal. The news of missions
   * that count along with it is left out.
   */
  async ask<Id extends MsgId>(id: Id, message: MessageDraft<Id> = {}): Promise<Received[]> {
    return (await this.askAll(id, message)).filter((received) => received.id !== cl2gs.sc_update_mission_values)
  }

  /** The same with the news of missions. */
  async askAll<Id extends MsgId>(id: Id, message: MessageDraft<Id> = {}): Promise<Received[]> {
    this.inbox = []
    this.send(id, message)
    return this.takeAll()
  }

  /** All that a test server tells him while something happens, in order. */
  async hear(work: () => unknown): Promise<Received[]> {
    await this.takeAll()
    await work()
    return this.takeAll()
  }

  /** Empties the inbox, once all has arrived that a test server has sent until now. */
  async takeAll(): Promise<Received[]> {
    this.send(MARK)
    const end = await this.until(MARK_ANSWER)
    return this.inbox.splice(0, end + 1).slice(0, -1)
  }

  /** Waits for a message with this id and tells its place in the inbox. */
  async until(id: number): Promise<number> {
    const start = performance.now()
    for (;;) {
      const index = this.inbox.findIndex((received) => received.id === id)
      if (index >= 0) return index
      if (this.socket.readyState !== WebSocket.OPEN) throw new Error(`Closed before message ${id} came`)
      if (performance.now() - start > patience()) throw new Error(`No message ${id}, only ${this.inbox.map((received) => received.id).join(', ')}`)
      await new Promise<void>((resolve) => {
        this.wake = resolve
        setTimeout(resolve, 500)
      })
    }
  }
}

/** Two messages that the game never uses: a test server answers the one with the other, after all earlier requests. */
export const MARK = cl2gs.cs_request_all_mail_list
export const MARK_ANSWER = cl2gs.sc_next_floor

/** The first of the received messages with this id. */
export function find<Id extends MsgId>(received: readonly Received[], id: Id): Message<Id> | undefined {
  return findAll(received, id)[0]
}

export function findAll<Id extends MsgId>(received: readonly Received[], id: Id): Message<Id>[] {
  return received.filter((entry) => entry.id === id).map(({ message }) => message as Message<Id>)
}
