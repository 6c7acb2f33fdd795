import { GiftConfig } from '../../common/shop/GiftConfig'
import { HallGiftID } from '../../common/shop/GiftConst'
import { GiftMallConfig } from '../../common/shop/GiftMallConfig'
import { isGiftOffered, isTriggered } from '../../common/shop/GiftRules'
import type { cl2gs_gift } from '../../protocol/generated/schema'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { boughtTimes } from './products'
import { playerProgress } from './stageProgress'
import { hasTakenWelfareGift } from './welfareGift'

const { cl2gs } = MsgDef

/** Since when each gift is offered that waits for something, by product. */
const giftsPart = definePart('gifts', () => ({ triggerTimes: {} as Record<number, number> }))

function giftRecord(player: Player, itemIndex: number): cl2gs_gift.sc_one_gift_data {
  const triggerTime = player.read(giftsPart).triggerTimes[itemIndex] ?? 0
  return { itemIndex, buyRecord: boughtTimes(player, itemIndex), triggerTime }
}

const waiting = GiftConfig.config.filter(isTriggered)

/** Offers from now on what has waited for him, once he has all that it waits for. */
function triggerGifts(player: Player): void {
  const { triggerTimes } = player.read(giftsPart)
  const { level, mainStages } = playerProgress(player)
  const fresh = waiting.filter(({ index, unlock_level = 0, unlock_stage_id = 0, pre_welfare_gift }) => {
    return !triggerTimes[index] && level >= unlock_level && mainStages > unlock_stage_id && (!pre_welfare_gift || hasTakenWelfareGift(player, pre_welfare_gift))
  })
  if (fresh.length === 0) return
  for (const { index } of fresh) player.change(giftsPart).triggerTimes[index] = player.now
  player.send(cl2gs.sc_add_gift_data, { giftData: fresh.map(({ index }) => giftRecord(player, index)) })
}

/** Whether he may buy it now. */
export function isGiftOpen(player: Player, itemIndex: number): boolean {
  return isGiftOffered(giftRecord(player, itemIndex), player.now)
}

/** The gifts of the shop and the hall. Others sell theirs by themselves, but all learn here since when they may. */
export const gifts: Feature = {
  name: 'gifts',
  sells: { products: [HallGiftID.LimitedTimeGiftID, ...GiftMallConfig.config.map(({ index }) => index)], isOpen: isGiftOpen },
  settle: triggerGifts,

  show(player) {
    player.send(cl2gs.sc_all_gift_data, { giftData: GiftConfig.config.map(({ index }) => giftRecord(player, index)) })
  },
}
