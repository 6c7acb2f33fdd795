import type { Label } from '../../engine/visuals'
import { FormatLeftTimeType, GameUtils } from '../../framework/GameUtils'
import type { Countdown } from '../../ui'
import { GiftData } from '../GiftData'
import { PaidGiftUI } from './GiftPopupUI'

/** Sells the gift that is offered for some hours, and counts them down. */
export class LimitedTimeGiftUI extends PaidGiftUI {
  leftTime1!: Countdown
  leftTime2!: Label

  override onShow(): void {
    super.onShow()
    this.leftTime1.countTo(GiftData.GetInstance().getGiftEndTime(this.itemIndex))
  }

  /** Writes both texts; the second one leaves out what is 0. */
  updateLeftTime(seconds: number): string {
    const text = GameUtils.FormatLeftTime(seconds, FormatLeftTimeType.H_M_S)
    this.leftTime2.text = `再过: ${formatLeftTime(seconds)}.`
    return text
  }
}

export function formatLeftTime(seconds: number): string {
  const parts = [[Math.floor(seconds / 3600), '时'], [Math.floor(seconds / 60) % 60, '分'], [Math.floor(seconds) % 60, '秒']] as const
  return parts.map(([count, unit]) => (count > 0 ? `${count}${unit}` : '')).join('')
}
