/*
 * Turns the experience held in the bag into levels, as many in one go as it pays for.
 */
import { experienceOf } from '../../common/account/UpLevel'
import { UserPropIds } from '../../common/account/UserConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import type { Feature } from '../Feature'
import { bagOf, payItems } from './bag'
import { getValue, setValues } from './playerValues'

/** Experience that fills the bar is spent on the next level. */
export const level: Feature = {
  name: 'level',
  settle(player) {
    const experience = bagOf(player).getItemCount(ItemTypeId.EXP)
    const from = getValue(player, UserPropIds.level)
    let to = from
    let spent = 0
    // With needs of 100 and 150 and 300 held, two levels are gained, 250 is paid and 50 stays. A
    // level without a need ends the climb.
    for (;;) {
      const needed = experienceOf(to)
      if (!needed || spent + needed > experience) break
      spent += needed
      to += 1
    }
    if (to === from) return
    payItems(player, [item(ItemTypeId.EXP, spent)])
    setValues(player, { [UserPropIds.level]: to })
  },
}
