import { UserPropIds } from '../../common/account/UserConst'
import { EnergyConfig } from '../../common/inventory/EnergyConfig'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import type { Feature } from '../Feature'
import { addToBag, bagOf } from './bag'
import { getValue, setValues } from './playerValues'

const { interval: SECONDS_PER_POINT, max_times: FULL } = EnergyConfig.config[0]

/** Energy comes back by itself, a point at a time, until it is full. */
export const energy: Feature = {
  name: 'energy',
  settle(player) {
    const { now } = player
    const missing = FULL - bagOf(player).getItemCount(ItemTypeId.ENERGY)
    const due = getValue(player, UserPropIds.energy_recover_time)
    let next = 0
    if (missing > 0) {
      // A recovery that has just begun, or a clock that was set back, waits for one whole point.
      next = due > 0 ? Math.min(due, now + SECONDS_PER_POINT) : now + SECONDS_PER_POINT
      const points = Math.min(missing, Math.max(0, Math.floor((now - next) / SECONDS_PER_POINT) + 1))
      if (points > 0) addToBag(player, [item(ItemTypeId.ENERGY, points)])
      next = points === missing ? 0 : next + points * SECONDS_PER_POINT
    }
    if (next !== due) setValues(player, { [UserPropIds.energy_recover_time]: next })
    if (next > 0) player.wakeAt(next)
  },
}
