import type { Feature } from '../Feature'
import { bag } from './bag'
import { dailyItems } from './dailyItems'
import { energy } from './energy'
import { formation } from './formation'
import { level } from './level'
import { playerValues } from './playerValues'

/** In the order in which their data reaches the client. */
export const features: readonly Feature[] = [
  // The hall is built from what stands before the player's values; they open it.
  bag,
  formation,
  playerValues,
  // What comes from here on is sent while the hall is shown.
  level,
  energy,
  dailyItems,
]
