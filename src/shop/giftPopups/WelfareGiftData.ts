import { WelfareGiftState } from '../../../common/shop/GiftConst'
import type { cl2gs_welfare } from '../../../protocol/generated/schema'
import { PlayerData } from '../../framework/PlayerData'

/** The free gifts for whoever has spent money once. */
export class WelfareGiftData extends PlayerData {
  private readonly states = new Map<number, number>()

  reset(): void {
    this.states.clear()
  }

  setAllWelfareGiftData({ giftData }: cl2gs_welfare.sc_all_welfare_gift_data): void {
    for (const gift of giftData) this.setOneWelfareGiftData(gift)
  }

  setOneWelfareGiftData({ id, state }: cl2gs_welfare.sc_one_welfare_gift_data): void {
    this.states.set(id, state)
  }

  /** Also before it can be taken. */
  checkGiftVisible(id: number): boolean {
    return this.states.get(id) !== WelfareGiftState.Get
  }

  /** Undefined before money was spent. */
  getWelfareGfitState(id: number): number | undefined {
    return this.states.get(id)
  }

  getRedPoint(id: number): boolean {
    return this.states.get(id) === WelfareGiftState.Active
  }
}
