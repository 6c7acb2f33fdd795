import { redeemCodes, type RedeemCode } from './redeemCodes'
import { StartError } from './StartError'

/** What the game server is told from outside. */
export interface GameSettings {
  /** Server time in seconds. */
  clock: () => number
  /** Uniform in [0, 1); decides draws. */
  random: () => number
  /** Who gets products without a payment, on his client's word: all, nobody, or who plays on this machine. Ask `player.buysForFree`. */
  freePurchases: boolean | 'ownMachine'
  /** Milliseconds from the message that opens the hall to the rest of a player's data. */
  hallDelay: number
  /** The activity that every week brings; 0 for all in turn. */
  weekRound: number
  /** How many times tougher than usual the world boss is. */
  worldBossHp: number
  redeemCodes: ReadonlyMap<string, RedeemCode>
}

export interface Settings {
  port: number
  host: string
  dataFolder: string
  game: GameSettings
}

/** `CLOCK_OFFSET` is in seconds, `FREE_PURCHASES` 1 or 0, `WEEK_ROUND` 1 for the keys or 2 for the fruit machine, `WORLD_BOSS_HP` the toughness of the world boss. */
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
      freePurchases: env.FREE_PURCHASES ? env.FREE_PURCHASES === '1' : 'ownMachine',
      hallDelay: 500,
      weekRound: readNumber('WEEK_ROUND', env.WEEK_ROUND, 0),
      worldBossHp: readNumber('WORLD_BOSS_HP', env.WORLD_BOSS_HP, 1),
      redeemCodes,
    },
  }
}

function readNumber(name: string, text: string | undefined, fallback: number): number {
  const value = text ? Number(text) : fallback
  if (!Number.isFinite(value)) throw new StartError(`${name} is no number: ${text}`)
  return value
}
