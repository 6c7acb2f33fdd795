import type { cl2gs_mission } from '../../../protocol/generated/schema'
import { PlayerData } from '../../framework/PlayerData'

/** Until when each pass runs, and whether its gold side was bought, by task module. */
export class PassPortData extends PlayerData {
  private readonly passes = new Map<number, cl2gs_mission.sc_send_passport_data>()

  reset(): void {
    this.passes.clear()
  }

  setPassPostData(pass: cl2gs_mission.sc_send_passport_data): void {
    this.passes.set(pass.moduleType, pass)
  }

  updateBuyPassPost({ moduleType, isBuy }: cl2gs_mission.sc_send_passport_buy_ret): void {
    const pass = this.passes.get(moduleType)
    if (pass) this.passes.set(moduleType, { ...pass, isBuy })
  }

  /** In server seconds; 0 for a pass that was never there. */
  getPassPortEndTimeByModule(module: number): number {
    return this.passes.get(module)?.endTime ?? 0
  }

  getIsBuyGoldPassPortByModule(module: number): boolean {
    return this.passes.get(module)?.isBuy ?? false
  }
}
