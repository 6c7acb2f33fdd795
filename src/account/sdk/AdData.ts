import type { AdRow } from '../../../common/account/AdConfig'
import type { AdSceneId } from '../../../common/account/AdConst'
import { AdDBData } from '../../../common/account/AdDBData'
import type { cl2gs_role_ad } from '../../../protocol/generated/schema'
import { PlayerData } from '../../framework/PlayerData'
import { services } from '../../framework/services'

/** Seconds between two requests, where the table says nothing. */
const USUAL_INTERVAL = 30

/** The adverts of the channel, and how often the player has watched them. */
export class AdData extends PlayerData {
  /** By the advert service's name of the place. */
  private readonly _adTimesMap = new Map<string, number>()

  reset(): void {
    this._adTimesMap.clear()
  }

  /** By scene; undefined for a channel without adverts. */
  getMainChannelAdConfig(): ReadonlyMap<number, AdRow> | undefined {
    return AdDBData.GetAdConfig().get(services.mainChannel())
  }

  rowOf(sceneId: AdSceneId): AdRow | undefined {
    return this.getMainChannelAdConfig()?.get(sceneId)
  }

  /** The placement of a scene's advert; empty where the channel has none. */
  getAdId(sceneId: AdSceneId): string {
    return this.rowOf(sceneId)?.ad_id ?? ''
  }

  getAdShowTimes(sceneId: AdSceneId): number {
    return this._adTimesMap.get(this.getAdId(sceneId)) ?? 0
  }

  /** -1 for no limit. */
  getAdLimitTimes(sceneId: AdSceneId): number {
    return this.rowOf(sceneId)?.limit_times ?? -1
  }

  /** Watches left where there is a limit; 0 where there is none. */
  getAdLeftTimes(sceneId: AdSceneId): number {
    return Math.max(0, this.getAdLimitTimes(sceneId) - this.getAdShowTimes(sceneId))
  }

  getAdShowInterval(sceneId: AdSceneId): number {
    return this.rowOf(sceneId)?.show_interval || USUAL_INTERVAL
  }

  /** -1 for a placement that is not ours. */
  getSceneIdByAdId(adId: string): number {
    return [...(this.getMainChannelAdConfig()?.values() ?? [])].find(({ ad_id }) => ad_id === adId)?.scene_id ?? -1
  }

  onAdAllDataUpdate({ adData }: cl2gs_role_ad.sc_all_ad_data): void {
    this._adTimesMap.clear()
    for (const ad of adData) this.onAdDataUpdate(ad)
  }

  onAdDataUpdate({ adId, times }: Pick<cl2gs_role_ad.sc_ad_data, 'adId' | 'times'>): void {
    this.setAdShowTimes(adId, times)
  }

  setAdShowTimes(adId: string, times: number): void {
    this._adTimesMap.set(adId, times)
  }
}
