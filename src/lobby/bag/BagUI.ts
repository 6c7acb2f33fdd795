/*
 * Shows the bag's contents by tab. switchTab and updates of the bag both go through showList,
 * which gathers the entries for the current tab and chooses between list, free slots and empty
 * notice. They differ in the scroll position: a new tab starts at the top, an update keeps its
 * place.
 */
import { BagType } from '../../../common/inventory/BagConst'
import type { Node } from '../../engine/Node'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'
import { BagData } from '../../inventory/BagData'
import { bagListEntries } from '../../inventory/bagList'
import { BagNotification } from '../../inventory/BagNotification'
import { BagUINotification } from '../../inventory/BagUINotification'
import type { Reward } from '../../inventory/rewards/RewardItem'
import type { TabRow } from '../../ui'

const { TYPE_PROP, TYPE_CHIP } = BagType
export const bagTabs: readonly { readonly name: string; readonly shows: readonly number[] }[] = [
  { name: '全部', shows: [TYPE_PROP, TYPE_CHIP] },
  { name: '道具', shows: [TYPE_PROP] },
  { name: '碎片', shows: [TYPE_CHIP] },
  // Nothing belongs there yet.
  { name: '活动', shows: [] },
]

/** What the player has, but for his cards. */
export class BagUI extends UIBase {
  scrollListView!: ScrollListView<Reward>
  tabs!: TabRow
  emptyNode!: Node
  /** The places that are still free, while all that there is fits into the window. */
  emptySlots!: Node
  private tab = 0

  protected override readonly reactions = {
    [BagNotification.ON_BAG_ITEMS_UPDATE]: this.onBagItemsUpdate,
    [BagUINotification.CLOSE_BAG_UI]: this.closeSelf,
  }

  override onShow(): void {
    this.tabs.select(0)
    // Called outright, so that filling the list does not hang on the tabs reporting the selection.
    this.switchTab(0)
  }

  switchTab(tab: number): void {
    this.tab = tab
    // Ends a scroll still under way, which would otherwise carry on into the new tab's list.
    this.scrollListView.scrollView.stop()
    this.showList()
    this.scrollListView.scrollToIndex(0)
  }

  private showList(): void {
    const bag = BagData.GetInstance()
    const entries = bagTabs[this.tab].shows.flatMap((type) => bagListEntries(type, bag.getItemList(type)))
    this.scrollListView.setDataList(entries.map(({ itemData }) => itemData))
    this.emptyNode.active = entries.length === 0
    // With 35 slots, 1 to 35 entries show them and 36 hide them, since slots don't scroll with the
    // list. With none, the empty notice stands there instead.
    this.emptySlots.active = entries.length > 0 && entries.length <= this.emptySlots.children.length
  }

  /** The list stays where the player has moved it. */
  private onBagItemsUpdate({ bagType }: { bagType: number }): void {
    if (!bagTabs[this.tab].shows.includes(bagType)) return
    this.showList()
    // New data alone doesn't say which rows are in view; the current offset does.
    this.scrollListView.updateItemListByOffset(this.scrollListView.scrollView.offset)
  }
}
