import { setTimeout as wait } from 'node:timers/promises'
import { Turns } from './Turns'

/** Milliseconds after the first wrong guess; each further one doubles them, up to the longest. */
const FIRST = 500
/** Milliseconds after which wrong guesses are forgotten. */
const MEMORY = 600_000
/** Guesses that somebody who was wrong may have under way: a few are left over when his line breaks off again and again. */
const MOST_AT_ONCE = 5

/** Slows down whoever guesses a password or a code: he has one guess at a time, and a pause after each wrong one. */
export class GuessPauses {
  /** By who guesses; the one that was wrong last stands last. */
  private readonly wrong = new Map<string, { count: number, next: number }>()
  /** Who is guessing just now, with the number of his guesses. */
  private readonly guessers = new Map<string, { guesses: number, turns: Turns }>()

  /** Milliseconds. */
  constructor(private readonly longest: number) {}

  /** Whether the guess is right; `check` leaves that open when nobody waits for it. Of many at once most are refused unchecked. */
  async guess(key: string, check: () => Promise<boolean | undefined>): Promise<boolean> {
    const guesser = this.guessers.get(key) ?? { guesses: 0, turns: new Turns(1) }
    const isOneTooMany = guesser.guesses >= MOST_AT_ONCE
    if (isOneTooMany && this.wrong.has(key)) return false
    this.guessers.set(key, guesser)
    guesser.guesses += 1
    try {
      return await guesser.turns.run(key, true, async () => {
        if (isOneTooMany && this.wrong.has(key)) return false
        const pause = (this.wrong.get(key)?.next ?? 0) - performance.now()
        if (pause > 0) await wait(pause, undefined, { ref: false })
        const isRight = await check()
        if (isRight !== undefined) this.note(key, isRight)
        return isRight === true
      })
    } finally {
      guesser.guesses -= 1
      if (guesser.guesses === 0) this.guessers.delete(key)
    }
  }

  private note(key: string, isRight: boolean): void {
    const { count = 0 } = this.wrong.get(key) ?? {}
    this.wrong.delete(key)
    if (isRight) return
    const now = performance.now()
    for (const [oldKey, old] of this.wrong) {
      if (old.next > now - MEMORY) break
      this.wrong.delete(oldKey)
    }
    this.wrong.set(key, { count: count + 1, next: now + Math.min(this.longest, FIRST * 2 ** count) })
  }
}
