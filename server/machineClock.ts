import { statSync } from 'node:fs'

const HOUR = 3_600_000
const DAY = 24 * HOUR
/** No right clock tells an earlier time: what this server is built with is younger. */
const OLDEST = Date.UTC(2025, 2)

/**
 * Tells the machine's time in seconds. One that is suddenly a day or more behind is believed only when it has stayed so for an
 * hour, also when the server has just started on this database: many machines forget the time without power, until the network
 * sets it, and a slip of the keyboard is soon mended. New days given by such a clock would take from players what they have.
 */
export function machineClock(file: string): () => number {
  const written = [file, `${file}-wal`].map((path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0)
  const told = { time: Math.max(OLDEST, ...written), at: performance.now() }
  let doubtedSince: number | null = null
  return () => {
    const [time, now] = [Date.now(), performance.now()]
    const expected = told.time + now - told.at
    const isBehind = time < OLDEST || time < expected - DAY
    doubtedSince = isBehind ? doubtedSince ?? now : null
    const isDoubtful = isBehind && (time < OLDEST || now - doubtedSince! < HOUR)
    Object.assign(told, { time: isDoubtful ? expected : time, at: now })
    return told.time / 1000
  }
}
