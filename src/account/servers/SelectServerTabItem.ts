/*
 * Draws a tab as selected or not and reports taps by its index. It never changes its own look on a
 * tap: whoever handles the notification has to supply new data with isSelect set.
 */
import type { Node } from '../../engine/Node'
import type { Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { SelectServerNotification } from './SelectServerConst'

export interface ServerTab {
  name?: string
  isSelect: boolean
}

/** One tab beside the list of servers. */
export class SelectServerTabItem extends ListViewItem<ServerTab> {
  contentTxt!: Label
  selectedNode!: Node
  unselectNode!: Node

  /**
   * A tab without a name gets an empty label, which also clears the text of earlier data.
   */
  override initView({ name = '', isSelect }: ServerTab): void {
    this.contentTxt.text = name
    this.selectedNode.active = isSelect
    this.unselectNode.active = !isSelect
  }

  onClickItem(): void {
    AppFacade.ins.sendNotification(SelectServerNotification.CLICK_SELECT_SERVER_TAB, this.index)
  }
}
