import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { CommonNotice } from '../framework/CommonNotice'
import { GameVars } from '../framework/GameVars'
import { PopOutManager } from '../framework/PopOutManager'
import { GameNetWork } from '../net/GameNetWork'

const { cl2gs } = MsgDef

/** Speaks with the game server about the tutorial. */
export class GuideNetMsg extends Singleton {
  registerSocketCallback(): void {
    GameNetWork.GetInstance().addSocketCallback(cl2gs.sc_all_guide_data, this, this.onRecvAllGuideData)
    GameVars.guideMgr.sendGuideData = (phase, step) => this.sendGuideData(phase, step)
  }

  /** Nobody has asked for it by name: without a connection it is told after the next login. */
  sendGuideData(moduleType: number, step: number): void {
    console.log(`send guide data: ${moduleType}, ${step}`)
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_one_guide_data, { moduleType, step })
  }

  onRecvAllGuideData(message: Message<typeof cl2gs.sc_all_guide_data>): void {
    console.log('on msg sc all guide data: ', message)
    GameVars.guideMgr.onRecvAllGuideData(message)
    AppFacade.ins.sendNotification(CommonNotice.RECEIVED_GUIDE_DATA)
    PopOutManager.GetInstance().report(cl2gs.sc_all_guide_data)
  }
}
