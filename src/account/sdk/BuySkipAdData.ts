import { BagType } from '../../../common/inventory/BagConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { Singleton } from '../../../common/Singleton'
import { BagData } from '../../inventory/BagData'

/** Whether adverts pay without being watched: the player owns the item for it. */
export class BuySkipAdData extends Singleton {
  checkIsBuySkipItem(): boolean {
    return BagData.GetInstance().getItemCount(ItemTypeId.SKIP_AD, BagType.TYPE_PROP) > 0
  }

  /** Whether the item is still on offer. */
  checkIsOpen(): boolean {
    return !this.checkIsBuySkipItem()
  }
}
