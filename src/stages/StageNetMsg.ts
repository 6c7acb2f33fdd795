import { UserPropIds } from '../../common/account/UserConst'
import { ReviveResult, StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { UserData } from '../account/UserData'
import { BattleNotification } from '../battle/BattleNotification'
import type { FightResultRecord } from '../battle/records'
import { AppFacade } from '../framework/AppFacade'
import { GameUtils } from '../framework/GameUtils'
import { GameNetWork } from '../net/GameNetWork'
import { NetMsg } from '../net/NetMsg'
import { OpenRequest } from '../net/OpenRequest'
import { FarmNotification } from './FarmNotification'
import { StageData } from './StageData'
import { StageManager } from './StageManager'

const { cl2gs } = MsgDef

/** After these the player can still choose what becomes of his hero. */
const refusals: Readonly<Record<number, string | undefined>> = {
  [ReviveResult.NONE_LEFT]: '复活次数不足...',
  [ReviveResult.NOT_PAID]: '钻石不足，无法进行复活',
}

/** How a fight has ended, as all modes but the maze tell it. */
export function endMessageOf({ stageType, stageId, days, result, killCount, damageCount }: FightResultRecord) {
  return { stageType, stageID: stageId, stageDay: days, result, killCount, roleDamage: damageCount }
}

/** Speaks with the game server about stages and fights. */
export class StageNetMsg extends NetMsg {
  private readonly data = StageData.GetInstance()
  /** One for all modes: the player may go from one to the other while he waits. */
  private readonly openSweep = new OpenRequest()

  // Requests

  sendStartFight(stageType: number, stageID: number): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_start_fight, { stageType, stageID })
  }

  sendEndFight(record: FightResultRecord): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_end_fight, endMessageOf(record))
  }

  sendTakeDayGift(stageID: number, day: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_take_day_gift, { stageID, day })
  }

  /** Asks for the award of a passed stage without a fight, at the price of one. */
  sendQuickPass(stageType: number, stageID: number): void {
    if (stageType === StageType.Maze) this.openSweep.send(cl2gs.cs_maze_quick_pass, { stageID })
    else this.openSweep.send(cl2gs.cs_quick_pass, { stageType, stageID })
  }

  /** Asks for the fallen hero's life, at the price of `getReviveCost`. */
  sendReviveReq(): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_revive)
  }

  sendOneWaveEnd(stageType: number, stageID: number, wave: number): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_one_wave_end, { stageType, stageID, wave })
  }

  // Answers

  readonly onReceivedAllFightData = this.answer(cl2gs.sc_all_fight_data, (message) => {
    this.data.setAllStageData(message)
    AppFacade.ins.sendNotification(FarmNotification.ON_ALL_STAGE_DATA_UPDATE)
  })

  readonly onReceivedFightData = this.answer(cl2gs.sc_fight_data, (message) => {
    this.data.updateStageData(message)
    AppFacade.ins.sendNotification(FarmNotification.ON_STAGE_DATA_UPDATE, message.stageType)
  })

  readonly onStartFightRet = this.answer(cl2gs.sc_start_fight_result, (reply) => {
    StageManager.GetInstance().onStartFightResult(reply)
    this.data.resetReviveTimes()
  })

  readonly onEndFightRet = this.answer(cl2gs.sc_end_fight_result, (reply) => StageManager.GetInstance().onEndFightResult(reply))

  readonly onReviveResult = this.answer(cl2gs.sc_revive, (reply) => {
    const { returnCode, reviveTimes, isAD } = reply
    if (reviveTimes !== 0) UserData.GetInstance().updateUserInfoById(UserPropIds.revive_times, reviveTimes)
    const refusal = refusals[returnCode]
    if (refusal) {
      GameUtils.PopCenterTips(refusal)
      AppFacade.ins.sendNotification(BattleNotification.HERO_REVIVE_REFUSED)
    } else {
      const result = returnCode === ReviveResult.OK ? { isRevive: true, isAD } : { isRevive: false }
      AppFacade.ins.sendNotification(BattleNotification.ON_HERO_REVIVE_RESULT, result)
    }
  })

  /** The whole set comes at each login, the quiet ones after a lost connection included. */
  readonly onRoleValues = this.hear(cl2gs.sc_update_role_values, ({ allValue }) => {
    if (allValue) StageManager.GetInstance().onBackInGame()
  })
}
