/*
 * Keeps the last known state of each month card under its product index and tells whether a card
 * runs and whether its award is due. MonthCardNetMsg writes here, MonthCardItem reads. Times are
 * compared with the server's clock from HeartBeat, not with that of the device.
 */
import { ModuleId } from '../../../common/account/ModuleId'
import type { cl2gs_month_card } from '../../../protocol/generated/schema'
import { GameUtils } from '../../framework/GameUtils'
import { ModuleData } from '../../framework/ModuleData'
import { PlayerData } from '../../framework/PlayerData'
import { HeartBeat } from '../../net/HeartBeat'

/** The cards, by their products. */
export const MonthCardType = { Small: 10016, Big: 10017 } as const
export type MonthCardType = (typeof MonthCardType)[keyof typeof MonthCardType]

/** The cards that bring something each day for a month. */
export class MonthCardData extends PlayerData {
  private readonly cards = new Map<number, cl2gs_month_card.sc_one_month_card_data>()

  reset(): void {
    this.cards.clear()
  }

  /**
   * Adds or replaces, but removes nothing: a card absent from the message keeps its old state
   * until reset.
   */
  setAllMonthCardData({ monthCardData }: cl2gs_month_card.sc_all_month_card_data): void {
    for (const card of monthCardData) this.setOneMonthCardData(card)
  }

  setOneMonthCardData(card: cl2gs_month_card.sc_one_month_card_data): void {
    this.cards.set(card.itemIndex, card)
  }

  /** In server seconds; 0 for a card that was never bought. */
  getEndTime(index: number): number {
    return this.cards.get(index)?.endTime ?? 0
  }

  checkIsBuy(index: number): boolean {
    const end = this.getEndTime(index)
    // The last second still counts: with an end of 1000 the card runs at 1000 and no longer at
    // 1001.
    return end !== 0 && HeartBeat.GetInstance().serverTime <= end
  }

  /** Whether today's award is still there. */
  checkCanTakeAward(index: number): boolean {
    // A card without data counts as last taken at time 0, so this is true for it too. Ask
    // checkIsBuy as well, as getRedPoint does.
    return !GameUtils.checkIsTheSameDay(this.cards.get(index)?.awardTime ?? 0, HeartBeat.GetInstance().serverTime)
  }

  checkIsOpen(showTip = false): boolean {
    return ModuleData.GetInstance().checkModuleOpen(ModuleId.MonthCard, showTip)
  }

  getRedPoint(): boolean {
    // One running card with an untaken award is enough.
    return Object.values(MonthCardType).some((index) => this.checkIsBuy(index) && this.checkCanTakeAward(index))
  }

  checkPopOut(): boolean {
    return this.checkIsOpen()
  }
}
