import { Component } from '../../engine/Component'
import { CardCollectionData } from '../CardCollectionData'
import type { CardCollectionListView } from './CardCollectionListView'

/** The tab of the card groups. */
export class CardCollectionView extends Component {
  cardCollectionListView!: CardCollectionListView

  /** From the top, every group closed. */
  init(): void {
    this.cardCollectionListView.clearOpen()
    this.showList()
  }

  /** From the top; open groups stay open. */
  showList(): void {
    const { scrollView } = this.cardCollectionListView
    scrollView.stop()
    this.cardCollectionListView.setDataList(CardCollectionData.GetInstance().getDataList())
    scrollView.scrollToTop()
  }

  updateList(): void {
    this.cardCollectionListView.updateOpenItemList()
  }

  openOrCloseItem(index: number): void {
    this.cardCollectionListView.scrollView.stop()
    this.cardCollectionListView.openOrCloseItem(index)
  }
}
