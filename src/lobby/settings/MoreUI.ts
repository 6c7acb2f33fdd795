/*
 * Runs the menu that opens mail, settings and bag, and keeps its two red points up to date. The
 * mail point follows MailData. The settings point depends on a stored flag that is set by the
 * first click on that door and also read by the red point registered for the whole menu.
 */
import type { Node } from '../../engine/Node'
import { onEachOf } from '../../framework/AppFacade'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import { BagUINotification } from '../../inventory/BagUINotification'
import { MailData } from '../mail/MailData'
import { MailNotification } from '../mail/MailNotification'

const { popUIType } = UIContainerType

/** The door to the mailbox, the settings and the bag. */
export class MoreUI extends UIBase {
  mailRedPoint!: Node
  settingRedPoint!: Node

  /**
   * Every mail notification redraws the mail point while it reacts, so the menu need not be
   * reopened.
   */
  protected override readonly reactions = {
    ...onEachOf(Object.values(MailNotification), this.showMail),
    // Closing the bag closes this menu with it.
    [BagUINotification.CLOSE_BAG_UI]: () => this.closeSelf(),
  }

  override onShow(): void {
    this.settingRedPoint.active = !hasSeenSettings()
    this.showMail()
  }

  private showMail(): void {
    this.mailRedPoint.active = MailData.GetInstance().getRedPoint()
  }

  onClickMail(): void {
    UIManager.open(ModuleDefine.MailUI, popUIType)
  }

  onClickSetting(): void {
    UIManager.open(ModuleDefine.SetingUI, popUIType)
    // Hidden by hand, as no reaction redraws this point.
    this.settingRedPoint.active = false
    // Kept in local storage, so that the next onShow leaves the point off.
    LocalStorageHelper.SetBoolean(LocalStorageDefine.BOOL_CLICK_SETTING_ICON, true)
  }

  onClickBag(): void {
    UIManager.open(ModuleDefine.BagUI, popUIType)
  }

  override onClose(): void {
    tellPopupClosed(ModuleDefine.MoreUI)
  }
}

/** Nobody misses the settings: their point waits for the first visit. */
export function hasSeenSettings(): boolean {
  return LocalStorageHelper.GetBoolean(LocalStorageDefine.BOOL_CLICK_SETTING_ICON)
}
