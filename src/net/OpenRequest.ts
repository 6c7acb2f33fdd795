import { GameVars } from '../framework/GameVars'

/** Seconds after which nobody waits for an answer any longer. */
const LONGEST_WAIT = 10

/** A request that goes out again only when the last one was answered: no second tap pays twice. */
export class OpenRequest {
  /** Run time. */
  private sentAt = -Infinity

  /** `send` answers whether it went out. Answers whether one is under way now. */
  begin(send: () => boolean): boolean {
    const now = GameVars.timer.getRunTime()
    if (now - this.sentAt < LONGEST_WAIT) return true
    if (!send()) return false
    this.sentAt = now
    return true
  }

  /** The answer is there. */
  end(): void {
    this.sentAt = -Infinity
  }
}
