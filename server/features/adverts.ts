import { AdConfig, type AdRow } from '../../common/account/AdConfig'
import { AdResultCode, AdSceneId, SKIP_AD_PRODUCT } from '../../common/account/AdConst'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { cycleOfScene } from '../../common/shop/CycleGiftRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, bagOf, showItems } from './bag'
import { shopSeason } from './cycleGifts'
import { fightStart, isFighting, revive } from './fights'
import { takeIdleForAdvert } from './idleAwards'
import { drawForFree } from './lottery'
import { receiptTable, settleOnce } from './receipts'
import { signAgain } from './signIn'

const { cl2gs } = MsgDef

/** Watches by scene, within the season in which they were counted. */
const watchesPart = definePart('adverts', () => ({ watches: {} as Record<number, { season: number, times: number }> }))

type Reward = (player: Player, row: AdRow) => boolean

const giveItems: Reward = (player, { items }) => {
  addToBag(player, items)
  showItems(player, items)
  return true
}
const openBox: Reward = (player, { box_level = 0 }) => drawForFree(player, box_level)

/** What a watched advert brings; false when that can't be given now. A scene that is not here gives nothing. */
const rewards: { readonly [scene: number]: Reward | undefined } = {
  [AdSceneId.RE_SIGN]: signAgain,
  [AdSceneId.BUY_ENERGY]: giveItems,
  [AdSceneId.HERO_REVIVE]: (player) => revive(player, true),
  [AdSceneId.HANG_UP_AWARD]: takeIdleForAdvert,
  [AdSceneId.BUY_FREE_DIAMOND]: giveItems,
  [AdSceneId.FREE_LOTTERY_NORMAL]: openBox,
  [AdSceneId.FREE_LOTTERY_RARE]: openBox,
  [AdSceneId.FREE_LOTTERY_EPIC]: openBox,
  // The client draws the new picks itself.
  [AdSceneId.REFRESH_SKILL_SELECTION]: () => true,
  [AdSceneId.CYCLE_GIFT_DAY]: giveItems,
  [AdSceneId.CYCLE_GIFT_WEEK]: giveItems,
  [AdSceneId.CYCLE_GIFT_MONTH]: giveItems,
}

/** Whether he has the item that stands for all adverts. */
function ownsSkipAd(player: Player): boolean {
  return bagOf(player).getItemCount(ItemTypeId.SKIP_AD) > 0
}

function seasonOfScene(player: Player, scene: number): number {
  return shopSeason(player, cycleOfScene(scene)).number
}

function watchedTimes(player: Player, scene: number): number {
  const watches = player.read(watchesPart).watches[scene]
  return watches?.season === seasonOfScene(player, scene) ? watches.times : 0
}

function sendAll(player: Player): void {
  const adData = AdConfig.config.map(({ ad_id, scene_id }) => ({ adId: ad_id, times: watchedTimes(player, scene_id) }))
  player.send(cl2gs.sc_all_ad_data, { adData })
}

const findRow = (adId: string) => AdConfig.config.find(({ ad_id }) => ad_id === adId)

function reward(player: Player, row: AdRow): number {
  const { scene_id: scene, limit_times } = row
  const times = watchedTimes(player, scene)
  if (limit_times >= 0 && times >= limit_times) return AdResultCode.FAIL_TIMES
  if (!rewards[scene]?.(player, row)) return AdResultCode.FAIL_AWARD_INTERVAL
  player.change(watchesPart).watches[scene] = { season: seasonOfScene(player, scene), times: times + 1 }
  // New picks have no limit: without a fight to pick for, they would finish every mission that asks for adverts.
  if (scene !== AdSceneId.REFRESH_SKILL_SELECTION || isFighting(player)) player.tell('advertWatched', { scene })
  return AdResultCode.SUCCESS
}

function answer(player: Player, { ad_id: adId, scene_id }: AdRow, returnCode: number): number {
  player.send(cl2gs.sc_ad_data, { adId, times: watchedTimes(player, scene_id), returnCode })
  return returnCode
}

/** An advert that a player has watched to its end. */
export interface Play {
  readonly id: string
  /** The place for which it was shown. */
  readonly adId: string
  /** When it began, in server seconds. */
  readonly time: number
}

/** Rewards an advert that the side of the SDK reports as watched, never the client. Each play counts once, however often it is told. */
export function rewardPlay(player: Player, { id, adId, time }: Play): number {
  const row = findRow(adId)
  if (!row) return AdResultCode.FAIL_AWARD_INTERVAL
  return settleOnce(player, 'advert', id, () => {
    // The next fight's hero is not the one that it was for.
    const isTooLate = row.scene_id === AdSceneId.HERO_REVIVE && time < fightStart(player)
    return answer(player, row, isTooLate ? AdResultCode.FAIL_AWARD_INTERVAL : reward(player, row))
  })
}

/** The rewards for adverts. Who owns the item that stands for them gets each without watching, and is alone to ask for it. */
export const adverts: Feature = {
  name: 'adverts',
  tables: receiptTable,
  sells: { products: [SKIP_AD_PRODUCT], isOpen: (player) => !ownsSkipAd(player) },
  requests: {
    [cl2gs.cs_role_free_ad](player, { adID }) {
      const row = findRow(adID)
      if (row) answer(player, row, ownsSkipAd(player) ? reward(player, row) : AdResultCode.FAIL_AWARD_INTERVAL)
    },
  },
  hears: {
    itemsGot(player, { items }) {
      if (items.some((item) => item[BagItemIdx.type_id] === ItemTypeId.SKIP_AD)) sendAll(player)
    },
  },
  newDay: sendAll,
  show: sendAll,
}
