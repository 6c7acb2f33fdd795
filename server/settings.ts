import { randomInt } from 'node:crypto'
import { WeeklyActivityConfig } from '../common/missions/WeeklyActivityConfig'
import type { RedeemCode } from './redeemCodes'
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
  /** Seconds by which the game's clock is ahead of the machine's. */
  clockOffset: number
  game: Omit<GameSettings, 'clock' | 'redeemCodes'>
}

/** Seconds, some thirty years: with more than that times are no longer told as they should be. */
const MAX_CLOCK_OFFSET = 1e9

/** How many numbers chance can bring. They come from the system: those of `Math.random` tell whoever has seen some all that follow. */
const FRACTIONS = 2 ** 47

const weekRounds = [0, ...WeeklyActivityConfig.config.map(({ index }) => index)]

/** What they do is told in `docs/running.md`. */
export function readSettings(env: NodeJS.ProcessEnv): Settings {
  /** An empty setting is none. */
  const read = (name: string, fallback: number, wanted = 'a number', isGood: (value: number) => boolean = Number.isFinite): number => {
    const text = env[name]
    const value = text ? Number(text) : fallback
    if (!isGood(value)) throw new StartError(`${name} is "${text}", but must be ${wanted}.`)
    return value
  }
  return {
    port: read('PORT', 8080),
    host: env.HOST || '127.0.0.1',
    dataFolder: env.DATA_DIR || '.data',
    clockOffset: read('CLOCK_OFFSET', 0, `a number within ${MAX_CLOCK_OFFSET} either way`, (value) => Math.abs(value) <= MAX_CLOCK_OFFSET),
    game: {
      random: () => randomInt(FRACTIONS) / FRACTIONS,
      freePurchases: env.FREE_PURCHASES ? read('FREE_PURCHASES', 0, '0 or 1', (value) => value === 0 || value === 1) === 1 : 'ownMachine',
      hallDelay: 500,
      weekRound: read('WEEK_ROUND', 0, `one of ${weekRounds.join(', ')}`, (value) => weekRounds.includes(value)),
      worldBossHp: read('WORLD_BOSS_HP', 1, 'more than 0', (value) => value > 0 && value < Infinity),
    },
  }
}
