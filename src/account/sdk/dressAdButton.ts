import type { AdSceneId } from '../../../common/account/AdConst'
import { dressButton, type SoundButton } from '../../ui'
import { AdManager } from './AdManager'

/** Lets the button of an advert shine only when there is one to be had; a grey one still says why not. */
export function dressAdButton(button: SoundButton, sceneId: AdSceneId): void {
  dressButton(button, AdManager.GetInstance().checkCanShow(sceneId) ? 'primary' : 'disabled')
}
