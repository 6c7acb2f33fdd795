import { Singleton } from '../../../common/Singleton'
import { MsgDef, type Message } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameNetWork } from '../../net/GameNetWork'
import { AdData } from './AdData'
import { AdManager } from './AdManager'
import { AdNotice } from './AdNotice'

const { cl2gs } = MsgDef

/** Speaks with the game server about adverts. */
export class AdNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_ad_data, this, this.onAdData)
    network.addSocketCallback(cl2gs.sc_all_ad_data, this, this.onAllAdData)
  }

  /** Asks for an advert's reward without the advert; false without a connection. */
  sendSkipAd(adId: string): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_free_ad, { adID: adId })
  }

  onAllAdData(message: Message<typeof cl2gs.sc_all_ad_data>): void {
    console.log('all ad data: ', message)
    AdData.GetInstance().onAdAllDataUpdate(message)
    AppFacade.ins.sendNotification(AdNotice.AD_ALL_DATA_UPDATE, message.adData)
  }

  onAdData(message: Message<typeof cl2gs.sc_ad_data>): void {
    console.log('ad data: ', message)
    AdData.GetInstance().onAdDataUpdate(message)
    AdManager.GetInstance().onAdDataUpdate(message)
    AppFacade.ins.sendNotification(AdNotice.AD_DATA_UPDATE, message)
  }
}
