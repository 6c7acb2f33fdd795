import { GameUtils } from '../../framework/GameUtils'
import { Singleton } from '../../framework/Singleton'
import { type AdSceneId, AdResultCode } from './AdConst'
import { AdData } from './AdData'
import { AdNetMsg } from './AdNetMsg'
import { BuySkipAdData } from './BuySkipAdData'

/** Brings the rewards for adverts, which the game server gives. */
export class AdManager extends Singleton {
  /** Answers whether a request went out; otherwise a tip says why not. */
  showAd(sceneId: AdSceneId): boolean {
    if (!this.checkAdShowTimes(sceneId)) {
      GameUtils.PopCenterTips('今日广告奖励次数不足')
      return false
    }
    if (BuySkipAdData.GetInstance().checkIsBuySkipItem()) return AdNetMsg.GetInstance().sendSkipAd(AdData.GetInstance().getAdId(sceneId))
    GameUtils.PopCenterTips('当前版本暂不支持广告')
    return false
  }

  /** Whether the advert can be watched once more. */
  checkAdShowTimes(sceneId: AdSceneId): boolean {
    const ads = AdData.GetInstance()
    return ads.getAdLimitTimes(sceneId) === -1 || ads.getAdLeftTimes(sceneId) > 0
  }

  /** Says why a watched advert brought nothing. */
  onAdDataUpdate({ returnCode }: { readonly returnCode: number }): void {
    if (returnCode === AdResultCode.FAIL_TIMES) GameUtils.PopCenterTips('今日奖励次数达到上限')
    if (returnCode === AdResultCode.FAIL_AWARD_INTERVAL) GameUtils.PopCenterTips('奖励获取失败，请重试')
  }
}
