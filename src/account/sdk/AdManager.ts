import { GameUtils } from '../../framework/GameUtils'
import type { AdSceneId } from './AdConst'

/** Shows adverts for rewards, where there is something that can show them. */
export class AdManager {
  private static instance: AdManager | null = null

  static GetInstance(): AdManager {
    return (this.instance ??= new AdManager())
  }

  showAd(_sceneId: AdSceneId): void {
    GameUtils.PopCenterTips('当前版本暂不支持广告')
  }
}
