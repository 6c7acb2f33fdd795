import { connectGame } from './connectGame'
import { launchLogin, type LaunchSettings } from './launchLogin'

export type { LaunchSettings }

/** Starts the whole game at once. What it needs of the machine must be in place; from now on it lives by its frames. */
export function launch(settings?: LaunchSettings): void {
  launchLogin(settings)
  connectGame()
}
