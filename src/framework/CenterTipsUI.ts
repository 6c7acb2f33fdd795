import type { Label } from '../engine/visuals'
import { UIBase } from './UIBase'

/** Seconds. */
export const TIP_TIME = 1.5

declare module './ModuleDefine' {
  interface ScreenData { CenterTipsUI: { tipsTxt: string } }
}

/** One line of text in the middle of the screen. The last text replaces the others and stays for its full time. */
export class CenterTipsUI extends UIBase<{ tipsTxt: string }> {
  override readonly isPassing = true
  tips!: Label

  override onShow(data?: { tipsTxt: string }): void {
    this.tips.text = data?.tipsTxt ?? ''
    this.unscheduleAll()
    this.scheduleOnce(() => this.closeSelf(), TIP_TIME)
  }
}
