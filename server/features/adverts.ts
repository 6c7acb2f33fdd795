import { MsgDef } from '../../protocol/messages'
import { AdResultCode, AdSceneId } from '../../src/account/sdk/AdConst'
import { BagItemIdx } from '../../src/inventory/BagConst'
import { ItemTypeId } from '../../src/inventory/ItemConst'
import { AdConfig, type AdRow } from '../../src/tables/account/AdConfig'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'
import { addToBag, showItems } from './bag'
import { shopSeason } from './cycleGifts'
import { revive } from './fights'
import { takeIdleForAdvert } from './idleAwards'
import { drawForFree } from './lottery'
import { signAgain } from './signIn'
import { ownsSkipAd } from './skipAd'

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

/** What the shop offers for an advert before it takes money: without a way to watch any, it looks used up. */
const hiddenWithoutAdverts: readonly number[] = [
  AdSceneId.BUY_FREE_DIAMOND, AdSceneId.FREE_LOTTERY_NORMAL, AdSceneId.FREE_LOTTERY_RARE, AdSceneId.FREE_LOTTERY_EPIC,
  AdSceneId.CYCLE_GIFT_DAY, AdSceneId.CYCLE_GIFT_WEEK, AdSceneId.CYCLE_GIFT_MONTH,
]

/** Watches are counted anew each day, but for the gifts of the week and the month. */
function seasonOfScene(player: Player, scene: number): number {
  const days = scene === AdSceneId.CYCLE_GIFT_MONTH ? 30 : scene === AdSceneId.CYCLE_GIFT_WEEK ? 7 : 1
  return shopSeason(player, days).number
}

function watchedTimes(player: Player, scene: number): number {
  const watches = player.read(watchesPart).watches[scene]
  return watches?.season === seasonOfScene(player, scene) ? watches.times : 0
}

function sendAll(player: Player): void {
  const isHidden = (scene: number) => !ownsSkipAd(player) && hiddenWithoutAdverts.includes(scene)
  const adData = AdConfig.config.map(({ ad_id, scene_id, limit_times }) => ({
    adId: ad_id,
    times: isHidden(scene_id) ? limit_times : watchedTimes(player, scene_id),
  }))
  player.send(cl2gs.sc_all_ad_data, { adData })
}

function watch(player: Player, row: AdRow): number {
  const { scene_id: scene, limit_times } = row
  const times = watchedTimes(player, scene)
  if (limit_times >= 0 && times >= limit_times) return AdResultCode.FAIL_TIMES
  if (!ownsSkipAd(player) || !rewards[scene]?.(player, row)) return AdResultCode.FAIL_AWARD_INTERVAL
  player.change(watchesPart).watches[scene] = { season: seasonOfScene(player, scene), times: times + 1 }
  player.tell('advertWatched', { scene })
  return AdResultCode.SUCCESS
}

/** The rewards for adverts. Who owns the item that stands for them gets each without watching. */
export const adverts: Feature = {
  name: 'adverts',
  sells: { 10023: { isOpen: (player) => !ownsSkipAd(player) } },
  requests: {
    [cl2gs.cs_role_free_ad](player, { adID }) {
      const row = AdConfig.config.find(({ ad_id }) => ad_id === adID)
      if (!row) return
      const returnCode = watch(player, row)
      player.send(cl2gs.sc_ad_data, { adId: adID, times: watchedTimes(player, row.scene_id), returnCode })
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
