/*
 * Sends a redeem code and turns the answer into a tip for the player. The notification is sent by
 * hand, because it must go out only for answers that the server handled.
 */
import { GiftCardResCode, GiftCardResString, HANDLED } from '../../../common/shop/GiftCardConst'
import { MsgDef } from '../../../protocol/messages'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { NetMsg } from '../../net/NetMsg'
import { OpenRequest } from '../../net/OpenRequest'
import { GiftCardNotification } from './GiftCardNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about redeem codes. */
export class GiftCardNetMsg extends NetMsg {
  private readonly openCode = new OpenRequest()

  sendUseGiftCard(cdKey: string): void {
    this.openCode.send(cl2gs.cs_role_use_gift_card, { cdKey })
  }

  readonly onUesGiftCardRet = this.answer(cl2gs.sc_role_use_gift_card_ret, (message) => {
    const isHandled = message.responseCode === HANDLED
    // Any other response code counts as a system error, and so does a result that has no text of
    // its own.
    const result = isHandled ? message.result : GiftCardResCode.CD_KEY_SYSTEM_ERROR
    GameUtils.PopCenterTips(GiftCardResString[result] ?? GiftCardResString[GiftCardResCode.CD_KEY_SYSTEM_ERROR])
    if (isHandled) AppFacade.ins.sendNotification(GiftCardNotification.ON_USE_GIFT_CARD_RET, message)
  })
}
