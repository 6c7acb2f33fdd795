/** How often the console hears of like faults: those of every frame would fill it, and slow the game down. */
const MOST_TOLD = 10

const told = new Map<string, number>()

/** Writes down what the game survives. */
export function tellFault(error: unknown): void {
  const fault = String(error)
  const times = (told.get(fault) ?? 0) + 1
  if (times > MOST_TOLD) return
  told.set(fault, times)
  console.error(error)
}

/**
 * Runs a callback of the game's: one that throws is logged and must not stop the loop that called it. So whoever calls each
 * of many calls each like this. Answers undefined for one that has failed.
 */
export function guarded<Args extends unknown[], Result>(callback: (...args: Args) => Result, ...args: Args): Result | undefined {
  try {
    return callback(...args)
  } catch (error) {
    tellFault(error)
    return undefined
  }
}
