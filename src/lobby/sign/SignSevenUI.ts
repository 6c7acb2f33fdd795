/*
 * Drives the sign-in popup: on opening and at each piece of news it has all the day cards read
 * their state anew from SignSevenData. The cards enter themselves in the list while the tree is
 * built.
 */
import { UserNotification } from '../../account/UserNotification'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import { SignSevenData } from './SignSevenData'
import type { SignSevenItem } from './SignSevenItem'
import { SignSevenNotification } from './SignSevenNotification'

/** An award for each day on which the player comes. */
export class SignSevenUI extends UIBase {
  /** By day, from the first on. */
  readonly dayItemNodeList: SignSevenItem[] = []

  /**
   * User data counts too, because the time of the last sign, which decides whether today's is
   * left, is a user property.
   */
  protected override readonly reactions = {
    [SignSevenNotification.UPDATE_SIGN_SEVEN_ALL_DATA]: this.showDays,
    [SignSevenNotification.UPDATE_SIGN_SEVEN_DATA]: this.showDays,
    [UserNotification.ON_USER_DATA_UPDATE]: this.showDays,
  }

  override onShow(): void {
    this.showDays()
  }

  /**
   * Redraws all the days, since one sign can change which day is next.
   */
  private showDays(): void {
    this.dayItemNodeList.forEach((item, place) => item.show(place + 1))
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.SignSevenUI, SignSevenData.GetInstance())
  }
}
