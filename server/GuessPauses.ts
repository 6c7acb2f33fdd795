import { setTimeout as wait } from 'node:timers/promises'

/** Milliseconds after the first wrong password; each further one doubles them, up to the longest. */
const FIRST = 500
const LONGEST = 10_000
/** Milliseconds after which wrong passwords are forgotten. */
const MEMORY = 600_000

/** Slows down whoever guesses a password. Who comes from elsewhere to the same account is not kept waiting. */
export class GuessPauses {
  /** By account and address; the one that was wrong last stands last. */
  private readonly wrong = new Map<string, { count: number, next: number }>()

  /** Kept when the next password may be tried; false, after the longest pause, when too many wait for that already. */
  async pass(key: string): Promise<boolean> {
    const entry = this.wrong.get(key)
    if (!entry) return true
    const now = performance.now()
    const pause = entry.next - now
    const isInTime = pause <= LONGEST
    if (isInTime) entry.next = Math.max(now, entry.next) + pauseAfter(entry.count)
    if (pause > 0) await wait(Math.min(pause, LONGEST), undefined, { ref: false })
    return isInTime
  }

  note(key: string, isRight: boolean): void {
    const { count = 0, next = 0 } = this.wrong.get(key) ?? {}
    this.wrong.delete(key)
    if (isRight) return
    const now = performance.now()
    for (const [oldKey, old] of this.wrong) {
      if (old.next > now - MEMORY) break
      this.wrong.delete(oldKey)
    }
    this.wrong.set(key, { count: count + 1, next: Math.max(next, now + pauseAfter(count + 1)) })
  }
}

function pauseAfter(count: number): number {
  return Math.min(LONGEST, FIRST * 2 ** (count - 1))
}
