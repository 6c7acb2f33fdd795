import type { AIBase } from './AIBase'

/** Ends a clone after its time. */
export class LifeTimer {
  private timerId = -1

  constructor(private readonly clone: AIBase) {}

  /** Seconds of fight time; 0 or less: until the day's end. */
  scheduleRemove(time: number): void {
    if (time <= 0) return
    const field = this.clone.getBattleField()
    this.timerId = field.getTimerSystemMs().newTimer(false, time, 1, () => {
      this.timerId = -1
      field.removeCloneRole(this.clone.id)
    })
  }

  cancel(): void {
    if (this.timerId > 0) this.clone.getBattleField().getTimerSystemMs().delTimer(this.timerId)
    this.timerId = -1
  }
}
