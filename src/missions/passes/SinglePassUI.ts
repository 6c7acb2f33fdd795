import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { PassPortView } from './PassPortView'

/** One pass on a screen of its own. */
export class SinglePassUI extends UIBase {
  view!: PassPortView

  override onShow(): void {
    this.view.init(this.getMediatorName())
  }

  override onClose(): void {
    tellPopupClosed(this._moduleConfig!, this.view.data)
  }
}
