/*
 * Fetches one of two texts from the game's server when shown, and lists it in rows cut by
 * textLines. Agreeing stores the consent, announces it and closes the popup; cancelling only
 * closes it and stores nothing.
 */
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { GameVars } from '../../framework/GameVars'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { LocalStorageDefine } from '../../framework/LocalStorageDefine'
import { LocalStorageHelper } from '../../framework/LocalStorageHelper'
import { UIBase } from '../../framework/UIBase'
import { HTTPHelper } from '../../net/HTTPHelper'
import { LoginNotification } from '../login/LoginConst'
import { type TextLine, textLines } from './textLines'

/** In narrow letters; a Chinese character is as wide as two. */
const lineLength = 46

declare module '../../framework/ModuleDefine' {
  interface ScreenData { PrivacyUI: { isPrivacyPolicy: boolean } }
}

/** The privacy policy or the user agreement, and the consent to both. */
export class PrivacyUI extends UIBase<{ isPrivacyPolicy: boolean }> {
  scrollListView!: ScrollListView<TextLine>
  titleTxt!: Label

  /**
   * Opened without data, it shows the user agreement.
   */
  override onShow({ isPrivacyPolicy } = { isPrivacyPolicy: false }): void {
    this.titleTxt.text = isPrivacyPolicy ? '隐私协议' : '用户政策'
    const file = isPrivacyPolicy ? 'PrivacyPolicy' : 'UserAgreement'
    HTTPHelper.sendGetRequest(`${GameVars.rootUrl}agreement/${file}.dat`, null, (isSuccess, text) => {
      // The answer may come after the popup was closed, when its list can no longer be filled.
      if (!this.isValid) return
      // Width is counted instead of characters, since the text mixes scripts: 23 Chinese
      // characters or 46 narrow letters fill a row. A Chinese character that follows 45 narrow
      // letters still joins them, so a row can reach 47.
      if (isSuccess) this.scrollListView.setDataList(textLines(text, (line) => GameUtils.GetByteLength(line) >= lineLength))
      else GameUtils.PopCenterTips('加载失败')
    })
  }

  onClickOk(): void {
    // Stored before the notification, so whoever reacts to it already finds the consent.
    LocalStorageHelper.SetBoolean(LocalStorageDefine.PRIVACY_AGREE, true, false)
    AppFacade.ins.sendNotification(LoginNotification.ON_AGREE_PRIVACY, true)
    this.closeSelf()
  }

  onClickCancel(): void {
    this.closeSelf()
  }
}
