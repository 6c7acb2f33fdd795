import { Button } from '../engine/Button'
import { platform } from '../engine/platform'
import type { Touch } from '../engine/touch'

/** A button whose handler rests for a while after each click; those who listen to `clicked` hear every one. */
export class CustomButton extends Button {
  /** Seconds. */
  clickHandlerInterval = 0
  /** Device clock at the last click that counted. */
  private _handlerClickEventsTime = 0

  protected override click(touch: Touch): void {
    const now = platform.now()
    const passed = now - this._handlerClickEventsTime
    // A clock that was set back must not silence the button.
    if (passed > 1000 * this.clickHandlerInterval || passed < 0) this._handlerClickEventsTime = now
    if (passed > 1000 * this.clickHandlerInterval) this.onClick?.(touch)
    this.clicked.emit(touch)
  }
}
