import type { ScreenEntry } from '../../framework/ModuleDefine'
import { UIBase } from '../../framework/UIBase'
import { tellPopupClosed } from '../../hall/tellPopupClosed'
import type { PassPortView } from './PassPortView'

/** One pass on a screen of its own. */
export class SinglePassUI extends UIBase {
  entry!: ScreenEntry
  view!: PassPortView

  override onShow(): void {
    this.view.init(this.getMediatorName())
  }

  override onClose(): void {
    tellPopupClosed(this.entry, this.view.data)
  }
}
