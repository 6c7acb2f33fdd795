import { setTimeout as wait } from 'node:timers/promises'

/** Milliseconds after the first wrong guess; each further one doubles them, up to the longest. */
const FIRST = 500
/** Milliseconds after which wrong guesses are forgotten. */
const MEMORY = 600_000

/** Slows down whoever guesses a password or a code. */
export class GuessPauses {
  /** By who guesses; the one that was wrong last stands last. */
  private readonly wrong = new Map<string, { count: number, next: number }>()

  /** Milliseconds. */
  constructor(private readonly longest: number) {}

  /** Kept when he may guess again; false, after the longest pause, when too many wait for that already. */
  async pass(key: string): Promise<boolean> {
    const entry = this.wrong.get(key)
    if (!entry) return true
    const now = performance.now()
    const pause = entry.next - now
    const isInTime = pause <= this.longest
    if (isInTime) entry.next = Math.max(now, entry.next) + this.pauseAfter(entry.count)
    if (pause > 0) await wait(Math.min(pause, this.longest), undefined, { ref: false })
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
    this.wrong.set(key, { count: count + 1, next: Math.max(next, now + this.pauseAfter(count + 1)) })
  }

  private pauseAfter(count: number): number {
    return Math.min(this.longest, FIRST * 2 ** (count - 1))
  }
}
