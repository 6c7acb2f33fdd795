import { MsgDef } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { BagData } from '../../inventory/BagData'
import { NetMsg } from '../../net/NetMsg'
import { OpenRequest } from '../../net/OpenRequest'
import { AdData } from './AdData'
import { AdManager } from './AdManager'
import { AdNotice } from './AdNotice'

const { cl2gs } = MsgDef

/** Speaks with the game server about adverts. */
export class AdNetMsg extends NetMsg {
  private readonly data = AdData.GetInstance()
  /** One for each advert: a second one need not wait for the first. */
  private readonly openRewards = new Map<string, OpenRequest>()

  /** Asks for an advert's reward without the advert; false without a connection. */
  sendSkipAd(adId: string): boolean {
    const request = this.openRewards.get(adId) ?? new OpenRequest()
    this.openRewards.set(adId, request)
    return request.send(cl2gs.cs_role_free_ad, { adID: adId })
  }

  readonly onAllAdData = this.answer(cl2gs.sc_all_ad_data, (message) => {
    this.data.onAdAllDataUpdate(message)
    AppFacade.ins.sendNotification(AdNotice.AD_ALL_DATA_UPDATE, message.adData)
  })

  readonly onAdData = this.answer(cl2gs.sc_ad_data, (message) => {
    BagData.GetInstance().stopAwaiting(message.adId)
    this.data.onAdDataUpdate(message)
    AdManager.GetInstance().onAdDataUpdate(message)
  }, AdNotice.AD_DATA_UPDATE)
}
