import { PlayerData } from './PlayerData'
import { SeenToday } from './SeenToday'

/** The data of a feature in which something may wait for the player. */
export abstract class VisitedData extends PlayerData {
  /** The player has seen what waits: the hall points no more that day, unless there is more. */
  private readonly visit = new SeenToday()

  reset(): void {
    this.visit.set(false)
  }

  setVisit(isVisited = true): void {
    this.visit.set(isVisited)
  }

  /** The hall heeds that the player has looked, the feature's own screens don't. */
  getRedPoint(isVisitChecked = false): boolean {
    return !(isVisitChecked && this.visit.isSet) && this.hasRedPoint()
  }

  protected abstract hasRedPoint(): boolean
}
