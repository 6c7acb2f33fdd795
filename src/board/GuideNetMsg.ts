import { MsgDef, type Message } from '../../protocol/messages'
import { PopOutManager } from '../framework/PopOutManager'
import { Singleton } from '../framework/Singleton'
import { GameNetWork } from '../net/GameNetWork'

const { cl2gs } = MsgDef

/** Speaks with the game server about the tutorial. */
export class GuideNetMsg extends Singleton {
  registerSocketCallback(): void {
    GameNetWork.GetInstance().addSocketCallback(cl2gs.sc_all_guide_data, this, this.onAllGuideData)
  }

  private onAllGuideData(message: Message<typeof cl2gs.sc_all_guide_data>): void {
    console.log('tutorial: ', message)
    PopOutManager.GetInstance().report(cl2gs.sc_all_guide_data)
  }
}
