/*
 * Fills a scroll list with the age advice when the popup is shown, cut by textLines at its default
 * of 23 characters a row.
 */
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'
import { ageTips } from './ageTips'
import { type TextLine, textLines } from './textLines'

/** For whom the game is. */
export class AgeTipsUI extends UIBase {
  scrollListView!: ScrollListView<TextLine>

  override onShow(): void {
    this.scrollListView.setDataList(textLines(ageTips))
  }
}
