import { type AdSceneId, AdResultCode } from '../../../common/account/AdConst'
import { Singleton } from '../../../common/Singleton'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import { services } from '../../framework/services'
import { AdData } from './AdData'
import { AdNetMsg } from './AdNetMsg'
import { AdNotice } from './AdNotice'
import { BuySkipAdData } from './BuySkipAdData'
import { SDKCallbackType, SDKOtherFuncType, SDKResultCode } from './SDKConst'
import { VexoSDK } from './VexoSDK'

/** Shows adverts. Their rewards come from the game server, which hears of them by itself. */
export class AdManager extends Singleton {
  /** When the advert of a scene was last asked for, in server seconds. */
  private readonly _adShowTimeMap = new Map<AdSceneId, number>()

  constructor() {
    super()
    if (!GameVars.isUseSdk) return
    VexoSDK.GetInstance().setCallback(SDKCallbackType.OTHER, (code, status: { placement_id: string; ad_status: string }) => {
      if (code === SDKResultCode.AD_STATUS) AppFacade.ins.sendNotification(AdNotice.AD_STATUS_UPDATE, status)
    })
  }

  /** Answers whether a request went out; otherwise a tip says why not. */
  showAd(sceneId: AdSceneId): boolean {
    const adId = AdData.GetInstance().getAdId(sceneId)
    if (!this.checkAdShowTimes(sceneId)) return refuse('今日广告奖励次数不足')
    if (BuySkipAdData.GetInstance().checkIsBuySkipItem()) return AdNetMsg.GetInstance().sendSkipAd(adId)
    if (!GameVars.isUseSdk) return refuse('当前版本暂不支持广告')
    const secondsLeft = this.secondsUntilNext(sceneId)
    if (secondsLeft > 0) return refuse(`广告冷却中，剩余${secondsLeft}秒`)
    this.setAdLastShowTime(sceneId, services.serverTime())
    VexoSDK.GetInstance().callOtherFunction(SDKOtherFuncType.AD, { placement_id: adId })
    return true
  }

  private secondsUntilNext(sceneId: AdSceneId): number {
    const last = this.getAdLastShowTime(sceneId)
    return last && Math.ceil(AdData.GetInstance().getAdShowInterval(sceneId) - (services.serverTime() - last))
  }

  /** 0 if it was not asked for in this run. */
  getAdLastShowTime(sceneId: AdSceneId): number {
    return this._adShowTimeMap.get(sceneId) ?? 0
  }

  setAdLastShowTime(sceneId: AdSceneId, time: number): void {
    this._adShowTimeMap.set(sceneId, time)
  }

  /** Whether the limit allows one more. */
  checkAdShowTimes(sceneId: AdSceneId): boolean {
    const ads = AdData.GetInstance()
    return ads.getAdLimitTimes(sceneId) === -1 || ads.getAdLeftTimes(sceneId) > 0
  }

  /** Whether the player has a way to its reward; only the pause between two adverts may still keep him from it. */
  checkCanShow(sceneId: AdSceneId): boolean {
    const hasPlace = AdData.GetInstance().getAdId(sceneId) !== ''
    return hasPlace && this.checkAdShowTimes(sceneId) && (GameVars.isUseSdk || BuySkipAdData.GetInstance().checkIsBuySkipItem())
  }

  /** How often that is so still, where there is a limit. */
  getLeftTimes(sceneId: AdSceneId): number {
    return this.checkCanShow(sceneId) ? AdData.GetInstance().getAdLeftTimes(sceneId) : 0
  }

  /** Says why a watched advert brought nothing. */
  onAdDataUpdate({ returnCode }: { readonly returnCode: number }): void {
    if (returnCode === AdResultCode.FAIL_TIMES) GameUtils.PopCenterTips('今日奖励次数达到上限')
    if (returnCode === AdResultCode.FAIL_AWARD_INTERVAL) GameUtils.PopCenterTips('奖励获取失败，请重试')
  }
}

function refuse(tip: string): false {
  GameUtils.PopCenterTips(tip)
  return false
}
