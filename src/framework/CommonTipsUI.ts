import type { Node } from '../engine/Node'
import type { Label } from '../engine/visuals'
import { GameVars } from './GameVars'
import { UIBase } from './UIBase'

/** What a confirm dialog shows; texts left out stay as they are. */
export interface CommonTipsData {
  title?: string
  tipsTxt?: string
  sureBtnText?: string
  cancelBtnText?: string
  isHideCancelBtn?: boolean
  /** Called after the dialog has closed. */
  sureCallback?: () => void
  cancelCallback?: () => void
}

declare module './ModuleDefine' {
  interface ScreenData { CommonTipsUI: CommonTipsData }
}

/** Asks the player to confirm something. */
export class CommonTipsUI extends UIBase<CommonTipsData> {
  titleTxt!: Label
  contentTxt!: Label
  sureBtnLabel!: Label
  cancelBtnNode!: Node
  cancelBtnLabel!: Label
  private _data: CommonTipsData | undefined

  override onShow(data?: CommonTipsData): void {
    this._data = data
    if (!data) return
    if (data.title) this.titleTxt.text = data.title
    if (data.tipsTxt) this.contentTxt.text = data.tipsTxt
    if (data.sureBtnText) this.sureBtnLabel.text = data.sureBtnText
    if (data.cancelBtnText) this.cancelBtnLabel.text = data.cancelBtnText
    this.cancelBtnNode.active = !data.isHideCancelBtn
  }

  onClickSure(): void {
    this.answer(this._data?.sureCallback)
  }

  onClickCancel(): void {
    this.answer(this._data?.cancelCallback)
  }

  /** The dialog has gone when the callback runs, which may open the next. */
  private answer(callback?: () => void): void {
    GameVars.audio.playClickButtonEffect()
    this.closeSelf()
    callback?.()
  }
}
