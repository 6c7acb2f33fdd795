/*
 * Writes one notice into the three labels of its card; numbers become text, and a missing or null
 * field leaves its label empty.
 */
import type { Label } from '../../engine/visuals'
import { CustomLayoutItem } from '../../framework/lists/CustomLayoutItem'
import type { Notice } from './NoticeData'

export class NoticeItem extends CustomLayoutItem<Notice> {
  titleTxt!: Label
  timeTxt!: Label
  contentTxt!: Label

  override initView({ title, time, content }: Notice): void {
    this.titleTxt.text = String(title ?? '')
    this.timeTxt.text = String(time ?? '')
    this.contentTxt.text = String(content ?? '')
  }
}
