/*
 * Fills the gift list with the gifts that GiftData still counts as visible, by ascending order
 * value. The list must be assigned before init, and another init applies later changes.
 */
import { GiftMallConfig, type GiftMallRow } from '../../../common/shop/GiftMallConfig'
import { Component } from '../../engine/Component'
import type { ScrollListView } from '../../framework/lists/ScrollListView'
import { GiftData } from '../GiftData'

/** The gifts of the shop that are sold for money. */
export class MallGiftView extends Component {
  scrollListView!: ScrollListView<GiftMallRow>

  init(): void {
    const gifts = GiftMallConfig.config.filter(({ index }) => GiftData.GetInstance().checkGiftVisible(index))
    this.scrollListView.setDataList([...gifts].sort((a, b) => a.order - b.order))
  }
}
