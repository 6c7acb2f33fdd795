import { layoutText } from '../engine/textLayout'
import type { Label } from '../engine/visuals'
import { UIBase } from './UIBase'

/** Seconds. */
export const TIP_TIME = 1.5

/** Width that the narrowest window has for the text; longer ones are smaller. */
const ROOM = 624

declare module './ModuleDefine' {
  interface ScreenData { CenterTipsUI: { tipsTxt: string } }
}

/** One line of text in the middle of the screen. The last text replaces the others and stays for its full time. */
export class CenterTipsUI extends UIBase<{ tipsTxt: string }> {
  override readonly isPassing = true
  tips!: Label

  override onShow(data?: { tipsTxt: string }): void {
    this.tips.text = data?.tipsTxt ?? ''
    this.tips.node.scale = Math.min(1, ROOM / layoutText(this.tips).width)
    this.unscheduleAll()
    this.scheduleOnce(() => this.closeSelf(), TIP_TIME)
  }

  /** What opens meanwhile, like the rewards to which the text belongs, would hide it. */
  override update(): void {
    this.node.moveToTop()
  }
}
