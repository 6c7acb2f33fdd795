import type { cl2gs_time_round_active } from '../../protocol/generated/schema'
import { GameUtils } from '../framework/GameUtils'
import { PlayerData } from '../framework/PlayerData'

type RoundRecord = cl2gs_time_round_active.sc_send_time_round_data

/** Which activity this week and this month bring. */
export class RoundActiveData extends PlayerData {
  private readonly rounds = new Map<number, RoundRecord>()

  reset(): void {
    this.rounds.clear()
  }

  setRoundAcitveData(record: RoundRecord): void {
    this.rounds.set(record.moduleType, record)
  }

  getRoundActiveDataByModuleType(type: number): RoundRecord | undefined {
    return this.rounds.get(type)
  }
}

/** A round ends at the midnight after its last day, in server seconds. */
export function roundEnd({ refreshTime }: RoundRecord, days: number): number {
  return GameUtils.GetSeasonEndTime(refreshTime, days)
}
