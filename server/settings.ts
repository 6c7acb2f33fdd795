/** What the game server is told from outside. */
export interface GameSettings {
  /** Server time in seconds. */
  clock: () => number
  /** Uniform in [0, 1); decides draws. */
  random: () => number
  /** Whether products are handed out without a payment, on the client's word. */
  freePurchases: boolean
  /** Milliseconds from the message that opens the hall to the rest of a player's data. */
  hallDelay: number
}

export interface Settings {
  port: number
  host: string
  dataFolder: string
  game: GameSettings
}

/** `CLOCK_OFFSET` is in seconds, `FREE_PURCHASES` 1 or 0. */
export function readSettings(env: NodeJS.ProcessEnv): Settings {
  const host = env.HOST || '127.0.0.1'
  const clockOffset = readNumber('CLOCK_OFFSET', env.CLOCK_OFFSET, 0)
  return {
    port: readNumber('PORT', env.PORT, 8080),
    host,
    dataFolder: env.DATA_DIR || '.data',
    game: {
      clock: () => Date.now() / 1000 + clockOffset,
      random: Math.random,
      // Whoever can reach the server could help himself: only one's own machine gets this unasked.
      freePurchases: env.FREE_PURCHASES ? env.FREE_PURCHASES === '1' : isLoopback(host),
      hallDelay: 500,
    },
  }
}

function readNumber(name: string, text: string | undefined, fallback: number): number {
  const value = text ? Number(text) : fallback
  if (!Number.isFinite(value)) throw new Error(`${name} is no number: ${text}`)
  return value
}

function isLoopback(host: string): boolean {
  return host === 'localhost' || host === '::1' || host.startsWith('127.')
}
