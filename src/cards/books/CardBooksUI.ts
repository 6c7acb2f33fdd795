import type { Node } from '../../engine/Node'
import type { Toggle } from '../../engine/Toggle'
import type { Label } from '../../engine/visuals'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { UIBase } from '../../framework/UIBase'
import { CardNotification } from '../../inventory/CardNotification'
import type { TabRow } from '../../ui'
import { CardCollectionData } from '../CardCollectionData'
import type { CardCollectionView } from '../collections/CardCollectionView'
import { type BookEntry, elementOfEntry, roleEntries } from './bookEntries'
import { CardBooksData } from './CardBooksData'

const ROLE_TAB = 0
const COLLECTION_TAB = 1

/** The codex: all cards that there are, and the groups in which they are worth more. */
export class CardBooksUI extends UIBase {
  titleTxt!: Label
  tabs!: TabRow
  elementBar!: Node
  /** The toggle of all elements. */
  checkAllToggle!: Toggle
  roleView!: Node
  roleList!: ScrollListView<BookEntry>
  collectionView!: CardCollectionView
  private readonly roles = roleEntries()
  private shown: readonly BookEntry[] = this.roles
  private tab = ROLE_TAB

  protected override readonly reactions = {
    [CardNotification.ON_CARD_BOOKS_AWARD_RET]: this.onAwardRet,
    [CardNotification.ON_CLICK_OPEN_OR_CLOSE_CARD_GROUP_ITEM]: (index: number) => { if (this.tab === COLLECTION_TAB) this.collectionView.openOrCloseItem(index) },
    [CardNotification.ON_CARD_COLLECTION_AWARD_RET]: () => {
      this.showRedPoints()
      this.collectionView.updateList()
    },
    [CardNotification.ON_CARD_COLLECTION_DATA]: () => {
      this.showRedPoints()
      this.collectionView.showList()
    },
  }

  override onShow(): void {
    this.tabs.select(ROLE_TAB)
    this.showTab(ROLE_TAB)
    this.showRedPoints()
  }

  private showRedPoints(): void {
    this.tabs.redDots[ROLE_TAB].active = CardBooksData.GetInstance().getRoleBooksRedPoint()
    this.tabs.redDots[COLLECTION_TAB].active = CardCollectionData.GetInstance().getRedPoint()
  }

  onClickTab(tab: number): void {
    if (tab !== this.tab) this.showTab(tab)
  }

  private showTab(tab: number): void {
    this.tab = tab
    const isRoles = tab === ROLE_TAB
    this.titleTxt.text = isRoles ? '图鉴' : '组合'
    this.roleView.active = this.elementBar.active = isRoles
    this.collectionView.node.active = !isRoles
    this.checkAllToggle.checked = true
    if (isRoles) this.onSelectElement()
    else this.collectionView.init()
  }

  /** Shows the cards of one element, or all. */
  onSelectElement(element?: number): void {
    this.shown = element === undefined ? this.roles : this.roles.filter((entry) => elementOfEntry(entry) === element)
    this.roleList.setDataList(this.shown)
    this.roleList.scrollView.scrollToTop()
    this.roleList.updateItemListByOffset(this.roleList.scrollView.offset)
  }

  private onAwardRet(): void {
    if (this.tab === ROLE_TAB) this.roleList.updateDataList(this.shown)
    this.showRedPoints()
  }
}
