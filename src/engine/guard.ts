/** Runs a callback of the game's: one that throws is logged and must not stop the loop that called it. */
export function guarded<Args extends unknown[]>(callback: (...args: Args) => unknown, ...args: Args): void {
  try {
    callback(...args)
  } catch (error) {
    console.error(error)
  }
}
