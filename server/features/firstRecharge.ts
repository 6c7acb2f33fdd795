import { BagItemIdx } from '../../common/inventory/BagConst'
import { FIRST_RECHARGE_DAYS, FirstRechargeAllIndex, FirstRechargeStaticConfig } from '../../common/shop/FirstRechargeConst'
import { FirstRechargeDBData } from '../../common/shop/FirstRechargeDBData'
import { MallDBData } from '../../common/shop/MallDBData'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { bagOf, grantItems, showItems } from './bag'

const { cl2gs } = MsgDef

/** Of each bought gift, by its item: on how many days he has come since, and how many awards he has taken. */
const firstRechargePart = definePart('firstRecharge', () => ({ gifts: {} as Record<number, { loginDay: number, giftDay: number }> }))

function sendGifts(player: Player): void {
  const gifts = Object.entries(player.read(firstRechargePart).gifts)
  player.send(cl2gs.sc_all_first_recharge_data, { firstRechargeData: gifts.map(([giftType, days]) => ({ giftType: Number(giftType), ...days })) })
}

/** The gifts that a product brings. */
const giftsOf = (itemIndex: number) => (MallDBData.GetDiamondStoreConfig().get(itemIndex)?.item ?? []).map((item) => item[BagItemIdx.type_id])

/** Gifts that bring something on each of the first three days on which their buyer comes. */
export const firstRecharge: Feature = {
  name: 'firstRecharge',
  /** Each can be bought once, all together only instead of the single ones. */
  sells: {
    products: [...FirstRechargeStaticConfig.map(({ mallIdx }) => mallIdx), FirstRechargeAllIndex],
    isOpen: (player, itemIndex) => giftsOf(itemIndex).every((gift) => bagOf(player).getItemCount(gift) === 0),
    bought(player, itemIndex) {
      for (const gift of giftsOf(itemIndex)) player.change(firstRechargePart).gifts[gift] = { loginDay: 1, giftDay: 0 }
      sendGifts(player)
    },
  },
  requests: {
    [cl2gs.cs_require_first_recharge_gift](player, { giftType }) {
      const row = FirstRechargeDBData.GetFirstRechargeConfig().get(giftType)
      const gift = row && player.read(firstRechargePart).gifts[giftType]
      if (!gift || gift.giftDay >= gift.loginDay) return sendGifts(player)
      const giftDay = gift.giftDay + 1
      const award = FirstRechargeDBData.GetFirstRechargeAwardConfig().get(row.award_days[giftDay])!.award
      if (!grantItems(player, award)) return sendGifts(player)
      player.change(firstRechargePart).gifts[giftType].giftDay = giftDay
      player.send(cl2gs.sc_require_first_recharge_gift_ret, { giftType, giftDay })
      showItems(player, award)
    },
  },

  newDay(player) {
    const running = Object.values(player.read(firstRechargePart).gifts).some(({ loginDay }) => loginDay < FIRST_RECHARGE_DAYS.length)
    if (!running) return
    for (const gift of Object.values(player.change(firstRechargePart).gifts)) gift.loginDay = Math.min(FIRST_RECHARGE_DAYS.length, gift.loginDay + 1)
    sendGifts(player)
  },

  enter: sendGifts,
}
