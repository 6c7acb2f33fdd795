import { GameUtils } from '../../framework/GameUtils'
import type { AdSceneId } from './AdConst'

/** Shows adverts for rewards, where there is something that can show them. */
export class AdManager {
  private static instance: AdManager | null = null

  static GetInstance(): AdManager {
    return (this.instance ??= new AdManager())
  }

  /** Answers whether a request went out; otherwise a tip says why not. */
  showAd(_sceneId: AdSceneId): boolean {
    GameUtils.PopCenterTips('当前版本暂不支持广告')
    return false
  }
}
