import { Component } from '../engine/Component'
import { listenTouch, type Touch } from '../engine/touch'
import { ConstEffectID } from './CommonConst'
import { services } from './services'

/** Shows a small effect wherever a touch starts on its node or in it, and leaves the touch alone. */
export class TopTouchEffect extends Component {
  override onEnable(): void {
    this.untilDisabled(listenTouch(this.node, { start: (touch) => this.showTouchEffect(touch) }, { early: true }))
  }

  showTouchEffect({ x, y }: Touch): void {
    services.showEffect(ConstEffectID.TouchEffectID, this.node, { x, y })
  }
}
