import { CrossDayAwards } from '../../common/inventory/CrossDayAwards'
import { item } from '../../common/items'
import type { Feature } from '../Feature'
import { addToBag, bagOf } from './bag'

/** Each day fills the tickets up; unused ones do not pile up. */
export const dailyItems: Feature = {
  name: 'dailyItems',
  newDay(player) {
    for (const { type_id, count } of CrossDayAwards.config) {
      const missing = count - bagOf(player).getItemCount(type_id)
      if (missing > 0) addToBag(player, [item(type_id, missing)])
    }
  },
}
