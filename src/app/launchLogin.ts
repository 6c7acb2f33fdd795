import { GameVars } from '../framework/GameVars'
import { connectLogin } from './connectLogin'
import { type LaunchFlags, launchScene } from './launchScene'

export interface LaunchSettings extends LaunchFlags {
  /** Folder on the content server, with a slash at its end. */
  cdnRoot?: string
}

/** Starts the game with its login screen; the rest may follow by `connectGame`. */
export function launchLogin({ cdnRoot, ...flags }: LaunchSettings = {}): void {
  if (cdnRoot) GameVars.cdnRoot = cdnRoot
  connectLogin()
  launchScene({ isGuide: false, ...flags }).becomeRoot()
}
