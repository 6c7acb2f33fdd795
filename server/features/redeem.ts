/*
 * Turns a typed code into a gift. The code is looked up in the settings, `checkCode` finds the
 * first reason to refuse it, and only a success records the use and hands out the award. Two
 * records set the limits: the player's own list of gifts, and the `redeemed` table, which counts
 * the uses of a code across players.
 */
import { UserPropIds } from '../../common/account/UserConst'
import { GiftCardBase } from '../../common/shop/GiftCardBase'
import { GiftCardResCode, HANDLED } from '../../common/shop/GiftCardConst'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import type { RedeemCode } from '../redeemCodes'
import { addToBag, showItems } from './bag'
import { getValue } from './playerValues'

const { cl2gs } = MsgDef
const DAY = 86_400_000

/** The gifts that he has had. */
const redeemPart = definePart('redeem', () => ({ gifts: [] as number[] }))

const tables = 'CREATE TABLE IF NOT EXISTS redeemed (code TEXT PRIMARY KEY, uses INTEGER NOT NULL) WITHOUT ROWID'

/**
 * Days since 1970, to compare with `player.today`: `1970-01-03` gives 172,800,000 / 86,400,000 =
 * 2.
 */
const dayNumber = (date: string) => Date.parse(date) / DAY

function checkCode(player: Player, text: string, code: RedeemCode): GiftCardResCode {
  // Both end days count: from day 100 until day 102 the code works on 100, 101 and 102.
  if (code.from && player.today < dayNumber(code.from)) return GiftCardResCode.CD_KEY_TIME_LIMIT
  if (code.until && player.today > dayNumber(code.until)) return GiftCardResCode.CD_KEY_OUT_OF_DATE
  // The answer about levels says that his is too high.
  if (getValue(player, UserPropIds.level) < (code.lowestLevel ?? 0)) return GiftCardResCode.CD_KEY_TIME_LIMIT
  // Goes by gift, not by code: a second code for the same gift is refused.
  if (player.read(redeemPart).gifts.includes(code.gift)) return GiftCardResCode.CD_KEY_ALREADY_USE
  const row = player.store.sql('SELECT uses FROM redeemed WHERE code = ?').get(text) as { uses: number } | undefined
  // No row means no use yet, and a code without `uses` has no limit. With `uses` 2, the third
  // player finds 2 < 2 false.
  return (row?.uses ?? 0) < (code.uses ?? Infinity) ? GiftCardResCode.CD_KEY_SUCCESS : GiftCardResCode.CD_KEY_USE_FULL
}

/** Codes that players type into the settings; what they are stands in `server/redeemCodes.ts`. */
export const redeem: Feature = {
  name: 'redeem',
  tables,
  guesses: {
    [cl2gs.cs_role_use_gift_card](player, { cdKey }) {
      const code = player.settings.redeemCodes.get(cdKey)
      const result = code ? checkCode(player, cdKey, code) : GiftCardResCode.CD_KEY_UN_EXIT
      if (code && result === GiftCardResCode.CD_KEY_SUCCESS) {
        const { award } = GiftCardBase.config[code.gift - 1]
        player.change(redeemPart).gifts.push(code.gift)
        player.store.sql('INSERT INTO redeemed (code, uses) VALUES (?, 1) ON CONFLICT DO UPDATE SET uses = uses + 1').run(cdKey)
        addToBag(player, award)
        showItems(player, award)
      }
      player.send(cl2gs.sc_role_use_gift_card_ret, { responseCode: HANDLED, result })
      // Also true for a known code that was refused.
      return code !== undefined
    },
  },
}
