import type { Item } from '../../../common/inventory/Bag'
import { part, type Place } from '../../engine/jsxRuntime'
import { Layout } from '../../engine/Layout'
import { CustomLayout } from '../../framework/lists/CustomLayout'
import { RewardCell } from '../../inventory/rewards/RewardCells'
import { Inset } from '../../ui'

interface ReturnedItemsProps extends Omit<Place, 'parts'> {
  ref: (list: CustomLayout<Item>) => void
}

/** What the player gets back for a card. */
export function ReturnedItems({ ref, ...props }: ReturnedItemsProps) {
  const list = part(CustomLayout<Item>, { itemPrefab: () => <RewardCell /> })
  ref(list)
  return (
    <Inset name="returned" {...props} w={540} h={170}>
      <node parts={[part(Layout, { gapX: 22 }), list]} />
    </Inset>
  )
}
