import { statSync } from 'node:fs'

/** Milliseconds after the start in which the machine's clock may still have to be set. */
const SETTING_TIME = 600_000

/**
 * Tells the machine's time in seconds. Many a clock forgets it without power, and is behind until the network sets it: so just
 * after the start it is never earlier than when this database was written to last.
 */
export function machineClock(file: string): () => number {
  const start = performance.now()
  const written = Math.max(...[file, `${file}-wal`].map((path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0))
  return () => {
    const running = performance.now() - start
    return Math.max(Date.now(), running < SETTING_TIME ? written + running : 0) / 1000
  }
}
