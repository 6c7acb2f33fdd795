import { Singleton } from '../../common/Singleton'
import { registerReset } from './features'

/** What the client knows of the player in one feature. It is forgotten before another account comes. */
export abstract class PlayerData extends Singleton {
  constructor() {
    super()
    registerReset(() => this.reset())
  }

  abstract reset(): void
}
