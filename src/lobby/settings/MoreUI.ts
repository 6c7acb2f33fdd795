import type { Node } from '../../engine/Node'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { BagUINotification } from '../../inventory/BagUINotification'
import { tellPopupClosed } from '../hall/tellPopupClosed'

const { popUIType } = UIContainerType

/** The door to the mailbox, the settings and the bag. */
export class MoreUI extends UIBase {
  settingRedPoint!: Node

  protected override readonly reactions = { [BagUINotification.CLOSE_BAG_UI]: () => this.closeSelf() }

  override onShow(): void {
    this.settingRedPoint.active = !hasSeenSettings()
  }

  onClickSetting(): void {
    UIManager.open(ModuleDefine.SetingUI, popUIType)
    this.settingRedPoint.active = false
    LocalStorageHelper.SetBoolean(LocalStorageDefine.BOOL_CLICK_SETTING_ICON, true)
  }

  onClickBag(): void {
    UIManager.open(ModuleDefine.BagUI, popUIType)
  }

  override onClose(): void {
    super.onClose()
    tellPopupClosed(ModuleDefine.MoreUI)
  }
}

/** Nobody misses the settings: their point waits for the first visit. */
export function hasSeenSettings(): boolean {
  return LocalStorageHelper.GetBoolean(LocalStorageDefine.BOOL_CLICK_SETTING_ICON)
}
