import type { FightResultRecord } from '../battle/records'
import { GameNetWork } from '../net/GameNetWork'
import { MsgDef } from '../../protocol/messages'

/** Speaks with the game server about the world boss. */
export class WorldBossNetMsg {
  private static instance: WorldBossNetMsg | null = null

  static GetInstance(): WorldBossNetMsg {
    return (this.instance ??= new WorldBossNetMsg())
  }

  registerSocketCallback(): void {}

  /** Answered like every other start of a fight. */
  sendWordBossStartFight(stageType: number, stageID: number): void {
    GameNetWork.GetInstance().sendMessage(MsgDef.cl2gs.cs_require_world_boss_start_fight, { stageType, stageID })
  }

  /** Answered like every other end of a fight. */
  sendWordBossEndFight({ stageType, stageId, days, result, killCount, damageCount }: FightResultRecord): void {
    const message = { stageType, stageID: stageId, stageDay: days, result, killCount, roleDamage: damageCount }
    GameNetWork.GetInstance().sendMessage(MsgDef.cl2gs.cs_require_world_boss_end_fight, message)
  }
}
