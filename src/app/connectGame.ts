import { makeRowsAhead } from '../../common/table'
import { onEveryFrame } from '../engine/frame'
import { MsgRegisterController } from '../net/MsgRegisterController'
import { connectEffects } from './connectEffects'
import { connectFeatures } from './connectFeatures'
import { registerPrefabs } from './prefabs'

export { buildAhead } from './buildAhead'

/** Brings everything behind the login into the game, also when the login screen is there already. */
export function connectGame(): void {
  connectFeatures()
  connectEffects()
  registerPrefabs()
  MsgRegisterController.RegisterModuleSocketCallback()
  // One table a frame: the first fight needs nearly all of them at once.
  onEveryFrame(() => makeRowsAhead(1))
}
