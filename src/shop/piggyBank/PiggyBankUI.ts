/*
 * Drives the piggy bank's popup from what PiggyBankData holds. Opening it and news from the server
 * both lead to showAll, which sets the limit, the fill, the button and the countdown; when the
 * countdown ends, only button and fill are done again.
 */
import { PiggyBankDBData } from '../../../common/shop/PiggyBankDBData'
import { PayMananger } from '../../account/sdk/PayMananger'
import type { Node } from '../../engine/Node'
import type { ProgressBar } from '../../engine/ProgressBar'
import { tween } from '../../engine/tween'
import type { Label } from '../../engine/visuals'
import { UIBase } from '../../framework/UIBase'
import { type Countdown, dressButton, type SoundButton } from '../../ui'
import { priceOf } from '../priceOf'
import { PiggyBankData } from './PiggyBankData'
import { PiggyBankNotification } from './PiggyBankNotification'

export const BAR_WIDTH = 402
export const GEMS_HEIGHT = 240
const FILL_TIME = 0.5

/** How full the bank is, and until when it can be bought. */
export class PiggyBankUI extends UIBase {
  progressBar!: ProgressBar
  /** Goes along with the end of the bar. */
  tipNode!: Node
  progressTxt!: Label
  maxTxt!: Label
  leftTimeTxt!: Countdown
  /** They rise with what is in the bank. */
  gems!: Node
  btnBuy!: SoundButton
  priceTxt!: Label
  /**
   * Set by setButton from the row of the current grade, and used by the click on the button.
   */
  private product = 0

  protected override readonly reactions = { [PiggyBankNotification.ON_PIGGY_BANK_DATA]: this.onNews }

  override onShow(): void {
    this.showAll()
  }

  private onNews(): void {
    // The bank counts as closed when its module is, or when the grade has passed the last
    // configured one.
    if (PiggyBankData.GetInstance().checkIsOpen()) this.showAll()
    else this.closeSelf()
  }

  private showAll(): void {
    const bank = PiggyBankData.GetInstance()
    this.maxTxt.text = String(bank.getMaxProgress())
    this.showProgress()
    this.setButton()
    this.leftTimeTxt.countTo(bank.getEndTime())
  }

  /** The day has passed: the bank is empty again. */
  onTimeEnd(): void {
    this.setButton()
    this.showProgress()
  }

  private showProgress(): void {
    const bank = PiggyBankData.GetInstance()
    // PiggyBankData keeps its progress after the end time, so a bank that no longer runs is shown
    // as 0 here.
    const [progress, max] = [bank.isRunning ? bank.getCurProgress() : 0, bank.getMaxProgress()]
    // Capped, or an overfull bank would push tip and heap too far: 120 of 100 gives 1, not 1.2.
    const share = Math.min(1, progress / max)
    this.progressTxt.text = progress >= max ? '完成' : String(progress)
    // Bar, tip and heap go back to empty first, so that each call plays the filling from the
    // start.
    this.progressBar.progress = 0
    this.tipNode.x = -BAR_WIDTH / 2
    this.gems.y = -GEMS_HEIGHT
    tween(this.progressBar, { to: { progress: share }, time: FILL_TIME, ease: 'quadOut' })
    // The bar's middle is x 0: a share of 0.75 puts the tip at 402 * 0.25 = 100.5.
    tween(this.tipNode, { to: { x: BAR_WIDTH * (share - 0.5) }, time: FILL_TIME, ease: 'quadOut' })
    // At a share of 0.25 the heap stays 240 * 0.75 = 180 below its full height.
    tween(this.gems, { to: { y: GEMS_HEIGHT * (share - 1) }, time: FILL_TIME, ease: 'quadOut' })
  }

  private setButton(): void {
    const { isRunning } = PiggyBankData.GetInstance()
    this.btnBuy.interactable = isRunning
    dressButton(this.btnBuy, isRunning ? 'price' : 'disabled')
    const row = PiggyBankDBData.GetPiggyBankConfig().get(PiggyBankData.GetInstance().getCurGrade())
    // A grade without a row leaves product and price as they were.
    if (!row) return
    this.product = row.diamond_index
    this.priceTxt.text = priceOf(this.product)
  }

  onClickBuy(): void {
    PayMananger.GetInstance().buyMallItem(this.product)
  }
}
