import { tellChange } from '../engine/lastChange'
import type { Node } from '../engine/Node'
import type { Label } from '../engine/visuals'
import { ModuleDefine } from './ModuleDefine'
import { UIBase } from './UIBase'
import { UILoaderMgr } from './UILoaderManager'
import { UIManager } from './UIManager'

/** What a confirm dialog shows; what is left out reads as always. */
export interface CommonTipsData {
  title?: string
  tipsTxt?: string
  sureBtnText?: string
  cancelBtnText?: string
  isHideCancelBtn?: boolean
  /** Called after the question has gone. */
  sureCallback?: () => void
  cancelCallback?: () => void
}

declare module './ModuleDefine' {
  interface ScreenData { CommonTipsUI: CommonTipsData }
}

/** Asks the player to confirm something. Who asks while another question is open waits for its answer. */
export class CommonTipsUI extends UIBase<CommonTipsData> {
  titleTxt!: Label
  contentTxt!: Label
  sureBtnLabel!: Label
  cancelBtnNode!: Node
  cancelBtnLabel!: Label
  private usualTexts: readonly string[] = []
  /** The one that is shown, then those that wait. */
  private questions: CommonTipsData[] = []

  /** Takes a question back that nobody needs to answer any more. One that is still on its way comes first: both wait for the same load. */
  static withdraw(question: CommonTipsData): void {
    UILoaderMgr.load(ModuleDefine.CommonTipsUI, () => {
      const screen = UIManager.getScreen(ModuleDefine.CommonTipsUI)
      if (screen instanceof CommonTipsUI) screen.remove(question)
    })
  }

  override init(): void {
    this.usualTexts = this.labels.map(({ text }) => text)
  }

  private get labels(): readonly Label[] {
    return [this.titleTxt, this.contentTxt, this.sureBtnLabel, this.cancelBtnLabel]
  }

  /** The same question again changes nothing. */
  override onShow(question: CommonTipsData = {}): void {
    if (this.questions.includes(question)) return
    this.questions.push(question)
    if (this.questions.length > 1) return
    this.showFirst()
  }

  private showFirst(): void {
    const [question] = this.questions
    if (!question) {
      this.closeSelf()
      return
    }
    const texts = [question.title, question.tipsTxt, question.sureBtnText, question.cancelBtnText]
    this.labels.forEach((label, index) => { label.text = texts[index] || this.usualTexts[index] })
    this.cancelBtnNode.active = !question.isHideCancelBtn
  }

  private remove(question: CommonTipsData): void {
    const place = this.questions.indexOf(question)
    if (place < 0) return
    this.questions.splice(place, 1)
    if (place > 0) return
    tellChange()
    this.showFirst()
  }

  onClickSure(): void {
    this.answer('sureCallback')
  }

  onClickCancel(): void {
    this.answer('cancelCallback')
  }

  private answer(callback: 'sureCallback' | 'cancelCallback'): void {
    const [question] = this.questions
    if (!question) return
    this.remove(question)
    question[callback]?.()
  }
}
