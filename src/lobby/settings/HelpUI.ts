import { HelpDBData } from '../../../common/lobby/HelpDBData'
import { textLines } from '../../account/texts/textLines'
import type { Label } from '../../engine/visuals'
import type { LabelListItem } from '../../framework/lists/LabelListItem'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'

declare module '../../framework/ModuleDefine' {
  interface ScreenData {
    /** A row of `HelpConfig`. */
    HelpUI: { helpID: number }
  }
}

const LINE_LENGTH = 23

/** Explains one thing. */
export class HelpUI extends UIBase<{ helpID: number }> {
  titleTxt!: Label
  contentTxt!: ScrollListView<Parameters<LabelListItem['initView']>[0]>

  override onShow({ helpID }: { helpID: number }): void {
    const help = HelpDBData.GetHelpConfig().get(helpID)
    if (!help) return
    this.titleTxt.text = help.title
    this.contentTxt.setDataList(textLines(help.content, (line) => line.length >= LINE_LENGTH))
  }
}
