import { guarded } from '../engine/guard'
import { classIdOf } from './mediatorName'
import { UIBaseSuper } from './UIBaseSuper'

/** A part of a screen that hears notifications from its first `init` until its node ends. */
export class ViewBase<Data = unknown> extends UIBaseSuper {
  protected _dependMediatorName = ''

  /** Called by the screen with its own mediator name, again whenever there is new data. */
  init(parentMediatorName: string, data?: Data): void {
    this._dependMediatorName = parentMediatorName
    if (!this.isRegisterMediator) this.registerMediator()
    guarded(() => this.initView(data))
  }

  /** Shows the data. */
  initView(_data?: Data): void {}

  override getMediatorName(): string {
    return (this.mediatorName ||= `${this._dependMediatorName}_${classIdOf(this)}`)
  }

  override onDestroy(): void {
    if (this.isRegisterMediator) this.unregisterMediator()
  }
}
