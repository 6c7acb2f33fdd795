/** Steps of a fight in one second of its time. */
const STEPS_PER_SECOND = 60

/** Seconds of a step. */
export const STEP = 1 / STEPS_PER_SECOND

/** The most steps that one frame makes up for. */
const MAX_STEPS_PER_FRAME = 5

/** The time of one day's fight: it moves in whole steps only. */
export class FightClock {
  private steps = 0
  /** Seconds of frames that no step has used yet. */
  private rest = 0

  reset(): void {
    this.steps = 0
    this.rest = 0
  }

  /** Seconds since the fight began. */
  get time(): number {
    return this.steps / STEPS_PER_SECOND
  }

  get stepCount(): number {
    return this.steps
  }

  /** Runs the steps that a frame makes due. A step that ends the fight also stops them. */
  advance(seconds: number, step: () => void): void {
    this.rest += seconds
    for (let count = 0; count < MAX_STEPS_PER_FRAME && this.rest > STEP; count++) {
      this.rest -= STEP
      this.steps += 1
      step()
    }
  }
}
