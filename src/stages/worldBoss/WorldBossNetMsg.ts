import { MsgDef } from '../../../protocol/messages'
import type { FightResultRecord } from '../../battle/records'
import { GameNetWork } from '../../net/GameNetWork'
import { NetMsg } from '../../net/NetMsg'
import { endMessageOf } from '../StageNetMsg'
import { WorldBossData } from './WorldBossData'
import { WorldBossNotification } from './WorldBossNotification'

const { cl2gs } = MsgDef

/** Speaks with the game server about the world boss. */
export class WorldBossNetMsg extends NetMsg {
  private readonly data = WorldBossData.GetInstance()

  /** Which boss stands now, and how much of it. */
  sendWordBossData(): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_require_world_boss_data)
  }

  /** Answered like every other start of a fight. */
  sendWordBossStartFight(stageType: number, stageID: number): boolean {
    return GameNetWork.GetInstance().sendRequest(cl2gs.cs_require_world_boss_start_fight, { stageType, stageID })
  }

  /** Answered like every other end of a fight. */
  sendWordBossEndFight(record: FightResultRecord): void {
    GameNetWork.GetInstance().sendMessage(cl2gs.cs_require_world_boss_end_fight, endMessageOf(record))
  }

  readonly onWorldBossData = this.answer(cl2gs.sc_require_world_boss_data_ret, (message) => this.data.onWorldBossData(message), WorldBossNotification.ON_WORLD_BOSS_DATA)
}
