import { UserNotification } from '../../account/UserNotification'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { MonthCardItem } from './MonthCardItem'
import { MonthCardNotification } from './MonthCardNotification'

/** Sells the two month cards, and pays what they bring each day. */
export class MonthCardUI extends UIBase {
  readonly cards: MonthCardItem[] = []

  protected override readonly reactions = {
    [MonthCardNotification.UPDATE_ALL_MONTH_CARD_DATA]: this.refresh,
    [MonthCardNotification.UPDATE_ONE_MONTH_CARD_DATA]: this.refresh,
    // Midnight brings new values of the player, and the next awards.
    [UserNotification.ON_USER_DATA_UPDATE]: this.refresh,
  }

  override onShow(): void {
    this.refresh()
  }

  private refresh(): void {
    for (const card of this.cards) card.updateView()
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.MonthCardUI)
  }
}
