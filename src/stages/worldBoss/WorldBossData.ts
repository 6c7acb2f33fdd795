import { getMonsterPrefabName } from '../../../common/prefabPaths'
import { WorldBossConfig } from '../../../common/stages/WorldBossConfig'
import type { Message, MsgDef } from '../../../protocol/messages'
import { PlayerData } from '../../framework/PlayerData'
import { WorldBossDBData } from './WorldBossDBData'

/** The boss of all players, as the server last told of it. */
export class WorldBossData extends PlayerData {
  private bossId = 1
  /** The share that is left. */
  private curHp = 0

  reset(): void {
    this.bossId = 1
    this.curHp = 0
  }

  onWorldBossData({ id, hp }: Message<typeof MsgDef.cl2gs.sc_require_world_boss_data_ret>): void {
    this.bossId = id
    this.curHp = hp
  }

  getCurId(): number {
    return this.bossId
  }

  getCurHp(): number {
    return this.curHp
  }

  getMaxHp(): number {
    return WorldBossDBData.GetWorldBossConfig().get(this.bossId)?.hp ?? 1
  }

  /** All bosses are beaten, and the next one is still to come. */
  isWaiting(): boolean {
    return this.bossId > WorldBossDBData.GetWorldBossMaxId()
  }

  /** File name of the boss's figure; of the last boss while there is none. */
  getMonsterPrefabName(): string {
    const row = WorldBossDBData.GetWorldBossConfig().get(this.bossId) ?? WorldBossConfig.config.at(-1)!
    return getMonsterPrefabName(row.group_id)
  }
}
