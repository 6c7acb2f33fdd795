import { GameUtils } from './GameUtils'
import { services } from './services'

/** Whether the player has looked at what waits somewhere. He is called there again from midnight on: the game may stay open for days. */
export class SeenToday {
  /** When, by the server's clock. */
  private time = -Infinity

  get isSet(): boolean {
    return GameUtils.checkIsTheSameDay(this.time, services.serverTime())
  }

  set(isSeen: boolean): void {
    this.time = isSeen ? services.serverTime() : -Infinity
  }
}
