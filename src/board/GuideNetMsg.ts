import { MsgDef } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { CommonNotice } from '../framework/CommonNotice'
import { GameVars } from '../framework/GameVars'
import { PopOutManager } from '../framework/PopOutManager'
import { GameNetWork } from '../net/GameNetWork'
import { NetMsg } from '../net/NetMsg'

const { cl2gs } = MsgDef

/** Speaks with the game server about the tutorial. */
export class GuideNetMsg extends NetMsg {
  override registerSocketCallback(): void {
    super.registerSocketCallback()
    GameVars.guideMgr.sendGuideData = (phase, step) => this.sendGuideData(phase, step)
  }

  /** Nobody has asked for it by name: without a connection it is told after the next login. */
  sendGuideData(moduleType: number, step: number): void {
    console.log(`send guide data: ${moduleType}, ${step}`)
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_one_guide_data, { moduleType, step })
  }

  readonly onRecvAllGuideData = this.answer(cl2gs.sc_all_guide_data, (message) => {
    // What he has bought came before it.
    GameNetWork.GetInstance().arePurchasesDue = false
    GameVars.guideMgr.onRecvAllGuideData(message)
    AppFacade.ins.sendNotification(CommonNotice.RECEIVED_GUIDE_DATA)
    PopOutManager.GetInstance().report(cl2gs.sc_all_guide_data)
  }, null, 'on msg sc all guide data: ')
}
