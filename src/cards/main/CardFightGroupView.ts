import type { ItemRecord } from '../../../common/inventory/BagConst'
import { ListView } from '../../framework/lists/ListView'
import { BagData } from '../../inventory/BagData'
import { RoleFightCardItem } from './RoleFightCardItem'

/** The four roles of the formation, with nothing in the place of an empty slot. */
export class CardFightGroupView extends ListView<ItemRecord | undefined> {
  /** Shows a formation, the hero left out. */
  init(formation: readonly number[]): void {
    this.setDataList(formation.slice(1).map((itemId) => BagData.GetInstance().getItem(itemId)))
  }

  showRedPoint(): void {
    for (const slot of this.slots) slot.showRedPoint()
  }

  showReplaceTips(): void {
    for (const slot of this.slots) slot.showReplaceTips()
  }

  hideReplaceTips(): void {
    for (const slot of this.slots) slot.hideReplaceTips()
  }

  /** Those that hold a card. */
  private get slots(): RoleFightCardItem[] {
    return this._itemList.flatMap((node) => (node.active ? node.get(RoleFightCardItem) ?? [] : []))
  }
}
