import { GameVars } from '../framework/GameVars'
import { connectEffects } from './connectEffects'
import { connectFeatures } from './connectFeatures'
import { type LaunchFlags, launchScene } from './launchScene'
import { registerPrefabs } from './prefabs'

export interface LaunchSettings extends LaunchFlags {
  /** Folder on the content server, with a slash at its end. */
  cdnRoot?: string
}

/** Starts the game. What it needs of the machine must be in place; from now on it lives by its frames. */
export function launch({ cdnRoot, ...flags }: LaunchSettings = {}): void {
  if (cdnRoot) GameVars.cdnRoot = cdnRoot
  connectFeatures()
  connectEffects()
  registerPrefabs()
  launchScene({ isGuide: false, ...flags }).becomeRoot()
}
