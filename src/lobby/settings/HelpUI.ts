/*
 * Shows one help entry, found by the id the popup was opened with.
 */
import { HelpDBData } from '../../../common/lobby/HelpDBData'
import { type TextLine, textLines } from '../../account/texts/textLines'
import type { Label } from '../../engine/visuals'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    /** A row of `HelpConfig`. */
    HelpUI: { helpID: number }
  }
}

/** Explains one thing. */
export class HelpUI extends UIBase<{ helpID: number }> {
  titleTxt!: Label
  contentTxt!: ScrollListView<TextLine>

  override onShow({ helpID }: { helpID: number }): void {
    const help = HelpDBData.GetHelpConfig().get(helpID)
    // An unknown id leaves title and text as they are; a fresh popup keeps the layout's "帮助".
    if (!help) return
    this.titleTxt.text = help.title
    // The text is a list, not a label, so the content is first turned into rows.
    this.contentTxt.setDataList(textLines(help.content))
  }
}
