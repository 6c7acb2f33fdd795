/*
 * Asks the server for the next step of a temple track and passes its messages to TempleData, which
 * also holds the mark that stops a second request while the first is unanswered.
 */
import type { TempleSkillType } from '../../common/cards/TempleConst'
import { MsgDef } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameNetWork } from '../net/GameNetWork'
import { NetMsg } from '../net/NetMsg'
import { TempleData } from './TempleData'
import { TempleNotification } from './TempleNotification'

const { cl2gs } = MsgDef
const News = TempleNotification

export class TempleNetMsg extends NetMsg {
  private readonly data = TempleData.GetInstance()

  /** Learns the next step of a track, one at a time; false when nothing has gone out. */
  sendUpTempleSkillLevel(upSkillType: TempleSkillType): boolean {
    if (this.data.checkIsWaiting(upSkillType)) return false
    // The mark is set only after the request has gone out; set earlier, a failed send would leave
    // the track waiting for an answer that never comes.
    if (!GameNetWork.GetInstance().sendRequest(cl2gs.cs_up_temple_skill_level, { upSkillType })) return false
    this.data.startWaiting(upSkillType)
    AppFacade.ins.sendNotification(News.ON_TEMPLE_WAITING)
    return true
  }

  readonly onTempleSkillData = this.answer(cl2gs.sc_sync_temple_skill_data, (message) => this.data.onTempleSkillData(message), News.ON_TEMPLE_SKILL_DATA)
  /**
   * This answer frees only the track it names, while the sync above frees all of them.
   */
  readonly onTempleSkillLevelUpRet = this.answer(cl2gs.sc_up_temple_skill_level_ret, (message) => this.data.onTempleSkillLevelUpRet(message), News.ON_TEMPLE_SKILL_LEVEL_UP_RET)
}
