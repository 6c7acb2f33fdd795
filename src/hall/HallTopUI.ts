import { UIBase, UICacheType } from '../framework/UIBase'
import type { HallTopView } from './HallTopView'

/** Shows the status bar over the hall. */
export class HallTopUI extends UIBase {
  hallTopView!: HallTopView
  protected override _cacheType: UICacheType = UICacheType.CACHE

  override onShow(): void {
    this.hallTopView.init(this.getMediatorName())
  }
}
