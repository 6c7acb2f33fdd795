import { randomBytes } from 'node:crypto'

/** Milliseconds. A client on a hidden page needs a minute for the second that it waits before it comes. */
const LIFETIME = 120_000

interface Ticket {
  account: number
  server: number
  /** On this machine's own clock, in milliseconds. */
  expires: number
}

/** What the login server hands out to be let into a game server: each lets one account in once, soon. */
export class Tickets {
  private readonly tickets = new Map<string, Ticket>()
  /** The last seed that each connection was given. */
  private readonly lastSeeds = new WeakMap<object, string>()

  /** The ticket takes the place of the one that the connection had before. */
  issue(connection: object, account: number, server: number): string {
    const now = performance.now()
    for (const [seed, { expires }] of this.tickets) {
      if (expires > now) break
      this.tickets.delete(seed)
    }
    this.tickets.delete(this.lastSeeds.get(connection) ?? '')
    const seed = randomBytes(16).toString('hex')
    this.lastSeeds.set(connection, seed)
    this.tickets.set(seed, { account, server, expires: now + LIFETIME })
    return seed
  }

  /** The game server that the seed opens to this account. */
  redeem(seed: string, account: number): number | undefined {
    const ticket = this.tickets.get(seed)
    if (!ticket || ticket.account !== account || ticket.expires < performance.now()) return undefined
    this.tickets.delete(seed)
    return ticket.server
  }
}
