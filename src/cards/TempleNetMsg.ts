import type { TempleSkillType } from '../../common/cards/TempleConst'
import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameNetWork } from '../net/GameNetWork'
import { TempleData } from './TempleData'
import { TempleNotification } from './TempleNotification'

const { cl2gs } = MsgDef

export class TempleNetMsg extends Singleton {
  registerSocketCallback(): void {
    const network = GameNetWork.GetInstance()
    network.addSocketCallback(cl2gs.sc_sync_temple_skill_data, this, this.onTempleSkillData)
    network.addSocketCallback(cl2gs.sc_up_temple_skill_level_ret, this, this.onTempleSkillLevelUpRet)
  }

  /** Learns the next step of a track, one at a time. */
  sendUpTempleSkillLevel(upSkillType: TempleSkillType): void {
    const temple = TempleData.GetInstance()
    if (temple.checkIsWaiting(upSkillType)) return
    if (!GameNetWork.GetInstance().sendRequest(cl2gs.cs_up_temple_skill_level, { upSkillType })) return
    temple.startWaiting(upSkillType)
    AppFacade.ins.sendNotification(TempleNotification.ON_TEMPLE_WAITING)
  }

  onTempleSkillData(message: Message<typeof cl2gs.sc_sync_temple_skill_data>): void {
    console.log('temple skill data: ', message)
    TempleData.GetInstance().onTempleSkillData(message)
    AppFacade.ins.sendNotification(TempleNotification.ON_TEMPLE_SKILL_DATA, message)
  }

  onTempleSkillLevelUpRet(message: Message<typeof cl2gs.sc_up_temple_skill_level_ret>): void {
    console.log('temple skill level up ret: ', message)
    TempleData.GetInstance().onTempleSkillLevelUpRet(message)
    AppFacade.ins.sendNotification(TempleNotification.ON_TEMPLE_SKILL_LEVEL_UP_RET, message)
  }
}
